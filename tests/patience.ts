/**
 * Runs in the page and removes two time limits of the app, so that a slow machine doesn't change the result of a test:
 * - The app shows the sections of a page from top to bottom. A section that has loaded stays hidden while a section above
 *   it is loading, but for one second at most.
 * - The app ends a request that takes too long, in some cases after five seconds.
 */
export function waitForever() {
  const style = new CSSStyleSheet()
  style.replaceSync(':root { --patience: 86400s !important }')
  document.adoptedStyleSheets = [style]
  // Chromium 88 has no `AbortSignal.timeout`. There the app must use its own, from `src/kit/polyfills.ts`.
  if ('timeout' in AbortSignal) AbortSignal.timeout = () => new AbortController().signal
}
