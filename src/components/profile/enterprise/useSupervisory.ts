import { computed, ref } from 'vue'
import { ask } from '@/common/api/request'
import { useMonitoring } from '@/components/monitoring/useMonitoring'

/** Whether the user monitors the enterprise of a profile, and the ways to change that. */
export function useSupervisory(pid: string) {
  const monitoring = useMonitoring()
  const answered = ref(0)
  let questions = 0

  async function searchEntSupervisory() {
    const question = ++questions
    const askedAt = performance.now()
    const answer = await ask<{ supType: number } | null>('/user/api/v1/supervisory/searchEntSupervisory', { pid })
    if (!answer.ok || question !== questions) return
    answered.value = answer.data?.supType ?? 0
    monitoring.learn([{ pid, concern: answered.value }], askedAt)
  }

  const askAfter = async (change: Promise<boolean>) => {
    if (await change) await searchEntSupervisory()
  }

  return {
    monitoring,
    supType: computed(() =>
      [0, 1].includes(answered.value) ? Number(monitoring.isOn(pid, answered.value)) : undefined,
    ),
    searchEntSupervisory,
    startInGroup: () => askAfter(monitoring.start(pid)),
    /** Starts without asking for a group. */
    startAtOnce: () => askAfter(monitoring.start(pid, false)),
    cancelMonitor: () => askAfter(monitoring.stop(pid)),
  }
}
