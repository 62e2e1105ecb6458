import { showToast } from '../dialogs'
import { shell } from './platform'

/**
 * Rejects in two cases. If the page was loaded over plain http, `navigator.clipboard` doesn't exist. If another Android
 * app shows the page in its web view, the page may not write to the clipboard.
 */
const writeText = async (text: string) => navigator.clipboard.writeText(text)

/** The older way to copy, without `navigator.clipboard`. Browsers allow it only soon after a tap. */
function copyByCommand(text: string) {
  function fill(event: ClipboardEvent) {
    event.clipboardData!.setData('text/plain', text)
    event.preventDefault()
  }
  document.addEventListener('copy', fill)
  const copied = document.execCommand('copy')
  document.removeEventListener('copy', fill)
  return copied
}

/** Puts a text on the clipboard. When the phone refuses, a toast tells the user, and the result is false. */
export async function copyText(text: string) {
  const copied = await (shell
    ? (await shell).copyText(text)
    : writeText(text).then(
        () => true,
        () => copyByCommand(text),
      ))
  if (!copied) showToast('复制失败')
  return copied
}

/** The text on the clipboard; empty when the phone refuses. */
export async function readClipboard() {
  if (shell) return (await shell).readClipboard()
  // A page can read the clipboard only while its window has the focus. When the user comes back to the window, the
  // window gets the focus a little later.
  if (!document.hasFocus()) await new Promise(resolve => addEventListener('focus', resolve, { once: true }))
  return (await navigator.clipboard?.readText().catch(() => '')) ?? ''
}
