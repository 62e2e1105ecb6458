/*
 * Checks that the numbers shown in different places for one person agree: the tabs, the
 * statistics, the lists, their filter menus and the pages of the enterprises. The tests send
 * requests through `ask` and mostly compare one answer with another, so few expected values are
 * written out. Most of them use the first person of the sample, who must have enough records of
 * every kind tested here.
 */
import { expect, test } from 'vitest'
import { notable } from '../data/enterprises.ts'
import { representativeOf } from '../data/parties.ts'
import { everybody } from '../data/people.ts'
import { ask } from '../testing.ts'

const [busy] = everybody()
/**
 * The test's own fields are spread last, so they can replace the person and the page size. The
 * large default page lets a test look at many rows in one request.
 */
const post = async (service: string, fields: object = {}) =>
  (await ask('POST', `/vqr/person/baseInfo/${service}`, { personId: busy.personId, pageSize: 1000, ...fields })).data
const business = async (service: string, fields: object) =>
  (await ask('POST', `/vqr/api/v1/business/${service}`, fields)).data
const statistic = async (name: string, fields: object) =>
  (await ask('GET', `/vqr/api/v1/person/statistic/${name}`, fields)).data

test.each([busy, representativeOf(notable().debtor)!])(
  'the profile, the tabs and the lists of $name have the same counts',
  async ({ personId }) => {
    // Takes the first group of tabs and indexes its cells by their displayed name, which is what
    // links them to the statistics below.
    const [{ children }] = await statistic('tab', { personId })
    const cells = Object.fromEntries(children.map(({ name, count }: any) => [name, count]))
    const counts = await statistic('getCategoryStatistic', { personId, pos: 'base' })
    // One row per page is enough, since the test reads just `totalCount`, which must not depend on
    // the page size.
    const total = async (service: string, fields?: object) =>
      (await post(service, { personId, pageSize: 1, ...fields })).totalCount
    // prettier-ignore
    for (const [key, service, queryType] of [
    ['operlists', 'selectPersonInvestInfoList', 1], ['touzilists', 'selectPersonInvestInfoList', 2], ['appointlists', 'selectPersonInvestInfoList', 9],
    ['allcolists', 'selectPersonRelateEntList', ''], ['partnerlists', 'selectPartnerList', ''],
  ] as const) {
    // `isQueryHistory` 1 asks for present records and 2 for past ones, in the same order as
    // `count` and `hisCount`.
    const [count, hisCount] = await Promise.all([1, 2].map(isQueryHistory => total(service, { queryType, isQueryHistory })))
    expect(counts[key]).toMatchObject({ count, hisCount })
    // The cell of the tab shows the present count alone, without the past records.
    expect(cells[counts[key].name]).toBe(count)
  }
    // Type 1 lists the enterprises that the person ultimately owns, and type 2 all holdings, which
    // matches the order of the two totals.
    const [benefitOwner, benefitNatural] = await Promise.all(
      [1, 2].map(type => total('selectFinalBenefitList', { type })),
    )
    expect(await post('selectBenefitStatData', { personId })).toEqual({ benefitOwner, benefitNatural })
    // The cell for benefits adds up both lists, so an enterprise that is in both counts twice: 3
    // and 5 rows would show as 8. A `groupOfRole` of 0 turns off the filter by role.
    expect(cells).toMatchObject({
      控制企业: await total('selectPersonControllerEntList'),
      间接持股企业: await total('selectIndirectHolderEntList'),
      最终受益人: benefitOwner + benefitNatural,
      所属集团: await total('selectOfGroupList', { groupOfRole: '0' }),
      新闻舆情: (await ask('POST', '/vqr/api/v1/development/getSoNewsByPerson', { personId })).data.totalCount,
    })
  },
)

// prettier-ignore
test.each([
  ['selectPersonRelateEnt', { keyword: '有限' }, ['entStatus', 'provinceCode', 'industryFirstCode']],
  ['selectIndirectHolderEnt', { startShareRatio: '1' }, ['entStatus', 'provinceCode', 'industryFirstCode']],
  ['selectFinalBenefit', { type: 2 }, ['entStatus', 'provinceCode', 'industryFirstCode', 'benefitType']],
])('each option of %s finds as many rows as its count says, together with other filters', async (service, filters, fields) => {
  // The position in `fields` gives the `statType`, so the order must be that of the menus: status,
  // region, industry and then benefit.
  for (const [index, field] of fields.entries()) {
    const buckets = await post(`${service}StatList`, { ...filters, statType: index + 1 })
    // With a single option, a filter that did nothing could still find the right number of rows.
    expect(buckets.length).toBeGreaterThan(1)
    for (const { statisticValue, statisticCount } of buckets) {
      // The menu and the list get the same other filters, so an option that says 3 must find
      // exactly 3 rows.
      expect((await post(`${service}List`, { ...filters, [field]: statisticValue, pageSize: 1 })).totalCount).toBe(statisticCount)
    }
  }
})

test('a filter by share includes both bounds and ignores a bound that is no number, and the rows are sorted', async () => {
  const rows = async (fields: object) => (await post('selectPersonInvestInfoList', { queryType: 2, ...fields })).list
  const all = await rows({ sortField: 'regCapAmt', sort: 'DESC' })
  const capitals = all.map(({ regCapAmt }: any) => regCapAmt)
  // A capital of 0 is sent as null, which the subtraction treats as 0 again, so such rows belong
  // at the end.
  expect(capitals).toEqual(capitals.toSorted((a: number, b: number) => b - a))
  const [{ shareRatio, pid }] = all
  // With both bounds equal to the row's own share, the row is found only if both are inclusive.
  // One bound is sent as it came and the other as text, and both forms must work.
  expect(await rows({ startShareRatio: shareRatio, endShareRatio: `${shareRatio}` })).toContainEqual(
    expect.objectContaining({ pid }),
  )
  // The text turns into NaN, for which the filter lets all rows through.
  expect(await rows({ startShareRatio: '很多' })).toHaveLength(all.length)
})

test('a holding has the same share and reason in the lists of the person and of the enterprise', async () => {
  const [indirect] = (await post('selectIndirectHolderEntList')).list
  // The same holding is looked up from the enterprise's side, where the person is found by name
  // and the share is called `benefitShare`.
  expect((await business('shareholderLink', { pid: indirect.pid, name: busy.name })).benefitShare).toBe(
    indirect.shareRatio,
  )
  // Type 1 is the list of ultimate ownership. Its `judgeReason` must equal the `reason` that the
  // enterprise gives for the same person.
  const { pid, shareRatio, judgeReason } = (await post('selectFinalBenefitList', { type: 1 })).list.at(-1)
  expect((await business('ultimateBenefitPersonList', { pid, pageSize: 20 })).list).toContainEqual(
    expect.objectContaining({ invName: busy.name, benefitShare: shareRatio, reason: judgeReason }),
  )
})

test("two partners share as many enterprises as the partner's card says", async () => {
  const [{ personId: partnerPersonId, partnerNum }] = (await post('selectPartnerList', { pageSize: 1 })).list
  const [present, former] = await Promise.all(
    [1, 2].map(isQueryHistory => post('selectPartnerDetail', { partnerPersonId, isQueryHistory })),
  )
  expect(present.list).toHaveLength(partnerNum)
  // Without past enterprises in common, the sum below would not show that they are counted.
  expect(former.list).not.toHaveLength(0)
  // With 4 present and 2 past enterprises, `allCount` has to be 6.
  expect(present.groupItems).toEqual({
    allCount: partnerNum + former.totalCount,
    partneringCount: partnerNum,
    anotherCount: former.totalCount,
  })
})
