import { facet, latestFirst, matching, type Filters } from '../lists.ts'

/** The date in a field is of the year asked for. */
export const byYear =
  <Row>(field: keyof Row) =>
  (row: Row, year: unknown) =>
    String(row[field]).startsWith(String(year))

/** Counts by the year of a date, the latest first. */
export function years<Row>(rows: Row[], field: keyof Row) {
  const yearOf = (row: Row) => String(row[field] ?? '').slice(0, 4)
  return latestFirst(
    facet(rows, row => [yearOf(row), yearOf(row)]),
    'statisticValue',
  )
}

/** Gives the rows that a menu counts: those that pass all filters but its own. */
export const allBut =
  <Row>(rows: Row[], asked: Record<string, unknown>, filters: Filters<Row>) =>
  (...own: string[]) =>
    matching(rows, { ...asked, ...Object.fromEntries(own.map(field => [field, ''])) }, filters)

/** In the order that `sort` and `sortField` ask for, by the row's field of that name; rows without it come last. */
export function sorted<Row>(rows: Row[], { sort, sortField }: any, fields: Record<string, keyof Row>) {
  const field = fields[sortField]
  if (!sort || !field) return rows
  const latest = latestFirst(
    rows.filter(row => row[field]),
    field,
  )
  return [...(sort === 'asc' ? latest.reverse() : latest), ...rows.filter(row => !row[field])]
}
