import { readStorage, writeStorage } from '../storage'
import { platform, shell } from './platform'

export interface DeviceInfo {
  platform: string
  deviceId: string
  deviceModel: string
  deviceBrand: string
  system: string
  /** The phone's advertising id; missing if the phone doesn't give one. */
  deviceOnlyId?: string
}

/** Browsers give no device id, so the app makes one and stores it for later starts. */
function browserId() {
  const kept = readStorage<string>('browserId')
  if (kept) return kept
  const id = crypto.getRandomValues(new Uint32Array(4)).join('')
  writeStorage('browserId', id)
  return id
}

export async function getDeviceInfo(): Promise<DeviceInfo> {
  if (shell) return { platform, ...(await (await shell).describeDevice()) }
  return { platform, deviceId: browserId(), deviceModel: 'browser', deviceBrand: 'browser', system: navigator.platform }
}

/** The phone's advertising id. Only an iPhone gives one, and only with the user's consent. */
export const getAdvertisingId = async () =>
  shell ? (await shell).getAdvertisingId().catch(() => undefined) : undefined
