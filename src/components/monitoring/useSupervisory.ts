import { computed } from 'vue'
import type { Fields } from '@/components/records/fields'
import { onOrPending } from '@/components/waiting/pending'
import { useAnswer } from '@/components/records/useAnswer'
import type { Question } from '@/components/records/question'
import { useMonitoring, type Monitored, type MonitoringOptions } from './useMonitoring'

/** Whether the user monitors the enterprise or person that a page is about, and functions to start and stop that. */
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
    /**
     * 1 if the user monitors the enterprise or person, 0 if not. "loading" or "failed" until the server has answered.
     * Undefined if the answer doesn't tell.
     */
    supType: computed(() => {
      const state = onOrPending(monitoring.stateOf(pid), answer)
      return typeof state === 'boolean' ? Number(state) : state
    }),
    searchEntSupervisory: answer.load,
    startInGroup: () => askAfter(monitoring.start(subject())),
    /** Starts monitoring without the sheet to choose a group. */
    startAtOnce: () => askAfter(monitoring.start(subject(), false)),
    cancelMonitor: () => askAfter(monitoring.stop(subject())),
  }
}

export const useSupervisory = (pid: string, options?: MonitoringOptions) =>
  useState(pid, { path: '/user/api/v1/supervisory/searchEntSupervisory', data: { pid } }, () => pid, options)

/**
 * Whether the user monitors a person. `name` is a function, because some pages know the id before they know the name.
 */
export const usePersonSupervisory = (personId: string, name: () => string | null | undefined) =>
  useState(
    personId,
    { path: '/user/api/v1/supervisory/searchPersonSupervisory', data: { personId } },
    () => ({ personId, personName: name() ?? '' }),
    { marksFirst: true },
  )
