/*
 * Runs the monitored list inside a simulated page against a fake server with 27 subjects. The
 * tests watch two things: which pages are requested, and which rows remain. `open` must come
 * first, as it loads the two pages from which each test starts.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { tellMonitoringChange } from '@/components/monitoring/monitoringChange'
import { useMonitoring } from '@/components/monitoring/useMonitoring'
import { stack } from '@/kit/stack'
import { drawInPage } from '@/kit/testing'
import { useMonitored, type Monitored } from './useMonitored'

/**
 * Mock factories are moved above the imports, so the state they share with the tests has to be
 * created by `vi.hoisted`.
 */
const held = vi.hoisted(() => ({ subjects: [] as { pid: string }[], pages: [] as number[] }))

vi.mock('@/common/api/request', () => ({
  ask: vi.fn(async (path: string, { pageCurrent = 0 }: { pageCurrent?: number } = {}) => {
    // Other requests, such as those for groups and counts, succeed without data.
    if (!path.endsWith('searchMonitorList')) return { ok: true, data: null }
    held.pages.push(pageCurrent)
    // Pages are counted from 1: page 2 covers the indexes 10 to 19.
    const list = held.subjects.slice(pageCurrent * 10 - 10, pageCurrent * 10)
    return { ok: true, data: { list, totalCount: held.subjects.length } }
  }),
}))

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
  held.subjects = Array.from({ length: 27 }, (_, index) => ({ pid: `p${index + 1}` }))
  held.pages = []
  // Vitest runs the returned function after each test, which restores the real timers.
  return () => vi.useRealTimers()
})

/** Opens a page with the list, and loads two pages of rows. */
async function open() {
  let monitored!: Monitored
  const setup = () => void (monitored = useMonitored())
  const { page } = drawInPage({ setup, render: () => null })
  stack.value = [page]
  async function show() {
    for (const run of page.hooks.show) run()
    await vi.advanceTimersByTimeAsync(0)
  }
  await show()
  await monitored.list.more()
  // Forgets the requests made while opening, so that a test sees only its own.
  held.pages = []
  return { list: monitored.list, show }
}

const pidsOf = (subjects: { pid?: string }[]) => subjects.map(({ pid }) => pid)

test('all loaded subjects stay when the user comes back, and are reloaded after a change in monitoring', async () => {
  const { list, show } = await open()
  await show()
  // Coming back asks for page 1 alone, yet the 10 rows of page 2 stay.
  expect([list.rows.length, held.pages]).toEqual([20, [1]])
  tellMonitoringChange()
  await vi.advanceTimersByTimeAsync(1000)
  expect([list.rows.length, held.pages]).toEqual([20, [1, 1, 2]])
})

test("a subject that is no longer monitored disappears at once, and stale responses don't bring it back", async () => {
  const { list, show } = await open()
  const left = held.subjects.filter(({ pid }) => pid !== 'p12')
  await useMonitoring().stop('p12')
  await nextTick()
  // 20 rows were loaded and "p12" was among them, so 19 are left.
  expect(pidsOf(list.rows)).toEqual(pidsOf(left.slice(0, 19)))
  // The fake server still lists "p12" at this point, so these answers are outdated.
  await show()
  await list.more()
  await nextTick()
  expect(pidsOf(list.rows)).not.toContain('p12')
  // From here on the server agrees that "p12" is gone, and the total falls from 27 to 26.
  held.subjects = left
  await vi.advanceTimersByTimeAsync(1000)
  expect(list.total).toBe(26)
  while (list.status === 'loadmore') await list.more()
  expect(pidsOf(list.rows)).toEqual(pidsOf(left))
})
