import { letters } from '@/data/letters'
import { omittedWords } from './omittedWords'

/**
 * The colours of the tiles that are drawn in place of missing logos and photos, by letter: the first letter of a name,
 * or the letter of an industry.
 */
// prettier-ignore
const colorList: Record<string, string> = {
  A: '#90CFB7', B: '#C7AE8E', C: '#6BB5CE', D: '#E79178', E: '#E788BF', F: '#92C669', G: '#568DFB',
  H: '#E6999A', I: '#5CB3D1', J: '#F17A57', K: '#8BCDB4', L: '#3FADF2', M: '#5381BC', N: '#85C94F',
  O: '#1EB7E1', P: '#6EE2AF', Q: '#5FC59E', R: '#F0C833', S: '#289EE9', T: '#2ABBE1', U: '#ECC18A',
  V: '#ADAEE6', W: '#92BAE6', X: '#B0D9C7', Y: '#D8B7B7', Z: '#C8B7D8',
}

type Name = string | null | undefined

/** The tile colour for an upper-case letter. Anything else is blue. */
export const getColor = (letter: string) => colorList[letter] ?? '#397BFF'

/** The first character and the tile colour for the name of a person or enterprise, or for the letter of an industry. */
export function getName(text: Name) {
  if (!text) return { name: '未', color: getColor('') }
  const letter = /^[一-龥]+$/.test(text) ? letters[text.charCodeAt(0) - 0x4e00] : text.trim().charAt(0).toUpperCase()
  return { name: Array.from(text)[0], color: getColor(letter) }
}

/** An enterprise's name in at most four characters, without its place and company form; "未" for an empty name. */
export function filterName(name: Name) {
  if (!name) return '未'
  if (Array.from(name).length <= 4) return name
  const rest = omittedWords.reduce((text, word) => text.replaceAll(word, ''), name)
  return Array.from(rest).slice(0, 4).join('')
}

/** The text of a person's tile: the first character, "未" for an empty name. */
export const getInitial = (name: Name) => getName(name).name

/** The colour of a tile. The key is a name, or the letter of an industry. */
export const getBackgroundColor = (key: Name) => (key ? getName(key).color : '#1778FF')

const tileText = (name: Name) => Array.from(filterName(name || '未知企业'))

/** Without a logo, an enterprise is drawn as a coloured tile with two lines of text. This is the first line. */
export const getEntpInitial = (name: Name) => tileText(name).slice(0, 2).join('')

/** The second of the two lines on an enterprise's tile; empty for a short name. */
export const getEntpInitialAfter = (name: Name) => tileText(name).slice(2).join('')
