import lists from './regions.json' with { type: 'json' }
import { provinceShortName } from './provinces.ts'

export interface RegionNode {
  /** 2 digits for a province, 4 for a city, 6 for a district. */
  readonly code: string
  readonly name: string
  readonly shortName: string
  readonly remark: null
  readonly children: readonly RegionNode[] | null
  /** The code of the node above, "0" for a province. */
  readonly pcode: string
}

const letters: Record<string, string> = {}

function shortNameOf(code: string, name: string) {
  if (code.length === 2) return provinceShortName(name)
  return name.replaceAll('市', '').replace(/^省(?=直辖)/, '')
}

function childrenOf(pcode: string): readonly RegionNode[] | null {
  const list = (lists as Record<string, string>)[pcode]
  if (!list) return null
  return Object.freeze(
    Array.from(list.matchAll(/(\d+)([^\dA-Z]+)([A-Z]?)/g), ([, code, name, letter]) => {
      letters[code] = letter
      return Object.freeze({
        code,
        name,
        shortName: shortNameOf(code, name),
        remark: null,
        children: childrenOf(code),
        pcode,
      })
    }),
  )
}

/**
 * China's provinces with their cities and districts. The tree is frozen. To check or uncheck regions, make a copy with
 * `copyTree`.
 */
const regionTree = childrenOf('0')!
export default regionTree

/** The first pinyin letter of a province or city, in upper case: 重庆 is C, 厦门 is X. Empty for any other code. */
export const regionLetter = (code: string) => letters[code] ?? ''
