// The search for court records, such as judgments. The search for whole court cases is in `cases.ts`.
import { recordKinds } from '../../src/config/recordKinds.ts'
import { daysSince } from '../data/dates.ts'
import { once, remembered } from '../data/dice.ts'
import type { Named } from '../data/parties.ts'
import { courtKinds, type Case } from '../data/risks/cases.ts'
import { verdictOf } from '../data/risks/courtFacts.ts'
import { announcementTypeOf, documentTypeOf, type CourtRecord } from '../data/risks/courtRecords.ts'
import { outcomes } from '../data/risks/courts.ts'
import { factsOf, type RiskRecord } from '../data/risks/riskRecords.ts'
import { namedIn, riskFields } from '../data/search/riskIndex.ts'
import { filterBy, type Filters } from '../lists.ts'
import { termsOf } from '../marks.ts'
import { searchRisks } from '../search/risks.ts'
import { amountWithin, dayWithin, isOneOf, liesInAny, type Range } from '../search/ranges.ts'

/**
 * A search for court records can look for a name in one group only: plaintiffs, defendants, third parties or all
 * others. Each function picks its group out of `named`, which has all names in a court record.
 */
export const sides: Record<string, ((suit: Case, named: Named[]) => Named[]) | undefined> = {
  plaintiff: (suit, named) => suit.plaintiffs.filter(party => named.includes(party)),
  defendant: (suit, named) => suit.defendants.filter(party => named.includes(party)),
  thirdParty: (suit, named) => suit.others.filter(party => named.includes(party)),
  other: (suit, named) => named.filter(party => !suit.parties.includes(party)),
}

export function namesHold(named: Named[], terms: string[]) {
  const names = named.map(({ name }) => name.toLowerCase())
  return terms.every(term => names.some(name => name.includes(term)))
}

export const resultOf = remembered(verdictOf)
const result = (record: RiskRecord) => (record.kind === 'judgmentDocuments' ? resultOf(record.case!) : '')

const fieldsByScope = { referenceNo: ['number'], brief: ['cause'], judgeResult: [result] } as const

function search(keyword: string, scope: string) {
  const side = sides[scope]
  const terms = termsOf(keyword)
  /**
   * The names that a search for plaintiffs or defendants looks through. Example: a court has frozen the shares that a
   * debtor holds in a company. The record is found by the debtor's name, not by the company's.
   */
  const partiesOf = (record: CourtRecord) =>
    record.kind === 'equityfreeze' && scope !== 'other' ? [record.case.debtor!] : namedIn(record)
  const found = searchRisks({
    keyword,
    kinds: courtKinds,
    past: true,
    fields: side ? ['parties'] : (fieldsByScope[scope as 'brief'] ?? [...riskFields, result]),
    test: side && (({ record }) => namesHold(side(record.case!, partiesOf(record as CourtRecord)), terms)),
  })
  return found.map(({ record }) => record as CourtRecord)
}

const everything = once(() => search('', ''))

/** The records in which the keyword occurs, newest first. */
export const findRecords = (keyword: string, scope: string) => (keyword ? search(keyword, scope) : everything())

const priceOf = remembered((record: CourtRecord) => factsOf(record as RiskRecord<'judicialAuction'>).price)
const announcedAs = remembered(announcementTypeOf)
/** How many days ago an enforcement began. For a freeze of shares, the day when it began, or NaN if that is missing. */
const beganOf = remembered((record: CourtRecord) =>
  record.kind === 'equityfreeze' ? daysSince(factsOf(record as RiskRecord<'equityfreeze'>).from) : record.stage.began,
)

/**
 * Each entry of the request's list `basicDataType` finds one kind of record, and can have these filters. Example:
 * `{ type: 'gonggaolist', title: ['起诉状'] }` finds court announcements about statements of claim (起诉状).
 */
const typeFilters: Filters<CourtRecord> = {
  refereeDocType: (record, types) => isOneOf(documentTypeOf(record), types),
  judgeResultType: (record, results) => isOneOf(outcomes[record.case.outcome], results),
  title: (record, titles) => isOneOf(announcedAs(record), titles),
  enfObject: (record, ranges: Range[]) => ranges.some(range => amountWithin(priceOf(record), range)),
  flowDate: (record, ranges: Range[]) => ranges.some(range => dayWithin(beganOf(record), range)),
}

const testOf = remembered((entry: Record<string, unknown>) => filterBy(entry, typeFilters))

export const recordFilters: Filters<CourtRecord> = {
  basicDataType: (record, entries: { type: string }[]) =>
    entries.some(entry => entry.type === recordKinds[record.kind].flow && testOf(entry)(record)),
  historyStatus: ({ past }, status) => past === (String(status) === '1'),
  courtLevel: ({ stage }, levels) => isOneOf(stage.court.level, levels),
  pc: ({ stage }, codes) => liesInAny(stage.court.place, codes),
  flowDate: ({ days }, range) => dayWithin(days, range),
  enfObject: ({ case: { amount } }, range) => amount > 0 && amountWithin(amount / 10_000, range),
  briefType: (record, causes) => isOneOf(record.case.brief, causes),
}
