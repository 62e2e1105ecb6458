import { ANY, type Group, type Option, type Range } from './groups'
import { crossed, refuseWhole } from './numbers'
import { sameValue } from './options'
import type { Mark } from './tree'

type Options = readonly Option[]
type Value = Option['value']

/** The highest number that the user can type as a bound of a range, for example of a range of employees. */
export const MOST = 1_000_000

export const isRange = (value: Value): value is Range => typeof value === 'object'

/**
 * Whether two values belong to the same option. Example: "10年以上" is a range of founding dates that ends on the day ten
 * years ago. This day changes, so the ends of ranges without a start aren't compared.
 */
export function isSame(a: Value, b: Value) {
  if (!isRange(a) || !isRange(b)) return !isRange(a) && !isRange(b) && sameValue(a, b)
  return sameValue(a.start, b.start) && (a.start === '' || sameValue(a.end, b.end))
}

/**
 * Whether an option is a range that the user has typed, and not a preset. A typed range has no name. If the user types
 * the bounds of a preset, the preset isn't marked.
 */
const isFilledIn = ({ name, value }: Option) => name === '' && isRange(value)

/** Whether an option is marked. An option with an empty value is "不限", which is marked while nothing is chosen. */
export const isMarked = (chosen: Options, { value }: Option) =>
  value === '' ? !chosen.length : chosen.some(option => !isFilledIn(option) && isSame(option.value, value))

/** Whether all, some or none of the options are marked. */
export function markOfAll(chosen: Options, options: Options): Mark {
  const { length } = options.filter(option => isMarked(chosen, option))
  return !length ? 'none' : length < options.length ? 'half' : 'all'
}

/** The headings of a group, each with its two options. */
export const underHeads = ({ heads = [], options }: Group) =>
  heads.map((head, index) => ({ head, options: options.slice(index * 2, index * 2 + 2) }))

/**
 * Finds the range that the user has typed, such as 7 to 8 employees. In a saved search, a typed range has a name like a
 * preset, so its bounds are compared with the presets.
 */
export const ownRange = (chosen: Options, options: Options) =>
  chosen.findLast(option => isFilledIn(option) || (isRange(option.value) && !isMarked(options, option)))

/** What is chosen in a group after a tap on an option, or on a heading that marks several. */
export function tap(kind: Group['kind'], options: Options, chosen: Options, ...tapped: Option[]): Options {
  const on = !tapped.every(option => isMarked(chosen, option))
  if (kind === 'fact') return tapped.filter(({ value }) => value)
  if (kind === 'single') return on ? tapped : []
  if (tapped.some(({ value }) => value === ANY)) return tapped
  const own = ownRange(chosen, options)
  const stays = (option: Option) => option.value !== ANY && isMarked(chosen, option)
  return [...options.filter(option => (tapped.includes(option) ? on : stays(option))), ...(own ? [own] : [])]
}

/** The message for a bound that is no whole number or too high. Empty if the bound is accepted. */
export const refuseBound = ({ tooMuch = '' }: Group, bound: string | number) => refuseWhole(bound, MOST, tooMuch)

/** The message if a range can't be accepted, otherwise empty. A range with only one bound isn't checked yet. */
export function refuseRange(group: Group, { start, end }: Range) {
  if (group.kind === 'days' || start === '' || end === '') return ''
  return refuseBound(group, start) || refuseBound(group, end) || (crossed(start, end) ? group.crossed! : '')
}

/**
 * Whether a bound limits the range. The number 0 comes from a slider at its start, and is no limit. A typed "0" is a
 * text, and is a limit.
 */
export const isSet = (bound: string | number) => bound !== '' && bound !== 0

function asTyped(range: Range): Options {
  const [start, end] = [range.start, range.end].map(bound => (/^\d*$/.test(String(bound)) ? bound : ''))
  return isSet(start) || isSet(end) ? [{ name: '', value: { start, end } }] : []
}

/** What is chosen in a group after the user has filled in a range. A refused range changes nothing. */
export function takeRange(group: Group, options: Options, chosen: Options, range: Range): Options {
  if (group.asTyped) return asTyped(range)
  if (refuseRange(group, range)) return chosen
  const own = range.start === '' || range.end === '' ? [] : [{ name: '', value: range }]
  return [...options.filter(option => isMarked(chosen, option)), ...own]
}
