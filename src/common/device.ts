import { version } from '@/config/settings'
import type { DeviceInfo } from '@/kit/device/info'
import { readStorage } from '@/kit/storage'

const unknown = { deviceOnlyId: '', deviceModel: '', deviceBrand: '', system: '' }

export const storedDevice = () => readStorage<DeviceInfo>('deviceInfo')

/** The device as the server wants to know it; what the phone doesn't tell is left out. */
export function deviceBlock () {
  const { deviceOnlyId, deviceModel, deviceBrand, system } = storedDevice() ?? unknown
  return { deviceIdentification: deviceOnlyId, deviceName: deviceModel, phoneBrand: deviceBrand, systemVersion: system, versions: version }
}
