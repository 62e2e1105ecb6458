/*
 * Tests the lists and details about an enterprise's business through the API, and compares them
 * with each other and with the sample data. `data` sends a request, requires success and unwraps
 * the answer; `get`, `post` and `page` build on it and ask about `full` unless told otherwise. The
 * main rule under test is agreement: counts match lists, filter options match rows, and two
 * enterprises tell the same about their relation.
 */
import { describe, expect, test } from 'vitest'
import { whoIs } from '../account/sessions.ts'
import { countOf } from '../data/dimensions.ts'
import { branchesOf, companies, enterpriseOf, notable, type Enterprise } from '../data/enterprises.ts'
import { casesOf, caseOf, opponentsOf } from '../data/risks/cases.ts'
import { isEnterprise } from '../data/parties.ts'
import { api } from '../api.ts'
import { ask } from '../testing.ts'

const { full, debtor, bank, bare } = notable()

/**
 * A bare service name gets the prefix of the info service; one that begins with "/" is taken as
 * the whole path. `fields` come last, so a test can replace the `pid` or the page size. The size
 * of 500 is meant to bring a whole list in one page.
 */
async function data(method: 'GET' | 'POST', service: string, fields: object, { pid }: Enterprise = full) {
  const path = service.startsWith('/') ? service : `/vqr/manage/info/${service}`
  const answer = await ask(method, path, { pid, pageSize: 500, ...fields })
  expect(answer.success, `${service}: ${answer.msg}`).toBe(true)
  return answer.data
}
const get = (service: string, fields = {}, about?: Enterprise) => data('GET', service, fields, about)
const post = (service: string, fields = {}, about?: Enterprise) => data('POST', service, fields, about)
async function page(service: string, fields = {}, about?: Enterprise) {
  const answer = await post(service, fields, about)
  // Some services put the page into `bos`, others answer with the page itself.
  return (answer.bos ?? answer) as { list: any[]; totalCount: number }
}

// prettier-ignore
test.each([
  ['纳税人资质', 'selectTaxPlayerTypeList', {}],
  ['信用评价', 'selectTaxRatingList', {}],
  ['抽查检查', 'selectSpotCheckList', {}],
  ['双随机抽查', 'selectRandomCheckList', {}],
  ['游戏审批', 'selectGameList', {}],
  ['行政许可', 'selectPermissionList', { isQueryHistory: 0 }],
  ['历史行政许可', 'selectPermissionList', { isQueryHistory: 1 }],
  ['电信许可', 'selectTelecomCertList', {}],
  ['资质证书', 'selectCertInfoList', {}],
  ['经营商品', 'selectCommodityList', {}],
  ['招投标', 'selectBuddingList', {}],
  ['债券信息', 'selectBondList', {}],
  ['供应商', 'selectSupplyBo', { cooperationIdentity: 1 }],
  ['客户', 'selectSupplyBo', { cooperationIdentity: 2 }],
  ['竞争对手', 'selectCompetitorStatsList', {}],
])('the profile counts as many %s as the list has', async (name, service, fields) => {
  // Besides the notable enterprises, six ordinary ones are checked, as their records may differ in
  // kind and number.
  for (const enterprise of [full, debtor, bank, bare, ...companies().slice(100, 106)])
    expect((await page(service, fields, enterprise)).totalCount, enterprise.name).toBe(countOf(enterprise, name))
  // Without these two lines the comparison would also pass if list and count were both empty
  // everywhere.
  expect(countOf(full, name)).toBeGreaterThan(4)
  expect(countOf(bare, name)).toBe(0)
})

// prettier-ignore
test.each([
  ['selectSpotCheckList', 'selectSpotCheckStatList', ['result'], {}],
  ['selectGameList', 'selectGameStatList', ['gameCategory'], {}],
  ['selectBondList', 'selectBondStatList', ['bondType', 'endTimeStatus'], {}],
  ['selectCertInfoList', 'selectCertInfoStatDataList', ['certStatus', 'certType', 'issueDate'], { keyword: '认证' }],
  ['selectCommodityList', 'selectCommodityInfoStatList', ['commodityClassificationCode', 'barcodeStatus', 'marketYearLimit'], {}],
  ['selectBuddingList', 'selectBiddingStatList', ['bidType', 'pubDate', 'province', 'type'], { keyword: '开发' }],
  ['selectSupplyBo', 'selectSupplyChainStatList', ['year'], { cooperationIdentity: 2 }],
  ['selectCompetitorStatsList', 'selectStatDom', ['dom'], { statType: 2 }],
])('each filter option of %s finds as many rows as its count says, whatever is selected in its menu', async (service, counts, fields, others) => {
  for (const [index, field] of fields.entries()) {
    // `selectType` is the place of the menu, counted from 1: for `selectBondList`, 1 asks for
    // `bondType` and 2 for `endTimeStatus`. The menu's own field is set to "none", which fits no
    // option. The counts must come out in spite of it, because a menu has to go on offering its
    // other options after one is selected.
    const buckets = await post(counts, { ...others, selectType: index + 1, [field]: 'none' })
    expect(buckets.length, field).toBeGreaterThan(1)
    // Options can have a second level in `subList`, and those are checked in the same way.
    // `others` goes to both requests, so the counts must respect the filters outside the menu.
    for (const { statisticValue, statisticCount } of buckets.flatMap((one: any) => [one, ...(one.subList ?? [])]))
      expect((await page(service, { ...others, [field]: statisticValue })).totalCount, field).toBe(statisticCount)
  }
})

test('tax records agree with the registration and the profile', async () => {
  const { qualification } = await get('/vqr/api/v1/business/comInfo')
  // The qualification in the newest tax record is compared with the one in the registration, which
  // comes from another service.
  expect((await page('selectTaxPlayerTypeList')).list[0]).toMatchObject({ qualification, unicd: full.creditCode })
  expect((await page('selectTaxRatingList')).list[0].rating).toBe('A')
})

test('an enterprise has at most one tax rating a year, and none from before it was founded', async () => {
  for (const enterprise of [bank, ...companies().slice(0, 30)]) {
    const { list } = await page('selectTaxRatingList', {}, enterprise)
    // Rows without a year are left out of the comparison.
    const years = list.flatMap(({ year }) => year ?? [])
    // The right side drops repeated years and years before the founding, so it equals the left
    // only if there are none. The ratings 2021, 2020, 2020 would give 2021, 2020 and fail.
    expect(years).toEqual([...new Set(years)].filter(year => year >= enterprise.established.slice(0, 4)))
  }
})

test("a tender found by the enterprise's role names it in that role, and its page opens without `pid`", async () => {
  // For each `bidType`, where the tender's page names the units in that role. `recruitUnit` is a
  // single unit and the others are lists, so it is put into an array.
  const roles = {
    1: (page: any) => [page.recruitUnit],
    2: (page: any) => page.biddingWinningUnit,
    3: (page: any) => page.proxyUnit,
  }
  for (const [bidType, unitsOf] of Object.entries(roles)) {
    const [{ projectId }] = (await page('selectBuddingList', { bidType })).list
    // The empty `pid` replaces the one that `data` adds, so the tender must be found by
    // `projectId` alone.
    const { detailBos } = await post('selectBiddingDetail', { projectId, pid: '' })
    expect(unitsOf(detailBos[0])).toContainEqual({ pid: full.pid, entName: full.name })
  }
})

test('every barcode has a picture, except one with a wrong check digit', async () => {
  // Goods without a barcode have no picture to ask for.
  const goods = (await page('selectCommodityList')).list.filter(({ barcode }) => barcode)
  for (const { barcode, barcodeOssid } of goods)
    expect(await (await api.request(barcodeOssid)).text()).toContain(barcode)
  // Raises the last digit by one, and 9 becomes 0. The check digit follows from the digits before
  // it, so another one in its place is always wrong.
  const wrong = goods[0].barcodeOssid.replace(/\d$/, (digit: string) => (Number(digit) + 1) % 10)
  expect((await api.request(wrong)).status).toBe(404)
})

test('the page of a double-random check is added to the browse history', async () => {
  const [{ id, raninsTaskName }] = (await page('selectRandomCheckList', {}, debtor)).list
  // The request and `whoIs` use the same token, so the visits read below are those of the user who
  // opened the page. The token is this test's own, which keeps visits of other tests out of the
  // way.
  const token = 'sample copy checks'
  await ask('GET', '/vqr/manage/info/selectRandomCheckDetail', { id }, { token })
  expect(whoIs(token).user.visits()[0]).toMatchObject({ keyId: id, browseName: raninsTaskName, contentTypeCode: 15 })
})

describe('trade', () => {
  // With `cooperationIdentity` 1 the other enterprise is the supplier of `about`; with 2 it is the
  // customer.
  const deals = async (about: Enterprise, cooperationIdentity: number, cooperationPid: string) =>
    (await page('selectSupplyEventList', { cooperationIdentity, cooperationPid }, about)).list
  // Only amount and date are compared, since each side's rows name the other party.
  const amounts = (rows: any[]) => rows.map(({ tradeAmount, publishDate }) => [tradeAmount, publishDate])

  test('a supplier and its customer list the same deals, and the list of suppliers shows the newest one', async () => {
    const suppliers = (await page('selectSupplyBo', { cooperationIdentity: 1 })).list
    // A supplier without a `pid` can't be asked for its own list, so it is left out here and
    // checked at the end.
    for (const row of suppliers.filter(({ cooperateEntPid }) => cooperateEntPid)) {
      const bought = await deals(full, 1, row.cooperateEntPid)
      // The row in the list of suppliers must be the first deal in full, not just have the same
      // amount.
      expect(bought[0]).toEqual(row)
      // Now the supplier is asked about `full` as its customer. The order must be the same too.
      expect(amounts(await deals(enterpriseOf(row.cooperateEntPid)!, 2, full.pid))).toEqual(amounts(bought))
    }
    expect(await deals(full, 1, '')).toMatchObject([{ cooperateEntName: notable().nameless.name }])
  })

  test('the relation between two enterprises lists the same deals as the list of suppliers', async () => {
    const asked = { riskPid: debtor.pid, relationType: 7, relationPartyType: 10 }
    const { list } = await page('/vqr/api/v1/datalist/getRelationRiskDetailList', asked)
    // A fixed number makes sure that the next line doesn't compare two empty lists.
    expect(list).toHaveLength(25)
    expect(amounts(list)).toEqual(amounts(await deals(full, 1, debtor.pid)))
  })
})

describe('competitors', () => {
  test('two enterprises that are opponents in a lawsuit about competition list each other as competitors', async () => {
    // The sample data must contain such a lawsuit with an enterprise on the other side. If it
    // doesn't, the test breaks here.
    const suit = casesOf(full).find(
      suit => suit.cause.field === 'competition' && opponentsOf(suit, full).some(isEnterprise),
    )!
    const other = opponentsOf(suit, full).find(isEnterprise)!
    // Checked both ways, because each enterprise has a list of its own and one could lack the
    // other.
    for (const [one, two] of [
      [full, other],
      [other, full],
    ])
      expect((await page('selectCompetitorStatsList', { keyword: two.name }, one)).list[0].competitorPid).toBe(two.pid)
  })

  test('an enterprise does not compete with its own branches', async () => {
    // Compared by `pid`, as a branch's name may resemble that of another enterprise.
    const own = branchesOf(full).map(({ pid }) => pid)
    const { list } = await page('selectCompetitorStatsList')
    expect(list.filter(({ competitorPid }) => own.includes(competitorPid))).toEqual([])
  })

  test('the tags of a competitor count records that exist, and every type of tag occurs in the list', async () => {
    // How to open a record behind each type of tag. Type 3 has no page to open here, so its record
    // only needs an id.
    const finds: Record<number, (row: any) => Promise<unknown>> = {
      1: async row => caseOf(row.referenceNo[0]),
      2: async ({ projectId }) => (await post('selectBiddingDetail', { projectId })).detailBos[0],
      3: async ({ id }) => id,
      4: ({ id }) => get('selectCertInfoDetailById', { id }),
    }
    const { list } = await page('selectCompetitorStatsList')
    for (const { competitorPid, statCountBo = [] } of list) {
      for (const { type, count } of statCountBo) {
        // The tag's type serves as `selectType`, and the list of details must have as many records
        // as the tag says. Only the first record is opened.
        const records = await page('selectCompetitorDetail', { competitorPid, selectType: type })
        expect(records.totalCount).toBe(count)
        expect(await finds[type](records.list[0])).toBeTruthy()
      }
    }
    // Looks at the first tag of each competitor. So each type has to come first somewhere, and
    // undefined requires at least one competitor without tags.
    expect(new Set(list.map(({ statCountBo }) => statCountBo?.[0].type))).toEqual(new Set([1, 2, 3, 4, undefined]))
  })
})
