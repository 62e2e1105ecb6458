// What the searches for risks, trademarks, patents, news and policies have in common.
import { readJson } from '../../src/common/text/json.ts'
import { noteSearch, recentSearches } from '../account/history.ts'
import type { Caller } from '../answers.ts'
import { once } from '../data/dice.ts'
import { facet, matching, pageOf, type Filters } from '../lists.ts'
import { marker, termsOf, withMarks } from '../marks.ts'
import { byKeyword } from './search.ts'

/** The code under which a row counts in a menu, and that option's name. Without a code it counts nowhere. */
type Option = readonly [code: string | number | undefined, name: string | undefined]

/** Counts rows as the searches send it. The code stands under both names that their menus read. */
export const counted = <Row>(rows: Row[], optionOf: (row: Row) => Option) =>
  facet(rows, optionOf as (row: Row) => [string, string]).map(({ statisticName, statisticValue, statisticCount }) => ({
    name: statisticName,
    code: statisticValue,
    value: statisticValue,
    counts: statisticCount,
  }))

/** The same by year, the latest first. */
export const countedYears = <Row>(rows: Row[], yearOf: (row: Row) => string | number | undefined) =>
  counted(rows, row => [yearOf(row), String(yearOf(row))]).sort((a, b) => +b.name - +a.name)

/** Whether a day lies in a range, both ends included. A range without ends holds all. */
export const liesWithin = (day: string | undefined, start = '', end = '') =>
  (!start && !end) || Boolean(day && day >= start && (!end || day <= end))

/** Finds the rows in whose text each part of a keyword stands. Rows and texts are made at the first search. */
export function finder<Row>(rows: () => Row[], textOf: (row: Row) => string) {
  const index = once(() => rows().map(row => ({ row, text: textOf(row).toLowerCase() })))
  return (terms: string[]) =>
    index()
      .filter(({ text }) => terms.every(term => text.includes(term)))
      .map(({ row }) => row)
}

/** By how many days ago something was: the odd sorts have the latest first. Rows without it come last. */
export function byAge<Row>(rows: Row[], sortType: unknown, daysOf: (row: Row) => number | undefined) {
  const direction = Number(sortType) % 2 ? 1 : -1
  const rank = (days?: number) => (days === undefined ? Number.MAX_SAFE_INTEGER : days * direction)
  return rows
    .map(row => ({ row, rank: rank(daysOf(row)) }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ row }) => row)
}

interface Search<Row> {
  /** Under which its words are remembered. */
  subType: number
  /** The hits in the order asked for. */
  find: (terms: string[], sortType: string) => Row[] | Promise<Row[]>
  /** By the keys of `filter`. */
  filters: Filters<Row>
  /** The counts of the menus. `without` gives the hits under all filters but one. */
  groups: (without: (key: string) => Row[]) => object
  draw: (row: Row) => object
  /** The keys whose texts get marks. */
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

/** The answer with the words that the user has searched in one kind. */
export const wordsOf =
  (subType: number) =>
  (_: unknown, { user }: Caller) =>
    recentSearches(user, subType)
