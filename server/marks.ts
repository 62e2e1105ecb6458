/** The parts of a keyword; a text matches when each of them stands in it. */
export const termsOf = (keyword: unknown) =>
  String(keyword ?? '')
    .toLowerCase()
    .split(/\s+/)
    .filter(Boolean)

/** A function that puts marks around the parts of a keyword. */
export function marker(terms: string[]) {
  const pattern = new RegExp(terms.map(term => term.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')).join('|') || '(?!)', 'gi')
  return (text: string) => text.replace(pattern, '<em>$&</em>')
}

/** A row with marks in the texts under these keys, however deep they lie. */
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
