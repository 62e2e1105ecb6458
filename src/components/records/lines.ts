// The lines of cards and of records' pages. In most records 0 stands for a missing value too.
import { moneySplit } from '@/common/text/values'
import { figure, orZero, type Figure, type Value } from './figure'
import { linkOf, type NameKey, type Otherwise, type Parties, type PartyGroup } from './parties'

type Text = string | null | undefined

/** A value as the server sends it. For a missing one, the text is `none`. */
export const line = (label: string, value: Value, none = '-') => figure(label, value, '', orZero, none)

/** An amount with thousands separators and its unit. For a missing one, the text is `none` without a unit. */
export const amount = (label: string, value: Value, unit = '', none = '-') =>
  line(label, orZero(value) ? '' : moneySplit(value) + unit, none)

/** Like `amount`, but 0 reads "0". Only a missing amount reads "-". */
export const amountOrZero = (label: string, value: Value, unit = '') => figure(label, value && moneySplit(value), unit)

/** An amount without separators, in which 0 reads "0". The unit follows even a missing amount: "-元". */
export const withUnit = (label: string, value: Value, unit: Value) =>
  figure(label, figure('', value).text + (unit ?? ''))

/** The value of frozen shares. The unit follows even a missing value: "-万元人民币". */
export const frozenAmount = (label: string, value: Value) => line(label, `${line('', value).text}万元人民币`)

export const inRed = (line: Figure): Figure => ({ ...line, tone: 'risk' })

export const folded = (label: string, value: Value, lines = 3, none = '-'): Figure => ({
  ...line(label, value, none),
  lines,
})

/** A period such as "2024-01-01至2024-02-01". A missing date reads "-", but is left out with `alone`. */
export function period(label: string, from: Text, to: Text, { alone = false, word = '至' } = {}) {
  const ends = alone ? [from, to].filter(Boolean) : [from || '-', to || '-']
  return line(label, (from || to) && ends.join(word))
}

/** One name, which is a link if the party has an id. */
export const party = (label: string, key: NameKey | null | undefined, otherwise: Otherwise, none = '-'): Figure => ({
  ...line(label, key?.name, none),
  link: key?.name ? linkOf(key, otherwise) : undefined,
})

/** The name of an enterprise, which is a link if there is a `pid`. */
export const enterprise = (label: string, name: Text, pid: Text, none = '-') =>
  party(label, { name, pid }, 'enterprise', none)

export const parties = (label: string, groups: PartyGroup[], look?: Omit<Parties, 'groups'>): Figure => ({
  label,
  text: '',
  parties: { groups, ...look },
})
