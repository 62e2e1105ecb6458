import { beforeEach, expect, test } from 'vitest'
import regionTree from '@/data/regionTree'
import { copyTree, covering, leaves, markOf, markOnly, pathToLeaf, toggle, withWhole } from './tree'

let regions: ReturnType<typeof copyTree<(typeof regionTree)[number]>>
beforeEach(() => {
  regions = copyTree(regionTree)
})

const find = (code: string) =>
  regions
    .flatMap(node => [node, ...(node.children ?? [])])
    .flatMap(node => [node, ...(node.children ?? [])])
    .find(node => node.code === code)!
const tap = (...codes: string[]) => codes.forEach(code => toggle(regions, find(code)))
const chosen = () => covering(regions).map(node => node.code)

test('each page selects regions in its own copy of the tree', () => {
  tap('33')
  expect(leaves(copyTree(regionTree), true)).toEqual([])
  expect(leaves(copyTree(regions), true)).toEqual([])
  expect(leaves(regions, true)).toHaveLength(92)
})

// prettier-ignore
test.each([
  ['a province', ['33'], ['33']],
  ['a province without cities', ['71'], ['71']],
  ['a city', ['3301'], ['3301']],
  ['the districts of a municipality one by one', regionTree[0].children!.map(node => node.code), ['11']],
  ['the cities of a province one by one', regionTree[20].children!.map(node => node.code), ['46']],
  ['districts of the same name', ['110105', '220104'], ['110105', '220104']],
  ['a province except one district', ['64', '640104'], ['640105', '640106', '640121', '640122', '640181', '6402', '6403', '6404', '6405']],
  ['a partly selected province', ['640104', '64'], ['64']],
  ['a province twice', ['33', '33'], []],
])('after taps on %s the selection is given as the fewest regions that cover it', (_, taps, codes) => {
  tap(...taps)
  expect(chosen()).toEqual(codes)
})

test('a province is half selected until all regions in it are selected', () => {
  expect(markOf(find('33'))).toBe('none')
  tap('330106')
  expect([markOf(find('33')), markOf(find('3301')), markOf(find('330106')), markOf(find('3302'))]).toEqual([
    'half',
    'half',
    'all',
    'none',
  ])
  expect([find('33').checked, find('3301').checked]).toEqual([false, false])
  tap('33')
  expect([markOf(find('33')), find('33').checked]).toEqual(['all', true])
})

test('restoring codes selects only their regions', () => {
  tap('44')
  markOnly(regions, ['11', '3301', '340104', '999999'])
  expect(chosen()).toEqual(['11', '3301', '340104'])
  markOnly(
    regions,
    find('46').children!.map(node => node.code),
  )
  expect(chosen()).toEqual(['46'])
  markOnly(regions, [])
  expect(chosen()).toEqual([])
})

test('leaves are listed in the order of the tree: all, only the selected, or only the unselected ones', () => {
  const kinds = copyTree([
    {
      code: '1',
      name: '涉诉',
      children: [
        { code: '11', name: '被告' },
        { code: '12', name: '原告' },
      ],
    },
    { code: '2', name: '处罚', children: [] },
  ])
  toggle(kinds, kinds[0].children![1])
  const codes = (checked?: boolean) => leaves(kinds, checked).map(node => node.code)
  expect([codes(), codes(true), codes(false)]).toEqual([['11', '12', '2'], ['12'], ['11', '2']])
})

test('a list can begin with an entry for its whole parent', () => {
  const industries = [
    { code: 'A', name: '农业', pcode: '0', children: [{ code: 'A01', name: '种植', pcode: 'A', children: null }] },
    { code: 'B', name: '采矿', pcode: '0', children: null },
  ]
  const source = JSON.stringify(industries)
  const tree = withWhole(industries, node => node.children && { name: '全部', shortName: node.name }, [
    '国标行业',
    '不限',
  ])
  expect(tree).toMatchObject([
    { code: '', name: '国标行业', children: [{ code: '', name: '不限', children: null }] },
    {
      code: 'A',
      children: [
        { code: 'A', pcode: '0', name: '全部', shortName: '农业', children: null },
        { code: 'A01', children: null },
      ],
    },
    { code: 'B', children: null },
  ])
  expect(JSON.stringify(industries)).toBe(source)
})

test('a province without cities gets a list with an entry for the whole province', () => {
  const tree = withWhole(regionTree, ({ name }, depth) =>
    depth === 0 ? { name: `${name}全省`, shortName: `${name}全省` } : null,
  )
  expect(tree.find(node => node.code === '71')!.children).toMatchObject([
    { code: '71', name: '台湾省全省', children: null },
  ])
  expect(tree[2].children).toHaveLength(12)
  expect(tree[2].children![1].children).toHaveLength(22)
})

test.each([
  ['', ['各地', '不限']],
  ['33', ['浙江省', '全部']],
  ['3301', ['浙江省', '杭州市', '全部']],
  ['330106', ['浙江省', '杭州市', '西湖区']],
  ['99', []],
])('the path to the selected code "%s" ends at an entry without children', (code, names) => {
  const whole = { name: '全部', shortName: '' }
  const tree = withWhole(regionTree, ({ children }) => (children?.length ? whole : null), ['各地', '不限'])
  expect(pathToLeaf(tree, code).map(({ name }) => name)).toEqual(names)
})
