/*
 * Asks for the findings about the parties related to one enterprise and holds the filter that
 * narrows them. View 0 uses three questions, for enterprises, persons and the summary, and view 1
 * uses one paged list; all of them read the same filter fields. `reload` restarts only the
 * questions of the current view.
 */
import { computed, ref } from 'vue'
import { useAnswer } from '@/components/records/useAnswer'
import { usePagedList } from '@/components/records/usePagedList'
import type { RelatedEntry } from '@/components/scan/entries'
import { totalOf } from '@/components/scan/groups'
import type { AffiliatedParty } from '@/components/scan/parties'
import { useScanFilter } from '@/components/scan/useScanFilter'
import type { RiskTypeOption } from '@/filter/scan'
import { firstPage, posted, service, useSummary } from './scanning'

// prettier-ignore
const blank = { relevanceType: 0, enterpriseType: 0, scanningObjectsSecondType: 0, riskLevel: '', oneRiskType: '', twoRiskType: '' }

/** The questions about an enterprise's related parties: by risk type in view 0, by party in view 1. */
export function useRelatedRisks(pid: string) {
  const view = ref(0)
  // `reload` is hoisted, so it can be passed here, but it must not run before the questions below
  // exist.
  const filter = useScanFilter(blank, reload)
  // 1 stands for enterprises only, 2 for persons only and 0 for both.
  const hasEnterprises = computed(() => filter.fields.relevanceType !== 2)
  const hasPersons = computed(() => filter.fields.relevanceType !== 1)

  // The role applies to persons only, so it is removed for enterprises and the summary.
  const withoutRole = () => ({ ...filter.fields, scanningObjectsSecondType: undefined, pid })
  const enterprises = useAnswer<RelatedEntry[]>(
    () => hasEnterprises.value && posted('getAllRelevanceRiskInfo', { ...withoutRole(), ...firstPage }),
  )
  const persons = useAnswer<RelatedEntry[]>(
    () => hasPersons.value && posted('getAllRelevanceRiskInfoByPerson', { ...filter.fields, ...firstPage, pid }),
  )
  const summary = useSummary(() => ({ ...withoutRole(), status: '2' }))
  // Depends on the enterprise alone, so `reload` leaves it out.
  const types = useAnswer<RiskTypeOption[]>({ path: `${service}/getRelevanceRiskFilter`, data: { status: 2, pid } })

  const parties = usePagedList<AffiliatedParty>(() => {
    const { riskLevel, enterpriseType, scanningObjectsSecondType, relevanceType } = filter.fields
    const fields = { riskLevel, enterpriseType, scanningObjectsSecondType, relevanceType }
    return posted('getAffiliatedPartyByPage', { ...fields, pid, sort: '', sortField: '', startRow: 0 })
  })

  function reload() {
    for (const asker of view.value ? [parties] : [enterprises, persons, summary]) void asker.restart()
  }

  function chooseView(place: number) {
    view.value = place
    // The view is set and the filter cleared first, because `reload` and the questions read them.
    filter.clear()
    reload()
  }

  const totals = computed(() => {
    const ofEnterprises = totalOf(enterprises, group => group.parentTypeNum)
    const ofPersons = totalOf(persons, group => group.pageTotal)
    // Compared with undefined, because 0 is a valid total. The sum waits for both parts: 3 and 0
    // give 3.
    const all = ofEnterprises === undefined || ofPersons === undefined ? undefined : ofEnterprises + ofPersons
    return { enterprises: ofEnterprises, persons: ofPersons, all }
  })

  return { view, chooseView, filter, hasEnterprises, enterprises, persons, summary, types, parties, totals }
}
