type AnyStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> & Record<string, any>

/**
 * Replaces `localStorage` or `sessionStorage` if the browser forbids it. The values are lost when the app is closed
 * or reloaded.
 */
class Memory implements AnyStorage {
  [key: string]: any
  getItem(key: string) {
    return this[key] ?? null
  }
  setItem(key: string, text: string) {
    this[key] = text
  }
  removeItem(key: string) {
    delete this[key]
  }
}

/** If storage is forbidden, some browsers throw when `localStorage` is read. In other browsers, it is null. */
function open(name: 'localStorage' | 'sessionStorage'): AnyStorage {
  try {
    return window[name] ?? new Memory()
  } catch {
    return new Memory()
  }
}

export const appStorage = open('localStorage')
export const tabStorage = open('sessionStorage')

export function readStorage<T = unknown>(key: string, storage = appStorage): T | undefined {
  const text = storage.getItem(key)
  if (text === null) return undefined
  try {
    return JSON.parse(text) as T
  } catch {
    return text as T
  }
}

/** Stores any JSON value. When the storage is full, the value is lost, but nothing is thrown. */
export function writeStorage(key: string, value: unknown, storage = appStorage) {
  try {
    storage.setItem(key, JSON.stringify(value))
  } catch (error) {
    console.error(`"${key}" was not stored`, error)
  }
}

export function removeStorage(key: string) {
  for (const storage of [appStorage, tabStorage]) storage.removeItem(key)
}

export function clearStorage(stays = (_key: string) => false) {
  for (const key of Object.keys(appStorage)) if (!stays(key)) removeStorage(key)
}

export const storageSize = () => new Blob(Object.entries(appStorage).flat()).size
