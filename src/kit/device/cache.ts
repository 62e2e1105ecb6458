import { shell } from './platform'

/** The bytes in the app's cache directory. A browser keeps its cache to itself. */
export const cacheSize = async () => (shell ? (await shell).cacheSize() : 0)

export async function clearCache() {
  if (shell) await (await shell).clearCache()
}
