import { shell } from './platform'

/** The size of the app's cache directory in bytes. 0 in a browser, which doesn't report the size. */
export const cacheSize = async () => (shell ? (await shell).cacheSize() : 0)

export async function clearCache() {
  if (shell) await (await shell).clearCache()
}
