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

export const unmarked = (text: string) => text.replace(/<\/?em>/g, '')
