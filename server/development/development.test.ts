/*
 * Checks the answers about the development of enterprises: honours, news, announcements, rankings,
 * products, financing and core people. The tests send requests as the app does, through `post` and
 * `get`, and compare the answers with the data or with each other. Counts on the profile must
 * match the lists, counts in the filter menus must match the filtered lists, and what one list
 * names must be found by the next request.
 */
import { expect, test } from 'vitest'
import { oddReports } from '../data/business/news.ts'
import { productOf } from '../data/business/products.ts'
import { daysAgo } from '../data/dates.ts'
import { countOf } from '../data/dimensions.ts'
import { companies, notable } from '../data/enterprises.ts'
import { representativeOf } from '../data/parties.ts'
import type { Bucket } from '../lists.ts'
import { ask } from '../testing.ts'

const { full, bank, bare, debtor } = notable()
/**
 * Asks for up to 500 rows, so that most tests get by with one page. `fields` comes later in the
 * object, so a `pageSize` in it wins.
 */
const post = async (service: string, fields: object) =>
  (await ask('POST', `/vqr/api/v1/development/${service}`, { pageSize: 500, ...fields })).data
/**
 * The `token` chooses the account, which matters for what is stored by user, such as collected
 * articles.
 */
const get = async (service: string, fields: object, token?: string) =>
  (await ask('GET', `/vqr/api/v1/development/${service}`, fields, { token })).data

// prettier-ignore
test.each<[cell: string, service: string, fields?: object, half?: string]>([
  ['荣誉资质', 'getHonorDetailInfo', { history: false }],
  ['历史荣誉资质', 'getHonorDetailInfo', { history: '1' }],
  ['历史荣誉资质', 'getHonorDetailInfo', { history: true }],
  ['新闻舆情', 'getSoNewsInfo'],
  ['企业公告', 'getFiStockAnnoInfo'],
  ['上榜榜单', 'getBillboardInfo'],
  ['竞品信息', 'getCompetingInfo', {}, 'competingInfo'],
  ['企业业务', 'getCompetingInfo', {}, 'enterpriseBusinessBO'],
  ['核心人员', 'getPersonIntroInfo'],
  ['融资信息', 'getBuInvestProjectInfo'],
])('the profile counts as many %s as %s with %j lists', async (cell, service, fields = {}, half = '') => {
  // The notable enterprises include extremes such as `bare`, whose counts may be 0. Ten ordinary
  // companies are added to them.
  for (const enterprise of [full, bank, bare, debtor, ...companies().slice(100, 110)]) {
    const data = await post(service, { pid: enterprise.pid, ...fields, pageSize: 10 })
    // `getCompetingInfo` answers with two lists at once, and `half` names the one to compare. The
    // other services have their `totalCount` at the top. The name of the enterprise is shown if
    // the check fails.
    expect((half ? data[half] : data).totalCount, enterprise.name).toBe(countOf(enterprise, cell))
  }
})

/**
 * This runs while the tests are being collected, because the table below needs the name of a
 * ranking before the first test starts.
 */
const ranking = { listName: (await post('getBillboardInfo', { pid: full.pid })).list[0].listName }

// prettier-ignore
test.each([
  ['getHonorFilter', 1, 'getHonorDetailInfo', 'honorType', { publishingDate: daysAgo(400).slice(0, 4) }],
  ['getHonorFilter', 2, 'getHonorDetailInfo', 'publishingDate', { honorType: '1', history: true }],
  ['getBillboardFilter', 1, 'getBillboardInfo', 'boardType', { listYear: daysAgo(400).slice(0, 4) }],
  ['getBillboardFilter', 2, 'getBillboardInfo', 'listYear', { boardType: '1' }],
  ['getBillboardDetailsFilter', 1, 'getBillboardDetails', 'province', ranking],
  ['getBillboardDetailsFilter', 2, 'getBillboardDetails', 'tagCode', ranking],
])('each option of %s, menu %i, finds as many rows as its count says', async (menu, selectType, list, field, others) => {
  // The menu and the list get the same other filters, but the menu isn't given the field whose
  // options it counts. In the first row, the honours of one year are counted by type; then each
  // type is sent as `honorType` together with that year, and `totalCount` must equal the count of
  // the option.
  const asked = { pid: full.pid, ...others }
  const options: Bucket[] = await post(menu, { ...asked, selectType })
  // With a single option, a list that ignored the filter would pass as well.
  expect(options.length).toBeGreaterThan(1)
  for (const { statisticValue, statisticCount } of options)
    expect((await post(list, { ...asked, [field]: statisticValue })).totalCount).toBe(statisticCount)
})

test('a ranking is in the lists of all enterprises on it', async () => {
  const { list } = await post('getBillboardDetails', ranking)
  // 500 is also the page size that `post` asks for, so this is a full page and not necessarily the
  // whole ranking.
  expect(list).toHaveLength(500)
  // Entries without a `pid` have no enterprise whose rankings could be asked for, so they are
  // skipped.
  for (const { pid } of list.slice(0, 30).filter(({ pid }: any) => pid))
    expect((await post('getBillboardInfo', { pid })).list).toContainEqual(expect.objectContaining(ranking))
})

// The period starts and ends today, so it would be empty if either end were excluded. The counts
// by sentiment must be equal with and without `emotion`, because the app offers them as the
// choices.
test('a period includes its first and last day, and choosing a sentiment leaves the counts of all sentiments as they are', async () => {
  const today = await post('getSoNewsInfo', { pid: full.pid, startTime: daysAgo(0), endTime: daysAgo(0) })
  expect(today.totalCount).toBe(2)
  const all = await post('getSoNewsInfo', { pid: full.pid })
  const negative = await post('getSoNewsInfo', { pid: full.pid, emotion: 3 })
  expect(negative.groupItems).toEqual(all.groupItems)
  expect(negative.list).toEqual(all.list.filter(({ emotion }: any) => emotion === 3))
})

test('the news of a group are those of its members, newest first, and each article agrees with its row', async () => {
  const { list, totalCount } = await post('getSoNewsInfo', { pid: full.pid, groupId: full.pid, pageSize: 40 })
  // The group is found by the `pid` of its member `full`. Its total must exceed the news of `full`
  // alone, which shows that other members contribute.
  expect(totalCount).toBeGreaterThan(countOf(full, '新闻舆情'))
  const days = list.map(({ newsTime }: any) => newsTime)
  // The dates are sorted as text and then reversed, which gives the newest first. Equal days don't
  // matter, as only the days are compared.
  expect(days).toEqual([...days].sort().reverse())
  for (const row of list) expect(await get('getSoNewsDetails', { id: row.id }, 'sample copy news')).toMatchObject(row)
  // An id that belongs to no article gives null and not an error.
  expect(await get('getSoNewsDetails', { id: `${bare.number}-0` })).toBeNull()
})

test("an article is collected for one account only, and one sample article can't be collected", async () => {
  const token = 'sample copy collector'
  const collect = (collectId: string, type: unknown) =>
    ask('POST', '/user/api/v1/collect/userCollect', { collectId, collectType: 1, type }, { token })
  const id = `${full.number}-0`
  const isCollected = async (by = token) => Boolean((await get('getSoNewsDetails', { id }, by)).collectType)
  // `type` may arrive as text or as a number. 1 collects the article and 2 removes it, and the
  // second account must not see the first one's choice.
  await collect(id, '1')
  expect([await isCollected(), await isCollected('sample copy other')]).toEqual([true, false])
  await collect(id, 2)
  expect(await isCollected()).toBe(false)
  expect((await collect(`${full.number}-${oddReports.uncollectable}`, 1)).success).toBe(false)
})

test('every product that a list names has a page', async () => {
  const { competingInfo, enterpriseBusinessBO } = await post('getCompetingInfo', { pid: full.pid })
  for (const { projectId, projectName } of [...competingInfo.list, ...enterpriseBusinessBO.list])
    expect(await get('getProjectDetails', { projectId })).toMatchObject([{ projectName }])
  // An unknown product gives an empty list, in the same form as a found one, which is a list of
  // one.
  expect(await get('getProjectDetails', { projectId: 'p999999' })).toEqual([])
})

test('the newest financing agrees with the profile, and is listed by the enterprise, its product and its representative', async () => {
  for (const enterprise of companies().filter(productOf).slice(0, 20)) {
    const product = productOf(enterprise)!
    const [newest] = (await post('getBuInvestProjectInfo', { pid: enterprise.pid })).list
    expect(newest).toMatchObject(product)
    // The financing of the product must begin with the same event as that of its enterprise, so
    // both lists need the same order.
    expect((await post('getProjectInfo', { projectId: product.projectId })).list[0]).toEqual(newest)
  }
  // The same service also takes the id of a person as `pid`. The representative's list must
  // contain the financing of the enterprise.
  const { list } = await post('getBuInvestProjectInfo', { pid: representativeOf(debtor)!.personId })
  expect(list).toContainEqual(expect.objectContaining(productOf(debtor)))
})
