// What all lists of risk records have in common. A list only has to describe its menus in a table. Filters and counts
// are made from that.
import { fromYuan } from '../data/numbers.ts'
import type { Party } from '../data/parties.ts'
import { facet, isAmong, matching, type Filters } from '../lists.ts'
import { termsOf } from '../marks.ts'

/**
 * Finds the options of a filter menu that apply to a row. Each option has a code and a name. `party` is the enterprise
 * or person whose records are listed.
 */
export type Menu<Row> = (row: Row, party: Party) => (readonly [code: string | number, name: string])[]

export const coded = <Code extends number | string>(names: Record<Code, string>, ...codes: Code[]) =>
  codes.map(code => [code, names[code]] as const)

/** An option whose code is its name. */
export const named = (name: string | number) => [[String(name), String(name)] as const]

/** Whether the request is for past records. `isHistory` can be a number or text. */
export const isPast = ({ isHistory }: { isHistory?: unknown }) => Number(isHistory) === 1

/** Adds up amounts in yuan. The app expects the sum in units of 10,000 yuan. */
export const sumBucket = (statisticName: string, amounts: number[]) => ({
  statisticName,
  statisticCount: fromYuan(amounts.reduce((sum, amount) => sum + amount, 0)),
})

interface ListOptions<Row, Field extends string> {
  rowsOf: (party: Party, past: boolean) => Row[]
  /** The filter menus. Each key is the field by which the menu filters. */
  menus: Record<Field, Menu<Row>>
  /** The text of a row in which the keyword is looked for, in lower case. */
  textOf: (row: Row) => string
}

export function riskList<Row, Field extends string>({ rowsOf, menus, textOf }: ListOptions<Row, Field>) {
  /** The rows that match the keyword and all filters. */
  function rows(party: Party, asked: Record<string, unknown>) {
    const terms = termsOf(asked.keyword)
    const filters: Filters<Row> = { keyword: row => terms.every(term => textOf(row).includes(term)) }
    for (const field in menus) {
      filters[field] = (row, chosen) => menus[field](row, party).some(([code]) => isAmong(code, chosen))
    }
    return matching(rowsOf(party, isPast(asked)), asked, filters)
  }

  /** The options of a menu with their counts. The counted rows match the keyword and the filters of all other menus. */
  function buckets(field: Field, party: Party, asked: Record<string, unknown>) {
    const options = rows(party, { ...asked, [field]: '' }).flatMap(row => menus[field](row, party))
    const counted = facet(options, option => option)
    return field === 'courtYear' ? counted.sort((a, b) => +b.statisticValue - +a.statisticValue) : counted
  }

  /** The options of several menus. The keys are the names of the menus in the answer. */
  const groups = (fields: Record<string, Field>, party: Party, asked: Record<string, unknown>) =>
    Object.fromEntries(Object.entries(fields).map(([key, field]) => [key, buckets(field, party, asked)]))

  return { rows, buckets, groups }
}
