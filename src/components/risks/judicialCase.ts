import type { NameKey, NameKeyGroups } from '@/components/records/parties'
import type { Question } from '@/components/records/question'
import type { Chip } from '@/components/tags/tones'

type Text = string | null
type Amount = number | string | null

/** A record that belongs to a stage of a case, such as a hearing or a judgment. */
export interface CaseFlowStep {
  /** The code of the record's kind. These codes are in `recordKinds.ts`, as `flow`. */
  type?: Text
  businessId?: Text
  caseFlowName?: Text
  flowDate?: Text
  referenceNo?: Text
  content?: Text
  annoType?: Text
  person?: Text
  unperformPart?: Amount
  enfObject?: Amount
  nameKeyInfo?: NameKey[] | null
  sqrInfo?: NameKey[] | null
}

/** A stage of a case, such as the first instance or the enforcement. */
export interface CaseStage {
  caseProcedure?: Text
  brief?: Text
  referenceNo?: Text
  nameKeyBOList?: NameKeyGroups
  court?: Text
  laCaseProcedureTypeBOList?: CaseFlowStep[] | null
}

export interface CasePartyPair {
  pid?: Text
  entName?: Text
  riskPid?: Text
  riskName?: Text
  /** The number of cases between the two parties. */
  num?: number | null
}

export interface JudicialCaseDetail {
  id?: string | number | null
  caseName?: Text
  typeList?: { type?: number | null; statisticName?: Text }[] | null
  resultList?: { pubDate?: Text; refereeDocResult?: Text }[] | null
  laCaseProcedureBOList?: CaseStage[] | null
  laCasePartyInfo?: CasePartyPair[] | null
  referenceNo?: Text
  court?: Text
}

/** The request for a case. The server expects `pid` and `referenceNo` even if they are empty. */
export const caseQuestion = (pid?: Text, referenceNo?: Text): Question => ({
  path: '/vqr/api/v1/datalist/getCaseDetails',
  data: { pid: pid ?? '', referenceNo: referenceNo ?? '' },
})

/** The tags of a case, in orange. With `alarm`, tags that stand for enforcement are red. */
export const caseTags = ({ typeList }: JudicialCaseDetail, alarm: boolean): Chip[] =>
  (typeList ?? []).map(({ type, statisticName }) => ({
    name: statisticName,
    tone: alarm && Number(type) !== 1 ? 'risk' : 'warn',
  }))
