/** Settings that only an iPhone's browser needs. */
export function settleIphone() {
  if (!CSS.supports('-webkit-touch-callout', 'none')) return
  // Without `maximum-scale` an iPhone zooms in on every field whose text is below 16 px, and not out again. Two fingers
  // can still zoom in Safari. `viewport-fit` lets the app reach under the phone's bars; pages keep their content clear
  // of them by `env(safe-area-inset-…)`.
  document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1, viewport-fit=cover'
  // Without a touch listener on the page, an iPhone never shows a button as pressed.
  document.addEventListener('touchstart', () => {}, { passive: true })
}
