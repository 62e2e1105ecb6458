/** Opens the phone's dialler with a number. */
export function dial(number: string) {
  const link = document.createElement('a')
  link.href = `tel:${encodeURIComponent(number)}`
  link.click()
}
