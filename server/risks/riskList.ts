// What the lists of risk records have in common: one table says how a field both filters and is counted.
import { fromYuan } from '../data/numbers.ts'
import type { Party } from '../data/parties.ts'
import { facet, isAmong, matching, type Filters } from '../lists.ts'
import { termsOf } from '../marks.ts'

/** The options of a menu under which a row counts, each with its code and its name. `party` is whose list it is. */
export type Menu<Row> = (row: Row, party: Party) => (readonly [code: string | number, name: string])[]

export const coded = <Code extends number | string>(names: Record<Code, string>, ...codes: Code[]) =>
  codes.map(code => [code, names[code]] as const)

/** An option whose code is its name. */
export const named = (name: string | number) => [[String(name), String(name)] as const]

/** `isHistory` comes as a number or as its text. */
export const isPast = ({ isHistory }: { isHistory?: unknown }) => Number(isHistory) === 1

/** A sum of yuan in 10,000 yuan, as the bucket that the summaries read. */
export const sumBucket = (statisticName: string, amounts: number[]) => ({
  statisticName,
  statisticCount: fromYuan(amounts.reduce((sum, amount) => sum + amount, 0)),
})

interface ListOptions<Row, Field extends string> {
  rowsOf: (party: Party, past: boolean) => Row[]
  /** By the field of the request. */
  menus: Record<Field, Menu<Row>>
  /** Where the keyword is looked for, in lower case. */
  textOf: (row: Row) => string
}

export function riskList<Row, Field extends string>({ rowsOf, menus, textOf }: ListOptions<Row, Field>) {
  /** The rows under all filters and the keyword. */
  function rows(party: Party, asked: Record<string, unknown>) {
    const terms = termsOf(asked.keyword)
    const filters: Filters<Row> = { keyword: row => terms.every(term => textOf(row).includes(term)) }
    for (const field in menus) {
      filters[field] = (row, chosen) => menus[field](row, party).some(([code]) => isAmong(code, chosen))
    }
    return matching(rowsOf(party, isPast(asked)), asked, filters)
  }

  /** The options of a menu, counted under the other filters and without its own. */
  function buckets(field: Field, party: Party, asked: Record<string, unknown>) {
    const options = rows(party, { ...asked, [field]: '' }).flatMap(row => menus[field](row, party))
    const counted = facet(options, option => option)
    return field === 'courtYear' ? counted.sort((a, b) => +b.statisticValue - +a.statisticValue) : counted
  }

  /** Several menus under the keys of an answer. */
  const groups = (fields: Record<string, Field>, party: Party, asked: Record<string, unknown>) =>
    Object.fromEntries(Object.entries(fields).map(([key, field]) => [key, buckets(field, party, asked)]))

  return { rows, buckets, groups }
}
