import { webHost } from '@/config/settings'
import { openBrowser } from './browser'
import { requestPermissions } from './permissions'
import { isNative, isStandIn, platform, shell } from './platform'

/** Sends the app to the background; does nothing in a browser. */
export async function toBackground() {
  if (shell) await (await shell).toBackground()
}

/** The downloaded update that waits for a restart, undefined when none is ready. */
export const getReadyUpdate = async () => (shell ? (await shell).readyUpdate() : undefined)

/** Android downloads and installs the update; elsewhere its address opens in the browser. False when that fails. */
export async function installUpdate(url: string, onProgress: (part: number) => void, signal?: AbortSignal) {
  try {
    const { protocol, href } = new URL(url)
    if (protocol !== 'https:' && !href.startsWith(`${isNative ? webHost : location.origin}/`)) return false
    if (platform !== 'android') {
      openBrowser(href)
      return true
    }
    if (!(await requestPermissions(['android.permission.REQUEST_INSTALL_PACKAGES']))) return false
    onProgress(0)
    if (shell) {
      await (await shell).installUpdate(href, onProgress, signal)
      return true
    }
    const { download, saveFile } = await import('./files')
    return saveFile(await download(href, onProgress, signal), 'Veqora.apk')
  } catch (error) {
    if (!signal?.aborted) console.warn('The update failed', error)
    return false
  }
}

/**
 * Opens the phone's settings; false when that isn't possible. For "notifications", an iPhone that has never asked the
 * user about them asks now instead of opening the settings. The page isn't hidden then, so no `onShow` follows.
 */
export async function openSettings(page: 'general' | 'app' | 'notifications' = 'general') {
  if (shell) return (await shell).openSettings(page)
  if (!isStandIn || page === 'general') return false
  const { showSettings } = await import('./standIn/settings')
  showSettings()
  return true
}
