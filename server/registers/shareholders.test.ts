/*
 * Checks that the counts shown in the shareholder menu and on the profile tabs agree with the
 * totals of the lists behind them, using one sample enterprise for each test.
 */
import { expect, test } from 'vitest'
import { notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

const business = async (name: string, fields: object) =>
  (await ask('POST', `/vqr/api/v1/business/${name}`, fields)).data

test('each amount in the menu finds as many shareholders as its count says, also the last one without an upper bound', async () => {
  const { pid } = notable().bank
  const menu: { statisticValue: string; statisticCount: number }[] = await business('shareholderListStat', {
    pid,
    selectType: 1,
  })
  // The menu must end with the open option, or the loop would not test a range without an upper
  // bound.
  expect(menu.at(-1)!.statisticValue).toBe('5000')
  for (const { statisticValue, statisticCount } of menu) {
    // An option such as `100,500` splits into the two bounds of the request. The last option,
    // `5000`, has no second part, so the default takes its place.
    const [invSubConAmFrom, invSubConAmTo = ''] = statisticValue.split(',')
    expect((await business('shareholderList', { pid, invSubConAmFrom, invSubConAmTo })).totalCount).toBe(statisticCount)
  }
})

test('the tabs for current and former shareholders have the counts of their lists', async () => {
  const { pid } = notable().full
  const {
    data: { partners },
  } = await ask('GET', '/user/statistic/getCategoryStatistic', { pid, pos: 'base' })
  // `Promise` results are awaited one after the other inside the array, so the current total comes
  // first and the former one second, in the order of the expected counts.
  const totals = [await business('shareholderList', { pid }), await business('shareholderHistoryList', { pid })].map(
    ({ totalCount }) => totalCount,
  )
  expect(totals).toEqual([partners.count, partners.hisCount])
})
