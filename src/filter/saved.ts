/** Key of a group, its label, and what joins its texts ("、" unless given). */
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

/** What a stored text holds, or `fallback` when it can't be read or is not a list, a record or a text as `fallback` is. */
export function readJson<T extends object | string>(text: string | null | undefined, fallback: T): T {
  try {
    const value: unknown = JSON.parse(text ?? '')
    return value && typeof value === typeof fallback && Array.isArray(value) === Array.isArray(fallback)
      ? (value as T)
      : fallback
  } catch {
    return fallback
  }
}
