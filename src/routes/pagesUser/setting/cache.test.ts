/*
 * Checks how byte counts are worded, and which stored keys survive when the user clears the cache.
 */
import { expect, test } from 'vitest'
import { startSession } from '@/common/account/session'
import { writeStorage } from '@/kit/storage'
import { store } from '@/store'
import { clearEverything, formatSize } from './cache'

// 1535 / 1024 is 1.499, which rounds to 1.50. GB is the largest unit, hence 1024.00GB.
test.each([
  [0, '0B'],
  [1023, '1023B'],
  [1024, '1.00KB'],
  [1535, '1.50KB'],
  [1024 ** 2, '1.00MB'],
  [1024 ** 4, '1024.00GB'],
])('%i bytes are shown as %s', (bytes, text) => expect(formatSize(bytes)).toBe(text))

test('clearing the cache signs the user out, and keeps only the data that belongs to the phone', async () => {
  // Keep this list in alphabetical order, as it is compared with sorted keys.
  const own = ['android.permission.CAMERA', 'browserId', 'privacyConsent']
  startSession('abc')
  for (const key of [...own, 'Cid', 'monitorGroup', 'lifeData', 'addressType']) writeStorage(key, 1)
  await clearEverything()
  expect(Object.keys(localStorage).sort()).toEqual(own)
  expect(store.vuex_isLogin).toBe(false)
})
