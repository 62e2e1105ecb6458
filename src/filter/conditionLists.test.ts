/*
 * Tests how a list fills from a mocked `ask` and when it asks again. Each test calls
 * `industryTreeFor` for a list of its own, because `industryTree` would carry its loaded state
 * from test to test.
 */
import { expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import { industryTreeFor } from './conditionLists'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))
const answerWith = (data: unknown) => vi.mocked(ask).mockResolvedValueOnce({ ok: true, data, body: {} as never })

test('entries without a code or a name are left out on every level', async () => {
  const farming = {
    code: 'A',
    name: '农业',
    children: [null, { code: null, name: '林业' }, { code: 'A1', name: '渔业' }],
  }
  answerWith([farming, null, { code: null, name: '采矿业' }, { code: 'C', name: null }])
  const { list, load } = industryTreeFor({})
  await load()
  expect(list.value).toEqual([{ code: 'A', name: '农业', children: [{ code: 'A1', name: '渔业' }] }])
})

test.each([[null], [[]], [[null]]])(
  'after the response %j the list is empty, and the next load sends the request again',
  async data => {
    // Queued answers are used in call order: the first load gets `data`, the second the filled
    // list.
    answerWith(data)
    answerWith([{ code: 'A', name: '农业' }])
    const { list, isEmpty, load } = industryTreeFor({})
    await load()
    expect([list.value, isEmpty.value]).toEqual([[], true])
    await load()
    expect([list.value.length, isEmpty.value]).toEqual([1, false])
  },
)
