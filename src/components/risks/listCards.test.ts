/*
 * Checks which profile a tap on a party's line opens in a person's lists of past records. Each row
 * of the table has a kind of list, the label of a line, a record and the expected route with its
 * first argument. A row without a target expects a line with no tap handler.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $routes } from '@/common/taps/profiles'
import { listCard } from './listCards'
import type { ListKind } from './riskLists'

vi.mock('@/common/taps/profiles', () => ({
  $routes: { toPersonDetail: vi.fn(), toEnterpriseDetail: vi.fn(), navigateToPersonDetail: vi.fn() },
}))
// Only the first recorded call is compared, so calls from earlier rows must be gone.
beforeEach(() => void vi.clearAllMocks())

// prettier-ignore
test.each<[ListKind, string, object, string?]>([
  ['executor', '被执行人', { enfName: '甲', pid: 'me' }, 'toPersonDetail me'],
  ['executor', '被执行人', { enfName: '甲', pid: 'firm' }, 'toEnterpriseDetail firm'],
  ['dishonestExecutor', '失信被执行人', { enfName: '甲', pid: 'me', isCompany: 2 }, 'toPersonDetail me'],
  ['dishonestExecutor', '失信被执行人', { enfName: '甲', pid: 'me', isCompany: 0 }],
  ['finalCase', '被执行人', { enfName: '甲', pid: 'other', isCompany: 2 }, 'toPersonDetail other'],
  ['finalCase', '被执行人', { enfName: '甲', isCompany: 1 }],
  ['restrictHighconsumption', '关联对象', { person: '甲', personId: 'other' }, 'toPersonDetail other'],
  ['restrictHighconsumption', '关联对象', { person: '甲' }],
  ['restrictHighconsumption', '申请人', { sqrInfo: { name: '甲', pid: 'me' } }],
  ['equityPledge', '出质人', { pledgor: '甲', pledgorPid: 'me', isCompany: 2 }, 'toPersonDetail me'],
  ['equityPledge', '出质人', { pledgor: '甲', pledgorPid: 'me' }],
  ['equityPledge', '质权人', { impOrg: '甲', impPid: 'firm' }, 'toEnterpriseDetail firm'],
])('in a person\'s past %s, a tap on "%s" of %j calls %s', (kind, label, row, target = undefined) => {
  const { text, link, tap } = listCard(kind, row, { kind: 'person', id: 'me', past: true }).lines.find(line => line.label === label)!
  // The handler can be in either property: the line of a past pledgee has only `tap`, because
  // `unlinked` in `regulatoryCards.ts` takes its link away.
  const open = link ?? tap
  open?.()
  const opened = Object.entries($routes).flatMap(([name, route]) => vi.mocked(route).mock.calls.map(([id]) => `${name} ${id}`))
  expect([text, Boolean(open), opened[0]]).toEqual(['甲', Boolean(target), target])
})
