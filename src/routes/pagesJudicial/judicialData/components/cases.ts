import { useCaseMonitoring } from '@/components/monitoring/useCaseMonitoring'
import { showToast } from '@/kit/dialogs'

type Text = string | null

/** A case in the lists of the judicial search. */
export interface JudicialCase {
  id: string | number
  /** The first is its title. */
  caseName?: string[] | null
  /** 1 while the user monitors it. */
  supervisoryStatus?: number | null
  litigationTypes?: { flowName?: Text }[] | null
  typeTags?: { flowName?: Text }[] | null
  referenceNo?: string[] | null
  court?: string[] | null
  earliestDateType?: Text
  earliestLocalDate?: Text
  lastestDateType?: Text
  lastestLocalDate?: Text
  /** The number by which it opens. */
  associatedNo?: Text
  /** Of a recommended one: 0 where the user has opened it. */
  dataStatus?: number | string | null
}

type Ids = JudicialCase['id'][]

/** Starts and stops as this search tells of them. `onChange` follows each. */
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
    /** Without the toast and `onChange`. */
    startQuietly: monitoring.start,
    isOn: ({ id, supervisoryStatus }: JudicialCase) => monitoring.isOn(id, supervisoryStatus),
    /** Takes the states from an answer. */
    learn(cases: JudicialCase[], askedAt: number) {
      for (const { id, supervisoryStatus } of cases) monitoring.learn(id, supervisoryStatus, askedAt)
    },
  }
}
