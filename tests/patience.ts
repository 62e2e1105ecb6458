/** Runs in the page. However busy the machine is, what has come goes on waiting for what is above it. */
export function waitForever() {
  const style = new CSSStyleSheet()
  style.replaceSync(':root { --patience: 86400s !important }')
  document.adoptedStyleSheets = [style]
}
