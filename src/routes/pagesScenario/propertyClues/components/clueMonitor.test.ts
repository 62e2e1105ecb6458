/*
 * Mounts the clue list on a mocked request function, loads a second page and taps a star in it,
 * then expects all 20 articles to remain.
 */
import { expect, test, vi } from 'vitest'
import { drawInPage, tap } from '@/kit/testing'
import ClueMonitor from './clueMonitor.vue'

vi.mock('@/common/api/request', () => ({
  ask: vi.fn(async (path: string, { pageCurrent }: { pageCurrent: number }) => {
    const list = Array.from({ length: 10 }, (_, index) => ({ id: `${pageCurrent}-${index}`, collectStatus: 1 }))
    // With a total of 30, there is still more to load after the first 10 rows.
    const data = path.endsWith('ContentData') ? { pageDate: { list, totalCount: 30 } } : null
    return { ok: true, data, body: { success: true } }
  }),
}))

test('a tap on the star of a clue far down the list keeps all loaded clues', async () => {
  const { root } = drawInPage(ClueMonitor)
  const shown = (count: number) => vi.waitFor(() => expect(root.querySelectorAll('article')).toHaveLength(count))
  await shown(10)
  tap(root, '加载更多')
  await shown(20)
  root.querySelectorAll('article')[15].querySelector<HTMLElement>('[aria-label=取消收藏]')!.click()
  // Without this pause, the check below could pass before the tap has had any effect.
  await new Promise(resolve => setTimeout(resolve, 50))
  await shown(20)
})
