/*
 * Joins the server's answer about one enterprise with the state held by `useMonitoring`. Each
 * answer is passed on to `monitoring`, and each successful change asks the server again, so the
 * two don't drift apart.
 */
import { computed } from 'vue'
import { useMonitoring } from '@/components/monitoring/useMonitoring'
import { useAnswer } from '@/components/records/useAnswer'

/** Whether the user monitors the enterprise of a profile, and the ways to change that. */
export function useSupervisory(pid: string) {
  const monitoring = useMonitoring()
  const answer = useAnswer<number>(
    { path: '/user/api/v1/supervisory/searchEntSupervisory', data: { pid } },
    {
      lazy: true,
      pick: data => data.supType,
      // An answer without `supType` counts as 0.
      onAnswer: (concern = 0, askedAt) => monitoring.learn([{ pid, concern }], askedAt),
    },
  )
  const answered = computed(() => answer.value ?? 0)

  // If the change resolves to false, the previous answer stands and no request is sent.
  const askAfter = async (change: Promise<boolean>) => {
    if (await change) await answer.load()
  }

  // For an answer of 0 or 1, `supType` follows `monitoring.isOn`; for any other number, such as 2,
  // it's undefined.
  return {
    monitoring,
    supType: computed(() =>
      [0, 1].includes(answered.value) ? Number(monitoring.isOn(pid, answered.value)) : undefined,
    ),
    searchEntSupervisory: answer.load,
    startInGroup: () => askAfter(monitoring.start(pid)),
    /** Starts without asking for a group. */
    startAtOnce: () => askAfter(monitoring.start(pid, false)),
    cancelMonitor: () => askAfter(monitoring.stop(pid)),
  }
}
