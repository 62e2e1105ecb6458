import { isNative } from './platform'

/** Opens an address such as "tel:" or "mailto:" in the app that handles it. For a web address call `openBrowser`. */
export function leaveApp(address: string) {
  // Capacitor opens any address outside the app's own site in another app. `window.open` isn't used here, because
  // iPhones allow it only directly after a tap.
  if (isNative) location.href = address
  else Object.assign(document.createElement('a'), { href: address }).click()
}

export function openBrowser(address: string) {
  if (isNative) leaveApp(address)
  else window.open(address, '_blank', 'noopener,noreferrer')
}
