/*
 * Draws the case list with a fake server of three pages, loads two of them and checks that a
 * refresh keeps both.
 */
import { expect, test, vi } from 'vitest'
import { h, ref } from 'vue'
import { drawInPage, tap } from '@/kit/testing'
import CaseList from './CaseList.vue'

vi.mock('@/common/api/request', () => ({
  ask: vi.fn(async (_: string, { pageCurrent }: { pageCurrent: number }) => {
    // The page number is part of each id, such as "2-0", so cases of different pages stay
    // distinct.
    const list = Array.from({ length: 10 }, (_, index) => ({ id: `${pageCurrent}-${index}` }))
    return { ok: true, data: { list, totalCount: 30, totalPage: 3 } }
  }),
}))

test('all loaded cases are still there after the refresh when the user comes back to the list', async () => {
  const cases = ref<{ refresh(): unknown }>()
  const { root } = drawInPage(() => h(CaseList, { ref: cases, source: 'search', modelValue: {} }))
  const shown = (count: number) => vi.waitFor(() => expect(root.querySelectorAll('article')).toHaveLength(count))
  await shown(10)
  tap(root, '加载更多')
  await shown(20)
  await cases.value!.refresh()
  await shown(20)
})
