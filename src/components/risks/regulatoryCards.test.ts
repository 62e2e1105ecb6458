/*
 * Checks the cards of pledges and mortgages in their edge cases: which profile a pledgor's link
 * opens, how past pledges lose their links, and what is shown for missing values. The routes are
 * mocked, so a link can be called without navigating.
 */
import { expect, test, vi } from 'vitest'
import { $routes } from '@/common/taps/profiles'
import { regulatoryCards } from './regulatoryCards'

vi.mock('@/common/taps/profiles', () => ({ $routes: { toPersonDetail: vi.fn(), toEnterpriseDetail: vi.fn() } }))

const subject = { kind: 'enterprise', id: 'e' } as const

test.each([
  [2, 'toPersonDetail'],
  [1, 'toEnterpriseDetail'],
  [null, 'toEnterpriseDetail'],
] as const)('a tap on a pledgor with isCompany %j calls %s', (isCompany, route) => {
  // The id differs in each case because the mocks aren't cleared in between, and two cases expect
  // the same route. A call left over from the case before can't pass the check.
  const pledgorPid = `id ${isCompany}`
  regulatoryCards.equityPledge({ pledgor: '甲', pledgorPid, isCompany }, subject).lines[0].link!()
  expect($routes[route]).toHaveBeenLastCalledWith(pledgorPid, { name: '甲' })
})

test('a past pledge shows no links, only a name with an id in blue, and "-" for a missing number', () => {
  // The pledgee has no `impPid` and so no link, which is why its name isn't blue.
  const row = { pledgor: '甲', pledgorPid: 'p', impOrg: '乙', impAm: 5, regCapCurCn: '万元' }
  const { title, lines } = regulatoryCards.equityPledge(row, { ...subject, past: true })
  expect(title).toBe('-')
  expect(lines.slice(0, 3).map(({ text, link, tone }) => [text, link, tone])).toEqual([
    ['甲', undefined, 'theme'],
    ['乙', undefined, undefined],
    ['5万元', undefined, 'risk'],
  ])
})

test('the card of a mortgage also shows a mortgagor without an id and a term without an end', () => {
  const row = { pledgerName: '甲', pefPerForm: '2020-01-01', mortStatus: 1, mortStatusName: '其他' }
  const { lines, badge } = regulatoryCards.chattelMortgage(row)
  expect([lines[0].text, lines[0].link, lines[3].text, badge.name]).toEqual(['甲', undefined, '2020-01-01至-', '有效'])
})
