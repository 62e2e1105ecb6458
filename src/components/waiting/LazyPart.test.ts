import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { loadAppAnew } from '@/common/api/networkPages'
import { stack, type Page } from '@/kit/stack'
import { drawInPage, tap } from '@/kit/testing'
import LazyPart from './LazyPart.vue'

vi.mock('@/common/api/networkPages', () => ({ findStartFile: async () => '/start.js', loadAppAnew: vi.fn() }))

test('a part whose code did not come is placed by a tap on the retry, with all that its host gives it', async () => {
  const part = { props: ['name'], render: ({ name }: { name: string }) => h('p', `地图 ${name}`) }
  const loader = vi.fn().mockRejectedValueOnce(new Error('Failed to fetch')).mockResolvedValue(part)
  const { root } = drawInPage(LazyPart, { loader, name: '杭州' })
  await vi.waitFor(() => expect(root.textContent.trim()).toBe('加载失败，点击重试'))
  tap(root, '点击重试')
  await vi.waitFor(() => expect(root.textContent).toBe('地图 杭州'))
})

test.each([
  ['loads the app anew', 'part', 1],
  ["leaves a user alone who isn't there any more", 'another', 0],
])('code that fails twice %s', async (_, path, times) => {
  vi.mocked(loadAppAnew).mockClear()
  const loader = vi.fn().mockRejectedValue(new Error('Failed to fetch'))
  const { root, page } = drawInPage(LazyPart, { loader }, { path: 'part' })
  stack.value = [page]
  await vi.waitFor(() => expect(root.textContent.trim()).toBe('加载失败，点击重试'))
  tap(root, '点击重试')
  if (path !== page.path) stack.value = [{ path } as Page]
  await vi.waitFor(() => expect(loader).toHaveBeenCalledTimes(2))
  await new Promise(resolve => setTimeout(resolve))
  expect(vi.mocked(loadAppAnew).mock.calls).toEqual(Array(times).fill(['/start.js', true]))
})
