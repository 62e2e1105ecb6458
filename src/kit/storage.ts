/** The value kept under `key`, undefined when there is none. What is kept in `sessionStorage` belongs to one browser tab. */
export function readStorage<T = unknown>(key: string, place = localStorage): T | undefined {
  const text = place.getItem(key)
  if (text === null) return undefined
  try {
    return JSON.parse(text) as T
  } catch {
    return text as T
  }
}

/** Keeps any JSON value. A full storage costs the value, never the caller's work. */
export function writeStorage(key: string, value: unknown, place = localStorage) {
  try {
    place.setItem(key, JSON.stringify(value))
  } catch (error) {
    console.error(`"${key}" was not stored`, error)
  }
}

export function removeStorage(key: string) {
  for (const place of [localStorage, sessionStorage]) place.removeItem(key)
}

/** Removes every key but those that `stays` names. */
export function clearStorage(stays = (_key: string) => false) {
  for (const key of Object.keys(localStorage)) if (!stays(key)) removeStorage(key)
}

/** The bytes of all keys and values. */
export const storageSize = () => new Blob(Object.entries(localStorage).flat()).size
