/*
 * Tests what the searches for risks, trademarks, patents, news and policies share, mostly by
 * sending requests and comparing the answers with each other or with the sample data. Two table
 * tests cover the menu counts and the sort order across several searches. The others cover single
 * points, such as past risk records, the modes of the trademark search and the user's history.
 * Requests share one token, except in the history test, which needs a user without earlier
 * keywords.
 */
import { expect, test, vi } from 'vitest'
import { recordKinds } from '../../src/config/recordKinds.ts'
import { policies } from '../data/business/policies.ts'
import { notable } from '../data/enterprises.ts'
import { foreignPatents, patents } from '../data/intellect/patents.ts'
import { recordId, recordsOf, sampleKinds } from '../data/risks/riskRecords.ts'
import { unmarked } from '../marks.ts'
import { ask } from '../testing.ts'
import { searchRisks } from './risks.ts'

// The first search for risks, trademarks and so on takes long, since it makes an index of the whole country.
vi.setConfig({ testTimeout: 90_000 })

const { debtor, full } = notable()
const middle = '/search/api/v1/middle/'
/**
 * The names on both sides must stay in the same order, since they are matched by position.
 */
const [risks, marks, news] = ['riskSearch', 'trademarkSynthesis', 'newsSearch'].map(name => middle + name)
const patentList = '/search/patent/selectPatentList'
const projects = '/search/policy/selectPolicyList'

/**
 * `more` is spread last, so it can replace any field, even `filter` with text that isn't valid
 * JSON. The large page size lets tests look at `list` as a whole instead of at a short page.
 */
async function search(path: string, keyword: string, filter = {}, more = {}, token = 'sample copy hits') {
  const fields = { keyword, filter: JSON.stringify(filter), pageCurrent: 1, pageSize: 1000, ...more }
  return (await ask('POST', path, fields, { token })).data
}

// prettier-ignore
test.each<[string, string, group: string, (entry: any) => object, others: object]>([
  [risks, '负重', 'district', ({ code }) => ({ reg: [code] }), { rts: [0, 39] }],
  [risks, '负重', 'y', ({ name }) => ({ y: [name] }), { rts: [10], reg: ['34'] }],
  [marks, '云屿', 'state', ({ code }) => ({ status: code }), { mcn: [9] }],
  [patentList, '云屿', 'patentType', ({ name }) => ({ patentType: name }), { isInternal: 0 }],
  [patentList, '云屿', 'statusCode', ({ value }) => ({ statusCode: value }), { isInternal: 1, patentType: '' }],
  [news, '云屿', 'state', ({ code }) => ({ emotion: code }), {}],
  [news, '安澜', 'y', ({ name }) => ({ year: name }), { emotion: 3 }],
  [projects, '项目', 'provinceCode', ({ value }) => ({ provinceCode: value }), {}],
  [projects, '项目', 'departmentNameKeyWord', ({ name }) => ({ departmentName: name }), { provinceCode: '33' }],
  [projects, '项目', 'createTimeOfYear', ({ name }) => ({ year: name }), { provinceCode: '33' }],
])('%s for %s: each option of %s finds as many rows as its count says, and leaves the counts in its menu unchanged', async (path, word, group, filterOf, others) => {
  // The menu is read with the other filters set, but before one of its own options is chosen.
  const options = (await search(path, word, others)).groupItems[group]
  // With a single option, a filter that lets everything through could pass the test too.
  expect(options.length).toBeGreaterThan(1)
  for (const option of options.slice(0, 5)) {
    // One row per page is enough, since `totalCount` covers all hits. The menu must stay the same
    // because its counts leave out its own filter: choosing one year, for example, must not remove
    // the other years from the menu.
    const { totalCount, groupItems } = await search(path, word, { ...others, ...filterOf(option) }, { pageSize: 1 })
    expect([totalCount, groupItems[group]]).toEqual([option.counts, options])
  }
})

test('the risk search finds each current record of an enterprise once, under a type of the tree', async () => {
  const { list } = await search(risks, debtor.name)
  // Only the second level of the tree has the types that records refer to, so the children of all
  // groups are joined into one list.
  const tree = (await ask('GET', '/user/condition/riskTree')).data.flatMap(({ children }: any) => children)
  expect(tree).toHaveLength(22)
  // A set drops repeated ids, so equal sizes mean that no record is listed twice.
  expect(new Set(list.map(({ id }: any) => id)).size).toBe(list.length)
  for (const kind of sampleKinds) {
    // The tree is searched by name because the sample kinds and the tree share names, while
    // `riskType` in a row holds the tree's code.
    const { code } = tree.find(({ name }: any) => name === recordKinds[kind].name)
    const ids = list.filter(({ riskType }: any) => riskType === code).map(({ id }: any) => id)
    // The keyword may also find records of others, so the debtor's current ones only have to be
    // among the ids.
    expect(ids).toEqual(expect.arrayContaining(recordsOf(debtor, kind).map(recordId)))
    // The argument `true` asks for past records, and none of their ids may turn up in a search
    // that didn't ask for them.
    expect(recordsOf(debtor, kind, true).filter(record => ids.includes(recordId(record)))).toEqual([])
  }
})

test('searchRisks can be limited to some kinds, some fields or a condition, and can include past records', () => {
  const count = (more: object) => searchRisks({ keyword: '负重 建材', kinds: ['taxArrears'], ...more }).length
  const [current, past] = [false, true].map(past => recordsOf(debtor, 'taxArrears', past).length)
  // `past: true` adds the past records to the current ones and doesn't replace them, hence the
  // sum.
  expect([count({}), count({ past: true })]).toEqual([current, current + past])
  // The keyword doesn't occur in `authority`, so limiting the search to this field finds nothing,
  // just like a condition that fails for every record.
  expect([count({ fields: ['authority'] }), count({ test: () => false })]).toEqual([0, 0])
})

// prettier-ignore
test.each([
  [risks, '负重', { rts: [10] }, 1, 'filedDateTime'],
  [marks, '云屿', {}, 1, 'applyDateTime'],
  [patentList, '云屿', {}, 1, 'applyDate'],
  [patentList, '云屿', {}, 3, 'applyPubDate'],
  [news, '云屿', {}, 1, 'pubDateTime'],
  [projects, '项目', {}, 1, 'displayTime'],
])('%s for %s with %j: sort type %i has the latest %s first, the next type the earliest', async (path, word, filter, sort, field) => {
  // Rows without a date are dropped because sorting can put them last in both directions. With the
  // days a and b and one missing day, the orders would be a, b, none and b, a, none, which aren't
  // each other's reverse.
  const days = async (sortType: number): Promise<string[]> =>
    (await search(path, word, filter, { sortType: String(sortType) })).list.map((row: any) => row[field]).filter(Boolean)
  const earliestFirst = await days(sort + 1)
  expect(earliestFirst).toEqual([...earliestFirst].sort())
  // Only the days are compared, not the rows, so rows of the same day may come in any order.
  expect((await days(sort)).reverse()).toEqual(earliestFirst)
})

test('the modes of the trademark search find different marks, and a period includes its first and last day', async () => {
  const [all, alike, equal] = await Promise.all(
    ['trademarkSynthesis', 'approximate', 'eqTradeMark'].map(mode => search(middle + mode, '云屿')),
  )
  // Three different totals show that no two modes give the same result.
  expect(new Set([all, alike, equal].map(({ totalCount }) => totalCount)).size).toBe(3)
  // In the mode for equal marks the whole name is the keyword, so the highlighting encloses all of
  // it.
  expect(new Set(equal.list.map(({ markName }: any) => markName))).toEqual(new Set(['<em>云屿</em>']))
  expect(all.groupItems.state).toHaveLength(6)
  expect((await search(`${middle}approximate`, '大云屿')).totalCount).toBe(alike.totalCount)
  // Marks with this word in their name exist, so finding none shows that the search by agent
  // doesn't look at the names of marks.
  expect((await search(`${middle}agentSearch`, '云屿')).totalCount).toBe(0)

  const day = all.list[0].applyDateTime
  // The range starts and ends on the same day. If either end were excluded, the list would be
  // empty.
  const { list } = await search(marks, '云屿', { d: [{ start: day, end: day }] })
  expect(new Set(list.map(({ applyDateTime }: any) => applyDateTime))).toEqual(new Set([day]))
  // A range without ends, an empty list and broken JSON must all act like no filter. They are
  // passed as text through `more`, since `search` would otherwise turn them into valid JSON.
  for (const filter of ['{"d":[{"start":"","end":""}]}', '{"d":[]}', '{"d":'])
    expect((await search(marks, '云屿', {}, { filter })).totalCount).toBe(all.totalCount)
})

test('a Chinese or foreign patent is found by its application number', async () => {
  for (const { id, applyNo } of [patents.of(debtor)[1], foreignPatents.of(full)[0]]) {
    // The number is sent in lower case to show that case doesn't matter. The row still has the
    // original spelling, once the highlighting is removed.
    const { list } = await search(patentList, applyNo.toLowerCase())
    expect(list.map((row: any) => [row.id, unmarked(row.applyNo)])).toEqual([[id, applyNo]])
  }
})

test('each search has its own recent keywords, and the history of policies has both policies and projects', async () => {
  const token = 'sample 13900003501'
  const kinds = {
    riskHistory: risks,
    trademarkHistory: marks,
    historyPatent: patentList,
    newHistory: news,
    policyHistory: projects,
  }
  // All searches run before any history is read, so a keyword stored under the wrong kind would
  // show up as an extra entry in another history.
  for (const [history, path] of Object.entries(kinds)) await search(path, `${history}词`, {}, {}, token)
  for (const history of Object.keys(kinds)) {
    const { data } = await ask('GET', `/user/api/v1/user/${history}`, {}, { token })
    expect(data.searchList.map(({ key }: any) => key)).toEqual([`${history}词`])
  }

  const [{ applyId }, { projectId }] = [policies()[0], (await search(projects, '项目')).list[0]]
  // The order of these two visits matters: the list below has the latest visit first, so the
  // project must come before the policy.
  await ask('GET', '/vqr/policy/selectDetailById', { applyId }, { token })
  await ask('POST', '/vqr/policy/selectProjectDetail', { projectId }, { token })
  const { data } = await ask('POST', '/user/api/v1/browse/searchBrowsePage', { browseType: 6 }, { token })
  expect(data.list).toMatchObject([
    { keyId: projectId, collectType: 2 },
    { keyId: applyId, collectType: 1 },
  ])
})
