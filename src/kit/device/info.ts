import { readStorage, writeStorage } from '../storage'
import { isNative, platform, shellService } from './platform'

export interface DeviceInfo {
  platform: string
  deviceId: string
  deviceModel: string
  deviceBrand: string
  system: string
  /** Advertising id or OAID, where the phone gives one. */
  deviceOnlyId?: string
}

/** A browser has no device id: it gets one at the first start and keeps it beside the app's other data. */
function browserId() {
  const kept = readStorage<string>('browserId')
  if (kept) return kept
  const id = crypto.getRandomValues(new Uint32Array(4)).join('')
  writeStorage('browserId', id)
  return id
}

export async function getDeviceInfo(): Promise<DeviceInfo> {
  if (!isNative)
    return {
      platform,
      deviceId: browserId(),
      deviceModel: 'browser',
      deviceBrand: 'browser',
      system: navigator.platform,
    }
  const { Device } = await import('@capacitor/device')
  const [info, { identifier }] = await Promise.all([Device.getInfo(), Device.getId()])
  return {
    platform,
    deviceId: identifier,
    deviceModel: info.model,
    deviceBrand: info.manufacturer,
    system: `${info.operatingSystem} ${info.osVersion}`,
  }
}

/** The advertising id (iOS) or the OAID (Android); undefined where the phone gives none. */
export async function getAdvertisingId() {
  if (!isNative) return undefined
  const { service } = await shellService<{ get(): Promise<{ id?: string }> }>('AdvertisingId')
  return service.get().then(
    ({ id }) => id,
    () => undefined,
  )
}
