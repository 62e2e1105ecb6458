import { showToast } from '../dialogs'
import { shell } from './platform'

/**
 * Rejects when the page was loaded over plain http, which has no `navigator.clipboard`, and in the web view of another
 * Android app, which may not write to the clipboard.
 */
const writeText = async (text: string) => navigator.clipboard.writeText(text)

/** The older way to copy. It needs no selected text, but a browser allows it only soon after a tap. */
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
  // A page can read the clipboard only while its window has the focus. When the user comes back to the window, it gets
  // the focus a little later.
  if (!document.hasFocus()) await new Promise(resolve => addEventListener('focus', resolve, { once: true }))
  return (await navigator.clipboard?.readText().catch(() => '')) ?? ''
}
