/*
 * How to write a new list: make its rows in `data/`, write a table with a filter for each field of the request, and
 * return the requested page.
 *
 *   const jobFilters: Filters<Job> = { location: byField('city'), keyword: byText('name') }
 *
 *   'POST /vqr/jobs': asked => pageOf(matching(jobs(asked.pid), asked, jobFilters), asked, jobRow),
 *
 * If the list has a menu, write a second answer that counts the rows for each option, here for each city. An empty
 * `location` filters nothing, so all cities are counted, and not only the chosen city.
 *
 *   'POST /vqr/jobs/cities': asked => facet(matching(jobs(asked.pid), { ...asked, location: '' }, jobFilters), 'city'),
 */

type Test<Row> = (row: Row, value: any) => unknown
export type Filters<Row> = Record<string, Test<Row>>

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length)

/** Makes a test for rows: a row passes if it meets the filter of every field in the request. */
export function filterBy<Row>(asked: Record<string, unknown>, filters: Filters<Row>) {
  const tests = Object.entries(filters).filter(([field]) => !isEmpty(asked[field]))
  return (row: Row) => tests.every(([field, test]) => test(row, asked[field]))
}

export const matching = <Row>(rows: Row[], asked: Record<string, unknown>, filters: Filters<Row>) =>
  rows.filter(filterBy(asked, filters))

/** Whether a row's value is the requested one. 1 and "1" are equal. If either is a list, one common value is enough. */
export function isAmong(own: unknown, asked: unknown) {
  const wanted = [asked].flat().map(String)
  return [own].flat().some(value => wanted.includes(String(value)))
}

/** A filter: the row's field has the requested value, or one of several requested values. */
export const byField =
  <Row>(field: keyof Row): Test<Row> =>
  (row, value) =>
    isAmong(row[field], value)

export const byText =
  <Row>(field: keyof Row): Test<Row> =>
  (row, value) =>
    String(row[field]).includes(String(value).trim())

/**
 * Converts a number, a date or a time to a number, so that `from` and `below` can compare it. An empty value becomes
 * NaN, which passes neither filter.
 */
function measure(value: unknown) {
  if (isEmpty(value)) return NaN
  const [, day, time = '00:00'] = /^(\d{4}-\d\d-\d\d)(?:[ T]([\d:]+))?/.exec(String(value)) ?? []
  const measured = day ? Date.parse(`${day}T${time}Z`) : Number(value)
  if (Number.isNaN(measured)) throw new Error('A range is of numbers or of dates')
  return measured
}

/** A filter: the row's field is at least the requested number, or not before the requested date. */
export const from =
  <Row>(field: keyof Row): Test<Row> =>
  (row, value) =>
    measure(row[field]) >= measure(value)

/** A filter: the row's field is below the requested number, or before the requested date. */
export const below =
  <Row>(field: keyof Row): Test<Row> =>
  (row, value) =>
    measure(row[field]) < measure(value)

/** Sorts rows by a field, largest or newest first. */
export const latestFirst = <Row>(rows: Row[], field: keyof Row) =>
  [...rows].sort((a, b) => (a[field] < b[field] ? 1 : a[field] > b[field] ? -1 : 0))

/** The requested page, with the number of all rows and pages. `draw` makes the row that is sent. */
export function pageOf<Row, Sent = Row>(
  rows: Row[],
  asked: { pageCurrent?: unknown; pageSize?: unknown },
  draw = (row: Row) => row as unknown as Sent,
) {
  const pageCurrent = Math.max(1, Number(asked.pageCurrent) || 1)
  const pageSize = Math.max(1, Number(asked.pageSize) || 10)
  return {
    list: rows.slice((pageCurrent - 1) * pageSize, pageCurrent * pageSize).map(draw),
    totalCount: rows.length,
    totalPage: Math.ceil(rows.length / pageSize),
    pageCurrent,
  }
}

export interface Bucket {
  statisticName: string
  statisticValue: string | number
  statisticCount: number
  subList?: Bucket[]
}

/** Returns the menu option to which a row belongs. The app shows the `name`, and sends the `value` as the filter. */
type Level<Row> = (row: Row) => readonly [value: string | number, name: string]

/**
 * Counts how many rows have each value of a field. With several levels, such as province, city and district, it also
 * counts the next level within each value. Rows without a value are left out.
 */
export function facet<Row>(rows: Row[], field: keyof Row | Level<Row>, ...below: Level<Row>[]): Bucket[] {
  const level =
    typeof field === 'function'
      ? (field as Level<Row>)
      : (row: Row) => [row[field], row[field]] as unknown as ReturnType<Level<Row>>
  const groups = new Map<string | number, { name: string; rows: Row[] }>()
  for (const row of rows) {
    const [value, name] = level(row)
    if (isEmpty(value)) continue
    const group = groups.get(value)
    if (group) group.rows.push(row)
    else groups.set(value, { name, rows: [row] })
  }
  return [...groups]
    .sort((a, b) => b[1].rows.length - a[1].rows.length)
    .map(([value, group]) => ({
      statisticName: String(group.name),
      statisticValue: value,
      statisticCount: group.rows.length,
      ...(below.length && { subList: facet(group.rows, below[0], ...below.slice(1)) }),
    }))
}
