/** Opens the phone's mail app with a new mail to an address, which can add no subject or further receiver. */
export function openMail(address: string) {
  const link = document.createElement('a')
  link.href = `mailto:${encodeURIComponent(address).replace('%40', '@')}`
  link.click()
}
