import type { Tone } from '@/components/tags/tones'
import type { Parties } from './parties'

/** What an info icon explains. */
export interface Tip {
  title: string
  text: string
}

/** What a tap on a text does. With null it has lost its target: it is grey, and the tap does nothing at all. */
export type Link = (() => void) | null

/** One fact of a record: a label with its value. */
export interface Figure {
  label: string
  /** That of a search hit has its matches in "<em>"; they are marked. */
  text: string
  tone?: Tone
  /** Makes the value a button. */
  tap?: () => void
  /** Makes the value a link, which leaves the rest of its line to the row. */
  link?: Link
  /** An info icon behind the label. */
  tip?: Tip
  /** In place of the text. */
  parties?: Parties
  /** Cuts the text to one line. */
  cut?: boolean
  /** An orange chip behind the value, such as "股权链"; `tap` is what it does. */
  chip?: string
  /** Folds a long text to so many lines. */
  lines?: number
  /** What unfolds it, in place of "展开". */
  expandText?: string
  /** A tap on that text doesn't reach the row. */
  keepsTap?: boolean
  /** No tap on the fact, its label included, reaches the row. */
  ownsTaps?: boolean
  /** Classes for its cell. */
  look?: string
  /** Its label has no colon, although it shares the line. */
  noColon?: boolean
  /** Takes a whole line of the grid. */
  wide?: boolean
}

/** A row of a record's page: one field, or two side by side. */
export type FieldRow = Figure | [Figure, Figure]

export type Value = string | number | null | undefined

const isMissing = (value: Value): boolean => value == null || value === ''

/** The test for figures where 0 stands for none too. */
export const orZero = (value: Value) => isMissing(value) || Number(value) === 0

/** A fact with its unit; `none` stands for a missing one. */
export const figure = (label: string, value: Value, unit = '', missing = isMissing, none = '-'): Figure => ({
  label,
  text: missing(value) ? none : `${value}${unit}`,
})
