// Each court record, such as a judgment, is shown on its own page. This file makes the lines that several of these
// pages need, for example the line with the case number.
import type { Fields } from '@/components/records/fields'
import type { FieldRow, Figure } from '@/components/records/figure'
import { line, parties } from '@/components/records/lines'
import { fromNameKeys, linkOf, type NameKey, type Otherwise } from '@/components/records/parties'
import { caseNumber } from '@/components/risks/caseNumber'
import type { CourtRecord as ListedRecord } from '@/components/risks/listCards'

/** A court record on its own page, with more fields than in the lists. Each kind of record has only some of them. */
export type CourtRecord = ListedRecord &
  Fields<'content' | 'cardNo' | 'enfNo' | 'authParty' | 'enfStatus' | 'enfDuty' | 'issueLayout'> &
  Fields<'tribunal' | 'undertakeDepartment' | 'judge' | 'scheduleDate' | 'contractors' | 'assistant' | 'caseStatus'> &
  Fields<'froDocNo' | 'executeItemCn' | 'blicNo' | 'froDeadline' | 'refereeDocTypeName' | 'refereeDocResult'> &
  Fields<'auctionName' | 'possessor' | 'ossId'> &
  Fields<'appraisal', number | string>

/** Makes the rows of a record's page. `pid` is the enterprise or person whose list the record was opened from. */
export type RowsOf = (record: CourtRecord, pid: string) => FieldRow[]

/** A line with a case number that opens the case. */
export const numberLine = (label: string, referenceNo: string | null | undefined, pid?: string | null, none = '-') =>
  referenceNo ? caseNumber(label, referenceNo, pid) : line(label, '', none)

/** A line with the name of a party. If the party has an id, the line is a link, even if the name is missing. */
export const partyLine = (label: string, key: NameKey, otherwise: Otherwise): Figure => ({
  ...line(label, key.name),
  link: linkOf(key, otherwise),
})

export const debtorOf = ({ enfName, pid, isCompany }: CourtRecord): NameKey => ({ name: enfName, pid, isCompany })

/**
 * The first rows on the page of an announcement or a filing. With `numbered`, the parties have numbers, and a long list
 * of parties is folded.
 */
export const trialRows = (record: CourtRecord, pid: string, { numbered = true } = {}) => [
  numberLine('案号', record.referenceNo, pid),
  line('案由', record.brief),
  parties('当事人', fromNameKeys(record.nameKeyBOList, 'text'), { numbered, fold: numbered ? 'role' : 'none' }),
]
