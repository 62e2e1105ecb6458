// The lines that several pages of court records have.
import type { Fields } from '@/components/records/fields'
import type { FieldRow, Figure } from '@/components/records/figure'
import { line, parties } from '@/components/records/lines'
import { fromNameKeys, linkOf, type NameKey, type Otherwise } from '@/components/records/parties'
import { caseNumber } from '@/components/risks/caseNumber'
import type { CourtRecord as ListedRecord } from '@/components/risks/listCards'

/** A court record as its page reads it, with more than the lists send. Each kind has some of these. */
export type CourtRecord = ListedRecord &
  Fields<'content' | 'cardNo' | 'enfNo' | 'authParty' | 'enfStatus' | 'enfDuty' | 'issueLayout'> &
  Fields<'tribunal' | 'undertakeDepartment' | 'judge' | 'scheduleDate' | 'contractors' | 'assistant' | 'caseStatus'> &
  Fields<'froDocNo' | 'executeItemCn' | 'blicNo' | 'froDeadline' | 'refereeDocTypeName' | 'refereeDocResult'> &
  Fields<'auctionName' | 'possessor' | 'ossId'> &
  Fields<'appraisal', number | string>

/** `pid` is the page's. */
export type RowsOf = (record: CourtRecord, pid: string) => FieldRow[]

/** A number that opens its case; a missing one is plain text. */
export const numberLine = (label: string, referenceNo: string | null | undefined, pid?: string | null, none = '-') =>
  referenceNo ? caseNumber(label, referenceNo, pid) : line(label, '', none)

/** Whoever has an id is a link, also without a name. */
export const partyLine = (label: string, key: NameKey, otherwise: Otherwise): Figure => ({
  ...line(label, key.name),
  link: linkOf(key, otherwise),
})

export const debtorOf = ({ enfName, pid, isCompany }: CourtRecord): NameKey => ({ name: enfName, pid, isCompany })

/** How the page of an announcement or a filing begins. Numbered parties fold role by role. */
export const trialRows = (record: CourtRecord, pid: string, { numbered = true } = {}) => [
  numberLine('案号', record.referenceNo, pid),
  line('案由', record.brief),
  parties('当事人', fromNameKeys(record.nameKeyBOList, 'text'), { numbered, fold: numbered ? 'role' : 'none' }),
]
