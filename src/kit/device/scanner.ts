import { showToast } from '../dialogs'
import { front } from '../pages'

/** Reads one code with the phone's camera; undefined when the user cancels or the camera can't be used. */
export async function scanCode() {
  const page = front.value!
  const scanner = await import('./browserScanner').catch(console.error)
  if (scanner) return scanner.scanInBrowser(page)
  if (front.value === page) showToast('请检查网络连接后重试')
}
