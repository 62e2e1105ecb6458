/**
 * Runs in the page. The app shows the sections of a page from top to bottom: a section that has loaded stays hidden
 * while a section above it is loading, but for one second at most. Tests remove this limit, so that a slow machine
 * doesn't change the result.
 */
export function waitForever() {
  const style = new CSSStyleSheet()
  style.replaceSync(':root { --patience: 86400s !important }')
  document.adoptedStyleSheets = [style]
}
