import { expect, test, vi } from 'vitest'
import { drawInPage, tap } from '@/kit/testing'
import ClueMonitor from './clueMonitor.vue'

let totalCount: number
vi.mock('@/common/api/request', () => ({
  ask: vi.fn(async (path: string, { pageCurrent }: { pageCurrent: number }) => {
    const list = Array.from({ length: 10 }, (_, place) => ({ id: `${pageCurrent}-${place}`, collectStatus: 1 }))
    const data = path.endsWith('ContentData') ? { pageDate: { list, totalCount } } : null
    return { ok: true, data, body: { success: true } }
  }),
}))

test.each([
  ['monitor', 20],
  ['collect', 19],
] as const)('a star tapped far down the clues to %s leaves %d of 20 on show', async (clueType, left) => {
  totalCount = 30
  const { root } = drawInPage(ClueMonitor, { clueType })
  const shown = (count: number) => vi.waitFor(() => expect(root.querySelectorAll('article')).toHaveLength(count))
  await shown(10)
  tap(root, '加载更多')
  await shown(20)
  totalCount = left + 10
  root.querySelectorAll('article')[15].querySelector<HTMLElement>('[aria-label=取消收藏]')!.click()
  await new Promise(resolve => setTimeout(resolve, 50))
  await shown(left)
})
