/**
 * Runs in the page. Writing to the clipboard fails, as in browsers inside other apps. Reading it returns what was
 * copied by the older command `execCommand`.
 */
export function refuseClipboard() {
  let copied = ''
  addEventListener('copy', ({ clipboardData }) => (copied = clipboardData!.getData('text/plain')))
  Object.assign(navigator.clipboard, {
    writeText: () => Promise.reject(new Error('Write permission denied')),
    readText: async () => copied,
  })
}
