// The lines of cards and of records' pages. In these records 0 stands for a missing value too.
import { moneySplit } from '@/common/text/values'
import { figure, orZero, type Figure, type Value } from './figure'
import { linkOf, type NameKey, type Otherwise, type Parties, type PartyGroup } from './parties'

type Text = string | null | undefined

/** A value as it comes; `none` stands for a missing one. */
export const line = (label: string, value: Value, none = '-') => figure(label, value, '', orZero, none)

/** An amount with separators, and with its unit where there is an amount. */
export const amount = (label: string, value: Value, unit = '', none = '-') =>
  line(label, orZero(value) ? '' : moneySplit(value) + unit, none)

/** The worth of frozen shares; its unit stands also behind a missing one. */
export const frozenAmount = (label: string, value: Value) => line(label, `${line('', value).text}万元人民币`)

export const inRed = (line: Figure): Figure => ({ ...line, tone: 'risk' })

/** A long text, folded to some lines. */
export const folded = (label: string, value: Value, lines = 3, none = '-'): Figure => ({
  ...line(label, value, none),
  lines,
})

/** "…至…". A missing end reads "-", unless a single date is to stand `alone`. */
export function period(label: string, from: Text, to: Text, { alone = false, word = '至' } = {}) {
  const ends = alone ? [from, to].filter(Boolean) : [from || '-', to || '-']
  return line(label, (from || to) && ends.join(word))
}

/** One name, linked where it has an id. */
export const party = (label: string, key: NameKey | null | undefined, otherwise: Otherwise, none = '-'): Figure => ({
  ...line(label, key?.name, none),
  link: key?.name ? linkOf(key, otherwise) : undefined,
})

/** The same for one that can only be an enterprise. */
export const enterprise = (label: string, name: Text, pid: Text, none = '-') =>
  party(label, { name, pid }, 'enterprise', none)

export const parties = (label: string, groups: PartyGroup[], look?: Omit<Parties, 'groups'>): Figure => ({
  label,
  text: '',
  parties: { groups, ...look },
})
