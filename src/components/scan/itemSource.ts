import type { Question } from '@/components/records/question'
import { useSubject, type Subject } from '@/components/records/useSubject'
import { riskLists } from '@/components/risks/riskLists'
import type { ItemQuery } from './itemQuery'
import { personCards } from './personCards'
import { scanCards, type ScanCards } from './scanCards'

/**
 * The pages that open in a risk scan are the same for enterprises and persons. Only the requests, the cards and a tag
 * differ. An `ItemSource` contains them.
 */
interface ItemSource {
  kind: Subject['kind']
  records(query: ItemQuery): Question
  changes(query: ItemQuery): Question
  cases(query: ItemQuery): Question
  /** The tag below the name of a related enterprise or person, on the pages with changes. */
  changeTag: string
  cards: ScanCards
}

const findings = ({ subject: { pid }, item }: ItemQuery) => ({
  path: '/vqr/api/v1/riskScanning/getOneSelfScanningList',
  data: { pid, ...item },
})

const enterpriseItems: ItemSource = {
  kind: 'enterprise',
  records: findings,
  changes: findings,
  cases: ({ subject: { pid }, item: { riskLevel }, brief }) => ({
    path: riskLists.judicialCases.path,
    data: { pid, brief, riskLevel },
  }),
  changeTag: '关联企业',
  cards: scanCards,
}

const personFindings = ({ subject, item }: ItemQuery, more?: object) => ({
  path: '/vqr/api/v1/personRiskScanning/getPersonRiskInfo',
  data: { personId: subject.pid, ...item, ...more },
})

const personItems: ItemSource = {
  kind: 'person',
  records: query => personFindings(query, { isHistory: Number(query.past) }),
  changes: personFindings,
  cases(query) {
    const { path, data } = enterpriseItems.cases(query)
    return { path, data: { ...data, isHistory: Number(query.past) } }
  },
  changeTag: '关联提醒',
  cards: personCards,
}

export const useItemSource = () => (useSubject().kind === 'person' ? personItems : enterpriseItems)
