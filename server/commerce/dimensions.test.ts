/*
 * Checks that the profile of an enterprise and the services behind its lists agree. The helpers
 * `get` and `post` send requests through `ask` and return only the data, and the expected values
 * come from the sample data or from a second service. Several tests take an ID from one answer and
 * use it in the next request, so the order of their steps matters.
 */
import { expect, test } from 'vitest'
import { countOf, dimensionsOf } from '../data/dimensions.ts'
import { branchesOf, companies, enterpriseOf, notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

const { full, debtor, bare } = notable()
const [D, M, I] = ['/vqr/api/v1/datalist/', '/vqr/manage/info/', '/vqr/api/v1/industry/']
const get = async (path: string, fields: object) => (await ask('GET', path, fields)).data
/**
 * The large page size brings the whole list in one answer, so that its length can be compared with
 * a count. `fields` comes last and can replace the enterprise.
 */
const post = async (path: string, fields: object = {}) =>
  (await ask('POST', path, { pid: full.pid, pageSize: 999, ...fields })).data

test.each([
  ['网络推广', '/vqr/api/v1/development/networkPromotionPage'],
  ['创始团队', `${D}getFoundingTeamList`],
  ['网店信息', `${M}selectOnlineShopList`],
  ['参展信息', `${D}getBuExpoInfoList`],
  ['破产重整', `${D}bankruptcyReorganizationPage`],
  ['劳动仲裁', `${D}laborArbitrationPage`],
  ['股权质押', `${D}getStockPledgeList`],
  ['土地信息', `${M}getXlbLaLandTransList`],
  ['店铺信息', `${M}selectShopInfoList`],
  ['建筑信息', `${I}archProjectInfoPage`],
  ['建筑企业信用', `${I}getArchEntCreditList`],
  ['从业人员', `${I}getPractitionerList`],
])('the profile counts as many "%s" as the list has', async (name, path) => {
  // The sample mixes special enterprises with a branch and five ordinary companies, at positions
  // 300 to 304.
  const branch = branchesOf(full)[0]
  for (const enterprise of [full, debtor, bare, branch, ...companies().slice(300, 305)])
    expect((await post(path, { pid: enterprise.pid })).list).toHaveLength(countOf(enterprise, name))
  // Two empty lists would agree as well, so one enterprise must have more than ten entries. For
  // bankruptcies, this is the debtor.
  expect(countOf(name === '破产重整' ? debtor : full, name)).toBeGreaterThan(10)
})

test('an exhibition is in the lists of all its exhibitors', async () => {
  const [{ expoId }] = (await post(`${D}getBuExpoInfoList`)).list
  // Exhibitors that aren't enterprises of the sample have an empty `pid`, so there is no list to
  // request for them.
  const exhibitors = (await post(`${D}getBuExpoEntList`, { expoId })).list.filter((row: any) => row.pid)
  expect(exhibitors.length).toBeGreaterThan(10)
  for (const { pid } of exhibitors)
    expect((await post(`${D}getBuExpoInfoList`, { pid })).list).toContainEqual(expect.objectContaining({ expoId }))
})

test('the applicant of a bankruptcy lists it too, and one sample enterprise has only past bankruptcies', async () => {
  const { list } = await post(`${D}bankruptcyReorganizationPage`, { pid: debtor.pid, isHistory: 0 })
  // Not every applicant needs to be an enterprise of the sample data. The test needs a row whose
  // applicant is one, because it then requests that enterprise's own list.
  const row = list.find(({ proposerPid }: any) => enterpriseOf(proposerPid))
  expect((await post(`${D}bankruptcyReorganizationPage`, { pid: row.proposerPid })).list).toContainEqual(row)

  // This enterprise has no current bankruptcy but at least one past one, so its cell must show 0
  // as `count` and the past ones as `relCount`.
  const former = companies().find(company => !countOf(company, '破产重整') && countOf(company, '历史破产重整'))!
  const cell = dimensionsOf(former)[1].children.find(({ name }) => name === '破产重整')
  expect(cell).toMatchObject({ count: 0, relCount: countOf(former, '历史破产重整') })
})

test('the land totals are those of the rows, and choosing an option of one menu filters the counts of the other', async () => {
  const { list } = await post(`${M}getXlbLaLandTransList`)
  // The service sends the number of plots first and their area second. The destructuring relies on
  // this order.
  const [count, area] = (await post(`${M}getXlbLaLandTransStat`)).map((bucket: any) => bucket.statisticCount)
  expect(count).toBe(list.length)
  // The service rounds the area to two decimals, so the sum of the rows can differ slightly.
  expect(area).toBeCloseTo(list.reduce((sum: number, { landArea = 0 }) => sum + landArea, 0))
  // This skips the first region and takes the second, so the enterprise needs plots in at least
  // two regions.
  const [, { statisticValue: region, statisticCount }] = await post(`${M}getXlbLaLandTransStatList`, { selectType: 1 })
  const uses = await post(`${M}getXlbLaLandTransStatList`, { selectType: 2, region })
  // Each plot of the region falls under one land use. If the region has 4 plots, the uses must add
  // up to 4, for example 3 + 1.
  expect(uses.reduce((sum: number, use: any) => sum + use.statisticCount, 0)).toBe(statisticCount)
})

test('the details of project members and of practitioners each come only from their own service', async () => {
  const [{ projectNo }] = (await post(`${I}archProjectInfoPage`)).list
  const [onProject] = (await post(`${I}archProjectPersonInfoPage`, { projectNo })).list
  const [practitioner] = (await post(`${I}getPractitionerList`)).list
  // Requests both IDs from the same service. The names come back in the order of the IDs, and a
  // person whom the service doesn't know gives undefined.
  const namesAt = (path: string) =>
    Promise.all([onProject, practitioner].map(async ({ id }) => (await get(I + path, { id }))?.name))
  expect(await namesAt('archProjectPersonDetail')).toEqual([onProject.name, undefined])
  expect(await namesAt('getArchPersonInfoDetail')).toEqual([undefined, practitioner.name])
})
