// The search for judgment debtors: those against whom a judgment is being enforced.
import { namedSearches, noteSearch } from '../account/history.ts'
import type { Answers, Caller } from '../answers.ts'
import { remembered } from '../data/dice.ts'
import { isEnterprise } from '../data/parties.ts'
import { cardNumberOf } from '../data/risks/courtTexts.ts'
import { factsOf, recordId, type RiskRecord } from '../data/risks/riskRecords.ts'
import { subjectOf, type RiskEntry } from '../data/search/riskIndex.ts'
import { facet, isAmong, matching, pageOf, type Filters } from '../lists.ts'
import { marker, termsOf } from '../marks.ts'
import { searchRisks } from '../search/risks.ts'
import { byKeyword } from '../search/search.ts'

/**
 * Remembered by party, because the search asks for the card number of each debtor again with every
 * keyword.
 */
const cardOf = remembered(cardNumberOf)

/**
 * Finds enforcement records by the parties' text or by the card number of the subject. Filters are
 * applied later by the callers, since the counts need the unfiltered matches.
 */
const find = (keyword: string) =>
  searchRisks({ keyword, kinds: ['executor'], fields: ['parties', record => cardOf(subjectOf(record))] })

/**
 * 1 is an enterprise, 2 a person. The numbers have to agree with `statisticValue` in `countsOf`,
 * which the app can send back as `enforceType`.
 */
const partyTypeOf = ({ record }: RiskEntry) => (isEnterprise(subjectOf(record)) ? 1 : 2)

const filters: Filters<RiskEntry> = {
  // A missing type, 0 or text that is no number lets every entry pass. Type '2' passes only
  // persons.
  enforceType: (entry, type) => !Number(type) || partyTypeOf(entry) === Number(type),
  provinceCode: ({ place }, code) => isAmong(place.provinceCode, code),
  filingYear: ({ year }, asked) => isAmong(year, asked),
}

/**
 * Counts the choices for each filter among the matches of the keyword. Years are sorted with the
 * latest first, and both party types are listed even when their count is 0.
 */
function countsOf(found: RiskEntry[], asked: object) {
  // Blanks the filter whose choices are being counted, so choosing enterprises still leaves the
  // number of persons visible.
  const without = (key: string) => matching(found, { ...asked, [key]: '' }, filters)
  const parties = without('enforceType').map(partyTypeOf)
  return {
    provinceNameList: facet(without('provinceCode'), ({ place }) => [place.provinceCode, place.provinceName]),
    filingYearList: facet(without('filingYear'), 'year').sort((a, b) => +b.statisticName - +a.statisticName),
    enforceChildType: ['企业', '自然人'].map((statisticName, index) => ({
      statisticName,
      statisticValue: index + 1,
      statisticCount: parties.filter(type => type === index + 1).length,
    })),
  }
}

/**
 * Persons have no `pid`, so theirs is empty. Only the name is marked, although the keyword may
 * have matched the card number.
 */
function rowOf(record: RiskRecord<'executor'>, mark: (text: string) => string) {
  const { debtor, referenceNo, amount, court, filed } = factsOf(record)
  return {
    id: recordId(record),
    pid: isEnterprise(debtor) ? debtor.pid : '',
    entName: mark(debtor.name),
    referenceNo,
    enfObject: amount,
    court,
    filingDateTime: filed,
  }
}

/** Like `byKeyword`, for requests that send the keyword as `keyWord`. */
const byKeyWord = (answer: Parameters<typeof byKeyword>[0]) => (asked: any, caller: Caller) =>
  byKeyword(answer)({ ...asked, keyword: asked.keyWord ?? '' }, caller)

export const judgmentDebtorAnswers: Answers = {
  'GET /user/api/v1/user/performedHistory': (_, { user }) => ({ searchList: namedSearches(user, 12) }),

  'POST /search/api/v1/enforceChild/getEnforceChildList': byKeyWord((asked, { user }) => {
    // `byKeyWord` has already copied `keyWord` to `keyword` and replaced a missing one, so no
    // fallback is needed here. Only page 1 is noted in the history.
    if (Number(asked.pageCurrent) === 1) noteSearch(user, 12, asked.keyword)
    // The rows use these matches after all filters, while `countsOf` gets them unfiltered and
    // leaves out one filter at a time.
    const found = find(asked.keyword)
    const mark = marker(termsOf(asked.keyword))
    return {
      ...pageOf(matching(found, asked, filters), asked, ({ record }) => rowOf(record as RiskRecord<'executor'>, mark)),
      groupItems: countsOf(found, asked),
    }
  }),

  'POST /search/api/v1/enforceChild/searchEnforceChildListFilter': byKeyWord(asked =>
    countsOf(find(asked.keyword), asked),
  ),
}
