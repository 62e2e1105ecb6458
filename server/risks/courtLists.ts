/*
 * Builds the handlers for the lists of court records and for the filter menus that go with them.
 * `menus` says which options a record has in each menu, `listOf` joins these menus with the rows
 * and the search text of one kind of record, and `list` and `stat` turn the result into answers.
 * Most entries of `courtListAnswers` therefore only name a kind of record and its menus. Rows,
 * menus and sums are worked out from the same party and the same request, so they belong together.
 */
import { aboutParty, type Answers } from '../answers.ts'
import { remembered } from '../data/dice.ts'
import type { Party } from '../data/parties.ts'
import { rolesOf, type CourtKind } from '../data/risks/cases.ts'
import { judgmentTitleOf, referenceOf } from '../data/risks/courtFacts.ts'
import {
  announcementTypeOf,
  documentTypeOf,
  documentTypes,
  objectTypeOf,
  objectTypes,
  type CourtRecord,
} from '../data/risks/courtRecords.ts'
import { caseTypes, courtLevels, outcomes, procedures, roles } from '../data/risks/courts.ts'
import { recordsOf } from '../data/risks/riskRecords.ts'
import { pageOf } from '../lists.ts'
import { coded, named, riskList, sumBucket, type Menu } from './riskList.ts'
import { listRow } from './riskRows.ts'

/**
 * A menu returns a list of options, so one record can count under several of them. `satisfies`
 * checks the shape but keeps the exact keys, which `Field` needs.
 */
const menus = {
  // Hands over only the record's own stage, not all stages of the case, so the roles are those at
  // this stage.
  party: (record, party) => coded(roles, ...rolesOf(record.case, party, [record.stage])),
  brief: record => named(record.case.brief),
  courtYear: ({ year }) => named(year),
  province: ({ stage: { court } }) => [[court.place.provinceCode, court.place.provinceName]],
  courtLevel: ({ stage }) => coded(courtLevels, stage.court.level),
  caseProcedure: ({ stage }) => coded(procedures, stage.procedure),
  litigationType: record => coded(caseTypes, record.case.cause.type),
  judgeResult: record => named(outcomes[record.case.outcome]),
  refereeDocType: record => coded(documentTypes, documentTypeOf(record)),
  title: record => named(announcementTypeOf(record)),
  objectType: record => coded(objectTypes, objectTypeOf(record)),
} satisfies Record<string, Menu<CourtRecord>>

/**
 * A misspelled menu name in `courtListAnswers` fails the type check because of this union.
 */
type Field = keyof typeof menus

/**
 * In the list of share freezes, these two options replace the codes of `roles`. The debtor of the
 * case gets 1, any other party gets 2. The comparison is by identity, so `party` must be the very
 * object that the case holds.
 */
const roleInFreeze: Menu<CourtRecord> = (record, party) => [
  record.case.debtor === party ? [1, '被执行人'] : [2, '股权被冻结企业'],
]

/**
 * The text in which a search looks for words. It is in lower case, so a Latin word is only found
 * in lower case. Kinds without a title contribute an empty string: a court hearing gives its
 * number, two spaces, then the cause.
 */
const textOf = remembered((record: CourtRecord) => {
  const { kind, stage, case: suit } = record
  const title =
    kind === 'judgmentDocuments'
      ? judgmentTitleOf(record)
      : kind === 'courtAnnouncement'
        ? announcementTypeOf(record)
        : ''
  return [referenceOf(record), title, suit.brief, stage.court.name, ...suit.parties.map(({ name }) => name)]
    .join(' ')
    .toLowerCase()
})

/**
 * Only `equityfreeze` swaps a menu. The spread comes first, so that the later `party` wins over
 * the one in `menus`.
 */
const listOf = (kind: CourtKind) =>
  riskList<CourtRecord, Field>({
    rowsOf: (party, past) => recordsOf(party, kind, past),
    menus: kind === 'equityfreeze' ? { ...menus, party: roleInFreeze } : menus,
    textOf,
  })

interface Extras {
  /** The name under which the sum of all amounts is sent. Without a name, no sum is sent. */
  sum?: string
  /** The filter menus that are sent with the list. The keys are their names in the answer. */
  groups?: Record<string, Field>
}

/**
 * Adds up one amount field of the cases. Callers that name no field get `amount`; the unpaid part
 * has to be asked for.
 */
const sumOf = (name: string, records: CourtRecord[], field: 'amount' | 'unpaid' = 'amount') =>
  sumBucket(
    name,
    records.map(record => record.case[field]),
  )

const list = (kind: CourtKind, { sum, groups = {} }: Extras = {}) =>
  aboutParty((party, asked) => {
    // Holds all matching records, before `pageOf` cuts out a page. So the sum below covers the
    // whole list and does not change from page to page.
    const records = listOf(kind).rows(party, asked)
    // Without a name for the sum, `amounts` is undefined, and JSON leaves such a key out.
    const groupItems = { amounts: sum && sumOf(sum, records), ...listOf(kind).groups(groups, party, asked) }
    return { ...pageOf(records, asked, listRow), groupItems }
  })

/**
 * Makes a handler that sends filter menus. `types` says which menus to send for each `selectType`: one menu is sent as
 * a list, several menus as an object.
 */
const stat = (kind: CourtKind, types: Record<number, Field | Record<string, Field>>) =>
  aboutParty((party: Party, asked) => {
    // Example: with `{ 1: 'courtYear' }`, `selectType` 1 finds a string and sends a bare list.
    // With `{ 0: { list: 'party' } }`, `selectType` 0 finds an object and sends the same sort of
    // list under the key `list`.
    const wanted = types[asked.selectType]
    if (typeof wanted === 'string') return listOf(kind).buckets(wanted, party, asked)
    // A `selectType` that is not in `types` gives undefined here, without asking for any menu.
    return wanted && listOf(kind).groups(wanted, party, asked)
  })

/**
 * Shared by three kinds of notices. Without `as const`, the values would widen to `string` and no
 * longer fit `Field`.
 */
const noticeMenus = { 1: 'party', 2: 'brief', 3: 'courtYear' } as const

/**
 * The meaning of a `selectType` belongs to its service. Example: 1 is the cause for judgments, the
 * role for court announcements and the province for ended enforcements. So a number can't be
 * carried over from one entry to another.
 */
export const courtListAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getRefereeDocList': list('judgmentDocuments'),
  'POST /vqr/api/v1/datalist/getRefereeDocStatList': stat('judgmentDocuments', {
    0: { list: 'party' },
    1: { list: 'brief' },
    2: {
      provinces: 'province',
      litigationTypes: 'litigationType',
      docTypes: 'refereeDocType',
      judgeResults: 'judgeResult',
      caseProcedures: 'caseProcedure',
      years: 'courtYear',
      courtLevel: 'courtLevel',
    },
  }),

  'POST /vqr/api/v1/datalist/getDeliverList': list('deliveryAnnouncement'),
  'POST /vqr/api/v1/datalist/getDeliverStatList': stat('deliveryAnnouncement', noticeMenus),
  'POST /vqr/api/v1/datalist/getOpenInfoList': list('opencourt'),
  'POST /vqr/api/v1/datalist/getOpenInfoStatList': stat('opencourt', noticeMenus),
  'POST /vqr/api/v1/datalist/getInitiateAnnoList': list('filingInformation'),
  'POST /vqr/api/v1/datalist/getInitiateAnnoStatList': stat('filingInformation', noticeMenus),
  'POST /vqr/api/v1/datalist/getGongGaoList': list('courtAnnouncement'),
  'POST /vqr/api/v1/datalist/getGongGaoStatList': stat('courtAnnouncement', {
    1: { list: 'party' },
    2: { list: 'brief' },
    3: { years: 'courtYear', titles: 'title' },
  }),

  'POST /vqr/api/v1/datalist/getEnforceList': list('executor', { sum: '被执行总金额', groups: { years: 'courtYear' } }),
  'POST /vqr/api/v1/datalist/getDishonestList': list('dishonestExecutor', {
    sum: '涉案总金额',
    groups: { years: 'courtYear' },
  }),
  'POST /vqr/api/v1/datalist/getLimitHighInfoList': list('restrictHighconsumption', { sum: '涉案总金额' }),
  'POST /vqr/api/v1/datalist/getLimitHighInfoStatList': stat('restrictHighconsumption', { 1: 'courtYear' }),

  'POST /vqr/api/v1/datalist/getEndExecutionList': list('finalCase'),
  'POST /vqr/api/v1/datalist/getEndExecutionStatList': stat('finalCase', { 1: 'province' }),
  'POST /vqr/api/v1/datalist/getEndExecutionAmountsStat': aboutParty((party, asked) => {
    const records = listOf('finalCase').rows(party, asked)
    // With no matching records, the answer is an empty object, not two sums of 0.
    if (!records.length) return {}
    const executeGroup = sumOf('执行标的总金额', records)
    const failureGroup = sumOf('未履行总金额', records, 'unpaid')
    // If both sums are 0, the division gives NaN, which `|| 0` turns into 0.
    const percent = (100 * failureGroup.statisticCount) / executeGroup.statisticCount || 0
    // The plus sign turns the rounded text back into a number and so drops zeros at the end.
    // Example: 1 unpaid out of 3 gives 33.33%, but 1 out of 2 gives 50% and not 50.00%.
    return {
      executeGroup,
      failureGroup,
      scale: { statisticName: '未履行比例', statisticCount: `${+percent.toFixed(2)}%` },
    }
  }),

  'POST /vqr/api/v1/datalist/getEntAssistList': list('equityfreeze', { groups: { partys: 'party' } }),
  'POST /vqr/api/v1/datalist/getAuctionAnnoList': list('judicialAuction'),
  'POST /vqr/api/v1/datalist/getAuctionAnnoStatList': stat('judicialAuction', { 1: 'objectType' }),
}
