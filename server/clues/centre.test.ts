/*
 * Checks the lists of the clue centre through requests: recommendations, history, search,
 * monitored parties, the feed and collected clues. `user` wraps the requests for one token, and
 * the tests compare the answers with each other or with figures taken directly from the data.
 * Steps within a test build on each other, because monitoring, settings and visits stay with the
 * user. The fixed counts, such as 7, 8, 12 and 14, are what the sample user has at the start.
 */
import { expect, test } from 'vitest'
import { cluesOf } from '../data/clues/clues.ts'
import { kindOf, relatedKinds, relationsOf } from '../data/clues/related.ts'
import { daysAgo } from '../data/dates.ts'
import { sumOf } from '../data/dice.ts'
import { enterpriseOf, notable } from '../data/enterprises.ts'
import { idOf, type Party } from '../data/parties.ts'
import { legalRepresentative } from '../data/people.ts'
import type { Bucket } from '../lists.ts'
import { ask } from '../testing.ts'

const { full, debtor, bank, bare } = notable()

/**
 * Gives the requests that a user with this token can make. A service that starts with a slash is a
 * full path; others are put under the path of the clue services.
 */
function user(token: string) {
  const asking =
    (method: 'GET' | 'POST') =>
    async (service: string, fields: object = {}) =>
      (await ask(method, service.startsWith('/') ? service : `/vqr/estate/clue/${service}`, fields, { token })).data
  const post = asking('POST')
  return {
    get: asking('GET'),
    post,
    search: (fields: object) => post('/search/estate-search/selectEstateList', fields),
    offered: (type: number) => post('selectRecommendEstateClueContentList', { type }) as Promise<any[]>,
    watched: (fields = {}) => post('selectEstateClueMonitoringContentList', { pageSize: 200, ...fields }),
    // The large page size is meant to bring the whole feed in one page, so that its length can be
    // compared with the number of clues.
    feed: async (fields = {}) =>
      (await post('selectEstateClueMonitoringContentData', { queryListType: 1, pageSize: 5000, ...fields })).pageDate
        .list as any[],
    // Type 0 starts monitoring and type 1 stops it. The default source, 2, marks the parties as
    // recommended ones, which the user's settings can hide by kind of relation. Parties with
    // source 3 aren't affected by those settings.
    watch: (type: 0 | 1, main: Party, parties: Party[], monitoringSource = 2) =>
      post('estateMonitoring', {
        type,
        mainPid: idOf(main),
        selectedType: 1,
        monitorList: parties.map(party => ({ relatePid: idOf(party), relateType: 2, monitoringSource })),
      }),
  }
}
/**
 * Each test passes a name of its own, so that it has its own token and its changes don't disturb
 * the counts in other tests.
 */
const sample = (name: string) => user(`sample copy clue centre ${name}`)
const pids = (rows: any[]) => rows.map(({ pid }) => pid)

test('a party has the same figures in all lists and on its page, and opening the page puts it first in the history', async () => {
  const { offered, post, get, search } = sample('figures')
  expect(await offered(2)).toHaveLength(7)
  const rows = await offered(1)
  expect(rows).toHaveLength(8)
  expect(rows.flatMap(row => row.clueStat).some(flow => flow.count && !flow.totalAmount)).toBe(true)

  // The last recommended row is opened, so its move to the front of the history can be noticed.
  const row = rows.at(-1)
  const page = await post('selectEstateClueContentList', { pid: row.pid })
  const [estateCount, estimatePrice] = [page.pageDate.totalCount, page.totalAmount]
  expect(row).toMatchObject({ estateClueCount: estateCount, estateEstimatePrice: estimatePrice })
  expect((await search({ keyword: row.entName })).list[0]).toMatchObject({ estateCount, estimatePrice })
  // The first group of the page holds the counts by flow type. Its values are strings, while the
  // row has numbers, hence the plus sign.
  for (const { statisticValue, statisticCount } of page.groupStatData[0] as Bucket[])
    expect(row.clueStat).toContainEqual(expect.objectContaining({ flowType: +statisticValue, count: statisticCount }))

  expect((await offered(2))[0].pid).toBe(row.pid)
  // Clearing the history leaves 8 recommendations, because a fixed selection of companies fills
  // the places of the visited ones.
  await get('deleteVisitRecordByIds')
  expect([(await offered(2)).length, (await offered(1)).length]).toEqual([0, 8])
})

test('the search matches name, representative and credit code, and finds parties without clues only for monitoring', async () => {
  const { search, watch } = sample('search')
  const found = async (fields: object) => pids((await search({ pageSize: 50, ...fields })).list)
  for (const keyword of ['云屿', legalRepresentative(full).name, full.creditCode])
    expect(await found({ keyword })).toContain(full.pid)
  // Without a keyword the search finds nothing, even in the wider search for monitoring.
  expect(await found({ keyword: '', queryType: 1 })).toEqual([])
  expect(await found({ keyword: bare.name })).toEqual([])
  expect(await found({ keyword: bare.name, queryType: 1 })).toEqual([bare.pid])

  const narrowed = await found({
    keyword: '科技',
    provinceCode: '33',
    industryFirst: full.industry[0].code,
    cityCode: null,
  })
  // Comparing sets also catches an empty result: no rows would give an empty set, which differs
  // from the expected single value.
  const kinds = narrowed.map(enterpriseOf).map(one => one!.place.provinceCode + one!.industry[0].code)
  expect(new Set(kinds)).toEqual(new Set([`33${full.industry[0].code}`]))

  // With `mainPid`, the status tells whether the party is monitored under that main party, not
  // whether it is monitored at all. The debtor is monitored under `full` (1) but not under `bank`
  // (0). Under itself it has no row, because the search leaves out the main party, so the status
  // is undefined.
  const statusUnder = async ({ pid }: typeof full) =>
    (await search({ keyword: debtor.name, queryType: 1, mainPid: pid })).list[0]?.monitorStatus
  await watch(0, full, [debtor], 3)
  expect(await Promise.all([full, bank, debtor].map(statusUnder))).toEqual([1, 0, undefined])
})

test('the list of monitored parties is as long as its count, and each filter option finds as many as its count says', async () => {
  const { post, watched, watch } = sample('list')
  // The debtor is already monitored directly. Now it is also monitored under `full`, so the list
  // shows it twice, once for each main party.
  await watch(0, full, [debtor], 3)
  const { list, totalCount } = await watched()
  expect((await post('selectUserMonitorNum')).haveMonitorNum).toBe(totalCount)
  expect(list.slice(0, 3)).toMatchObject([
    { pid: full.pid, isRelatedEnt: 0 },
    { pid: debtor.pid, isRelatedEnt: 1, mainPid: full.pid, monitoringSource: 3 },
    { pid: debtor.pid, isRelatedEnt: 0, mainPid: debtor.pid },
  ])

  const total = async (fields: object): Promise<number> => (await watched(fields)).totalCount
  expect([await total({ monitorType: '1' }), await total({ monitorType: '2' })]).toEqual([14, totalCount - 14])
  // The two ranges meet without a gap or overlap: one ends seven days ago, the other starts six
  // days ago. So each entry falls into exactly one of them.
  const [earlier, lately] = [await total({ endTime: daysAgo(7) }), await total({ startTime: daysAgo(6) })]
  expect([earlier + lately, earlier > 0, lately > 0]).toEqual([totalCount, true, true])

  const options = await post('selectEstateMonitorListStatData')
  for (const field of ['entStatus', 'regAmount']) {
    expect(options[`${field}StatData`].length).toBeGreaterThan(1)
    for (const { statisticValue, statisticCount } of options[`${field}StatData`] as Bucket[])
      expect(await total({ [field]: statisticValue })).toBe(statisticCount)
  }
})

test('the feed has each clue once, and leaves out types of clue and kinds of party that the user has switched off', async () => {
  const { watch, feed, post, get } = user('sample 13900004001')
  expect(await feed()).toEqual([])
  // The related enterprise must have clues, otherwise the lengths compared below wouldn't change
  // when it is hidden.
  const held = relationsOf(full).find(one => one.types[0] === 2 && cluesOf(one.enterprise).length)!
  await watch(0, full, [held.enterprise])
  await watch(0, full, [debtor], 3)
  await watch(0, debtor, [debtor])
  const lengthOf = (...parties: Party[]) => sumOf(parties, party => cluesOf(party).length)
  // The debtor is monitored under `full` and directly, yet its clues count once. The direct entry
  // wins, so the next check finds only the other enterprise among related parties.
  expect(await feed()).toHaveLength(lengthOf(full, held.enterprise, debtor))
  expect(await feed({ relevanceObjectType: 2 })).toHaveLength(lengthOf(held.enterprise))

  // Now the debtor is left only under `full`, so its clues count as those of a related party from
  // here on.
  await watch(1, debtor, [debtor])
  await post('editCustomRelateEntRuleConfig', { ids: [kindOf(held)!.id] })
  expect(await feed()).toHaveLength(lengthOf(full, debtor))
  // Even with all kinds switched off the debtor's clues remain, because it was added with source
  // 3.
  await post('editCustomRelateEntRuleConfig', { ids: relatedKinds.map(({ id }) => id) })
  expect(await feed({ relevanceObjectType: 2 })).toHaveLength(lengthOf(debtor))

  // Switches off all clue types of the first flow. The feed then has only flow types 11 and 12.
  const [inflow] = (await get('selectUserClueTypeConfig')).clueTypeBos
  const noSelectedClueType = inflow.subTypeBos.flatMap((type: any) => type.subTypeBos).map((leaf: any) => leaf.clueType)
  await post('updateUserClueTypeConfig', { noSelectedClueType })
  expect(new Set((await feed()).map(clue => clue.estateFlowType))).toEqual(new Set([11, 12]))
  expect(await get('selectUserClueTypeConfig')).toMatchObject({ estateClueFlowTypeCount: 2, estateClueTypeCount: 27 })
})

test('a clue stays collected when its party is no longer monitored', async () => {
  const { feed, post, watch } = sample('collector')
  const clue = (await feed()).find(one => !one.collectStatus && one.refEntInfo.pid === debtor.pid)
  // In this request 0 collects a clue and 1 removes it again. In a row it is the other way round:
  // `collectStatus` 1 means collected.
  await post('estateCollect', { uniId: clue.id, collectStatus: 0 })
  await watch(1, debtor, [debtor])
  const collected = await feed({ queryListType: 2 })
  expect(collected).toHaveLength(13)
  // The rest of the row stays the same, because a clue whose party is no longer monitored gets its
  // owner as the main party, as it had with direct monitoring.
  expect(collected).toContainEqual({ ...clue, collectStatus: 1 })
  await post('estateCollect', { uniId: clue.id, collectStatus: 1 })
  expect(await feed({ queryListType: 2 })).toHaveLength(12)
})
