/*
 * Checks the relation and recruitment lists against the data they are made from, and against each
 * other. Each test sends requests through `ask`, mostly by way of `page`, and compares totals or
 * rows. Sample enterprises come from `notable()` and `companies()`, so the expected numbers are
 * computed from the data and not written down here.
 */
import { expect, test } from 'vitest'
import { countOf } from '../data/dimensions.ts'
import { companies, notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

/**
 * Later fields win in the spread, so a test can replace the default page size of 10 through
 * `more`.
 */
const page = async (path: string, pid: string, more = {}) =>
  (await ask('POST', path, { pid, pageCurrent: 1, pageSize: 10, ...more })).data

test('a profile counts as many relations and job postings as their lists hold', async () => {
  const lists = {
    最终受益人: 'benefitPersonList',
    实际控制人: 'actualControllerList',
    疑似关系: 'suspectRelList',
    协同股东: 'associateShareholderList',
    招聘: '../../../manage/info/selectRecruitInfoList',
  }
  // The samples range from richly filled to bare, and one ordinary company from the long list is
  // among them.
  for (const enterprise of [notable().full, notable().bank, notable().bare, companies()[300]]) {
    for (const [dimension, name] of Object.entries(lists)) {
      // Names resolve against the business folder, so the three `../` of the recruitment entry
      // climb to `/vqr/` and give `/vqr/manage/info/selectRecruitInfoList`. The base must keep its
      // final slash, or `business` itself would be dropped.
      const path = new URL(name, 'http://localhost/vqr/api/v1/business/').pathname
      // The name and the dimension stand on both sides of the comparison only so that a failure
      // shows which list was wrong.
      expect([enterprise.name, dimension, (await page(path, enterprise.pid)).totalCount]).toEqual([
        enterprise.name,
        dimension,
        countOf(enterprise, dimension),
      ])
    }
  }
})

test('an enterprise and its co-shareholder both hold shares in each enterprise that they have in common', async () => {
  const { pid } = notable().full
  const {
    list: [partner],
  } = await page('/vqr/api/v1/business/associateShareholderList', pid)
  expect(partner.commonEpList).toHaveLength(partner.commomCount)
  // Each common enterprise is looked up from the other direction: its own shareholder list must
  // name both holders with the same percentages.
  for (const { pid: held, selfInvInsto, shareholderInvInsto } of partner.commonEpList) {
    // The large page size keeps both holders on the first page, however far down the list they
    // are.
    const { list } = await page('/vqr/api/v1/business/shareholderCurrentList', held, { pageSize: 1000 })
    expect(list).toEqual(
      expect.arrayContaining([
        expect.objectContaining({ invPid: pid, invInsto: selfInvInsto }),
        expect.objectContaining({ invName: partner.invName, invInsto: shareholderInvInsto }),
      ]),
    )
  }
})

test('each option in the menus of the job postings finds as many rows as its count says, together with the other menus', async () => {
  const { pid } = notable().full
  const menu = (selectType: number, more = {}) =>
    ask('POST', '/vqr/manage/info/selectRecruitStatList', { pid, selectType, ...more }).then(({ data }) => data)
  const [{ statisticValue: experience }] = await menu(2)
  // The places are counted with the experience already chosen, so the count of a place holds for
  // both filters together, which is what the next request asks for.
  const [place] = await menu(1, { experience })
  const found = await page('/vqr/manage/info/selectRecruitInfoList', pid, {
    experience,
    location: place.statisticValue,
    dateSortType: '0',
  })
  expect(found.totalCount).toBe(place.statisticCount)
  const dates = found.list.map(({ releaseDate }: { releaseDate: string }) => releaseDate)
  // Sort type 0 means oldest first. The copy is needed because `sort` changes its array in place,
  // and the comparison would then hold for any order.
  expect(dates).toEqual([...dates].sort())
})
