/** Runs in the page. Its clipboard takes no text, as inside another app, and gives what is copied by the older command. */
export function refuseClipboard() {
  let copied = ''
  addEventListener('copy', ({ clipboardData }) => (copied = clipboardData!.getData('text/plain')))
  Object.assign(navigator.clipboard, {
    writeText: () => Promise.reject(new Error('Write permission denied')),
    readText: async () => copied,
  })
}
