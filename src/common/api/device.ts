import { version } from '@/config/settings'
import { getDeviceInfo, type DeviceInfo } from '@/kit/device/info'
import { readStorage, writeStorage } from '@/kit/storage'

/** The client id that every request carries. */
export function clientId({ platform, deviceId }: DeviceInfo) {
  return `vqr-app-${platform === 'ios' ? platform : platform.slice(0, 3)}-${deviceId}`
}

/**
 * Stores the client id again, because a sign-out removes it. Also stores the device's data again if clearing the cache
 * has removed them.
 */
export async function renewClientId() {
  const device = await getDeviceInfo()
  writeStorage('Cid', clientId(device))
  if (!storedDevice()) writeStorage('deviceInfo', device)
}

const unknown = { deviceOnlyId: '', deviceModel: '', deviceBrand: '', system: '' }

export const storedDevice = () => readStorage<DeviceInfo>('deviceInfo')

/**
 * The data of the device, under the names that the server expects. Values that the phone doesn't give are empty or left
 * out.
 */
export function deviceBlock() {
  const { deviceOnlyId, deviceModel, deviceBrand, system } = storedDevice() ?? unknown
  return {
    deviceIdentification: deviceOnlyId,
    deviceName: deviceModel,
    phoneBrand: deviceBrand,
    systemVersion: system,
    versions: version,
  }
}
