/** The text without the marks "<em>" and "</em>" that the search services put around matched words. */
export const removeEm = (text: string) => text.replaceAll(/<\/?em>/g, '')

const signOf = (entity: string) => new DOMParser().parseFromString(entity, 'text/html').body.textContent

/** Decodes the HTML entities in a text: "A&amp;B" becomes "A&B". */
export const unescaped = (text: string) => text.replaceAll(/&(#\d+|#x[\da-f]+|[a-z]+\d*);/gi, signOf)

/** True when all fields are null, "" or an empty list. 0 and false count as values. */
export function areAllValuesEmpty(record: object) {
  return Object.values(record).every(value => value == null || value.length === 0)
}

/** An amount with thousands separators, "-" for a missing one: 1234567.891 reads 1,234,567.891. */
export function moneySplit(amount: string | number | null | undefined) {
  if (amount == null || Number.isNaN(amount)) return '-'
  const [whole, decimals] = String(amount).split('.')
  const separated = whole.replaceAll(/\B(?=(\d{3})+(?!\d))/g, ',')
  return decimals === undefined ? separated : `${separated}.${decimals}`
}

/** The value, or "-" if it is missing. The server sends "none", "null", "", 0 or null for a missing value. */
export function noneToNull<T>(value: T) {
  return !value || value === 'none' || value === 'null' ? '-' : value
}

/** A telephone number without its middle: 138****0001. */
export const maskPhone = (text?: string | null) => String(text ?? '').replace(/(\d{3})\d{4}(\d{4})/, '$1****$2')

/**
 * Cuts a text of more than `most` characters to the first `kept` ones and "...". An emoji counts as one character,
 * although `length` counts it as two.
 */
export function cutText<Text extends string | null | undefined>(text: Text, most: number, kept = most) {
  const characters = Array.from(text ?? '')
  return characters.length > most ? `${characters.slice(0, kept).join('')}...` : text
}

/** A count for tabs and headings, which show at most "999+". */
export const cappedCount = (count: number) => (count > 999 ? '999+' : count)
