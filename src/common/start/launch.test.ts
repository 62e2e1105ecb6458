/*
 * Tests what happens when the user comes back to the app, which `visibilitychange` events imitate.
 * `launch` runs once for all tests, so they share its listeners and the open dialogs.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { launch } from './launch'
import { startSession } from '@/common/account/session'
import { cancelModal, modals } from '@/kit/dialogs'
import { homeUrl, reLaunch } from '@/kit/pages'
import { writeStorage } from '@/kit/storage'

vi.mock('@/kit/device/platform', () => ({ isNative: true, platform: 'ios' }))
vi.mock('@/kit/device/info', () => ({
  getDeviceInfo: async () => ({ platform: 'ios' }),
  getAdvertisingId: async () => undefined,
}))
// An update is ready at every question, so only an open dialog can keep a second one away.
vi.mock('@/kit/device/app', () => ({ getReadyUpdate: async () => ({ apply: async () => {} }) }))
vi.mock('@/kit/pages', async original => ({ ...(await original<object>()), reLaunch: vi.fn() }))

beforeAll(launch)

test('each return to the app offers the update that is ready, but never in two dialogs at once', async () => {
  // A timer fires after the pending promise steps, by which time the dialog has opened or closed.
  const settled = () => new Promise(resolve => setTimeout(resolve))
  async function comeBack() {
    document.dispatchEvent(new Event('visibilitychange'))
    await settled()
    return modals.value.length
  }
  expect([await comeBack(), await comeBack()]).toEqual([1, 1])
  cancelModal()
  await settled()
  expect(await comeBack()).toBe(1)
})

test.each(['', 'B'])('all pages close if another browser tab has replaced the user\'s token by "%s"', token => {
  startSession('A')
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'))
  vi.mocked(reLaunch).mockClear()
  comeBack()
  expect(reLaunch).not.toHaveBeenCalled()
  // Writes the token past `startSession`, as another tab would.
  writeStorage('token', token)
  comeBack()
  // The second return finds the same token as the first and must not close the pages again.
  comeBack()
  expect(vi.mocked(reLaunch).mock.calls).toEqual([[homeUrl]])
})
