// The two menus over the found parties. A choice is the path from the top of its tree to an entry without children.
import { withWhole, type TreeSource } from '@/filter/tree'

export type Path = readonly TreeSource[]

const named = (name: string) => ({ name, shortName: name })

/** Only the top level can be chosen as a whole. */
const withWholeTops = (tree: readonly TreeSource[], any: string, nameOf: (top: TreeSource) => string) =>
  withWhole(tree, (node, depth) => (depth ? null : named(nameOf(node))), [any, any])

export const areaTree = (regions: readonly TreeSource[]) =>
  withWholeTops(regions, '全国', ({ name }) => name.replace(/[省市]$/, '$&全$&'))

export const industryTreeOf = (industries: readonly TreeSource[]) =>
  withWholeTops(industries, '全部行业', ({ name, children }) => (children?.length ? `全部${name}` : name))

export const narrows = (path: Path) => Boolean(path[0]?.code)

/** The entry for a whole has the code of the one above it. */
function codesOf(path: Path) {
  const [first = '', second = '', third = ''] = path.map(({ code }) => code)
  return [first, second === first ? '' : second, third]
}

/** What the search is sent. Until an industry is chosen, the service gets null for two of its fields. */
export function fieldsOf(area: Path, industry: Path) {
  const [provinceCode, cityCode, districtCode] = codesOf(area)
  const [industryFirst, industrySecond, industryThird] = industry.length ? codesOf(industry) : [null, '', null]
  return { provinceCode, cityCode, districtCode, industryFirst, industrySecond, industryThird }
}
