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

/** The text as it is when it holds a list or a record, else `fallback`. */
export function jsonOr(text: string | null | undefined, fallback: string) {
  const unreadable = [{}, []]
  return unreadable.some(kind => readJson(text, kind) !== kind) ? text! : fallback
}
