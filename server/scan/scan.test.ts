/*
 * Tests the risk scan through its requests, mostly by holding one answer against another. `scan`
 * sends a request for one enterprise, and small helpers add up a field over the rows that come
 * back. Counts are compared with lists, lists with their pages and with the records of the
 * profile, and filters with the rows they let through. Some tests read the findings directly, to
 * pick a day or to make sure that the sample data has every case.
 */
import { expect, test } from 'vitest'
import { daysAgo } from '../data/dates.ts'
import { sumOf } from '../data/dice.ts'
import { countOf } from '../data/dimensions.ts'
import { companies, enterprises, notable, type Enterprise } from '../data/enterprises.ts'
import { everybody } from '../data/people.ts'
import { riskTypes, scanItemsOf } from '../data/risks/findings.ts'
import { ask } from '../testing.ts'

const { full, debtor, bank, bare, signs } = notable()
/**
 * A GET path must be listed here, since all others are sent as POST and the keys of the answers
 * include the method.
 */
const read = ['getRiskNumInfo', 'getHistoryInfo', 'getRelevanceRiskFilter']

async function scan({ pid }: Enterprise, path: string, fields = {}) {
  const method = read.includes(path) ? 'GET' : 'POST'
  return (await ask(method, `/vqr/api/v1/riskScanning/${path}`, { pid, ...fields })).data
}

const sum = (rows: any[], field: string) => sumOf(rows, row => row[field])
const ownTypes = async (enterprise: Enterprise, fields = {}): Promise<any[]> =>
  (await scan(enterprise, 'getOneSelfScanningInfo', fields)).listBOS.flatMap((group: any) => group.riskInfoListList)

const samples = { full, debtor, bank, bare, signs, fund: companies()[0], branch: enterprises().at(-1)! }

test.each(Object.entries(samples))('the five counts in the scan of %s agree with its lists', async (_, enterprise) => {
  const total = async (path: string, field: string) => sum(await scan(enterprise, path), field)
  const news = async (path: string) => (await scan(enterprise, path)).totalCount
  const summary = async (status: string) =>
    sum((await scan(enterprise, 'getSelfRiskNumInfo', { status })).riskLists, 'riskNum')
  const own = sum((await scan(enterprise, 'getOneSelfScanningInfo')).listBOS, 'parentTypeNum')
  const related = await total('getAllRelevanceRiskInfo', 'parentTypeNum')
  const tips =
    (await total('getPromptMessage', 'totalNum')) +
    (await total('getAllPromptMessageInfo', 'parentTypeNum')) +
    (await total('getAllPromptMessageInfoByPerson', 'totalNum'))
  const counts = await scan(enterprise, 'getRiskNumInfo')

  // `relevanceRisk` covers enterprises and persons: 7 and 3 findings must give 10. Without tips
  // the count must be null, not 0.
  expect(counts).toEqual({
    oneSelfRisk: own,
    relevanceRisk: related + (await total('getAllRelevanceRiskInfoByPerson', 'pageTotal')),
    historyRisk: await total('getHistoryInfo', 'riskNum'),
    tipsRisk: tips || null,
    newsRisk: (await news('getNewsInfoSelf')) + (await news('getNewsInfo')) + (await news('getRelationPersonNewsInfo')),
  })
  // Status 2 sums up the related enterprises only, so the result equals `related` and not
  // `relevanceRisk`.
  expect([await summary('1'), await summary('2')]).toEqual([own, related])
  // All parties must fit on this one page, or the sum below would be too small. Parties without
  // risks are not listed, which doesn't change the sum.
  const { list: parties } = await scan(enterprise, 'getAffiliatedPartyByPage', { pageSize: 1000 })
  expect(sumOf(parties, (party: any) => sum(party.riskLevelLists, 'riskLevelNum'))).toBe(counts.relevanceRisk)
})

test('a risk type has as many findings as the profile has records, current and past', async () => {
  const types = await ownTypes(debtor)
  // A name can occur in several entries: two entries with 3 and 2 findings must match 5 records.
  // The name is in both lists so that a failure shows it.
  for (const { riskTypeName: name } of types) {
    const named = types.filter(type => type.riskTypeName === name)
    expect([name, sum(named, 'riskNum')]).toEqual([name, countOf(debtor, name)])
  }
  // Past entries are compared one by one, not added up by name. The profile counts their records
  // under the same name with 历史 before it.
  const past = (await scan(debtor, 'getHistoryInfo')).flatMap((group: any) => group.riskTypeListList)
  for (const { riskTypeName: name, riskNum } of past.filter((type: any) => type.riskType !== '10001'))
    expect([name, riskNum]).toEqual([name, countOf(debtor, `历史${name}`)])
})

test('the debtor has findings of every type', () => {
  const found = new Set(scanItemsOf(debtor).map(({ code, level }) => `${code} ${level}`))
  expect(riskTypes.filter(({ code, level }) => !found.has(`${code} ${level}`))).toEqual([])
})

test.each([
  ['the first fund', () => companies()[0]],
  ['万文琪', () => everybody().find(({ name }) => name === '万文琪')!],
])('the holdings of %s have shrunk in all three ways', (_, party) => {
  const ways = scanItemsOf(party()).flatMap(({ shareChange }) => shareChange?.typeName ?? [])
  expect(new Set(ways).size).toBe(3)
})

test('the pages with all items and all related rows have as many rows as the links to them say', async () => {
  // With more than 40 items, the list in the scan is sure to be cut at ten, so the full page has
  // something to add.
  const long = (await ownTypes(bank)).find(type => type.totalNum > 40)
  const { riskType, riskLevel } = long
  const items = await scan(bank, 'riskItemList', { riskType, riskLevel, pageSize: 1000 })
  expect([long.riskItemList.length, items.totalCount]).toEqual([10, long.totalNum])
  expect(sum(items.list, 'riskNum')).toBe(long.riskNum)

  const startTime = daysAgo(900)
  for (const group of await scan(full, 'getAllRelevanceRiskInfo', { startTime })) {
    const { riskType, riskLevel } = group
    const rows = await scan(full, 'getRelevanceRiskByPage', { riskType, riskLevel, startTime, pageSize: 5000 })
    expect([rows.totalCount, sum(rows.list, 'riskNum')]).toEqual([group.totalCount, group.parentTypeNum])
  }
  const [ofBranches] = await scan(full, 'getAllRelevanceRiskInfo', { enterpriseType: 3 })
  const branches = await scan(full, 'getRelevanceRiskByPage', {
    riskType: ofBranches.riskType,
    riskLevel: ofBranches.riskLevel,
    enterpriseType: 3,
  })
  expect(branches.totalCount).toBe(ofBranches.totalCount)
  // `getRelevanceRiskByPage` gives only rows of enterprises, so a group of persons must fit into
  // the ten rows that it shows.
  const personGroups = await scan(full, 'getAllRelevanceRiskInfoByPerson')
  expect(personGroups.filter((group: any) => group.totalCount > 10)).toEqual([])
})

test('a date range includes its first and last day, and the filter value 0 stands for all', async () => {
  // This finding must also be the latest of its type, since the count from the day after it must
  // be 0.
  const { days } = scanItemsOf(debtor).find(({ code }) => code === 1005)!
  const count = async (fields: object) => sum(await ownTypes(debtor, { twoRiskType: '1005', ...fields }), 'riskNum')
  const thatDay = await count({ startTime: daysAgo(days), endTime: daysAgo(days) })
  expect(thatDay).toBeGreaterThan(0)
  expect(await count({ startTime: daysAgo(days - 1) })).toBe(0)
  // With 8 findings in all and 2 on that day, 6 must be left up to the day before.
  expect(await count({ endTime: daysAgo(days + 1) })).toBe((await count({ riskLevel: 0, oneRiskType: '0' })) - thatDay)
  expect(await count({ riskLevel: 1 })).toBe(0)
})

// In the risk lists `pidType` is 1 for a holding and 2 for a branch; in the news it is the other
// way round.
test.each([
  ['getAllRelevanceRiskInfo', { enterpriseType: 2 }, { pidType: 1, isRegShareholder: 1 }],
  ['getAllRelevanceRiskInfo', { enterpriseType: 3 }, { pidType: 2 }],
  ['getAllPromptMessageInfoByPerson', { scanningObjectsSecondType: 1 }, { isFr: 1 }],
  ['getAllPromptMessageInfoByPerson', { scanningObjectsSecondType: 2 }, { isRegPerson: 1 }],
  ['getAffiliatedPartyByPage', { relevanceType: 2 }, { isCompany: 2 }],
  ['getNewsInfo', { enterpriseType: 3 }, { pidType: 1 }],
  ['getNewsInfo', { enterpriseType: 2, emotion: '3' }, { pidType: 2, emotion: 3 }],
])('%s with the filter %o returns only rows with %o', async (path, fields, marks) => {
  const data = await scan(full, path, fields)
  const rows = data.list ?? data.flatMap((group: any) => group.riskInfoPageList ?? group.riskInfoList)
  // Without this, an empty answer would pass the loop unchecked.
  expect(rows.length).toBeGreaterThan(0)
  for (const row of rows) expect(row).toMatchObject(marks)
})

test('a shareholder of the enterprise with special characters in its name has risks', async () => {
  // The filter leaves only enterprises that hold shares, and the list leaves out parties without
  // risks, so a single row is enough.
  const { list } = await scan(signs, 'getAffiliatedPartyByPage', { relevanceType: 1, enterpriseType: 1 })
  expect(list.length).toBeGreaterThan(0)
})
