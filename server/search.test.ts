/*
 * Tests the keyword search through its request and checks the order, the marks and the paging of
 * the results. All texts are prepared first, with a limit of 60 seconds, so that no single test
 * has to wait for them. Enterprises from `notable` serve as known hits.
 */
import { beforeAll, expect, test } from 'vitest'
import { notable } from './data/enterprises.ts'
import { prepareSearch, refusedWord } from './search.ts'
import { ask } from './testing.ts'

beforeAll(prepareSearch, 60_000)

const search = async (keyword: string, more: object = {}) =>
  (await ask('POST', '/search/api/v1/middle/search', { pageCurrent: 1, pageSize: 10, keyword, searchKeys: [], sortType: '', filter: '', ...more })).data

test('a word finds those who bear it first, and is marked in every text', async () => {
  const { list, totalCount } = await search('云屿')
  expect(list[0]).toMatchObject({ pid: notable().full.pid, entName: '杭州<em>云屿</em>科技集团股份有限公司', entNameNormal: notable().full.name, concern: 1 })
  expect(totalCount).toBeGreaterThan(list.filter(({ entName }: { entName: string }) => entName.includes('<em>')).length)
  expect((await search('A&B#1')).list[0]).toMatchObject({ entNameNormal: notable().signs.name })
  // The same word finds nothing once only the `legalPerson` text is searched.
  expect((await search('云屿', { searchKeys: ['legalPerson'] })).totalCount).toBe(0)
})

test('pages of a long result follow each other in the order asked for', async () => {
  const pages = await Promise.all([1, 2, 3].map(pageCurrent => search('科技', { sortType: '3', pageCurrent })))
  const capitals = pages.flatMap(({ list }) => list.map(({ regCap }: { regCap: number }) => regCap))
  expect(capitals).toEqual([...capitals].sort((a, b) => b - a))
  // Three pages of ten must have 30 different enterprises, so no row repeats where equal capitals
  // meet a page break.
  expect(new Set(pages.flatMap(({ list }) => list.map(({ pid }: { pid: string }) => pid))).size).toBe(30)
  // Over 1000 pages of ten mean more than 10,000 hits.
  expect((await search('安澜')).totalPage).toBeGreaterThan(1000)
})

test('one word is refused', async () => {
  expect(await ask('POST', '/search/api/v1/middle/search', { keyword: refusedWord })).toMatchObject({ success: false, msg: expect.any(String) })
})
