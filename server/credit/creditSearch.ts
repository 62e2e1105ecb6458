// The search over the credit records of all enterprises.
import { setImmediate } from 'node:timers/promises'
import { readJson } from '../../src/common/text/json.ts'
import { creditKinds, type CreditKind } from '../../src/config/creditKinds.ts'
import { recordKinds } from '../../src/config/recordKinds.ts'
import { namedSearches, noteSearch } from '../account/history.ts'
import type { Answers } from '../answers.ts'
import { daysAgo } from '../data/dates.ts'
import { once, remembered } from '../data/dice.ts'
import { isEnterprise, type Party } from '../data/parties.ts'
import type { RiskRecord } from '../data/risks/riskRecords.ts'
import { riskEntries, riskFields, subjectOf, type RiskEntry } from '../data/search/riskIndex.ts'
import { filterBy, pageOf, type Filters } from '../lists.ts'
import { marker, termsOf, withMarks } from '../marks.ts'
import { enterpriseFilter } from '../search/enterpriseFilter.ts'
import { byAge } from '../search/hits.ts'
import { keptLately } from '../search/kept.ts'
import { amountWithin, dayWithin, isOneOf, liesInAny, type Range } from '../search/ranges.ts'
import { searchRisks } from '../search/risks.ts'
import { byKeyword } from '../search/search.ts'
import { creditRow, measuresOf, type Measures } from './creditRecords.ts'

/**
 * Shared by `narrowScopes` and `anyScope`. Both functions work on a record, beside the plain field
 * names such as 'authority'.
 */
const subjectName = (record: RiskRecord) => subjectOf(record).name
const conduct = (record: RiskRecord) => measuresOf(record).conduct ?? ''

/**
 * The fields that the search looks through for each `searchRange`, and the fields of a row in which the keyword is
 * highlighted.
 */
const narrowScopes = {
  1: { fields: [subjectName], marked: ['title'] },
  2: { fields: ['authority'], marked: ['court', 'authOrg', 'authParty', 'decOrg', 'regOrgDesc'] },
  3: { fields: ['number'], marked: ['referenceNo', 'enfNo'] },
  4: { fields: ['cause', conduct], marked: ['brief', 'illegalAction', 'speReason'] },
} as const

/**
 * The scope without a narrowing. It looks through the general risk fields and the conduct, and it
 * marks every row field of the four narrow scopes plus four fields that no narrow scope marks.
 */
const anyScope = {
  fields: [...riskFields, conduct],
  marked: [...Object.values(narrowScopes).flatMap(({ marked }) => marked), 'entName', 'partyName', 'person', 'taxType'],
}

/**
 * A missing, empty or '0' range becomes the number 0, which is no key of `narrowScopes`, so it
 * falls back to `anyScope`. The cast to 1 only satisfies the type checker; any number may arrive
 * here.
 */
const scopeOf = (searchRange: string) => narrowScopes[Number(searchRange) as 1] ?? anyScope

/**
 * Makes a filter that passes when the value lies in at least one of the asked ranges. A record
 * without the value never passes, whatever the ranges are.
 */
const inAny =
  (measure: 'amount' | 'occurred' | 'published', isWithin: (value: number, range: Range) => boolean) =>
  ({ record }: RiskEntry, ranges: Range[]) => {
    // `measuresOf` turns an amount of 0 into a missing one, so a record with amount 0 fails each
    // amount range, even one that starts at 0.
    const value = measuresOf(record)[measure]
    return value !== undefined && ranges.some(range => isWithin(value, range))
  }

/**
 * The keys are the names of the conditions in the request's filter. Amounts are kept in yuan but
 * the ranges count in units of 10,000 yuan, so 50,000 yuan is compared as 5.
 */
const filters: Filters<RiskEntry> = {
  // State 0, as a number or a string, asks for past records. Any other state that reaches this
  // test asks for current ones.
  isEffective: ({ record }, state) => record.past === (String(state) === '0'),
  courtReg: ({ place }, codes) => liesInAny(place, codes),
  involved: inAny('amount', (yuan, range) => amountWithin(yuan / 10_000, range)),
  pubDate: inAny('published', dayWithin),
  occurrence: inAny('occurred', dayWithin),
}

/** Makes a test for the conditions on enterprises. With such conditions, records about persons never pass. */
function subjectFilter({ reg: pc, inc, one, haveScienceEnt, listedType }: Record<string, unknown[] | undefined>) {
  // The region condition arrives as `reg` but goes to the enterprise filter under the name `pc`.
  const conditions = { pc, inc, one, haveScienceEnt, listedType }
  // Without any condition everything passes, persons included. An empty list counts as no
  // condition.
  if (!Object.values(conditions).some(codes => codes?.length)) return () => true
  const meets = enterpriseFilter(JSON.stringify(conditions))
  // Remembered by party, since many records can have the same subject. `isEnterprise` has to come
  // first because `meets` is for enterprises.
  const fits = remembered((subject: Party) => isEnterprise(subject) && meets(subject))
  return ({ record }: RiskEntry) => fits(subjectOf(record))
}

/**
 * The body doesn't read `_today`. It is an argument so that calls on different days differ,
 * because ages in days shift at midnight and a result kept from yesterday would be out of date.
 */
const found = keptLately((keyword: string, searchRange: string, filter: Record<string, any>, _today: string) => {
  // Conditions on the record and conditions on its subject are two separate tests, and an entry
  // has to pass both.
  const tests = [filterBy(filter, filters), subjectFilter(filter)]
  return searchRisks({
    keyword,
    kinds: creditKinds.filter(kind => !filter.rts?.length || isOneOf(recordKinds[kind].search!, filter.rts)),
    fields: scopeOf(searchRange).fields,
    test: entry => tests.every(test => test(entry)),
    past: true,
  }).map(({ record }) => record as RiskRecord<CreditKind>)
})

/**
 * The number by which each `sortField` sorts. A date is given as days before today, so the latest date has the smallest
 * number. An amount is negative, so the highest amount has the smallest number, too.
 */
const ranks: Record<string, ((measures: Measures) => number | undefined) | undefined> = {
  // The `&&` leaves a missing amount undefined, where a plain minus would give NaN. An amount of
  // 50,000 becomes -50,000 and ranks before 20,000, which becomes -20,000.
  forfeit: ({ amount }) => amount && -amount,
  sortDate: ({ occurred }) => occurred,
  pubDate: ({ published }) => published,
}

/**
 * The sorting arguments come first so that the rest can be handed to `found` unchanged. Another
 * order for the same search can then reuse the kept matches.
 */
const sorted = keptLately((sortField: string, sortType: number, ...search: Parameters<typeof found>) => {
  // A sort type of 0, or NaN from a missing one, means no sorting. An unknown `sortField` finds no
  // rank and has the same effect: the records stay in the order of `found`.
  const rank = sortType ? ranks[sortField] : undefined
  return rank ? byAge(found(...search), sortType, record => rank(measuresOf(record))) : found(...search)
})

/** Prepares the records for the first search. That takes seconds, so it lets other requests through after each kind. */
const prepared = once(async () => {
  for (const kind of creditKinds) {
    for (const past of [false, true]) {
      // The result is dropped here. The call is made for what `measuresOf` remembers, which the
      // filters and the sorting read later.
      for (const { record } of riskEntries(kind, past)) measuresOf(record)
      await setImmediate()
    }
  }
})

const search = byKeyword(async (asked, { user }) => {
  // Only the request for page 1 is noted, so paging through the results doesn't add the same
  // search to the history again.
  if (Number(asked.pageCurrent) === 1) noteSearch(user, 11, asked.keyword ?? '')
  await prepared()
  const terms = termsOf(asked.keyword)
  const searchRange = String(asked.searchRange ?? '')
  // The tuple type from `as const` lets these two values be spread as the first arguments of
  // `sorted`.
  const order = [String(asked.sortField ?? ''), Number(asked.sortType)] as const
  const hits = sorted(...order, terms.join(' '), searchRange, readJson(asked.filter, {}), daysAgo(0))
  // Marking uses the same range as the search, so with range 2 a keyword is highlighted in the
  // authority fields but not in the title.
  return pageOf(hits, asked, record => withMarks(creditRow(record), marker(terms), [...scopeOf(searchRange).marked]))
})

export const creditSearchAnswers: Answers = {
  'GET /user/api/v1/user/historyCreditData': (_, { user }) => ({ searchList: namedSearches(user, 11) }),
  'POST /search/api/v1/subApplications/creditSearch': search,
  'POST /search/api/v1/subApplications/creditDefaultSearch': search,
}
