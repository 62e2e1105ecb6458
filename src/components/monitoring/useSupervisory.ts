import { computed } from 'vue'
import type { Fields } from '@/components/records/fields'
import { onOrPending } from '@/components/waiting/pending'
import { useAnswer } from '@/components/records/useAnswer'
import type { Question } from '@/components/records/question'
import { useMonitoring, type Monitored, type MonitoringOptions } from './useMonitoring'

/** Whether the user monitors the subject of a page, and the ways to change that. */
function useState(pid: string, question: Question, subject: () => Monitored, options?: MonitoringOptions) {
  const monitoring = useMonitoring(options)
  const answer = useAnswer(question, {
    lazy: true,
    pick: ({ supType }: Fields<'supType', number>) => supType,
    onAnswer: (concern, askedAt) => monitoring.learn([{ pid, concern }], askedAt),
  })

  const askAfter = async (change: Promise<boolean>) => {
    if (await change) await answer.load()
  }

  return {
    monitoring,
    /** 1 while the user monitors the subject, 0 while not; undefined where the server tells neither. */
    supType: computed(() => {
      const state = onOrPending(monitoring.stateOf(pid), answer)
      return typeof state === 'boolean' ? Number(state) : state
    }),
    searchEntSupervisory: answer.load,
    startInGroup: () => askAfter(monitoring.start(subject())),
    /** Starts without asking for a group. */
    startAtOnce: () => askAfter(monitoring.start(subject(), false)),
    cancelMonitor: () => askAfter(monitoring.stop(subject())),
  }
}

export const useSupervisory = (pid: string, options?: MonitoringOptions) =>
  useState(pid, { path: '/user/api/v1/supervisory/searchEntSupervisory', data: { pid } }, () => pid, options)

/** The same for a person, whose name may come later than the id. */
export const usePersonSupervisory = (personId: string, name: () => string | null | undefined) =>
  useState(
    personId,
    { path: '/user/api/v1/supervisory/searchPersonSupervisory', data: { personId } },
    () => ({ personId, personName: name() ?? '' }),
    { marksFirst: true },
  )
