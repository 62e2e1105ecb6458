/**
 * Parses a stored JSON text. Returns `fallback` if that fails, or if the value isn't of the same kind (list, object or
 * text) as `fallback`.
 */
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

/** The text itself if it is JSON for a list or an object, else `fallback`. */
export function jsonOr(text: string | null | undefined, fallback: string) {
  const unreadable = [{}, []]
  return unreadable.some(kind => readJson(text, kind) !== kind) ? text! : fallback
}
