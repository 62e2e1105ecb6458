import type { Question } from '@/components/records/question'
import type { Subject } from '@/components/records/useSubject'
import { riskLists } from '@/components/risks/riskLists'
import type { ItemQuery } from './itemQuery'
import { scanCards, type ScanCards } from './scanCards'

/** All that differs between the item pages of an enterprise and those of a person. */
export interface ItemSource {
  kind: Subject['kind']
  records(query: ItemQuery): Question
  changes(query: ItemQuery): Question
  cases(query: ItemQuery): Question
  /** Under the name of a related party, on its change pages. */
  changeTag: string
  cards: ScanCards
}

const findings = ({ subject: { pid }, item }: ItemQuery) => ({
  path: '/vqr/api/v1/riskScanning/getOneSelfScanningList',
  data: { pid, ...item },
})

export const enterpriseItems: ItemSource = {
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
