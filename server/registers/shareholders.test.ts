import { expect, test } from 'vitest'
import { notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

const business = async (name: string, fields: object) =>
  (await ask('POST', `/vqr/api/v1/business/${name}`, fields)).data

test('the amounts above the shareholders part them, the open one at the end included', async () => {
  const { pid } = notable().bank
  const menu: { statisticValue: string; statisticCount: number }[] = await business('shareholderListStat', {
    pid,
    selectType: 1,
  })
  expect(menu.at(-1)!.statisticValue).toBe('5000')
  for (const { statisticValue, statisticCount } of menu) {
    const [invSubConAmFrom, invSubConAmTo = ''] = statisticValue.split(',')
    expect((await business('shareholderList', { pid, invSubConAmFrom, invSubConAmTo })).totalCount).toBe(statisticCount)
  }
})

test('the counts on the pair of tabs are those of the present and the former shareholders', async () => {
  const { pid } = notable().full
  const {
    data: { partners },
  } = await ask('GET', '/user/statistic/getCategoryStatistic', { pid, pos: 'base' })
  const totals = [await business('shareholderList', { pid }), await business('shareholderHistoryList', { pid })].map(
    ({ totalCount }) => totalCount,
  )
  expect(totals).toEqual([partners.count, partners.hisCount])
})
