/*
 * Looks up region and industry codes in the menu trees and checks the entry that is reached and
 * the request fields made from its path. The regions come from the app's real data, the industries
 * from a small tree with one branch and one childless top entry.
 */
import { expect, test } from 'vitest'
import regionTree from '@/data/regionTree'
import { pathToLeaf } from '@/filter/tree'
import { areaTree, fieldsOf, industryTreeOf, narrows } from './trees'

const areas = areaTree(regionTree)
const industries = industryTreeOf([
  { code: 'C', name: '制造业', children: [{ code: '13', name: '食品', children: [{ code: '131', name: '磨制' }] }] },
  { code: 'T', name: '国际组织' },
])

// prettier-ignore
test.each([
  ['', '全国', ['', '', '']],
  ['33', '浙江省全省', ['33', '', '']],
  ['11', '北京市全市', ['11', '', '']],
  ['45', '广西壮族自治区', ['45', '', '']],
  ['81', '香港特别行政区', ['81', '', '']],
  ['110105', '朝阳区', ['11', '110105', '']],
  ['330106', '西湖区', ['33', '3301', '330106']],
])('the region code %j selects the entry "%s"', (code, name, [provinceCode, cityCode, districtCode]) => {
  const path = pathToLeaf(areas, code)
  // The code "33" ends at the added entry, whose repeated code becomes an empty cityCode. Under
  // "11", districts sit directly on the second level, so "110105" lands in cityCode.
  expect([path.at(-1)?.name, narrows(path)]).toEqual([name, code !== ''])
  const untouched = { industryFirst: null, industrySecond: '', industryThird: null }
  expect(fieldsOf(path, [])).toEqual({ provinceCode, cityCode, districtCode, ...untouched })
})

// prettier-ignore
test.each([
  ['', '全部行业', ['', '', '']],
  ['C', '全部制造业', ['C', '', '']],
  ['T', '国际组织', ['T', '', '']],
  ['131', '磨制', ['C', '13', '131']],
])('the industry code %j selects the entry "%s"', (code, name, [industryFirst, industrySecond, industryThird]) => {
  const path = pathToLeaf(industries, code)
  expect(path.at(-1)?.name).toBe(name)
  expect(fieldsOf([], path)).toMatchObject({ industryFirst, industrySecond, industryThird })
})

// Whole entries are added only below the top level, so "3301" exists only as a parent and no path
// ends there.
test('a city with districts has no entry of its own that could be selected', () =>
  expect(pathToLeaf(areas, '3301')).toEqual([]))
