import { AppConfiguration } from '@/config/app'
import { shell } from './platform'

/** Shows a file from the web, `type` being its extension; false when it can't be fetched or shown. */
export async function openDocument(url: string, type: string) {
  if (shell) return (await shell).openDocument(url, type)
  // An iPhone allows a new window only during the tap itself, so the window opens before the app has checked the file.
  const place = window.open('', '_blank')
  if (!place) return false
  place.opener = null
  const signal = AbortSignal.timeout(AppConfiguration.networkTimeout.downloadFile)
  const file = await fetch(url, { signal }).catch(() => undefined)
  void file?.body?.cancel()
  if (file?.status !== 200) {
    place.close()
    return false
  }
  // The new window loads the file from the web. A `blob:` copy would belong to the app's origin: a script in the file
  // could read what the app has stored.
  place.location.replace(url)
  return true
}
