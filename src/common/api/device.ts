import { version } from '@/config/settings'
import { getDeviceInfo, type DeviceInfo } from '@/kit/device/info'
import { readStorage, writeStorage } from '@/kit/storage'

/** The client id that every request carries. */
export function clientId({ platform, deviceId }: DeviceInfo) {
  return `vqr-app-${platform === 'ios' ? platform : platform.slice(0, 3)}-${deviceId}`
}

/** Stores the client id again. A sign-out removes it; clearing the cache also removes the record of the device. */
export async function renewClientId() {
  const device = await getDeviceInfo()
  writeStorage('Cid', clientId(device))
  if (!storedDevice()) writeStorage('deviceInfo', device)
}

const unknown = { deviceOnlyId: '', deviceModel: '', deviceBrand: '', system: '' }

export const storedDevice = () => readStorage<DeviceInfo>('deviceInfo')

/** The device in the fields that the server expects. A value that the phone doesn't give is empty or left out. */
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
