/** One fact of a record: a label with its value. */
export interface Figure {
  label: string
  /** That of a search hit has its matches in "<em>"; they are marked. */
  text: string
  tone?: 'risk' | 'theme'
  /** Makes the value a button. */
  tap?: () => void
  /** An orange chip behind the value, such as "股权链"; `tap` is what it does. */
  chip?: string
  /** Folds a long text to so many lines. */
  lines?: number
  /** Takes a whole line of the grid. */
  wide?: boolean
}

type Value = string | number | null | undefined

const isMissing = (value: Value): boolean => value == null || value === ''

/** The test for figures where 0 stands for none too. */
export const orZero = (value: Value) => isMissing(value) || Number(value) === 0

/** A fact with its unit, "-" when it is missing. */
export const figure = (label: string, value: Value, unit = '', missing = isMissing): Figure => ({
  label,
  text: missing(value) ? '-' : `${value}${unit}`,
})
