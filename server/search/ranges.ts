import { daysSince } from '../data/dates.ts'
import { remembered } from '../data/dice.ts'
import type { Place } from '../data/places.ts'

/** A range that includes both ends. An empty end sets no limit. */
export interface Range {
  start?: string | number | null
  end?: string | number | null
}

const isOpen = (bound: Range['start']) => bound == null || bound === ''

export const amountWithin = (amount: number, { start, end }: Range) =>
  (isOpen(start) || amount >= Number(start)) && (isOpen(end) || amount <= Number(end))

/**
 * Converts a range's dates to numbers of days ago. That is done only once, although half a million records use the
 * range.
 */
const inDaysAgo = remembered(({ start, end }: Range): Range => {
  const back = (day: Range['start']) => (isOpen(day) ? null : daysSince(String(day)))
  return { start: back(end), end: back(start) }
})

/** Whether a date, given as the number of days ago, is in a range of dates. */
export const dayWithin = (days: number, range: Range) => amountWithin(days, inDaysAgo(range))

const setOf = remembered((codes: unknown[]) => new Set(codes.map(String)))

/** Like `isAmong`, but fast enough for half a million records. */
export const isOneOf = (own: string | number | undefined, asked: unknown) =>
  Array.isArray(asked) ? setOf(asked).has(String(own)) : String(asked) === String(own)

export const liesInAny = ({ provinceCode, cityCode, districtCode }: Place, codes: unknown) =>
  isOneOf(provinceCode, codes) || isOneOf(cityCode, codes) || isOneOf(districtCode, codes)
