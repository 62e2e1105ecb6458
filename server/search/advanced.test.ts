/*
 * Tests the advanced search and the saved search conditions through their requests. `count` sends
 * a filter as JSON text and returns the number of hits, which the tests hold against the number
 * for an empty filter or against zero. The tests that look at what an account has stored use a
 * user of their own, so that its lists start empty.
 */
import { expect, test } from 'vitest'
import { notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'
import { refusedWord } from './search.ts'

const count = async (filter: object, keyword = ''): Promise<number> =>
  (
    await ask('POST', '/search/api/v1/middle/advancedCount', {
      keyword,
      searchKeys: [],
      filter: JSON.stringify(filter),
    })
  ).data

// The key `unknown` beside a usable one must not empty the result.
test.each([
  ['', [], '[]'],
  ['', [], '{"unknown":[1],"pc":["33"]}'],
  ['投资', ['invName'], '{}'],
])(
  'the count for the keyword "%s" in the fields %j with the filter %s is the length of its list',
  async (keyword, searchKeys, filter) => {
    const [counted, listed] = await Promise.all(
      ['advancedCount', 'advancedFiltering'].map(path =>
        ask('POST', `/search/api/v1/middle/${path}`, { keyword, searchKeys, filter }),
      ),
    )
    expect(counted.data).toBeGreaterThan(0)
    expect(listed.data.totalCount).toBe(counted.data)
  },
)

test('rows have telephone numbers, the keyword is not added to the recent searches, and a forbidden word is refused', async () => {
  const user = { token: 'sample 13900001801' }
  const { data } = await ask(
    'POST',
    '/search/api/v1/middle/advancedFiltering',
    { keyword: '云屿', pageCurrent: 1 },
    user,
  )
  expect(data.list[0].pid).toBe(notable().full.pid)
  expect(data.list[0].phones).toHaveLength(data.list[0].phoneSize)
  // The search above ran for the same user, so an entry would show up here.
  expect((await ask('GET', '/user/api/v1/user/history', { subType: 1 }, user)).data.searchList).toEqual([])
  expect((await ask('POST', '/search/api/v1/middle/advancedCount', { keyword: refusedWord })).success).toBe(false)
})

test('each year has enterprises with and without an annual report, and every stock board and technology title has some', async () => {
  const years: number[] = (await ask('GET', '/user/condition/yearList')).data
  expect(years.map(year => new Date().getFullYear() - year)).toEqual([1, 2, 3, 4, 5])
  const all = await count({})
  for (const year of years) {
    // The two filters must split all enterprises: 70 with a report and 30 without make 100. One
    // takes the year as a number, the other as a text.
    const [have, lack] = [await count({ haveAnnelYear: [year] }), await count({ annelYear: [String(year)] })]
    expect([have + lack, have > 0, lack > 0]).toEqual([all, true, true])
  }
  const kinds: { code: string }[] = (await ask('GET', '/user/condition/certificates', { type: 'science_technology' }))
    .data
  for (const filter of [
    { isListed: '2' },
    ...[1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map(board => ({ listedType: [board] })),
    ...kinds.map(({ code }) => ({ haveScienceEnt: [code] })),
  ]) {
    const found = await count(filter)
    // A count strictly between 0 and all shows that the filter both finds and leaves out
    // enterprises. The filter is in both lists so that a failure names it.
    expect([filter, found > 0 && found < all]).toEqual([filter, true])
  }
  expect(await count({ ct: [2] })).toBe(0)
})

test('each search lists its own saved conditions, newest first, until they are deleted', async () => {
  const user = { token: 'sample 13900001802' }
  const list = async (fields = {}) => (await ask('GET', '/user/api/v1/user/appAdvanceSearchList', fields, user)).data
  // The condition without a `subType` belongs to search 1, and the text '3' means the same search
  // as the number 3.
  for (const fields of [{ key: '甲' }, { key: '乙', subType: 1 }, { key: '丙', subType: '3', name: '方案' }]) {
    await ask('POST', '/user/api/v1/user/saveAdvanceSearch', { type: 2, ...fields }, user)
  }
  const saved = await list()
  // `toMatchObject` also compares the length of a list, so 丙 from the other search must not
  // appear.
  expect(saved).toMatchObject([{ key: '乙' }, { key: '甲' }])
  const deleted = await ask('POST', '/user/api/v1/user/appDeleteAdvanceSearch', { ids: [saved[0].id] }, user)
  expect(deleted.msg).toBe('删除成功')
  expect(await list()).toMatchObject([{ key: '甲' }])
  expect(await list({ subType: 3 })).toMatchObject([{ key: '丙', name: '方案' }])
})
