import { shell } from './platform'

/** Puts a text on the clipboard; false when the phone refuses. */
export async function copyText(text: string) {
  if (shell) return (await shell).copyText(text)
  return navigator.clipboard.writeText(text).then(
    () => true,
    () => false,
  )
}

/** The text on the clipboard; empty when the phone refuses. */
export async function readClipboard() {
  if (shell) return (await shell).readClipboard()
  // A browser refuses a window without the focus, which comes back later than the window itself.
  if (!document.hasFocus()) await new Promise(resolve => addEventListener('focus', resolve, { once: true }))
  return (await navigator.clipboard?.readText().catch(() => '')) ?? ''
}
