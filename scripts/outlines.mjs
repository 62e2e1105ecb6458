// Writes src/data/outlines.ts: the SVG paths of the icons in src/config/dimensions.ts and personDimensions.ts.
import { readFileSync, writeFileSync } from 'node:fs'

const read = path => readFileSync(new URL(path, import.meta.url), 'utf8')
const { icons } = JSON.parse(read('../node_modules/@iconify-json/tabler/icons.json'))

/**
 * Joins the paths of an icon into one path. "M0 0" between two paths returns to the origin, because the second path may
 * begin with a relative move ("m").
 */
function outline(name) {
  if (!icons[name]) throw new Error(`There is no icon ${name}`)
  const lines = [...icons[name].body.matchAll(/ d="([^"]+)"/g)].map(([, line]) => line)
  if (/<(?!\/?(path|g)\b)/.test(icons[name].body)) throw new Error(`${name} isn't made of lines alone`)
  return lines.join('M0 0')
}

const tables = read('../src/config/dimensions.ts') + read('../src/config/personDimensions.ts')
const inUse = [...tables.matchAll(/ icon: '([^']+)'/g)].map(([, name]) => name)
const rows = [...new Set(inUse)].sort().map(name => `  '${name}': '${outline(name)}',\n`)

writeFileSync(
  new URL('../src/data/outlines.ts', import.meta.url),
  `// Written by scripts/outlines.mjs
/** Icon outlines as paths on a grid of 24 by 24, drawn with a stroke of 2. */
export const outlines = {
${rows.join('')}}

export type OutlineName = keyof typeof outlines
`,
)
console.log(`${rows.length} outlines`)
