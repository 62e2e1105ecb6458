import { isNative } from './platform'

/** Opens an address in the phone's app for it: "tel:", "mailto:", a map. For a web address call `openBrowser`. */
export function leaveApp(address: string) {
  // A phone shell opens foreign addresses outside the app. An iPhone would block a new window after an `await`.
  if (isNative) location.href = address
  else Object.assign(document.createElement('a'), { href: address }).click()
}

/** Opens a web address outside the app. */
export function openBrowser(address: string) {
  if (isNative) leaveApp(address)
  else window.open(address, '_blank', 'noopener,noreferrer')
}
