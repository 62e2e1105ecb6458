import { webHost } from '@/config/settings'
import { openBrowser } from './browser'
import { requestPermissions } from './permissions'
import { isNative, isStandIn, platform, shell } from './platform'

export async function toBackground() {
  if (shell) await (await shell).toBackground()
}

/** The update that was downloaded but isn't installed yet; undefined if there is none. */
export const getReadyUpdate = async () => (shell ? (await shell).readyUpdate() : undefined)

/**
 * On Android, downloads an update and opens the installer. Elsewhere, opens the update's address in the browser. Gives
 * false if that fails.
 */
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
 * Opens the phone's settings. Gives false if that isn't possible. With "notifications", an iPhone that has never asked
 * the user about notifications doesn't open the settings, but asks now. The page isn't hidden then, so no `onShow`
 * follows.
 */
export async function openSettings(page: 'general' | 'app' | 'notifications' = 'general') {
  if (shell) return (await shell).openSettings(page)
  if (!isStandIn || page === 'general') return false
  const { showSettings } = await import('./standIn/settings')
  showSettings()
  return true
}
