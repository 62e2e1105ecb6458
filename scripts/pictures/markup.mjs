import { readFileSync } from 'node:fs'
import { renderSVG } from 'uqr'

const read = path => readFileSync(new URL(path, import.meta.url), 'utf8')
const tabler = JSON.parse(read('../../node_modules/@iconify-json/tabler/icons.json')).icons
const theme = read('../../src/style.css').match(/@theme \{(.*?)\}/s)[1]

/** The colours for the pictures: those of the app's theme, and some more. */
export const style = `
:root {
  ${theme}
  --blue: var(--color-theme); --risk: var(--color-risk); --ink: var(--color-ink); --ground: var(--color-ground);
  --green: #12a06a; --amber: #e5860a; --teal: #0a9cb3; --violet: #6d5be6; --slate: #5f6e86; --grey: #808080; --pale: #b9c2d0;
}
body { margin: 0 }
svg { display: block }`

export const drawing = name => read(`${name}.svg`)

/** An icon in one colour. `part` is the section of its 24 × 24 grid that fills the picture. */
export function icon(width, colour, name, part = '0 0 24 24') {
  const [, , across, down] = part.split(' ')
  return `<svg width="${width}" height="${Math.round((width * down) / across)}" viewBox="${part}" color="var(--${colour})">${tabler[name].body}</svg>`
}

/** An icon on a rounded tile. The tile and the inside of the icon have light tints of the icon's colour. */
export const tile = (colour, name) => `
<svg width="120" height="120" color="var(--${colour})">
  <rect width="120" height="120" rx="34" fill="color-mix(in srgb, currentColor 11%, white)"/>
  <svg x="25" y="25" width="70" height="70" viewBox="0 0 24 24">
    ${tabler[name].body.replace('fill="none"', 'fill="currentColor" fill-opacity=".22"')}
  </svg>
</svg>`

export const qrCode = text => renderSVG(text, { border: 4 }).replace('<svg ', '<svg width="580" height="580" ')
