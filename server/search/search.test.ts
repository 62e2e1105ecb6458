/*
 * Tests the searches for enterprises and persons by sending requests to the API and reading its
 * answers. The enterprise tests go through `search`, which fills in a complete request, and the
 * filter tests need only the total of its answer. They largely compare totals with each other, not
 * with fixed numbers, so they depend little on the size of the sample.
 */
import { expect, test } from 'vitest'
import { advancedTable, firstModes } from '../../src/filter/advancedGroups.ts'
import { noChoiceIn, toFilter, toSearchKeys } from '../../src/filter/enterprise.ts'
import { searchTable } from '../../src/filter/enterpriseGroups.ts'
import { ANY } from '../../src/filter/groups.ts'
import { notable } from '../data/enterprises.ts'
import { lastYears } from '../data/registers/annualReports.ts'
import { refusedWord } from './search.ts'
import { ask } from '../testing.ts'

const search = async (keyword: string, more: object = {}) =>
  (
    await ask('POST', '/search/api/v1/middle/search', {
      pageCurrent: 1,
      pageSize: 10,
      keyword,
      searchKeys: [],
      sortType: '',
      filter: '',
      ...more,
    })
  ).data

test('enterprises with the keyword in their names come first, with the keyword highlighted', async () => {
  const { list, totalCount } = await search('云屿')
  expect(list[0]).toMatchObject({
    pid: notable().full.pid,
    entName: '杭州<em>云屿</em>科技集团股份有限公司',
    entNameNormal: notable().full.name,
    concern: 1,
  })
  // The total also counts enterprises that have the word only in other texts, so it exceeds the
  // number of highlighted names on the first page.
  expect(totalCount).toBeGreaterThan(list.filter(({ entName }: { entName: string }) => entName.includes('<em>')).length)
  expect((await search('A&B#1')).list[0]).toMatchObject({ entNameNormal: notable().signs.name })
  // `searchKeys` limits the search to one text. The word occurs in names of enterprises but in no
  // `legalPerson`, so nothing is found.
  expect((await search('云屿', { searchKeys: ['legalPerson'] })).totalCount).toBe(0)
})

test('the pages of a long result are sorted as requested and repeat no row', async () => {
  const pages = await Promise.all([1, 2, 3].map(pageCurrent => search('科技', { sortType: '3', pageCurrent })))
  const capitals = pages.flatMap(({ list }) => list.map(({ regCap }: { regCap: number }) => regCap))
  // `sort` changes its array in place, so a copy is sorted. Comparing all three pages at once also
  // checks the order from one page to the next.
  expect(capitals).toEqual([...capitals].sort((a, b) => b - a))
  // Three pages of ten rows give 30 different ids only if each page is full and no row comes
  // twice.
  expect(new Set(pages.flatMap(({ list }) => list.map(({ pid }: { pid: string }) => pid))).size).toBe(30)
  expect((await search('安澜')).totalPage).toBeGreaterThan(1000)
})

const count = async (filter: object, keyword = '科技') =>
  (await search(keyword, { filter: JSON.stringify(filter) })).totalCount

test.each([
  ['enterprise search', searchTable],
  ['advanced search', advancedTable(lastYears(5).slice(-1), firstModes)],
])('in the %s each fixed option narrows the result, and yes and no together find all', async (_, table) => {
  const all = await count({})
  for (const { key, options } of table.groups) {
    const filtering = options.filter(({ value }) => value !== ANY && value !== '')
    // `Promise.all` keeps the order of the options, so `counts[0]` and `counts[1]` below belong to
    // the first two.
    const counts: number[] = await Promise.all(
      filtering.map(async option => {
        // Each request starts from an empty choice and sets a single option, so its count shows
        // the effect of that option alone.
        const choice = { ...noChoiceIn(table), chosen: { [key]: [option] } }
        const filter = JSON.stringify(toFilter(choice, table))
        return (await search('科技', { filter, searchKeys: toSearchKeys(choice, table) })).totalCount
      }),
    )
    const isYesOrNo = filtering.some(({ value }) => value === 'zero')
    // Only a yes-or-no group has to add up to all. For other groups `together` is simply `all`,
    // which leaves the narrowing to be tested.
    const together = isYesOrNo ? counts[0] + counts[1] : all
    // The key is part of the comparison so that a failure names the group.
    expect([key, together, counts.every(found => found < all)]).toEqual([key, all, true])
  }
})

test('options of the same condition are combined with "or", different conditions with "and"', async () => {
  const parts = async (field: string, choices: unknown[]) => {
    const counts = await Promise.all(choices.map(choice => count({ [field]: [choice] })))
    // The sum is right only if no enterprise meets two of the choices, so the choices passed to
    // `parts` must not overlap.
    expect(await count({ [field]: choices })).toBe(counts.reduce((a, b) => a + b))
    expect(Math.min(...counts)).toBeGreaterThan(0)
  }
  // Region codes of three lengths are mixed. None is the beginning of another, so the regions are
  // separate.
  await parts('pc', ['4403', '11', '330108'])
  await parts('inc', ['I', '39', '384'])
  await parts('entStatus', [1, 2, 3, 4, 8, 9])
  await parts('participants', [
    { start: 0, end: 0 },
    { start: 1, end: 49 },
    { start: '50', end: '99' },
    { start: 1000, end: '' },
  ])
  // The periods move with the current year and touch without overlapping: in 2030, the first ends
  // on 2014-12-31 and the second starts on 2015-1-1.
  const year = new Date().getFullYear()
  await parts('searchDateList', [
    { start: '', end: `${year - 16}-12-31` },
    { start: `${year - 15}-1-1`, end: `${year - 8}-6-9` },
  ])
  await parts('enterpriseSize', ['L', 'M', 'S', 'XS'])

  // If the two conditions were combined with "or", `both` could not be smaller than `region`.
  const [both, region] = [await count({ pc: ['4403'], entStatus: [1] }), await count({ pc: ['4403'] })]
  expect(both).toBeGreaterThan(0)
  expect(both).toBeLessThan(region)
  expect(await count({ listedType: [6] }, '安澜')).toBe(1)
})

test('the search for persons counts all their enterprises by region, and can be filtered by region', async () => {
  const persons = async (filter: object) =>
    (await ask('POST', '/search/api/v1/middle/entPersonSearch', { keyword: '欧阳', filter: JSON.stringify(filter) }))
      .data
  const {
    list: [first],
    totalCount,
  } = await persons({})
  expect(totalCount).toBeGreaterThan(10)
  // Each position has to be counted in exactly one region, or the sum would differ from
  // `positions`.
  expect(
    first.regions.reduce((sum: number, { regionEntCount }: { regionEntCount: number }) => sum + regionEntCount, 0),
  ).toBe(first.positions)
  const inShenzhen = await persons({ pc: ['4403'] })
  expect(inShenzhen.totalCount).toBeLessThan(totalCount)
  for (const { regions } of inShenzhen.list)
    expect(regions).toContainEqual(expect.objectContaining({ provinceName: '广东省' }))
})

test('a forbidden keyword is refused', async () => {
  expect(await ask('POST', '/search/api/v1/middle/search', { keyword: refusedWord })).toMatchObject({
    success: false,
    msg: expect.any(String),
  })
})
