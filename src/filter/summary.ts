/**
 * One part of the summary: the key of a group, its label, and the text between the names of the chosen options, by
 * default "、".
 */
export type SummaryRow = readonly [key: string, label: string, joiner?: string]

/** The chosen conditions in one line; groups without a choice are left out. */
export function summary(
  map: Readonly<Record<string, readonly string[] | null | undefined>>,
  rows: readonly SummaryRow[],
  between = '/',
) {
  return rows
    .filter(([key]) => map[key]?.length)
    .map(([key, label, joiner = '、']) => label + map[key]!.join(joiner))
    .join(between)
}

/** The lists in a record that was read from JSON. Anything else in it is left out. */
export const listsIn = (map: object): Record<string, string[] | undefined> =>
  Object.fromEntries(Object.entries(map).filter(([, value]) => Array.isArray(value)))
