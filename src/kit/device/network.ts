import { shell } from './platform'

/**
 * The kind of connection, such as "wifi", or "none" without a connection. A browser doesn't report the kind, so the
 * result is "unknown" there.
 */
export async function getNetworkType(): Promise<string> {
  if (shell) return (await shell).getNetworkType()
  return navigator.onLine ? 'unknown' : 'none'
}

export async function onNetworkChange(listener: (connected: boolean) => void) {
  if (shell) {
    await (await shell).onNetworkChange(listener)
  } else {
    addEventListener('online', () => listener(true))
    addEventListener('offline', () => listener(false))
  }
}
