import { showToast } from '../dialogs'
import { shell } from './platform'

/** Over plain http a browser has no clipboard, and inside another app Android refuses it. */
const writeText = async (text: string) => navigator.clipboard.writeText(text)

/** The older way, which needs neither a selection nor a field. A browser allows it only soon after a tap. */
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

/** Puts a text on the clipboard; false when the phone refuses, which the user is told. */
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
  // A browser refuses a window without the focus, which comes back later than the window itself.
  if (!document.hasFocus()) await new Promise(resolve => addEventListener('focus', resolve, { once: true }))
  return (await navigator.clipboard?.readText().catch(() => '')) ?? ''
}
