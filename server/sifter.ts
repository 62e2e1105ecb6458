// Makes the handlers for an enterprise's list with filter menus. The list only needs a table that says how its rows are
// filtered, counted and sorted.
import { about, type Answers } from './answers.ts'
import type { Enterprise } from './data/enterprises.ts'
import { latestFirst, pageOf } from './lists.ts'
import { riskList, type Menu } from './risks/riskList.ts'

interface List<Row> {
  /**
   * The ends of two API paths. A request to `rows` returns the rows of the list. A request to `counts` returns the
   * options of a filter menu with their counts.
   */
  paths: [rows: string, counts?: string]
  rowsOf: (enterprise: Enterprise, asked: any) => Row[]
  /**
   * The filter menus. Each key is the field by which the menu filters. To get the options of a menu, the app sends the
   * menu's position as `selectType`: 1 for the first menu.
   */
  menus?: Record<string, Menu<Row>>
  /** The texts of a row in which the keyword is searched. */
  textOf?: (row: Row) => unknown[]
  /** The fields by which the rows can be sorted. The keys are the values of `sortField` in a request. */
  sorts?: Record<string, keyof Row>
  draw?: (row: Row) => object
}

/** The menu option to which a row belongs, as a list with one entry. If the row has no `code`, the list is empty. */
export const option = (code: string | number | null | undefined, name = String(code)) =>
  code == null ? [] : [[code, name] as const]

export const yearOption = (date?: string) => option(date?.slice(0, 4))

/**
 * Sorts by `field`: the smallest or oldest first if `sort` is "asc", otherwise the largest or newest. Rows without a
 * value come last. Without `sort` or `field`, the rows keep their order.
 */
function sorted<Row>(rows: Row[], sort: unknown, field?: keyof Row) {
  if (!sort || !field) return rows
  const latest = latestFirst(
    rows.filter(row => row[field]),
    field,
  )
  return [...(sort === 'asc' ? latest.reverse() : latest), ...rows.filter(row => !row[field])]
}

/**
 * Filters an enterprise's rows, and counts them for each option of a menu. These counts ignore the menu's own filter.
 */
export function sifter<Row>({ rowsOf, menus = {}, textOf, sorts = {} }: Omit<List<Row>, 'paths' | 'draw'>) {
  const listOf = (enterprise: Enterprise, asked: object) =>
    riskList({
      rowsOf: () => rowsOf(enterprise, asked),
      menus,
      textOf: row => (textOf?.(row) ?? []).join(' ').toLowerCase(),
    })
  return {
    rows: (enterprise: Enterprise, asked: any) =>
      sorted(
        listOf(enterprise, asked).rows(enterprise, { keyword: asked.keyWord, ...asked }),
        asked.sort,
        sorts[asked.sortField],
      ),
    buckets(enterprise: Enterprise, asked: any, field = Object.keys(menus)[(asked.selectType ?? 1) - 1]) {
      const buckets = field ? listOf(enterprise, asked).buckets(field, enterprise, asked) : []
      const areYears = buckets.every(({ statisticName }) => /^\d{4}$/.test(statisticName))
      return areYears ? latestFirst(buckets, 'statisticName') : buckets
    },
  }
}

/** The handlers of an enterprise's list: one for its rows, and one for the options of its menus. */
export function listAnswers<Row>(folder: string, { paths, draw, ...list }: List<Row>): Answers {
  const { rows, buckets } = sifter(list)
  return {
    [`POST ${folder}/${paths[0]}`]: about((enterprise, asked) => pageOf(rows(enterprise, asked), asked, draw)),
    ...(paths[1] && { [`POST ${folder}/${paths[1]}`]: about((enterprise, asked) => buckets(enterprise, asked)) }),
  }
}
