/** Opens an address outside the app: in a phone shell in the system's browser. */
export function openBrowser(address: string) {
  window.open(address, '_blank', 'noopener,noreferrer')
}
