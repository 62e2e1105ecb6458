import type { Tone } from '@/components/tags/tones'
import type { Parties } from './parties'

/** What an info icon explains. */
export interface Tip {
  title: string
  text: string
}

/** What a tap on a text does. Null for a link without a target: the text is grey, and a tap on it opens nothing. */
export type Link = (() => void) | null

/** One fact of a record: a label with its value. */
export interface Figure {
  label: string
  /** The value. In a search hit, the server puts the matches in "<em>", and they are highlighted. */
  text: string
  tone?: Tone
  /** Makes the value a button, which takes the taps on its whole cell. */
  tap?: () => void
  /** Makes the value a link. A tap beside its text goes to the row. */
  link?: Link
  /** The text for an info icon after the label. */
  tip?: Tip
  /** Names, which are drawn in place of the text. */
  parties?: Parties
  /** Cuts the text to one line. */
  cut?: boolean
  /** An orange chip after the value, such as "股权链". Needs `tap`, which also runs at a tap on the chip. */
  chip?: string
  /** Folds a long text to this many lines. */
  lines?: number
  /** Replaces "展开" on the button that unfolds the text. */
  expandText?: string
  /** A tap on a text with `lines` doesn't reach the row. */
  keepsTap?: boolean
  /** A tap anywhere on the fact, also on its label, doesn't reach the row. */
  ownsTaps?: boolean
  /** Classes for its cell. */
  look?: string
  /** No colon between label and value, although they share a line. */
  noColon?: boolean
  /** Takes a whole line of the grid. */
  wide?: boolean
}

/** A row of a record's page: one field, or two side by side. */
export type FieldRow = Figure | [Figure, Figure]

export type Value = string | number | null | undefined

const isMissing = (value: Value): boolean => value == null || value === ''

/** Whether a value is missing, for records in which 0 stands for a missing value, too. */
export const orZero = (value: Value) => isMissing(value) || Number(value) === 0

/** A fact made of a value and its unit. For a missing value, the text is `none`. */
export const figure = (label: string, value: Value, unit = '', missing = isMissing, none = '-'): Figure => ({
  label,
  text: missing(value) ? none : `${value}${unit}`,
})
