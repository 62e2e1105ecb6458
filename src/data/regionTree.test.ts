/*
 * Checks the region tree that is built from the JSON lists: its size, the links from child to
 * parent, the shortened names, the frozen nodes and the letters. The nested tree is first
 * flattened into `all`, which the tests then count and search by code.
 */
import { expect, test } from 'vitest'
import regionTree, { regionLetter, type RegionNode } from './regionTree'

/**
 * Puts each node before its descendants; a node whose children are null adds just itself.
 */
const withBelow = (nodes: readonly RegionNode[]): RegionNode[] =>
  nodes.flatMap(node => [node, ...withBelow(node.children ?? [])])
const all = withBelow(regionTree)
const find = (code: string) => all.find(node => node.code === code)!

test('the tree holds every province, city and district once', () => {
  const count = (digits: number) => all.filter(node => node.code.length === digits).length
  // Provinces, cities and districts, which add up to the 3219 distinct codes below.
  expect([count(2), count(4), count(6)]).toEqual([34, 337, 2848])
  expect(new Set(all.map(node => node.code)).size).toBe(3219)
  // `map` makes a new array, so `sort` doesn't touch the frozen tree.
  expect(regionTree.map(node => node.code)).toEqual(regionTree.map(node => node.code).sort())
})

test('every region has the code of its parent', () => {
  expect(regionTree.every(node => node.pcode === '0')).toBe(true)
  for (const node of all) expect(node.children?.every(child => child.pcode === node.code) ?? true).toBe(true)
})

test.each([
  ['11', '北京市', '北京', '0', 16],
  ['45', '广西壮族自治区', '广西', '0', 14],
  ['65', '新疆维吾尔自治区', '新疆', '0', 15],
  ['81', '香港特别行政区', '香港', '0', null],
  ['110101', '东城区', '东城区', '11', null],
  ['1301', '石家庄市', '石家庄', '13', 22],
  ['130181', '辛集市', '辛集', '1301', null],
  ['430781', '津市市', '津', '4307', null],
  ['4118', '省直辖县级行政单位', '直辖县级行政单位', '41', 1],
  ['419001', '济源市', '济源', '4118', null],
  ['6544', '自治区直辖县级行政单位', '自治区直辖县级行政单位', '65', 10],
  ['4419', '东莞市', '东莞', '44', null],
  ['4603', '三沙市☆', '三沙☆', '46', null],
  ['350527', '金门县☆', '金门县☆', '3505', null],
])('the region %s is %s', (code, name, shortName, pcode, below) => {
  // The children are only counted, with null for a region that has none.
  const { children, ...node } = find(code)
  expect(node).toEqual({ code, name, shortName, remark: null, pcode })
  expect(children?.length ?? null).toBe(below)
})

test("a page can't select or change the nodes of the shared tree", () => {
  expect(() => Object.assign(find('4403'), { checked: true })).toThrow(TypeError)
  expect(() => (regionTree as RegionNode[]).pop()).toThrow(TypeError)
})

test.each([
  ['50', 'C'],
  ['3502', 'X'],
  ['15', 'N'],
  ['3415', 'L'],
  ['110101', ''],
  ['99', ''],
])('the region %s is listed under the letter "%s"', (code, letter) => {
  // 110101 exists but has no letter in its list; 99 isn't in the tree at all.
  expect(regionLetter(code)).toBe(letter)
})
