/*
 * Builds the state behind the tab for related risks: one filter feeds four requests, and its
 * `relevanceType` decides which of the two lists in view 0 are asked for. Changes to the filter
 * come back through `reload`, which restarts only the requests of the current view. `types`
 * depends on `pid` alone, so `reload` leaves it out.
 */
import { computed, reactive, toRefs } from 'vue'
import { unsorted } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'
import { usePagedList } from '@/components/records/usePagedList'
import type { RiskTypeOption } from '@/filter/scan'
import type { RelatedEntry } from './entries'
import { totalOf } from './groups'
import type { AffiliatedParty } from './parties'
import { useScanFilter } from './useScanFilter'
import { firstPage, scanQuestion, scanService, useScanSummary } from './service'

// prettier-ignore
const blank = { relevanceType: 0, enterpriseType: 0, scanningObjectsSecondType: 0, riskLevel: '', oneRiskType: '', twoRiskType: '' }

/**
 * The requests for the risks of related enterprises and persons. View 0 shows the risks by type, view 1 by enterprise
 * or person.
 */
export function useRelatedRisks(pid: string) {
  const filter = useScanFilter(blank, reload)
  // With `relevanceType` 0 both lists are asked for, with 1 only the enterprises, with 2 only the
  // persons.
  const hasEnterprises = computed(() => filter.fields.relevanceType !== 2)
  const hasPersons = computed(() => filter.fields.relevanceType !== 1)

  // The enterprises and the summary are asked without `scanningObjectsSecondType`. The persons and
  // the parties do get it.
  const withoutRole = () => ({ ...filter.fields, scanningObjectsSecondType: undefined, pid })
  const enterprises = useAnswer<RelatedEntry[]>(
    () => hasEnterprises.value && scanQuestion('getAllRelevanceRiskInfo', { ...withoutRole(), ...firstPage }),
  )
  const persons = useAnswer<RelatedEntry[]>(
    () => hasPersons.value && scanQuestion('getAllRelevanceRiskInfoByPerson', { ...filter.fields, ...firstPage, pid }),
  )
  const summary = useScanSummary(() => ({ ...withoutRole(), status: '2' }))
  const types = useAnswer<RiskTypeOption[]>({ path: `${scanService}/getRelevanceRiskFilter`, data: { status: 2, pid } })

  const parties = usePagedList<AffiliatedParty>(() => {
    const { riskLevel, enterpriseType, scanningObjectsSecondType, relevanceType } = filter.fields
    const fields = { riskLevel, enterpriseType, scanningObjectsSecondType, relevanceType }
    return scanQuestion('getAffiliatedPartyByPage', { ...fields, pid, ...unsorted })
  })

  function reload() {
    // `chooseView` sets the view before it calls this, so the new view's requests are restarted.
    for (const asker of filter.view ? [parties] : [enterprises, persons, summary]) void asker.restart()
  }

  const totals = computed(() => {
    const ofEnterprises = totalOf(enterprises, group => group.parentTypeNum)
    const ofPersons = totalOf(persons, group => group.pageTotal)
    // One missing number makes the sum undefined: 12 and undefined give undefined, not 12.
    const all = ofEnterprises === undefined || ofPersons === undefined ? undefined : ofEnterprises + ofPersons
    return { enterprises: ofEnterprises, persons: ofPersons, all }
  })

  const { view, chooseView } = toRefs(filter)
  return reactive({ view, chooseView, filter, hasEnterprises, enterprises, persons, summary, types, parties, totals })
}

export type RelatedRisks = ReturnType<typeof useRelatedRisks>
