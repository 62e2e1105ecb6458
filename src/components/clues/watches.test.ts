/*
 * Checks how starting and stopping the monitoring changes what `isWatched` tells, with a mocked
 * request that succeeds at once. The state lives in the module `watches`, keyed by `pid`, and not
 * in the `parties` objects.
 */
import { expect, test, vi } from 'vitest'
import { isWatched, learnWatches, startWatching, stopPresent } from './watches'

vi.mock('@/common/api/request', () => ({ ask: vi.fn(async () => ({ ok: true, body: { success: true } })) }))

const off = (pid: string) => ({ pid, monitorStatus: 0 })
const under = (mainPid: string, pid: string) => ({ pid, mainPid, monitorStatus: 1 })

test('the monitoring of each main party starts and stops separately, and stopping it also stops its related parties', async () => {
  // As text, `'0'` is truthy, so this party would count as monitored without the conversion to a
  // number.
  const toldAsText = { pid: 'T', monitorStatus: '0' }
  const parties = [off('M'), off('N'), under('M', 'related'), under('N', 'other'), toldAsText]
  const shown = () => parties.filter(isWatched).map(({ pid }) => pid)
  learnWatches(parties, performance.now())
  const noTicks = { rows: [], total: 0, pids: [], fromAll: false }
  await Promise.all([startWatching('M', noTicks), startWatching('N', noTicks)])
  expect(shown()).toEqual(['M', 'N', 'related', 'other'])
  // Stopping `M` also ends `related`, whose main party is `M`. Stopping `other` leaves its main
  // party `N` monitored.
  await Promise.all([stopPresent(parties[0]), stopPresent(parties[3])])
  expect(shown()).toEqual(['N'])
})
