import { expect, test, vi } from 'vitest'
import { createApp, h, ref } from 'vue'
import { newHooks, pageKey } from '@/kit/hooks'
import type { Page } from '@/kit/pages'
import CaseList from './CaseList.vue'

vi.mock('@/common/api/request', () => ({
  ask: vi.fn(async (_: string, { pageCurrent }: { pageCurrent: number }) => {
    const list = Array.from({ length: 10 }, (_, place) => ({ id: `${pageCurrent}-${place}` }))
    return { ok: true, data: { list, totalCount: 30, totalPage: 3 } }
  }),
}))

test('the cases that had been loaded are still there when the user comes back from one', async () => {
  const cases = ref<{ refresh(): unknown }>()
  const root = document.createElement('div')
  createApp(() => h(CaseList, { ref: cases, source: 'search', modelValue: {} }))
    .provide(pageKey, { hooks: newHooks() } as Page)
    .mount(root)
  const shown = (count: number) => vi.waitFor(() => expect(root.querySelectorAll('article')).toHaveLength(count))
  await shown(10)
  Array.from(root.querySelectorAll('button'), button => button.textContent?.includes('加载更多') && button.click())
  await shown(20)
  await cases.value!.refresh()
  await shown(20)
})
