// Writes src/data/letters.ts: the first pinyin letter of every common Chinese character.
import { writeFileSync } from 'node:fs'
import { pinyin } from 'pinyin-pro'

const first = 0x4e00
const last = 0x9fa5

/**
 * The first letter of a character's pinyin. If a character has several readings, its reading as a surname counts: 单 is
 * S for "Shàn", not D for "dān".
 */
function letterOf(character) {
  const letter = pinyin(character, { pattern: 'first', toneType: 'none', mode: 'surname' }).toUpperCase()
  return /^[A-Z]$/.test(letter) ? letter : '-'
}

const letters = Array.from({ length: last - first + 1 }, (_, i) => letterOf(String.fromCharCode(first + i))).join('')

writeFileSync(
  new URL('../src/data/letters.ts', import.meta.url),
  `// Written by scripts/letters.mjs
/** The first pinyin letter of each character from 一 (U+4E00) to 龥 (U+9FA5), "-" for one without a reading. */
export const letters = '${letters}'
`,
)
console.log(`${letters.length} letters, ${letters.split('-').length - 1} characters without a reading`)
