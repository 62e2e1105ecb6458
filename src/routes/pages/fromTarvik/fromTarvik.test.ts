/*
 * Checks what opening a partner's link does to the session that is already stored. The page is
 * drawn with a token in its URL, while requests and navigation are mocked; the tests then look at
 * dialogs, requests and storage. They cover consent, refusal by the server, a late answer and
 * retries.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { startSession } from '@/common/account/session'
import { modals } from '@/kit/dialogs'
import { http } from '@/kit/http'
import type { PageUrl } from '@/kit/pages'
import { clearStorage, readStorage } from '@/kit/storage'
import { drawInPage } from '@/kit/testing'
import FromTarvik from './fromTarvik.vue'

/**
 * `vi.mock` calls are moved above the imports, so the function they use has to be created by
 * `vi.hoisted`.
 */
const move = vi.hoisted(() => vi.fn(async () => true))
vi.mock('@/kit/http', () => ({ http: vi.fn() }))
vi.mock('@/kit/pages', async original => ({
  ...(await original<object>()),
  navigateTo: move,
  thisPage: () => ({ reLaunch: move, redirectTo: move }),
}))

/**
 * A timer runs only after the pending promise callbacks, so a chain of resolved promises has
 * finished by then.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))
const open = () => drawInPage(FromTarvik, {}, { url: '/?addressType=1&token=a' as PageUrl }).page

beforeEach(() => {
  clearStorage()
  // Removes the answers and the recorded calls of the previous test, so that counts of requests
  // start at 0.
  vi.mocked(http).mockReset()
})

const accepted = { code: '0000', success: true, data: { token: 'partner' } }

// prettier-ignore
test.each([
  ['that a user declines', ['own', undefined], undefined, false, accepted],
  ['that a user confirms', ['partner', '1'], undefined, true, accepted],
  ['that a user confirms and the server refuses', ['own', undefined], undefined, true, { code: '4030' }],
  ["that a partner's user follows", ['partner', '1'], '2', undefined, accepted],
  ["that a partner's user follows and the server refuses", ['own', '2'], '2', undefined, { code: '4035' }],
])("after a partner's link %s, the stored token and partner type are %j", async (_, left, type, confirms, answer) => {
  startSession('own', type)
  vi.mocked(http).mockResolvedValue(answer)
  open()
  // The user's own session needs consent: one dialog, and no request yet. A partner's session,
  // type '2', is replaced without asking: no dialog, and one request at once.
  expect([modals.value.length, vi.mocked(http).mock.calls.length]).toEqual(confirms === undefined ? [0, 1] : [1, 0])
  // Where there is no dialog, nothing is answered.
  modals.value[0]?.answer(confirms!)
  await settled()
  expect([readStorage('token'), readStorage('addressType')]).toEqual(left)
})

test("a late response to a partner's sign-in doesn't replace a user who has signed in since", async () => {
  // Keeps the promise's `resolve`, so that the answer can arrive after the other user has signed
  // in.
  let answer!: (reply: unknown) => void
  vi.mocked(http).mockReturnValue(new Promise(resolve => (answer = resolve)))
  open()
  startSession('own')
  answer(accepted)
  await settled()
  expect([readStorage('token'), readStorage('addressType')]).toEqual(['own', undefined])
})

test("a retry repeats a partner's sign-in only if the sign-in got no response", async () => {
  // The first request fails and the second stays pending for good.
  vi.mocked(http)
    .mockRejectedValueOnce(new Error('timeout'))
    .mockReturnValue(new Promise(() => {}))
  const { hooks } = open()
  const retry = () => hooks.retry.forEach(run => run())
  // The first request is still running, so this retry must not send another. After the failure,
  // the next retry sends the second request, and the one right after it finds that request
  // pending.
  retry()
  await settled()
  expect(http).toHaveBeenCalledTimes(1)
  retry()
  retry()
  expect(http).toHaveBeenCalledTimes(2)
})
