// What the searches for risks, trademarks, patents, copyrights, news and policies have in common.
import { readJson } from '../../src/common/text/json.ts'
import { noteSearch, recentSearches } from '../account/history.ts'
import type { Caller } from '../answers.ts'
import { once } from '../data/dice.ts'
import { facet, matching, pageOf, type Filters } from '../lists.ts'
import { marker, termsOf, withMarks } from '../marks.ts'
import { byKeyword } from './search.ts'

/** The option of a filter menu under which a row is counted. A row without a code isn't counted. */
type Option = readonly [code: string | number | undefined, name: string | undefined]

/** The options of a menu with their counts. Some menus of the app read the code from `code`, others from `value`. */
export const counted = <Row>(rows: Row[], optionOf: (row: Row) => Option) =>
  facet(rows, optionOf as (row: Row) => [string, string]).map(({ statisticName, statisticValue, statisticCount }) => ({
    name: statisticName,
    code: statisticValue,
    value: statisticValue,
    counts: statisticCount,
  }))

/** The options of a menu of years with their counts, the latest year first. */
export const countedYears = <Row>(rows: Row[], yearOf: (row: Row) => string | number | undefined) =>
  counted(rows, row => [yearOf(row), String(yearOf(row))]).sort((a, b) => +b.name - +a.name)

/** Whether a day is in a range, both ends included. A range without ends includes everything, even a missing day. */
export const liesWithin = (day: string | undefined, start = '', end = '') =>
  (!start && !end) || Boolean(day && day >= start && (!end || day <= end))

/**
 * Returns a function that finds the rows whose text contains all given words. `rows` is only called at the first
 * search.
 */
export function finder<Row>(rows: () => Row[], textOf: (row: Row) => string) {
  const index = once(() => rows().map(row => ({ row, text: textOf(row).toLowerCase() })))
  return (terms: string[]) =>
    index()
      .filter(({ text }) => terms.every(term => text.includes(term)))
      .map(({ row }) => row)
}

/**
 * Sorts rows by a date, which `daysOf` gives as days before today. An odd `sortType` puts the latest date first, an
 * even one the earliest. Rows without a date come last.
 */
export function byAge<Row>(rows: Row[], sortType: unknown, daysOf: (row: Row) => number | undefined) {
  const direction = Number(sortType) % 2 ? 1 : -1
  const rank = (days?: number) => (days === undefined ? Number.MAX_SAFE_INTEGER : days * direction)
  return rows
    .map(row => ({ row, rank: rank(daysOf(row)) }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ row }) => row)
}

interface Search<Row> {
  /** The `subType` under which the keywords of this search are stored in the user's recent searches. */
  subType: number
  /** Finds the rows with all these words, and sorts them by `sortType`. */
  find: (terms: string[], sortType: string) => Row[] | Promise<Row[]>
  /** The filters. Each key is a field in the `filter` of a request, which is JSON text. */
  filters: Filters<Row>
  /** Makes the options of the filter menus. `without(key)` gives the rows that pass all filters except this one. */
  groups: (without: (key: string) => Row[]) => object
  draw: (row: Row) => object
  /** The keyword is highlighted in some texts of each row. `marked` has the keys of these texts. */
  marked: string[]
}

export const searchAnswer = <Row>({ subType, find, filters, groups, draw, marked }: Search<Row>) =>
  byKeyword(async (asked, { user }) => {
    if (Number(asked.pageCurrent) === 1) noteSearch(user, subType, asked.keyword ?? '')
    const terms = termsOf(asked.keyword)
    const mark = marker(terms)
    const found = await find(terms, String(asked.sortType ?? ''))
    const filter = readJson<Record<string, unknown>>(asked.filter, {})
    const hits = matching(found, filter, filters)
    return {
      ...pageOf(hits, asked, row => withMarks(draw(row), mark, marked)),
      groupItems: groups(key => (key in filter ? matching(found, { ...filter, [key]: '' }, filters) : hits)),
    }
  })

/** Makes a handler for the user's recent keywords in one kind of search. Example: `wordsOf(10)` is for news. */
export const wordsOf =
  (subType: number) =>
  (_: unknown, { user }: Caller) =>
    recentSearches(user, subType)
