/*
 * Draws `LazyPart` with loaders that fail on purpose and follows what the user sees: the retry
 * button, then either the component or, after a second failure, perhaps a dialog.
 */
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { cancelModal } from '@/kit/dialogs'
import { stack, type Page } from '@/kit/stack'
import { drawInPage, tap } from '@/kit/testing'
import LazyPart from './LazyPart.vue'

const newerRelease = '<script type="module" src="/newer.js"></script>'

test('a component whose code failed to load is rendered after a tap on the retry button, with all its props', async () => {
  const part = { props: ['name'], render: ({ name }: { name: string }) => h('p', `地图 ${name}`) }
  // Only the first call fails, so the load after the tap succeeds.
  const loader = vi.fn().mockRejectedValueOnce(new Error('Failed to fetch')).mockResolvedValue(part)
  const { root } = drawInPage(LazyPart, { loader, name: '杭州' })
  await vi.waitFor(() => expect(root.textContent.trim()).toBe('加载失败，点击重试'))
  tap(root, '点击重试')
  await vi.waitFor(() => expect(root.textContent).toBe('地图 杭州'))
})

test.each([
  ['offers a restart if a newer release is out', 'part', true],
  ['shows no dialog if the user has left the page', 'another', false],
])('code that fails to load again after a retry %s', async (_, path, asks) => {
  // The stub answers each request with the markup of the newer release and offers nothing but
  // `text`.
  vi.stubGlobal('fetch', async () => ({ text: async () => newerRelease }))
  const loader = vi.fn().mockRejectedValue(new Error('Failed to fetch'))
  const { root, page } = drawInPage(LazyPart, { loader }, { path: 'part' })
  stack.value = [page]
  await vi.waitFor(() => expect(root.textContent.trim()).toBe('加载失败，点击重试'))
  tap(root, '点击重试')
  // The page is swapped right after the tap, before the rejection of the second load can be
  // handled. So the failure arrives when the user is already elsewhere.
  if (path !== page.path) stack.value = [{ path } as Page]
  await vi.waitFor(() => expect(loader).toHaveBeenCalledTimes(2))
  // A timer runs after the promise callbacks that are already queued. Without this wait, the case
  // that expects no dialog could pass before one had time to open.
  await new Promise(resolve => setTimeout(resolve))
  expect(cancelModal()).toBe(asks)
})
