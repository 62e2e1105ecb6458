/*
 * Checks that `answerTo` takes over a request sent by `askAhead`, using a fake `http` that returns
 * the data it was sent.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { answerTo, askAhead } from './ahead'
import { http } from '@/kit/http'

vi.mock('@/kit/http', () => ({ http: vi.fn() }))
const sent = vi.mocked(http)
beforeEach(() => {
  sent.mockReset().mockImplementation(async (_, data) => data)
})

test('a prefetched response is used only once, and only for a request with the same token', async () => {
  askAhead('/list', { page: 1 }, 'POST', { token: 'a' })
  expect(await answerTo('/list', { page: 1 }, 'POST', { token: 'a' })).toEqual({ page: 1 })
  expect(sent).toHaveBeenCalledTimes(1)
  await answerTo('/list', { page: 1 }, 'POST', { token: 'a' })
  askAhead('/list', { page: 1 }, 'POST', { token: 'a' })
  await answerTo('/list', { page: 1 }, 'POST', { token: 'b' })
  // The four are the first prefetch, the repeat after its answer was used up, the second prefetch,
  // and the request with token `b`, which matches no stored key.
  expect(sent).toHaveBeenCalledTimes(4)
})

test('if a prefetch fails, the page that uses it gets the error', async () => {
  sent.mockRejectedValue(new Error('no network'))
  askAhead('/list')
  await expect(answerTo('/list')).rejects.toThrow('no network')
})
