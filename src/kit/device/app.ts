import { openBrowser } from './browser'
import { requestPermissions } from './permissions'
import { isNative, isStandIn, platform, shellService } from './platform'

/** Sends the app to the background; a browser has none. */
export async function toBackground() {
  if (!isNative) return
  const { App } = await import('@capacitor/app')
  await App.minimizeApp()
}

export async function onBackKey(listener: () => void) {
  if (!isNative) return
  const { App } = await import('@capacitor/app')
  await App.addListener('backButton', listener)
}

interface UpdateService {
  getState(): Promise<{ hasUpdate: boolean; ready: boolean }>
  apply(): Promise<void>
}

/** The downloaded update that waits for a restart, undefined when none is ready. */
export async function getReadyUpdate(): Promise<{ apply: () => Promise<void> } | undefined> {
  if (!isNative) return undefined
  const { service } = await shellService<UpdateService>('AppUpdate')
  const state = await service.getState()
  console.info('update', state)
  return state.ready ? { apply: () => service.apply() } : undefined
}

/** Fetches a new version for Android's installer; elsewhere its address opens outside the app. False when that fails. */
export async function installUpdate(url: string, onProgress: (part: number) => void, signal?: AbortSignal) {
  try {
    const { protocol, href } = new URL(url)
    if (protocol !== 'https:' && !href.startsWith(`${location.origin}/`)) return false
    if (platform !== 'android') {
      openBrowser(href)
      return true
    }
    if (!(await requestPermissions(['android.permission.REQUEST_INSTALL_PACKAGES']))) return false
    onProgress(0)
    const { download, saveFile } = await import('./files')
    saveFile(await download(href, onProgress, signal), 'Veqora.apk')
    return true
  } catch (error) {
    if (!signal?.aborted) console.warn('The update failed', error)
    return false
  }
}

interface SettingsService {
  open(options: { page: 'general' | 'app' | 'notifications' }): Promise<void>
}

/** Opens the phone's settings; false where the app can't. */
export async function openSettings(page: 'general' | 'app' | 'notifications' = 'general') {
  if (isStandIn && page === 'app') {
    const { showSettings } = await import('./standIn/settings')
    showSettings()
    return true
  }
  if (!isNative) return false
  const { service } = await shellService<SettingsService>('PhoneSettings')
  return service.open({ page }).then(
    () => true,
    () => false,
  )
}
