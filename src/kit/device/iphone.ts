/** Settles what only an iPhone's browser does by itself. */
export function settleIphone() {
  if (!CSS.supports('-webkit-touch-callout', 'none')) return
  // It would zoom in on every field with a text below 16 px, and stay there. In the browser two fingers still zoom.
  // The page reaches under the phone's bars, and keeps clear of them by env(safe-area-inset-…).
  document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1, viewport-fit=cover'
  // Without a listener for touches it never shows a button as pressed.
  document.addEventListener('touchstart', () => {}, { passive: true })
}
