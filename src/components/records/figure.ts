import type { Tone } from '@/components/tags/tones'
import type { Parties } from './parties'

/** The title and text of the popup that an info icon opens. */
export interface Tip {
  title: string
  text: string
}

/** What a tap on a text does. Null for a link without a target: the text is grey, and a tap on it opens nothing. */
export type Link = (() => void) | null

/** One fact of a record: a label with its value. */
export interface Figure {
  label: string
  /** The value. In a search result, the server marks the matching words with "<em>", and they are highlighted. */
  text: string
  tone?: Tone
  /** Makes the value a button. The button also takes taps on the rest of the fact's cell, such as the label. */
  tap?: () => void
  /** Makes the value a link. A tap beside the text of the link counts as a tap on the list row. */
  link?: Link
  /** Adds an info icon after the label, which opens this explanation. */
  tip?: Tip
  /** Names to draw in place of `text`, such as the parties of a court case. */
  parties?: Parties
  /** Cuts the text to one line. */
  cut?: boolean
  /** An orange chip after the value, such as "股权链". Only drawn if `tap` is set. A tap on the chip runs `tap`, too. */
  chip?: string
  /** Folds a long text to this many lines. */
  lines?: number
  /** Replaces "展开" on the button that unfolds the text. */
  expandText?: string
  /** For a text with `lines`: a tap on the text doesn't count as a tap on the list row. */
  keepsTap?: boolean
  /** A tap on the label or the value doesn't count as a tap on the list row. */
  ownsTaps?: boolean
  /** CSS classes for the cell with the label and the value. */
  look?: string
  /** No colon between label and value, although they share a line. */
  noColon?: boolean
  /** Takes a whole line of the grid. */
  wide?: boolean
}

/** A row of a record's page: one field, or two side by side. */
export type FieldRow = Figure | [Figure, Figure]

export type Value = string | number | null | undefined

export const isMissing = (value: Value | boolean): value is null | undefined | '' => value == null || value === ''

/** Whether a value is missing or 0. Use it for records in which 0 means that the value is missing. */
export const orZero = (value: Value) => isMissing(value) || Number(value) === 0

export const figure = (
  label: string,
  value: Value,
  unit = '',
  missing: (value: Value) => boolean = isMissing,
  none = '-',
): Figure => ({
  label,
  text: missing(value) ? none : `${value}${unit}`,
})

/**
 * The total amount of `count` records, with its unit. A total that the server doesn't send is 0 if there are no records.
 * Otherwise it is unknown, and shown as "-".
 */
export const totalAmount = (amount: Value, count: Value, unit = '') =>
  figure('', isMissing(amount) && String(count) === '0' ? 0 : amount, unit).text

/** Returns `yes` for 1 and true, and `no` for any other value. A missing value isn't a "no": it gives undefined. */
export const either = <Meaning>(value: Value | boolean, yes: Meaning, no: Meaning) =>
  isMissing(value) ? undefined : ['1', 'true'].includes(String(value)) ? yes : no

export const yesOrNo = (label: string, value: Value | boolean) => figure(label, either(value, '是', '否'))
