import { AppConfiguration } from '@/config/app'
import { shell } from './platform'

/** Shows a file from the web. `type` is the file's extension, such as "pdf". Gives false if that fails. */
export async function openDocument(url: string, type: string) {
  if (shell) return (await shell).openDocument(url, type)
  // An iPhone allows a new window only while the page handles a tap. So the window opens before the app has checked
  // whether the file exists.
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
