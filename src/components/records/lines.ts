// Functions that make the lines of a card, or the fields on the page of a record. Most of these functions treat 0 as a
// missing value, because most records have 0 in place of a missing value.
import { moneySplit } from '@/common/text/values'
import { figure, orZero, type Figure, type Value } from './figure'
import { linkOf, type NameKey, type Otherwise, type Parties, type PartyGroup } from './parties'

type Text = string | null | undefined

/** A label with its value. If the value is missing or 0, the text in `none` is shown instead. */
export const line = (label: string, value: Value, none = '-') => figure(label, value, '', orZero, none)

/** An amount with thousands separators and a unit. If the amount is missing, the text is `none`, without a unit. */
export const amount = (label: string, value: Value, unit = '', none = '-') =>
  line(label, orZero(value) ? '' : moneySplit(value) + unit, none)

/**
 * An amount in units of ten thousand, with its unit. Some services send the unit within the amount, as in "55万元", and
 * others a bare number. So only a number gets the unit. 0 stays 0, which `line` shows as a missing value.
 */
export const inTenThousands = (value: Value, unit?: Value) =>
  /^[\d,.]+$/.test(String(value)) && !orZero(value) ? `${value}${unit || '万元'}` : value

/** Like `amount`, but 0 is a real amount, not a missing one. */
export const amountOrZero = (label: string, value: Value, unit = '') => figure(label, value && moneySplit(value), unit)

/** An amount without thousands separators. 0 is a real amount. A missing amount is shown as "-" with the unit: "-元". */
export const alwaysWithUnit = (label: string, value: Value, unit: Value) =>
  figure(label, figure('', value).text + (unit ?? ''))

/** The value of frozen shares. A missing value is shown as "-" with the unit: "-万元人民币". */
export const frozenAmount = (label: string, value: Value) => line(label, `${line('', value).text}万元人民币`)

export const inRed = (line: Figure): Figure => ({ ...line, tone: 'risk' })

export const folded = (label: string, value: Value, lines = 3, none = '-'): Figure => ({
  ...line(label, value, none),
  lines,
})

/** A period such as "2024-01-01至2024-02-01". If one date is missing, it is shown as "-", or left out with `alone`. */
export function period(label: string, from: Text, to: Text, { alone = false, word = '至' } = {}) {
  const ends = alone ? [from, to].filter(Boolean) : [from || '-', to || '-']
  return line(label, (from || to) && ends.join(word))
}

/** The name of one party, such as the plaintiff. The name has the link that `linkOf` returns. */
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
