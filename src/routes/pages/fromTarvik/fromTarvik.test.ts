import { expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import type { PageUrl } from '@/kit/pages'
import { drawInPage } from '@/kit/testing'
import FromTarvik from './fromTarvik.vue'

vi.mock('@/common/api/request', () => ({ ask: vi.fn(), goToSignIn: vi.fn() }))

test("a partner's sign-in that got no answer is made again by the retry, and only that", async () => {
  vi.mocked(ask)
    .mockResolvedValueOnce({ ok: false, code: '' })
    .mockReturnValue(new Promise(() => {}))
  const { hooks } = drawInPage(FromTarvik, {}, { url: '/?addressType=1&token=a' as PageUrl }).page
  const retry = () => hooks.retry.forEach(run => run())
  retry()
  await new Promise(resolve => setTimeout(resolve))
  expect(ask).toHaveBeenCalledTimes(1)
  retry()
  retry()
  expect(ask).toHaveBeenCalledTimes(2)
})
