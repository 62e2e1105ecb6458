/**
 * Describes a group of conditions for the function `summary`: the group's key, a label such as "所属行业：", and the text
 * between the chosen options. By default, this text is "、".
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
