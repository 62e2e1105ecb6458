import type { NameKey, NameKeyGroups } from '@/components/records/parties'
import type { Question } from '@/components/records/question'
import type { Chip } from '@/components/tags/tones'

type Text = string | null
type Amount = number | string | null

/** One record of a stage. */
export interface CaseFlowStep {
  /** The kind of record, in the code space "flow". */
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

/** One proceeding of a case, such as a first instance or an enforcement. */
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
  /** The number of cases between the two. */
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

/** Both fields go out, also when they are empty. */
export const caseQuestion = (pid?: Text, referenceNo?: Text): Question => ({
  path: '/vqr/api/v1/datalist/getCaseDetails',
  data: { pid: pid ?? '', referenceNo: referenceNo ?? '' },
})

/** The types of a case are orange. With `alarm` its other tags, which tell of enforcement, are red. */
export const caseTags = ({ typeList }: JudicialCaseDetail, alarm: boolean): Chip[] =>
  (typeList ?? []).map(({ type, statisticName }) => ({
    name: statisticName,
    tone: alarm && Number(type) !== 1 ? 'risk' : 'warn',
  }))
