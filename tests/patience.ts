/**
 * Runs in the page. Normally, a section that has loaded waits a second at most for the sections above it. In tests, the
 * section waits without limit, so that a slow machine doesn't change the result.
 */
export function waitForever() {
  const style = new CSSStyleSheet()
  style.replaceSync(':root { --patience: 86400s !important }')
  document.adoptedStyleSheets = [style]
}
