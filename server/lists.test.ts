/*
 * Checks the filters, pages, menus and sorting of `lists.ts` on small tables. `rows` serves the
 * plain filters, the menu and the sorting, and `notices` adds list values, times of day and a
 * missing date.
 */
import { expect, test } from 'vitest'
import { below, byField, byText, facet, from, latestFirst, matching, pageOf, type Filters } from './lists.ts'

const rows = [
  { name: '澄川科技', status: 1, share: 5, city: '杭州市', province: '浙江省' },
  { name: '岚石贸易', status: 3, share: 60, city: '宁波市', province: '浙江省' },
  { name: '栖禾科技', status: 1, share: 50, city: '', province: '香港特别行政区' },
]

test('rows are filtered by every field of the request that is not empty', () => {
  const filters = {
    status: byField<(typeof rows)[0]>('status'),
    word: byText<(typeof rows)[0]>('name'),
    shareFrom: from<(typeof rows)[0]>('share'),
    shareTo: below<(typeof rows)[0]>('share'),
  }
  const names = (asked: object) => matching(rows, { ...asked }, filters).map(({ name }) => name)
  expect(names({ status: '1', word: ' 科技 ' })).toEqual(['澄川科技', '栖禾科技'])
  // The lower bound is included and the upper one isn't: of the shares 5, 60 and 50, only 5
  // passes. The empty status and the null word filter nothing.
  expect(names({ status: '', word: null, shareFrom: '5', shareTo: 50 })).toEqual(['澄川科技'])
  // 0 isn't an empty value, so the filter applies and no row matches.
  expect(names({ status: 0 })).toEqual([])
})

const notices = [
  { id: 1, kinds: ['a'], day: '2023-12-31' },
  { id: 2, kinds: ['a', 'b'], day: '2024-01-01 09:30:00' },
  { id: 3, kinds: [], day: '2024-03-01' },
  { id: 4, kinds: ['c'], day: null },
]
const noticeFilters: Filters<(typeof notices)[0]> = {
  id: byField('id'),
  kind: byField('kinds'),
  start: from('day'),
  end: below('day'),
}

test.each([
  [{ id: ['1', 3] }, [1, 3]],
  [{ kind: ['b', 'c'] }, [2, 4]],
  [{ kind: 'a', id: [] }, [1, 2]],
  [{ start: '2024-01-01' }, [2, 3]],
  [{ end: '2024-03-01' }, [1, 2]],
  [{ start: '2024-01-01 09:30:01', end: '2025-01-01' }, [3]],
])('rows are filtered by lists of selected values and by dates: %j', (asked, ids) => {
  // Notice 4 has no day, so it fails both bounds. Notice 2, at 09:30:00, misses the start by one
  // second.
  expect(matching(notices, asked, noticeFilters).map(({ id }) => id)).toEqual(ids)
})

test('a filter throws if its bound is neither a number nor a date', () => {
  expect(() => matching(notices, { start: '昨天' }, noticeFilters)).toThrow('numbers or of dates')
})

test('a page has its own rows and the number of all rows and pages', () => {
  const numbers = Array.from({ length: 21 }, (_, number) => number)
  // Page 3 covers the positions 20 to 29, of which only 20 exists, and 21 / 10 is rounded up to 3
  // pages.
  expect(pageOf(numbers, { pageCurrent: '3', pageSize: 10 })).toEqual({
    list: [20],
    totalCount: 21,
    totalPage: 3,
    pageCurrent: 3,
  })
  expect(pageOf([], {})).toEqual({ list: [], totalCount: 0, totalPage: 0, pageCurrent: 1 })
})

test('rows are counted at each level of a menu, without those that have no value there', () => {
  // The last row has no city, so it counts for its province but leaves `subList` empty. Equal
  // counts keep the order of the rows.
  expect(
    facet(
      rows,
      row => [row.province, row.province],
      row => [row.city, row.city],
    ),
  ).toEqual([
    {
      statisticName: '浙江省',
      statisticValue: '浙江省',
      statisticCount: 2,
      subList: [
        { statisticName: '杭州市', statisticValue: '杭州市', statisticCount: 1 },
        { statisticName: '宁波市', statisticValue: '宁波市', statisticCount: 1 },
      ],
    },
    { statisticName: '香港特别行政区', statisticValue: '香港特别行政区', statisticCount: 1, subList: [] },
  ])
  // The name becomes text, but the value stays a number.
  expect(facet(rows, 'status')[0]).toEqual({ statisticName: '1', statisticValue: 1, statisticCount: 2 })
})

test('sorting leaves the original array unchanged', () => {
  expect(latestFirst(rows, 'share').map(({ share }) => share)).toEqual([60, 50, 5])
  // Sorting in place would have moved the share of 60 to the front.
  expect(rows[0].share).toBe(5)
})
