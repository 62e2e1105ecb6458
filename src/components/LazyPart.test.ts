/*
 * Checks what a lazily loaded part does when its code fails to load: it offers a retry, and after
 * a second failure it may reload the app. The page is provided by hand, since the part is mounted
 * without the app around it.
 */
import { expect, test, vi } from 'vitest'
import { createApp, h } from 'vue'
import { newHooks, pageKey } from '@/kit/hooks'
import type { Page } from '@/kit/pages'
import { stack } from '@/kit/stack'
import LazyPart from './LazyPart.vue'

test('a part whose code did not come is placed by a tap on the retry, with all that its host gives it', async () => {
  const part = { props: ['name'], render: ({ name }: { name: string }) => h('p', `地图 ${name}`) }
  // The first call fails and later ones succeed, so the part can appear only after a retry.
  const loader = vi.fn().mockRejectedValueOnce(new Error('Failed to fetch')).mockResolvedValue(part)
  const root = document.createElement('div')
  createApp(LazyPart, { loader, name: '杭州' })
    .provide(pageKey, { url: '/', hooks: newHooks() } as Page)
    .mount(root)
  await vi.waitFor(() => expect(root.textContent).toBe('加载失败，点击重试'))
  root.querySelector('button')!.click()
  await vi.waitFor(() => expect(root.textContent).toBe('地图 杭州'))
})

test.each([
  ['loads the app anew', 'part', 1],
  ["leaves a user alone who isn't there any more", 'another', 0],
])('code that fails twice %s', async (_, path, times) => {
  const reload = vi.spyOn(location, 'reload').mockImplementation(() => {})
  vi.stubGlobal('fetch', async () => ({ ok: true }))
  const page = { url: '/part', path: 'part', hooks: newHooks() } as Page
  stack.value = [page]
  const loader = vi.fn().mockRejectedValue(new Error('Failed to fetch'))
  const root = document.createElement('div')
  createApp(LazyPart, { loader }).provide(pageKey, page).mount(root)
  await vi.waitFor(() => expect(root.textContent).toBe('加载失败，点击重试'))
  root.querySelector('button')!.click()
  // The user leaves between the tap and the second failure, so that failure must not reload the
  // app.
  if (path !== page.path) stack.value = [{ path } as Page]
  await vi.waitFor(() => expect(loader).toHaveBeenCalledTimes(2))
  // The loader has been called, but its rejection is handled later. Without this pause, the case
  // that expects no reload could pass too early.
  await new Promise(resolve => setTimeout(resolve))
  expect(reload).toHaveBeenCalledTimes(times)
  vi.restoreAllMocks()
})
