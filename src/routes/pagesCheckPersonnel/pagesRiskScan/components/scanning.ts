import { computed, watch } from 'vue'
import type { MaybeQuestion } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'
import { usePagedList } from '@/components/records/usePagedList'
import type { Summary, SummaryEntry } from '@/components/scan/groups'
import type { AffiliatedParty } from '@/components/scan/parties'
import { enterpriseRoles } from '@/components/scan/roles'
import type { ScanFilterState } from '@/components/scan/useScanFilter'
import { keepChosen, options, typeSection, type RiskTypeOption, type ScanSection } from '@/filter/scan'

export const personScanService = '/vqr/api/v1/personRiskScanning'

export const personScanQuestion = (name: string, data: object) => ({
  path: `${personScanService}/${name}`,
  data,
  method: 'POST' as const,
})

const PersonScanObjectTable = options(['担任法定代表人', 1], ['对外投资（持股5％以上）', 3], ['在外任职', 2])

/** The section of the filter panel for the person's relation to an enterprise, such as legal representative. */
export const relationSection = (title: string, field = 'scanningObjectsSecondType'): ScanSection => ({
  title,
  field,
  options: PersonScanObjectTable,
  anyCode: 0,
})

/** The section of the filter panel for types of risks. Its options are loaded again whenever `question` changes. */
export function useTypeSection(
  filter: ScanFilterState,
  question: () => MaybeQuestion,
  fields = ['firstRiskType', 'secondRiskType'] as [string, string],
) {
  const types = useAnswer<RiskTypeOption[]>(question)
  watch(() => JSON.stringify(question()), types.load)
  return computed<ScanSection>(before => keepChosen(typeSection(types.value, fields), before, filter.choice))
}

export const usePersonScanSummary = (fields: () => object) =>
  useAnswer<SummaryEntry[], Summary>(
    () => personScanQuestion('getPersonSelfRiskNumInfo', { ...fields(), pageType: 2 }),
    {
      pick: data => data.riskLists,
    },
  )

/**
 * All related parties of a person are enterprises. But a party without an id is drawn as a person: the tile shows the
 * first character of the party's name, and a tap opens nothing.
 */
const asEnterprise = (party: AffiliatedParty): AffiliatedParty =>
  party.pid ? { ...party, isCompany: 1 } : { ...party, isCompany: 2, industryFirstCode: null }

export const useParties = (fields: () => object) =>
  usePagedList<AffiliatedParty>(() => personScanQuestion('getPersonAffiliatedPartyByPage', fields()), {
    shape: asEnterprise,
  })

export const roleLines = (party: AffiliatedParty) => enterpriseRoles(party).join('\n')
