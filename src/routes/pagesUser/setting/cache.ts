import { endSession } from '@/common/account/session'
import { cacheSize, clearCache } from '@/kit/device/cache'
import { clearStorage, storageSize } from '@/kit/storage'

export function formatSize(bytes: number) {
  const step = [3, 2, 1].find(power => bytes >= 1024 ** power)
  return step ? `${(bytes / 1024 ** step).toFixed(2)}${'KMG'[step - 1]}B` : `${bytes}B`
}

export const measureCache = async () => formatSize((await cacheSize()) + storageSize())

/**
 * The keys that stay when the user clears the storage: the device's id, the consent to the privacy terms and the
 * permissions.
 */
const isPhoneState = (key: string) =>
  key === 'browserId' || key === 'privacyConsent' || key.startsWith('android.permission.')

export async function clearEverything() {
  endSession()
  clearStorage(isPhoneState)
  await clearCache()
}
