import type { Route } from '@/config/routes'
import { datalist } from './analysis'

/** An enterprise's lawsuits with one kind of counterparty, either as plaintiff or as defendant. */
export interface Side {
  title: string
  /** The words before and after the counterparty's name in a sentence such as "被供应商…起诉". */
  words: [string, string?]
  /** 1 if the enterprise sues, 2 if it is sued. */
  partyTypeCode: '1' | '2'
  /** 1 for suppliers, 2 for customers. Competitors, "他人" in the titles, have none. */
  cooperationIdentity?: '1' | '2'
  list: Route
  cases: Route
}

const cases = 'pagesOperate/cooperate/cooperateDetails'

// prettier-ignore
export const sides = {
  sueOther: { title: '起诉他人', words: ['起诉'], partyTypeCode: '1', list: 'pagesOperate/sueOther/sueOther', cases: 'pagesOperate/sueOther/sueOtherInfo' },
  quiltSueOther: { title: '被他人起诉', words: ['被', '起诉'], partyTypeCode: '2', list: 'pagesOperate/quiltSueOther/quiltSueOther', cases: 'pagesOperate/quiltSueOther/quiltSueOtherInfo' },
  supplier: { title: '起诉供应商', words: ['起诉供应商'], partyTypeCode: '1', cooperationIdentity: '1', list: 'pagesOperate/cooperate/supplier', cases },
  quitSupplier: { title: '被起诉供应商', words: ['被供应商', '起诉'], partyTypeCode: '2', cooperationIdentity: '1', list: 'pagesOperate/cooperate/quitSupplier', cases },
  custom: { title: '起诉客户', words: ['起诉客户'], partyTypeCode: '1', cooperationIdentity: '2', list: 'pagesOperate/cooperate/custom', cases },
  quitCustom: { title: '被客户起诉', words: ['被客户', '起诉'], partyTypeCode: '2', cooperationIdentity: '2', list: 'pagesOperate/cooperate/quitCustom', cases },
} satisfies Record<string, Side>

export const suitsQuestion = ({ partyTypeCode, cooperationIdentity }: Side, fields: object) =>
  datalist(cooperationIdentity ? 'getRiskCooperaList' : 'getRiskCompeteList', {
    partyTypeCode,
    cooperationIdentity,
    ...fields,
  })
