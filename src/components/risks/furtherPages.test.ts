/*
 * Checks how a risk list's sum and filter menus behave while further pages load. The real paging,
 * menu and sum code runs on a mocked `ask`. In the first test, the list's own answer carries the
 * sum and the years; in the second, the sum has its own request at `/sum`.
 */
import { expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import { usePagedList } from '@/components/records/usePagedList'
import { useRiskMenus } from './useRiskMenus'
import { useRiskSum } from './useRiskSum'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))

test('if a further page comes without the sum and the years, both stay as they were', async () => {
  // Each answer brings one row of a `totalCount` of 2, so a further page remains after `restart`.
  const answer = (more: object) =>
    vi.mocked(ask).mockResolvedValueOnce({ ok: true, data: { list: [{}], totalCount: 2, ...more }, body: {} as never })
  const row = { menus: [{ title: '年份不限', field: 'courtYear', at: 'years' }] }
  const menus = useRiskMenus(row, undefined, Object, String)
  const list = usePagedList(() => ({ path: '/' }), { onPage: data => menus.follow(data?.groupItems) })
  const sum = useRiskSum({ tip: { title: '', text: '' } }, row, list, Object)
  const shown = () => [sum.figures.value?.[0].text, menus.bar()[0].menu.options.map(({ label }) => label)]

  answer({ groupItems: { amounts: { statisticCount: 7 }, years: [{ statisticName: '2024', statisticValue: 2024 }] } })
  await list.restart()
  expect(shown()).toEqual(['7万元', ['不限', '2024']])
  answer({})
  await list.more()
  expect(list.rows).toHaveLength(2)
  expect(shown()).toEqual(['7万元', ['不限', '2024']])
})

test('rows stay visible while the sum, whose first request failed, is requested again with a further page', async () => {
  const page = { ok: true as const, data: { list: [{}], totalCount: 2 }, body: {} as never }
  const answerSum = vi.fn(async () => ({ ok: false as const, code: '' }))
  vi.mocked(ask).mockImplementation(async path => (path === '/sum' ? answerSum() : page))
  const list = usePagedList(() => ({ path: '/' }))
  const sum = useRiskSum({ tip: { title: '', text: '' }, path: '/sum' }, {}, list, Object)
  // Not awaited, because the next check must see the sum while its request is still pending.
  sum.restart()
  expect(sum.waits.value).toBe(true)
  await list.restart()
  expect([sum.failed(), sum.waits.value]).toEqual([true, false])

  // This promise never settles, so the checks run while the second request for the sum is pending:
  // the failure is already reset, yet `waits` stays false.
  answerSum.mockReturnValue(new Promise(() => {}))
  await list.more()
  expect(answerSum).toHaveBeenCalledTimes(2)
  expect([sum.failed(), sum.waits.value]).toEqual([false, false])
})
