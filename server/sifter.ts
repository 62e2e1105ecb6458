// An enterprise's list with menus: one table says how its fields filter, count and sort.
import { about, type Answers } from './answers.ts'
import type { Enterprise } from './data/enterprises.ts'
import { latestFirst, pageOf } from './lists.ts'
import { riskList, type Menu } from './risks/riskList.ts'

interface List<Row> {
  /** The services of the rows and of the menus' counts. */
  paths: [rows: string, counts?: string]
  rowsOf: (enterprise: Enterprise, asked: any) => Row[]
  /** By the field of the request, in the order of `selectType`. */
  menus?: Record<string, Menu<Row>>
  /** Where the keyword is looked for. */
  textOf?: (row: Row) => unknown[]
  /** The row's field for each `sortField`. */
  sorts?: Record<string, keyof Row>
  draw?: (row: Row) => object
}

/** An option where there is a code. */
export const option = (code: string | number | null | undefined, name = String(code)) =>
  code == null ? [] : [[code, name] as const]

export const yearOption = (date?: string) => option(date?.slice(0, 4))

/** In the order that `sort` and `sortField` ask for; rows without that field come last. */
function sorted<Row>(rows: Row[], sort: unknown, field?: keyof Row) {
  if (!sort || !field) return rows
  const latest = latestFirst(
    rows.filter(row => row[field]),
    field,
  )
  return [...(sort === 'asc' ? latest.reverse() : latest), ...rows.filter(row => !row[field])]
}

/** Filters and counts some rows; a menu is counted without its own filter. */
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

/** The answers of a list of an enterprise and of its menus. */
export function listAnswers<Row>(folder: string, { paths, draw, ...list }: List<Row>): Answers {
  const { rows, buckets } = sifter(list)
  return {
    [`POST ${folder}/${paths[0]}`]: about((enterprise, asked) => pageOf(rows(enterprise, asked), asked, draw)),
    ...(paths[1] && { [`POST ${folder}/${paths[1]}`]: about((enterprise, asked) => buckets(enterprise, asked)) }),
  }
}
