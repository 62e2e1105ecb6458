import { readFileSync } from 'node:fs'
import type { BrowserContext } from 'playwright-core'

/** A free font that comes with `pdfjs-dist`. Its letters and digits are as wide as those of Arial. */
const read = (style: string) =>
  readFileSync(`node_modules/pdfjs-dist/standard_fonts/LiberationSans-${style}.ttf`, 'base64')

/** Runs in the page before the app starts. The fonts are part of this call, so they are there before the first text. */
function install(fonts: Record<string, string>) {
  for (const [weight, font] of Object.entries(fonts)) {
    const text = atob(font)
    const bytes = new Uint8Array(text.length)
    for (let index = 0; index < text.length; index++) bytes[index] = text.charCodeAt(index)
    document.fonts.add(new FontFace('Tour', bytes, { weight }))
  }
  const sheet = new CSSStyleSheet()
  sheet.replaceSync(':root { --van-base-font: Tour, sans-serif !important }')
  document.adoptedStyleSheets.push(sheet)
}

/**
 * Draws letters and digits with the same font on every computer. Their width decides, for example, which texts the app
 * folds and how many tags fit in a row. Chinese characters are equally wide in all fonts.
 */
export const useOwnFont = (context: BrowserContext) =>
  context.addInitScript(install, { normal: read('Regular'), bold: read('Bold') })
