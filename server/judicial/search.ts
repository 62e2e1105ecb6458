// The two tabs of the judicial search, one for court records and one for court cases, and the number of results in
// each.
import { readJson } from '../../src/common/text/json.ts'
import { noteSearch } from '../account/history.ts'
import type { Answers, Caller } from '../answers.ts'
import { daysAgo } from '../data/dates.ts'
import { courtKinds, latestStageOf, stageName, type Case } from '../data/risks/cases.ts'
import type { CourtRecord } from '../data/risks/courtRecords.ts'
import { prepareRisks } from '../data/search/riskIndex.ts'
import { matching, pageOf, type Filters } from '../lists.ts'
import { marker, termsOf, withMarks } from '../marks.ts'
import { judicialCaseRow, judicialRow } from '../risks/judicialRows.ts'
import { counted } from '../search/hits.ts'
import { keptLately } from '../search/kept.ts'
import { byKeyword } from '../search/search.ts'
import { caseFilters, findCases } from './cases.ts'
import { findRecords, recordFilters } from './records.ts'

/**
 * Gives the search terms in one uniform form, so requests whose keywords yield the same terms also
 * share the same kept results.
 */
export const keywordOf = (asked: any) => termsOf(asked.keyword).join(' ')

/** The requested page of the results, with the keyword highlighted. */
export function markedPage<Row>(hits: Row[], asked: any, draw: (row: Row) => object) {
  const mark = marker(termsOf(asked.keyword))
  return pageOf(hits, asked, row =>
    withMarks(draw(row), mark, ['caseName', 'referenceNo', 'brief', 'court', 'entName', 'person']),
  )
}

interface Tab<Row> {
  /**
   * The result is kept and shared between callers, so it may depend only on the keyword and the
   * scope. Whatever depends on the user belongs in `draw`.
   */
  find: (keyword: string, scope: string) => Row[]
  filters: Filters<Row>
  /** The filter menus. The key is the field by which a menu filters, the function gives a row's option in the menu. */
  facets: Record<string, (row: Row) => [code: string | number, name: string]>
  draw: (row: Row, caller: Caller) => object
}

/**
 * Works in two kept steps: `found` holds the rows for a keyword and scope, and `narrowed` holds
 * the filtered rows with their menus. Turning another page or changing a filter therefore needn't
 * repeat the keyword search.
 */
function searchOf<Row>({ find, filters, facets, draw }: Tab<Row>) {
  const found = keptLately(find)
  // `_today` isn't read. It is an argument because rows store their age in days, so the same date
  // filter matches other rows on another day.
  const narrowed = keptLately((keyword: string, scope: string, filter: Record<string, unknown>, _today: string) => {
    const under = (filter: Record<string, unknown>) => matching(found(keyword, scope), filter, filters)
    const hits = under(filter)
    // A menu is counted without its own filter but with all others. With a cause and a place
    // chosen, the menu of causes counts the rows in that place for every cause. If the menu's
    // field isn't filtered, `hits` already are those rows.
    const groups = Object.entries(facets).map(([key, optionOf]) => [
      key,
      counted(key in filter ? under({ ...filter, [key]: '' }) : hits, optionOf),
    ])
    return { hits, groupItems: Object.fromEntries(groups) }
  })

  const answer = byKeyword(async (asked, caller) => {
    // Only the first page is noted, so paging doesn't add the same search again.
    if (Number(asked.pageCurrent) === 1) noteSearch(caller.user, 14, asked.keyword ?? '')
    // The searches below run synchronously on the prepared index, so this must finish first.
    await prepareRisks(true, courtKinds)
    const scope = String(asked.searchKeys?.[0] ?? '')
    const { hits, groupItems } = narrowed(keywordOf(asked), scope, readJson(asked.filter, {}), daysAgo(0))
    return { ...markedPage(hits, asked, row => draw(row, caller)), groupItems }
  })

  return { answer, countOf: (asked: any) => found(keywordOf(asked), '').length }
}

const records = searchOf<CourtRecord>({
  find: findRecords,
  filters: recordFilters,
  facets: { briefType: ({ case: { brief } }) => [brief, brief] },
  draw: record => judicialRow(record),
})

const cases = searchOf<Case>({
  // The wrapper leaves out the third parameter of `findCases`, so this tab searches its default
  // list of cases.
  find: (keyword, scope) => findCases(keyword, scope),
  filters: caseFilters,
  facets: {
    briefType: ({ brief }) => [brief, brief],
    caseProcedureType: suit => [String(latestStageOf(suit).procedure), stageName(latestStageOf(suit))],
  },
  draw: (suit, { user }) => judicialCaseRow(suit, user),
})

export const judicialSearchAnswers: Answers = {
  'POST /search/api/v1/judicialCase/getBasicDataList': records.answer,

  'POST /search/api/v1/judicialCase/getJudicialCaseList': cases.answer,

  'POST /search/api/v1/judicialCase/getJudicialCaseListrStar': byKeyword(async asked => {
    // `countOf` doesn't prepare the index itself.
    await prepareRisks(true, courtKinds)
    return { basicInfoNum: records.countOf(asked), judicialCaseNum: cases.countOf(asked) }
  }),
}
