/*
 * Checks the intellectual property and app services through requests, comparing their answers with
 * the sample data and with each other. The two tables run one check over many services: list
 * totals against the profile, then menu counts against the lists they filter. The other tests
 * follow ids from a list to a page, or from a page to the browse history. The get helper sends a
 * fixed token, which the history test uses again to read the same user's visits.
 */
import { expect, test } from 'vitest'
import { api } from '../api.ts'
import { appsOf, patentsOf, trademarksOf } from '../data/business/works.ts'
import { countOf } from '../data/dimensions.ts'
import { companies, notable } from '../data/enterprises.ts'
import { software, works } from '../data/intellect/copyrights.ts'
import { foreignPatents, pastPatents, patents } from '../data/intellect/patents.ts'
import { markClasses, pastTrademarks, trademarks } from '../data/intellect/trademarks.ts'
import type { Bucket } from '../lists.ts'
import { ask } from '../testing.ts'

const { full, bank, bare, debtor } = notable()
const token = 'sample copy intellect'
/**
 * The given fields are spread last, so a test can replace the pid or the page size.
 */
const post = async (path: string, fields: object = {}) =>
  (await ask('POST', `/vqr/api/v1/datalist/${path}`, { pid: full.pid, pageSize: 100, ...fields })).data
const get = async (path: string, fields: object) =>
  (await ask('GET', `/vqr/api/v1/datalist/${path}`, fields, { token })).data

// prettier-ignore
test.each([
  ['商标信息', 'getInTmInfoList', {}],
  ['历史商标信息', 'getInTmInfoList', { isHistory: 1 }],
  ['专利信息', 'getInPatentInfoList', { isHistory: 0, isInternation: '0' }],
  ['历史专利信息', 'getInPatentInfoList', { isHistory: 1, isInternation: '0' }],
  ['国际专利', 'getInPatentInfoList', { isHistory: '0', isInternation: '1' }],
  ['知识产权出质', 'getEpEntCopyrightList', {}],
  ['历史知识产权出质', 'getEpEntCopyrightList', { isHistory: 1 }],
  ['标准信息', 'getInStdInfoList', {}],
  ['备案网站', 'getInWebDomainRecordList', {}],
  ['历史备案网站', 'getInWebDomainRecordList', { isHistory: '1' }],
  ['软件著作权', 'getInCopyrightSoftwareList', {}],
  ['作品著作权', 'getInCopyrightWorksList', {}],
  ['小程序', 'getBuAppletInfoList', {}],
  ['微博', 'getWeiboInfoList', {}],
  ['APP', 'getBuAppInfoList', {}],
])('%s: the list has as many records as the profile says', async (name, path, fields) => {
  // The name in the table is also the key by which countOf finds the expected number, so it must
  // keep the profile's wording.
  for (const enterprise of [full, bank, bare, debtor])
    expect((await post(path, { ...fields, pid: enterprise.pid })).totalCount).toBe(countOf(enterprise, name))
})

// prettier-ignore
test.each([
  ['getInTmInfo', 1, 'status', '', { classNo: 9 }],
  ['getInTmInfo', 2, 'classNo', '', { status: 0 }],
  ['getInTmInfo', 3, 'applyYear', '', { keyword: '优选' }],
  ['getInPatentInfo', 1, 'patentType', 'patentTypes', { status: 0 }],
  ['getInPatentInfo', 2, 'status', 'lprs', {}],
  ['getInPatentInfo', 3, 'applyYear', 'applyYears', { status: 0 }],
  ['getInPatentInfo', 3, 'applyPulYear', 'applyPulYears', { isInternation: '1' }],
  ['getEpEntCopyright', 1, 'type', '', {}],
  ['getEpEntCopyright', 2, 'courtYear', '', { type: '专利' }],
  ['getInStdInfo', 1, 'stdLevel', '', {}],
  ['getInStdInfo', 2, 'courtYear', '', { stdState: 1 }],
  ['getInCopyrightSoftware', 1, 'courtYear', '', {}],
  ['getInCopyrightWorks', 1, 'worksType', '', {}],
  ['getInCopyrightWorks', 2, 'courtYear', '', { worksType: '美术作品' }],
])('each option of %s, menu %s, finds as many rows as its count says, whatever %s is selected', async (service, selectType, field, at, others) => {
  // The menu's own field is set to 77, as if something were selected. A menu must ignore its own
  // selection, or picking one option would change the counts of the others; the filters in others
  // still apply.
  const counts = await post(`${service}StatList`, { ...others, selectType, [field]: 77 })
  // Where at names a field, the buckets are wrapped under it; otherwise the answer is the array
  // itself.
  const buckets: Bucket[] = at ? counts[at] : counts
  // Without this an empty menu would pass, as the loop below would check nothing.
  expect(buckets.length).toBeGreaterThan(0)
  for (const { statisticValue, statisticCount } of buckets)
    expect((await post(`${service}List`, { ...others, [field]: statisticValue })).totalCount).toBe(statisticCount)
})

test('ids and application numbers are unique in the whole sample', () => {
  const shelves = [trademarks, pastTrademarks, patents, pastPatents, foreignPatents, software, works]
  // The shelves hold different row types, and the cast lets one call cover them.
  const all = shelves.flatMap<{ id: string; applyNo?: string; regNo?: string }>(shelf =>
    companies().flatMap(shelf.of as never),
  )
  expect(new Set(all.map(({ id }) => id)).size).toBe(all.length)
  // Rows without an applyNo are compared by regNo, so numbers must differ between kinds as well as
  // within one.
  expect(new Set(all.map(({ applyNo, regNo }) => applyNo ?? regNo)).size).toBe(all.length)
  expect(markClasses).toHaveLength(45)
})

test("an enterprise's first trademarks, patents and apps have the names by which the search finds it", async () => {
  const names = async (path: string, field: string, count: number) =>
    (await post(path)).list.slice(0, count).map((row: any) => row[field])
  expect(await names('getInTmInfoList', 'markName', 3)).toEqual(trademarksOf(full))
  expect(await names('getInPatentInfoList', 'patentName', patentsOf(full).length)).toEqual(patentsOf(full))
  expect(await names('getBuAppInfoList', 'appName', 2)).toEqual(appsOf(full))
})

test.each([full, debtor])(
  'the trademark or patent in a pledge of $name is found by its id and by its number',
  async ({ pid }) => {
    const { list } = await post('getEpEntCopyrightList', { pid })
    expect(list.slice(0, 3).map(({ kind }: any) => kind)).toEqual(['商标', '专利', '著作权'])
    // The name and number in the pledge must lead to the same right as its id, so both ways of
    // opening the page are tried.
    for (const [{ id, tmName, tmRegNo }, path, field] of [
      [list[0], 'getInTmInfoDetails', 'markName'],
      [list[1], 'getInPatentInfoDetails', 'patentName'],
    ]) {
      // The id wins over the number, so the false number does no harm.
      expect((await get(path, { id, applyNo: '1' }))[field]).toBe(tmName)
      expect((await get(path, { id: '', applyNo: tmRegNo })).id).toBe(id)
      // An unknown id isn't rescued by a correct number: the lookup uses one of the two and gives
      // null.
      expect(await get(path, { id: 'none', applyNo: tmRegNo })).toBeNull()
    }
  },
)

test("an app's page has its place in the ranking, and an app has no page for a platform that it lacks", async () => {
  const { list } = await post('getBuAppRankingList', { type: 'android', pageSize: 20 })
  // Indexes count from 0 and places from 1, so the first row must have appRank 1.
  for (const [index, { appId }] of list.entries())
    expect((await get('getBuAppInfoDetails', { appId, type: 'android' })).appRank).toBe(index + 1)
  const androidOnly = (await post('getBuAppInfoList')).list[1]
  expect(await get('getBuAppInfoDetails', { appId: androidOnly.appId, type: 'ios' })).toBeNull()
})

test('an opened trademark is added to the browse history, and its documents can be fetched', async () => {
  // This has to finish before the history is read, because opening the page is what records the
  // visit.
  const { id, annoList, markImgUrl } = await get('getInTmInfoDetails', { id: trademarks.of(full)[0].id })
  const visits = await ask('POST', '/user/api/v1/browse/searchBrowsePage', { browseType: 10 }, { token })
  expect(visits.data.list[0]).toMatchObject({ keyId: id, url: markImgUrl })
  const files = await Promise.all(
    annoList.slice(0, 2).map(async ({ imageUrl }: any) => (await api.request(imageUrl)).text()),
  )
  // Count in a PDF's page tree is the number of pages, so the registration notice must have 12
  // pages and the full gazette 200.
  expect(files.map(file => /\/Count (\d+)/.exec(file)![1])).toEqual(['12', '200'])
})
