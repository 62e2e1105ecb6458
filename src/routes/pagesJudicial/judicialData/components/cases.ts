import { useCaseMonitoring } from '@/components/monitoring/useCaseMonitoring'
import { showToast } from '@/kit/dialogs'

type Text = string | null

export interface JudicialCase {
  id: string | number
  /** The names of the case. The first one is its title. */
  caseName?: string[] | null
  /** 1 if the user monitors the case. */
  supervisoryStatus?: number | null
  litigationTypes?: { flowName?: Text }[] | null
  typeTags?: { flowName?: Text }[] | null
  referenceNo?: string[] | null
  court?: string[] | null
  earliestDateType?: Text
  earliestLocalDate?: Text
  lastestDateType?: Text
  lastestLocalDate?: Text
  /** The case number with which the page of the case is opened. */
  associatedNo?: Text
  /** For a recommended case: 0 if the user has opened it. */
  dataStatus?: number | string | null
}

type Ids = JudicialCase['id'][]

/**
 * Starts and stops the monitoring of cases, with the toasts of the judicial search. `onChange` is called after each
 * change.
 */
export function useCaseActions(onChange: () => unknown) {
  const monitoring = useCaseMonitoring({ by: 'success' })

  async function start(ids: Ids) {
    const places = await monitoring.start(ids)
    if (!places) return false
    const counts = `您已监控 ${places.alreadyNum ?? '-'} 起案件\n还可以监控 ${places.residueNum ?? '-'} 起案件`
    showToast(`成功加入监控\n${counts}`, { duration: 2000 })
    onChange()
    return true
  }

  async function stop(ids: Ids) {
    if (!(await monitoring.stop(ids))) return false
    showToast('成功取消监控')
    onChange()
    return true
  }

  return {
    start,
    stop,
    /** Starts the monitoring of cases without a toast and without calling `onChange`. */
    startQuietly: monitoring.start,
    isOn: ({ id, supervisoryStatus }: JudicialCase) => monitoring.isOn(id, supervisoryStatus),
    /** Stores which cases in a server's answer are monitored. */
    learn(cases: JudicialCase[], askedAt: number) {
      for (const { id, supervisoryStatus } of cases) monitoring.learn(id, supervisoryStatus, askedAt)
    },
  }
}
