/** The words of a keyword, in lower case. A text matches if it contains all of them. */
export const termsOf = (keyword: unknown) =>
  String(keyword ?? '')
    .toLowerCase()
    .split(/\s+/)
    .filter(Boolean)

/** Makes a function that puts `<em>` around these words wherever they occur in a text. */
export function marker(terms: string[]) {
  const pattern = new RegExp(terms.map(term => term.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')).join('|') || '(?!)', 'gi')
  return (text: string) => text.replace(pattern, '<em>$&</em>')
}

/** A copy of the row. The texts with these keys have `<em>` around the keyword, also in nested objects and lists. */
export function withMarks<Row>(row: Row, mark: (text: string) => string, keys: string[]): Row {
  function marked(value: unknown, key = ''): unknown {
    if (typeof value === 'string') return keys.includes(key) ? mark(value) : value
    if (Array.isArray(value)) return value.map(item => marked(item, key))
    if (!value || typeof value !== 'object') return value
    return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, marked(field, key)]))
  }
  return marked(row) as Row
}

export const unmarked = (text: string) => text.replace(/<\/?em>/g, '')
