import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { ask } from '@/common/api/request'
import { newHooks, pageKey } from '@/kit/hooks'
import type { Page } from '@/kit/pages'
import FromTarvik from './fromTarvik.vue'

vi.mock('@/common/api/request', () => ({ ask: vi.fn(), goToSignIn: vi.fn() }))

test("a partner's sign-in that got no answer is made again by the retry, and only that", async () => {
  vi.mocked(ask)
    .mockResolvedValueOnce({ ok: false, code: '' })
    .mockReturnValue(new Promise(() => {}))
  const hooks = newHooks()
  createApp(FromTarvik)
    .provide(pageKey, { url: '/?addressType=1&token=a', hooks } as unknown as Page)
    .mount(document.createElement('div'))
  const retry = () => hooks.retry.forEach(run => run())
  retry()
  await new Promise(resolve => setTimeout(resolve))
  expect(ask).toHaveBeenCalledTimes(1)
  retry()
  retry()
  expect(ask).toHaveBeenCalledTimes(2)
})
