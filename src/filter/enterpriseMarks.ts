import { ANY, type Group, type Option, type Range } from './groups'
import { crossed, refuseWhole } from './numbers'
import { sameValue } from './options'
import type { Mark } from './tree'

type Options = readonly Option[]
type Value = Option['value']

/** The highest bound of persons, and of capital in 万. */
export const MOST = 1_000_000

export const isRange = (value: Value): value is Range => typeof value === 'object'

/** Ranges are the same with the same bounds, and without a start: "10年以上" ends on another day each day. */
export function isSame(a: Value, b: Value) {
  if (!isRange(a) || !isRange(b)) return !isRange(a) && !isRange(b) && sameValue(a, b)
  return sameValue(a.start, b.start) && (a.start === '' || sameValue(a.end, b.end))
}

/** A range that the user has filled in has no name. It marks no preset, even where it equals one. */
const isFilledIn = ({ name, value }: Option) => name === '' && isRange(value)

/** The option that stands for no choice is marked while there is none. */
export const isMarked = (chosen: Options, { value }: Option) =>
  value === '' ? !chosen.length : chosen.some(option => !isFilledIn(option) && isSame(option.value, value))

/** How many of some options are marked. */
export function markOfAll(chosen: Options, options: Options): Mark {
  const { length } = options.filter(option => isMarked(chosen, option))
  return !length ? 'none' : length < options.length ? 'half' : 'all'
}

/** The heads of a group, each with its two options. */
export const underHeads = ({ heads = [], options }: Group) =>
  heads.map((head, place) => ({ head, options: options.slice(place * 2, place * 2 + 2) }))

/** The user's own range, the last one where a saved search holds presets of an earlier day. */
export const ownRange = (chosen: Options, options: Options) =>
  chosen.findLast(option => isFilledIn(option) || (isRange(option.value) && !isMarked(options, option)))

/** What is chosen in a group after a tap on an option, or on a head that marks several. */
export function tap(kind: Group['kind'], options: Options, chosen: Options, ...tapped: Option[]): Options {
  const on = !tapped.every(option => isMarked(chosen, option))
  if (kind === 'fact') return tapped.filter(({ value }) => value)
  if (kind === 'single') return on ? tapped : []
  if (tapped.some(({ value }) => value === ANY)) return tapped
  const own = ownRange(chosen, options)
  const stays = (option: Option) => option.value !== ANY && isMarked(chosen, option)
  return [...options.filter(option => (tapped.includes(option) ? on : stays(option))), ...(own ? [own] : [])]
}

/** Why a bound that the user types can't be taken, empty when it can. */
export const refuseBound = ({ tooMuch = '' }: Group, bound: string | number) => refuseWhole(bound, MOST, tooMuch)

/** Why a range of the user's own can't be taken, empty when it can. One with an open bound is none. */
export function refuseRange(group: Group, { start, end }: Range) {
  if (group.kind === 'days' || start === '' || end === '') return ''
  return refuseBound(group, start) || refuseBound(group, end) || (crossed(start, end) ? group.crossed! : '')
}

/** A bound that a slider has left at 0 is as good as an empty one; a typed "0" is not. */
export const isSet = (bound: string | number) => bound !== '' && bound !== 0

function asTyped(range: Range): Options {
  const [start, end] = [range.start, range.end].map(bound => (/^\d*$/.test(String(bound)) ? bound : ''))
  return isSet(start) || isSet(end) ? [{ name: '', value: { start, end } }] : []
}

/** What is chosen in a group once the user has filled in a range; as before when it can't be taken. */
export function takeRange(group: Group, options: Options, chosen: Options, range: Range): Options {
  if (group.asTyped) return asTyped(range)
  if (refuseRange(group, range)) return chosen
  const own = range.start === '' || range.end === '' ? [] : [{ name: '', value: range }]
  return [...options.filter(option => isMarked(chosen, option)), ...own]
}
