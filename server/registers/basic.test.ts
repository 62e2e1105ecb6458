/*
 * Checks that answers which show the same facts in different places agree with each other: counts
 * on tabs and in menus against the lists behind them, and single records against rows of a list.
 * Each test asks for both sides over the API and compares them, so the numbers in the sample data
 * can change without breaking most of the tests. The enterprises are chosen for the data that a
 * test needs.
 */
import { expect, test } from 'vitest'
import { companies, notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

/**
 * Loads the first page of ten rows, unless `more` has other paging fields, which win because they
 * are spread last.
 */
const page = async (name: string, pid: string, more = {}) =>
  (await ask('POST', `/vqr/api/v1/business/${name}`, { pid, pageCurrent: 1, pageSize: 10, ...more })).data

test('the tabs for current and former persons have the counts of their lists', async () => {
  for (const { pid } of [notable().full, notable().signs, companies()[300]]) {
    const { data } = await ask('GET', '/user/statistic/getCategoryStatistic', { pid, pos: 'base' })
    // `totalCount` covers the whole list and not just the loaded page, so one page of each list is
    // enough.
    const totals = [await page('personList', pid), await page('historyPersonList', pid)].map(
      ({ totalCount }) => totalCount,
    )
    expect(totals).toEqual([data.mainmembers.count, data.mainmembers.hisCount])
  }
})

test('the profile counts the former values of the registration', async () => {
  for (const { pid } of [notable().full, notable().debtor, notable().bare]) {
    const { data: groups } = await ask('GET', '/user/statistic/tab', { pid, pos: 'base' })
    // The cells are nested in groups, so they are flattened before the search by name.
    const cell = groups.flatMap(({ children }: any) => children).find(({ name }: any) => name === '历史工商信息')
    const { data: kinds } = await ask('GET', '/vqr/api/v1/business/historyComInfo', { pid })
    // The cell counts the single former values and not their kinds: two kinds with three values
    // and one value make 4.
    expect(kinds.flatMap(({ children }: any) => children)).toHaveLength(cell.count)
  }
})

test('the legal representative is the first of the key persons, with the same share', async () => {
  for (const { pid } of [notable().full, notable().bare, companies()[1]]) {
    const { data } = await ask('GET', '/vqr/api/v1/business/getLegalPerson', { pid })
    const {
      list: [first],
    } = await page('personList', pid)
    // For a representative without a share, one answer has 0 and the other null. `|| null` makes
    // the two equal before they are compared.
    expect([data.name, data.positionCn, data.invInsto || null]).toEqual([first.name, first.positionCn, first.invInsto])
  }
})

test('branches can be filtered by status, and the last page of 10,000 can be loaded', async () => {
  const { pid } = notable().bank
  const closed = await page('branchList', pid, { entStatus: 3 })
  expect(closed.list.every(({ entStatus }: any) => entStatus === 3)).toBe(true)
  // Page 1000 with ten rows per page ends exactly at row 10,000. The status 0 stands for no
  // filter, so the count is that of all branches.
  expect(await page('branchList', pid, { entStatus: 0, pageCurrent: 1000 })).toMatchObject({
    totalCount: 10_000,
    list: { length: 10 },
  })
})

test('each option in the menus of the investments finds as many rows as its count says', async () => {
  const { pid } = notable().full
  // The order matters: the position of a field plus one is the `selectType` that asks for its
  // menu.
  const fields = ['entStatus', 'provinceCode', 'industryFirstCode']
  for (const isHistory of [false, true]) {
    for (const [index, field] of fields.entries()) {
      const { data: menu } = await ask('POST', '/vqr/api/v1/business/investListStat', {
        pid,
        isHistory,
        selectType: index + 1,
      })
      // Tests the first option of a menu, so `full` needs at least one current and one former
      // investment.
      const { statisticValue, statisticCount } = menu[0]
      expect((await page('investList', pid, { isHistory, [field]: statisticValue })).totalCount).toBe(statisticCount)
    }
  }
  // Here the bounds are sent as text, while the shares in the rows are compared as numbers. A
  // share of exactly 50 may be in the list.
  const most = await page('investList', pid, { isHistory: false, invInstoFrom: '50', invInstoTo: '100.000001' })
  expect(most.list.every(({ invInsto }: any) => invInsto >= 50)).toBe(true)
})

test('the counts in the menu of changes add up to the whole list, and a former address is the one before a change', async () => {
  const { pid } = notable().full
  const { groupItems, totalCount } = await page('alterList', pid)
  const counts = groupItems.altTypes.map(({ statisticCount }: any) => statisticCount)
  // Holds only if each change belongs to exactly one option. `reduce` has no initial value and
  // would throw on an empty menu, so `full` needs at least one change.
  expect(counts.reduce((sum: number, count: number) => sum + count)).toBe(totalCount)
  const { statisticValue, statisticCount } = groupItems.altTypes[0]
  expect((await page('alterList', pid, { altType: statisticValue })).totalCount).toBe(statisticCount)
  const { data: groups } = await ask('GET', '/vqr/api/v1/business/historyComInfo', { pid })
  // Type 4 selects the changes of address. The first of them has to be the first former address
  // too, so both lists must have the same order.
  const { list } = await page('alterList', pid, { altType: 4 })
  expect(groups.find(({ altTypeDesc }: any) => altTypeDesc === '历史地址').children[0].altContent).toBe(
    list[0].altBefore,
  )
})
