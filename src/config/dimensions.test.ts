/*
 * Checks the table of dimensions for duplicates, and then the lookup that turns a group and a name
 * into a page and its query, or into nothing.
 */
import { expect, test } from 'vitest'
import { dimensions, findDimensionPage } from './dimensions'

test('the table holds every dimension once', () => {
  const keys = dimensions.map(({ group, name }) => `${group} ${name}`)
  // Keeps the repeated keys instead of comparing counts, so a failure names the duplicates. The
  // key includes the group, so two groups may use the same name.
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([])
})

const basic = 'pagesBasic/basicInfo/basicInfo'

// A group can be given by its code or its Chinese name. An unknown name in "assets" still opens a
// page, whereas in "hangye" it opens nothing.
test.each([
  ['base', '股东信息', basic, { sel: 1 }],
  ['基本信息', '法定代表人', basic, { sel: 15 }],
  ['base', '创始团队', 'pagesNewDimension/foundTeam/foundTeam', {}],
  ['run', '招聘', basic, { sel: 14 }],
  ['report', '企业年报', basic, { sel: 13 }],
  ['run', '食品安全', 'pagesBussiness/bussinessInfo/bussinessInfo', { sel: 0 }],
  ['assets', 'new to the app', 'pagesIntelle/eltappsd/eltappsd', { sel: 0 }],
  ['hangye', '建筑信息', 'pagesNewDimension/buildInfor/buildInfor', {}],
  ['history', '历史股东', basic, { sel: 1, selIndex: 1 }],
  ['历史信息', '历史动产抵押', 'pagesOperate/operateRisk/operateRisk', { sel: 8, selIndex: 1 }],
])('in the group "%s", the dimension "%s" opens %s with %o', (group, name, page, query) => {
  expect(findDimensionPage(group, name)).toEqual({ page, query })
})

test.each([
  ['hangye', 'new to the app'],
  ['history', '历史股东镜像'],
  ['history', '股东'],
  ['', '股东信息'],
  ['atlas', '股权穿透图'],
])('in the group "%s", the dimension "%s" opens nothing', (group, name) => {
  expect(findDimensionPage(group, name)).toBeUndefined()
})
