/** Settings that only an iPhone's browser needs. */
export function settleIphone() {
  if (!CSS.supports('-webkit-touch-callout', 'none')) return
  // Without `maximum-scale`, an iPhone zooms in when the user taps a text field with text below 16 px, and doesn't zoom
  // out again. In Safari, the user can still zoom with two fingers. `viewport-fit` extends the app beneath the phone's
  // own bars. There, the pages leave space with `env(safe-area-inset-…)`.
  document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1, viewport-fit=cover'
  // Without a touch listener on the page, an iPhone never shows a button as pressed.
  document.addEventListener('touchstart', () => {}, { passive: true })
}
