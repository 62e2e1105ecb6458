/*
 * Runs the watch list inside a mounted page with mocked requests, and checks that two loaded pages
 * survive a reload with and without a change.
 */
import { expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import { drawInPage } from '@/kit/testing'
import { useWatchList, type WatchList } from './useWatchList'

// Each page holds one party named after its number, and the total of 3 leaves more to load after
// page two.
vi.mock('@/common/api/request', () => ({
  ask: vi.fn(async (_: string, { pageCurrent }: { pageCurrent?: number } = {}) => ({
    ok: true,
    data: { list: [{ pid: `p${pageCurrent}` }], totalCount: 3 },
  })),
}))

test('all loaded parties stay when the user comes back, and are requested again after a change', async () => {
  let watched!: WatchList
  const setup = () => void (watched = useWatchList())
  drawInPage({ setup, render: () => null })
  async function reload(changed: boolean) {
    watched.reload(changed)
    await new Promise(resolve => setTimeout(resolve))
    return watched.list.rows.map(({ pid }) => pid)
  }
  await reload(false)
  await watched.list.more()
  expect(await reload(false)).toEqual(['p1', 'p2'])
  vi.mocked(ask).mockClear()
  expect(await reload(true)).toEqual(['p1', 'p2'])
  // The filter leaves out the request for the counts, which each reload sends too.
  expect(vi.mocked(ask).mock.calls.filter(([path]) => path.endsWith('ContentList'))).toHaveLength(2)
})
