import { expect, test, vi } from 'vitest'
import { launch } from './launch'
import { cancelModal, modals } from '@/kit/dialogs'

vi.mock('@/kit/device/platform', () => ({ isNative: true, platform: 'ios' }))
vi.mock('@/kit/device/info', () => ({
  getDeviceInfo: async () => ({ platform: 'ios' }),
  getAdvertisingId: async () => undefined,
}))
vi.mock('@/kit/device/app', () => ({ getReadyUpdate: async () => ({ apply: async () => {} }) }))

test('an update that is ready is offered at each return to the app, but only once at a time', async () => {
  await launch()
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
