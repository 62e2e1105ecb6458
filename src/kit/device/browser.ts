import { isNative } from './platform'

/** Hands an address to the app of the system that takes it: "tel:", "mailto:", a map, in a shell the web too. */
export function leaveApp(address: string) {
  // An iPhone blocks a new window that follows an await; both shells pass a foreign address on.
  if (isNative) location.href = address
  else Object.assign(document.createElement('a'), { href: address }).click()
}

/** Opens an address of the web outside the app. */
export function openBrowser(address: string) {
  if (isNative) leaveApp(address)
  else window.open(address, '_blank', 'noopener,noreferrer')
}
