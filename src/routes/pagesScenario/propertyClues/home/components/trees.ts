// The trees for the menus "region" and "industry". A choice is the path from the top of the tree to an entry without
// children.
import { withWhole, type TreeSource } from '@/filter/tree'

export type Path = readonly TreeSource[]

const named = (name: string) => ({ name, shortName: name })

/** Adds an entry such as "浙江省全省" below each entry of the top level. Lower levels have no such entry. */
const withWholeTops = (tree: readonly TreeSource[], any: string, nameOf: (top: TreeSource) => string) =>
  withWhole(tree, (node, depth) => (depth ? null : named(nameOf(node))), [any, any])

export const areaTree = (regions: readonly TreeSource[]) =>
  withWholeTops(regions, '全国', ({ name }) => name.replace(/[省市]$/, '$&全$&'))

export const industryTreeOf = (industries: readonly TreeSource[]) =>
  withWholeTops(industries, '全部行业', ({ name, children }) => (children?.length ? `全部${name}` : name))

export const narrows = (path: Path) => Boolean(path[0]?.code)

/** The codes of a path. An entry such as "浙江省全省" only repeats the code of its province, so it gets an empty code. */
function codesOf(path: Path) {
  const [first = '', second = '', third = ''] = path.map(({ code }) => code)
  return [first, second === first ? '' : second, third]
}

/**
 * The chosen region and industry as fields of the search request. Until an industry is chosen, the service expects null
 * in `industryFirst` and `industryThird`.
 */
export function fieldsOf(area: Path, industry: Path) {
  const [provinceCode, cityCode, districtCode] = codesOf(area)
  const [industryFirst, industrySecond, industryThird] = industry.length ? codesOf(industry) : [null, '', null]
  return { provinceCode, cityCode, districtCode, industryFirst, industrySecond, industryThird }
}
