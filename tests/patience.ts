/**
 * Runs in the page. A part that has loaded is held back for a second at most, while one above it is still loading. Here
 * it waits without limit, so that a slow machine doesn't change the result of a test.
 */
export function waitForever() {
  const style = new CSSStyleSheet()
  style.replaceSync(':root { --patience: 86400s !important }')
  document.adoptedStyleSheets = [style]
}
