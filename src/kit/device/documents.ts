import { AppConfiguration } from '@/config/app'
import { openBrowser } from './browser'
import { shell } from './platform'

/** Shows a file from the web, `type` being its extension; false when it can't be fetched or shown. */
export async function openDocument(url: string, type: string) {
  if (shell) return (await shell).openDocument(url, type)
  const signal = AbortSignal.timeout(AppConfiguration.networkTimeout.downloadFile)
  const file = await fetch(url, { signal }).catch(() => undefined)
  void file?.body?.cancel()
  // From its own address: a copy of ours could run as a part of the app.
  if (file?.status === 200) openBrowser(url)
  return file?.status === 200
}
