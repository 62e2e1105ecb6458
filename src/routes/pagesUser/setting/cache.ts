import { endSession } from '@/common/account/session'
import { cacheSize, clearCache } from '@/kit/device/cache'
import { clearStorage, storageSize } from '@/kit/storage'

export function formatSize(bytes: number) {
  const step = [3, 2, 1].find(power => bytes >= 1024 ** power)
  return step ? `${(bytes / 1024 ** step).toFixed(2)}${'KMG'[step - 1]}B` : `${bytes}B`
}

export const measureCache = async () => formatSize((await cacheSize()) + storageSize())

/** The keys of the device's id, the consent to the privacy terms and the permissions. Clearing doesn't remove these. */
const isPhoneState = (key: string) =>
  key === 'browserId' || key === 'privacyConsent' || key.startsWith('android.permission.')

/** Also removes the login token, so the user is signed out. */
export async function clearEverything() {
  endSession()
  clearStorage(isPhoneState)
  await clearCache()
}
