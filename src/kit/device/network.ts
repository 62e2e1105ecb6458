import { isNative } from './platform'

/** "none" without a connection, else its kind. */
export async function getNetworkType(): Promise<string> {
  if (!isNative) return navigator.onLine ? 'unknown' : 'none'
  const { Network } = await import('@capacitor/network')
  return (await Network.getStatus()).connectionType
}

export async function onNetworkChange(listener: (connected: boolean) => void) {
  if (isNative) {
    const { Network } = await import('@capacitor/network')
    await Network.addListener('networkStatusChange', ({ connected }) => listener(connected))
  } else {
    addEventListener('online', () => listener(true))
    addEventListener('offline', () => listener(false))
  }
}
