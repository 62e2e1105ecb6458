import { shell } from './platform'

/** How many bytes the app's cache directory holds; 0 in a browser, which doesn't tell. */
export const cacheSize = async () => (shell ? (await shell).cacheSize() : 0)

export async function clearCache() {
  if (shell) await (await shell).clearCache()
}
