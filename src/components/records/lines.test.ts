/*
 * Checks the links of party names, the grouping of parties by role, and the texts of amounts and
 * periods. `navigateTo` is a mock here, so a tap on a link only records its URL, which is then
 * compared with the expected profile page.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { navigateTo } from '@/kit/pages'
import { amount, inTenThousands, line, party, period } from './lines'
import { fromNameKeys, type Otherwise } from './parties'

vi.mock('@/kit/pages', async original => ({ ...(await original()), navigateTo: vi.fn() }))
const opened = () => vi.mocked(navigateTo).mock.calls.map(([url]) => decodeURIComponent(url))
beforeEach(() => void vi.mocked(navigateTo).mockReset())

const enterprise = '/pagesFilter/detail/detail?pid=a1'
const person = '/pagesCheckPersonnel/pagesDetail/detail/detail?personId=a1'

// prettier-ignore
test.each<[string | null, number | string | undefined, Otherwise, string?]>([
  ['a1', 1, 'text', enterprise], ['a1', '1', 'person', enterprise], ['a1', '2', 'enterprise', person],
  ['a1', 0, 'enterprise', enterprise], ['a1', undefined, 'person', person], ['a1', 3, 'text', undefined],
  ['', 1, 'enterprise', undefined], [' ', 2, 'person', undefined], [null, 2, 'enterprise', undefined],
])('a name with the id "%s" and isCompany %s, otherwise %s, opens %s', (pid, isCompany, otherwise, url) => {
  // Any `isCompany` other than 1 or 2, such as 0 or 3, falls back to `otherwise`. A blank id gives
  // no link, whatever the kind.
  const { link } = party('申请人', { name: '甲', pid, isCompany }, otherwise)
  link?.()
  expect([!!link, opened()]).toEqual([!!url, url ? [url] : []])
})

test('a role without parties is left out', () => {
  const groups = fromNameKeys(
    [
      { partyTypeName: '原告', nameKeyBOList: null },
      { partyTypeName: '被告', nameKeyBOList: [{ name: '乙' }] },
    ],
    'text',
  )
  expect(groups).toEqual([{ role: '被告', names: [{ name: '乙' }] }])
})

// An amount that already contains its unit, such as "55万元人民币", must not get a second one.
// `inTenThousands` returns "0" without a unit, because `line` would no longer recognise "0万元" as
// missing.
test.each([
  [amount('', 1234567.891, '元'), '1,234,567.891元'],
  [amount('', '0', '元'), '-'],
  [line('', inTenThousands('55.5')), '55.5万元'],
  [line('', inTenThousands('1,000', '万美元')), '1,000万美元'],
  [line('', inTenThousands('55万元人民币', '万元')), '55万元人民币'],
  [line('', inTenThousands('0')), '-'],
  [line('', inTenThousands(null)), '-'],
  [period('', null, '2024-02-01'), '-至2024-02-01'],
  [period('', '', null), '-'],
  [period('', '2024-01-01', '2024-02-01', { alone: true }), '2024-01-01至2024-02-01'],
  [period('', '', '2024-02-01', { alone: true }), '2024-02-01'],
])('amounts and periods are shown correctly (case %#)', ({ text }, expected) => {
  expect(text).toBe(expected)
})
