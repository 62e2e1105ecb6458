/*
 * Tests how messages are dated, marked as read and labelled, with a mocked request in place of the
 * server.
 */
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import { dayOf, isUnread, openMessage, riskLabel, riskLines } from './messages'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))

const message = (fields: object) => ({ detailId: '1', ...fields })
const group = (partyTypeCode: number, ...names: string[]) => ({
  partyTypeCode,
  partiesEpEntEntities: names.map(entName => ({ entName })),
})

test('messages since midnight are listed under "今天"', () => {
  // Midnight itself is the boundary: it counts as today, and one second earlier shows the date. A
  // missing time gives an empty text.
  const midnight = dayjs().startOf('day')
  const before = midnight.subtract(1, 'second')
  const times = [...[midnight, before].map(moment => moment.format('YYYY-MM-DD HH:mm:ss')), null]
  expect(times.map(createTime => dayOf(message({ createTime })))).toEqual(['今天', before.format('MM-DD'), ''])
})

test.each([true, false])(
  'an opened message counts as read only if the server has accepted the request (accepted: %s)',
  async ok => {
    vi.mocked(ask).mockResolvedValueOnce({ ok } as Awaited<ReturnType<typeof ask>>)
    // Each case has its own id, because the read marks are kept in one store for the whole module.
    const opened = message({ detailId: `noted ${ok}`, read: false })
    await openMessage(opened)
    expect(isUnread(opened)).toBe(!ok)
  },
)

test('the risk type 0 has a label, and an unknown risk type has none', () => {
  // 0 is a valid type, so it mustn't be treated as missing.
  expect([0, 91, 999, null].map(riskType => riskLabel(message({ riskType })))).toEqual(['裁判文书', '股权冻结', '', ''])
})

// prettier-ignore
test.each([
  [[group(201, '丙'), group(126, '甲'), group(111, '乙'), group(310, '丁')], '原告-甲、乙\n被告-丙'],
  [[group(220, '丙')], '原告--\n被告-丙'],
  [null, '原告--\n被告--'],
])('the parties of a case are listed as plaintiffs or defendants by their role (case %#)', (partiesEntityList, text) => {
  // The hundreds digit of the code decides the side: 126 and 111 give 1, 201 gives 2. 310 gives 3,
  // which has no side, so that party is left out. A side without names shows "-".
  expect(riskLines(message({ partiesEntityList })).find(({ label }) => label === '当事人')!.text).toBe(text)
})
