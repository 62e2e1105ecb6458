// What is chosen in a filter bar of the judicial search, and all that follows from it: the filter, labels and titles.
import { readJson } from '@/common/text/json'
import { sameValue } from './options'
import type { PeriodRules } from './periods'

/** An option that can be chosen. `code` identifies it, `value` is sent. */
export interface Choice<Value = any> {
  code: string
  label: string
  value: Value
}

/**
 * The chosen options of each condition, by the condition's field. The fields are in the order in which the user has set
 * the conditions. A condition that doesn't filter has no entry.
 */
export type Choices = Readonly<Record<string, readonly Choice[] | undefined>>

export interface Condition {
  title: string
  field: string
  menu: 'one' | 'ticks' | 'kinds' | 'regions' | 'period' | 'amount'
  /** The options to choose from. An option with an empty code means that the condition doesn't filter. */
  options?: readonly Choice[]
  /** Whether the search results bring more options for this condition. They come in the `facets` of the results. */
  faceted?: boolean
  period?: PeriodRules
  tip?: { title: string; text: string }
  /** What is sent while nothing is chosen. By default it is an empty text. */
  empty?: unknown
  sends(chosen: readonly Choice[]): unknown
  /**
   * Returns an extra value that is stored for this condition when the user saves the search. By default, it is the
   * result of `sends`.
   */
  typeVal?(chosen: readonly Choice[]): unknown
  /** The text of the chosen options. By default it is their labels, joined by ",". */
  text?(chosen: readonly Choice[]): string
  /** Restores the chosen options from a saved filter's value and the saved text. */
  read(sent: any, text?: string): Choice[]
}

export interface Bar {
  menus: readonly Condition[]
  /** The groups of "更多筛选". */
  more?: readonly Condition[]
  /** Whether the filter is sent with its empty lists. By default, empty lists are left out. */
  sendsEmptyLists?: boolean
}

interface ConditionLabel {
  key: string
  item: string
  typeVal: unknown
}

export type Facets = Record<string, { name?: string | null; value?: string | number | null }[] | null | undefined>

const conditionsOf = ({ menus, more = [] }: Bar) => [...menus, ...more]

export const textOf = ({ text }: Condition, chosen: readonly Choice[] = []) =>
  text?.(chosen) ?? chosen.map(({ label }) => label).join(',')

export function choosing(choices: Choices, { field }: Condition, chosen: readonly Choice[]): Choices {
  const { [field]: _, ...others } = choices
  const inForce = chosen.filter(({ code }) => code !== '')
  return inForce.length ? { ...choices, [field]: inForce } : others
}

/**
 * The options in the menu of a condition. A `faceted` condition gets its options from the search results (`facets`). An
 * option that the user has chosen stays in the menu, even if new results lack it.
 */
export function optionsOf({ field, options = [], faceted }: Condition, choices: Choices, facets?: Facets | null) {
  if (!faceted) return options
  const entries = (facets?.[field] ?? []).flatMap(({ name, value }) =>
    sameValue(value, '') ? [] : [{ code: String(value), label: name || '-', value }],
  )
  const lacking = (choices[field] ?? []).filter(({ code }) => !entries.some(entry => entry.code === code))
  return entries.length || lacking.length ? [...options, ...lacking, ...entries] : []
}

export const isTicked = ({ code }: Choice, chosen: readonly Choice[] = []) =>
  code === '' ? !chosen.length : chosen.some(other => other.code === code)

/** What is chosen after a tap on an option. The menu "案由" has no "不限", so there a second tap clears the choice. */
export function afterTap(condition: Condition, option: Choice, chosen: readonly Choice[] = []) {
  const { menu, options, faceted } = condition
  if (menu === 'ticks') return options!.filter(other => isTicked(other, chosen) !== (other === option))
  return faceted && !options && isTicked(option, chosen) ? [] : [option]
}

/** The filter with all fields of the bar, including the empty ones. */
export const filterOf = (bar: Bar, choices: Choices): Record<string, any> =>
  Object.fromEntries(
    conditionsOf(bar).map(({ field, sends, empty = '' }) => [field, choices[field] ? sends(choices[field]) : empty]),
  )

/** The filter as it is sent with the request for a list. Empty fields are left out. */
export function filterText(bar: Bar, choices: Choices) {
  const isSent = (value: unknown) => value !== '' && (bar.sendsEmptyLists || !Array.isArray(value) || value.length)
  return JSON.stringify(Object.fromEntries(Object.entries(filterOf(bar, choices)).filter(([, value]) => isSent(value))))
}

export const labelsOf = (bar: Bar, choices: Choices): ConditionLabel[] =>
  Object.entries(choices).map(([field, chosen = []]) => {
    const condition = conditionsOf(bar).find(other => other.field === field)!
    const { title, sends, typeVal = sends } = condition
    return { key: title, item: textOf(condition, chosen), typeVal: typeVal(chosen) }
  })

/**
 * Restores the chosen options from a saved filter. Where the filter has only their codes, their names come from
 * `labels`.
 */
export function readChoices(bar: Bar, filter: string | undefined, labels: Record<string, unknown>): Choices {
  const sent = readJson<Record<string, unknown>>(filter, {})
  const titles = Object.keys(labels)
  return conditionsOf(bar)
    .filter(({ field }) => sent[field] != null && sent[field] !== '')
    .sort((a, b) => titles.indexOf(a.title) - titles.indexOf(b.title))
    .reduce((choices, condition) => {
      const text = labels[condition.title]
      const chosen = condition.read(sent[condition.field], typeof text === 'string' ? text : undefined)
      return choosing(choices, condition, chosen)
    }, {})
}
