/*
 * Mounts the search page with a request that the test answers by hand, so that the recent searches
 * arrive only after typing.
 */
import { expect, test, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import { ask } from '@/common/api/request'
import { newHooks, pageKey, type Page } from '@/kit/pages'
import Search from './search.vue'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))

test('the hint that shows after the first letter stays when the recent searches load late', async () => {
  // The promise's executor runs at once, so `answer` is set before the page is mounted.
  let answer!: () => void
  const words = { ok: true as const, data: [{ id: '1', name: '滨江' }], body: {} as never }
  vi.mocked(ask).mockReturnValue(new Promise(resolve => (answer = () => resolve(words))))
  const root = Object.assign(document.createElement('div'), { id: 'app' })
  document.body.append(root)
  createApp(Search)
    .provide(pageKey, { path: '/', query: {}, route: { window: {}, meta: {} }, hooks: newHooks() } as unknown as Page)
    .mount(root)
  const box = root.querySelector('input')!
  box.value = '云'
  box.dispatchEvent(new Event('input'))
  await nextTick()
  expect(root.textContent).toContain('您可以试试输入企业名称')
  answer()
  // Waiting for the recent search proves that the late answer has been rendered. Without it, the
  // last check could pass too early.
  await vi.waitFor(() => expect(root.textContent).toContain('滨江'))
  expect(root.textContent).toContain('您可以试试输入企业名称')
})
