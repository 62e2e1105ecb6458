// Types and requests for the tabs on contracts, competition and cooperation, and for the pages that open from them.
import type { Value } from '@/components/records/figure'
import type { Question } from '@/components/records/question'

type Text = string | null

/**
 * The enterprise whose court cases are analysed. The addresses of the pages with the full lists have these fields as
 * parameters.
 */
export interface Analysed {
  pid: string
  entName: string
  logo: string
}

export const datalist = (service: string, data: object): Question => ({ path: `/vqr/api/v1/datalist/${service}`, data })

export interface DefaultCaseItem {
  caseName?: Text
  partyTypeList?: string[] | null
  /** The enterprise's roles in the case, as a single text. Only suspected breaches of contract have this field. */
  partyType?: Text
  /** In yuan. */
  unperformPart?: Value
  referenceNo?: Text
}

export interface DefaultPartnerItem {
  pid?: Text
  partyTypeCode?: Value
  promisePid?: Text
  partyName?: Text
  imgUrl?: Text
  industryFirstCode?: Text
  /** In yuan. */
  involvedAmount?: Value
}

export interface ContractDefaultSummary {
  promiseCount?: Value
  /** In 10,000 yuan. */
  involvedAmount?: Value
}

export interface RelatedDefaultItem extends ContractDefaultSummary {
  pid?: Text
  entName?: Text
  imgUrl?: Text
  industryFirstCode?: Text
  /** The analysed enterprise's share in this enterprise, in percent. */
  insto?: Value
}

/** An enterprise's lawsuits with one counterparty for one cause of action. */
export interface SuitItem {
  pid?: Text
  partyTypeCode?: Value
  partyName?: Text
  brief?: Text
  /** The number of lawsuits between the enterprise and the counterparty for this cause of action. */
  competeCount?: Value
  /** The id of the counterparty, if it is a competitor. */
  competePid?: Text
  logo?: Text
  /** The id of the counterparty, if it is a supplier or a customer. */
  cooperaPid?: Text
  cooperationIdentity?: Value
}

export interface CooperationPartnerRow {
  cooperaPid?: Text
  cooperaName?: Text
  imgUrl?: Text
  industryFirstCode?: Text
  industryFirstName?: Text
  entNameTypeList?: { statisticName?: Text }[] | null
  cooperateDispute?: Value
  regCap?: Value
  regCapCur?: Text
  dom?: Text
  participants?: Value
}
