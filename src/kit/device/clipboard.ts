/** Puts a text on the clipboard; false when the phone refuses. */
export const copyText = (text: string) =>
  navigator.clipboard.writeText(text).then(
    () => true,
    () => false,
  )
