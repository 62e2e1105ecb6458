import { shell } from './platform'

/** "none" without a connection, otherwise its kind, such as "wifi". A browser can't tell the kind: "unknown". */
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
