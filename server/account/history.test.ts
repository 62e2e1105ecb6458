/*
 * Checks the lists of recent searches, visited pages and saved searches through requests alone.
 * Searches and visits are recorded as a side effect of searching and of opening a page, so the
 * tests do that first and then read the list. Deleting is tried with ids and without.
 */
import { expect, test } from 'vitest'
import { notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

const recent = async (subType = 1) =>
  (await ask('GET', '/user/api/v1/user/history', { subType, type: 2 })).data.searchList as { id: string; key: string }[]

test('a repeated search moves to the front of the recent searches, and stays until it is deleted', async () => {
  const search = (keyword: string, pageCurrent = 1) =>
    ask('POST', '/search/api/v1/middle/search', { keyword, pageCurrent })
  const before = await recent()
  await search('栖禾')
  // Fetching a further page of results must not add the keyword a second time.
  await search('栖禾', 2)
  await search(before[3].key)
  const [first, second, ...others] = await recent()
  // With 8 searches before, there are now 9: the new keyword, the moved one and 7 others.
  expect([first.key, second.key, others.length]).toEqual([before[3].key, '栖禾', before.length - 1])

  const forget = (subType: number, ids: string[]) =>
    ask('POST', '/user/api/v1/user/batchDeleteSearch', { subType, type: 2, ids })
  // This id was read before the search was repeated, so it works only because a moved row keeps
  // its id.
  await forget(1, [before[3].id])
  // Without ids, a whole kind is emptied. Kind 7 must not affect kind 1.
  await forget(7, [])
  expect((await recent()).map(({ key }) => key)).toEqual([second, ...others].map(({ key }) => key))
  await forget(1, [])
  expect(await recent()).toEqual([])
})

test('visited pages are listed by kind and deleted by id, also after another visit', async () => {
  const visits = async (browseType = 1) =>
    (await ask('POST', '/user/api/v1/browse/searchBrowsePage', { pageCurrent: 1, pageSize: 10, browseType })).data
  const { list, totalCount } = await visits()
  expect([list.length, totalCount, (await visits(2)).totalCount]).toEqual([10, 45, 12])
  expect(list[0]).toMatchObject({ keyId: notable().full.pid, browseName: notable().full.name })
  // Moves the second visit to the front. The deletion below still uses its earlier id.
  await ask('GET', '/vqr/api/v1/business/header', { pid: list[1].keyId })
  await ask('GET', '/user/api/v1/browse/deleteBrowse', { ids: list[1].id, browseType: 1 })
  expect((await visits()).list.slice(0, 2)).toEqual([list[0], list[2]])
  await ask('GET', '/user/api/v1/browse/deleteBrowse', { browseType: 1 })
  expect([(await visits()).totalCount, (await visits(2)).totalCount]).toEqual([0, 12])
})

test('a saved search comes back as it was sent', async () => {
  // Quotes, brackets and "&" would reveal a value that was parsed or encoded again on the way.
  const sent = { key: 'A&B', filterArr: '{"dq":["深圳市"]}', query: '{"pc":["4403"],"entBranch":""}' }
  await ask('POST', '/user/api/v1/user/saveSearch', { ...sent, type: 2 })
  const {
    data: [saved, ...earlier],
  } = await ask('GET', '/user/api/v1/user/appSearchList')
  expect(saved).toMatchObject(sent)
  await ask('POST', '/user/api/v1/user/appDeleteSearch', { ids: [saved.id], type: 2 })
  expect((await ask('GET', '/user/api/v1/user/appSearchList')).data).toEqual(earlier)
})
