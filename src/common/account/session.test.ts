/*
 * Checks that one user's state is gone as soon as the token changes, without waiting for Vue's
 * next update.
 */
import { expect, test } from 'vitest'
import { checkSession, endSession, startSession, userState } from './session'
import { ownChanges } from '@/common/ownChanges'
import { writeStorage } from '@/kit/storage'
import { store } from '@/store'

test.each<[string, () => void, signedIn: boolean]>([
  ['signs out', endSession, false],
  ['is replaced by another user', () => startSession('B'), true],
  [
    'is replaced by another user in another browser tab',
    () => {
      // Writing to the storage directly imitates the other tab; this tab notices the new token
      // only in `checkSession`.
      writeStorage('token', 'B')
      checkSession()
    },
    true,
  ],
])('the data of a user is discarded at once when the user %s', (_, change, signedIn) => {
  startSession('A')
  const words = userState(() => ['first'])
  const monitored = ownChanges<boolean>()
  words.value.push('typed')
  monitored.note('ab12', true)
  // The same token again is no change of user, so the state has to survive.
  startSession('A')
  expect([words.value.length, monitored.stateOf('ab12')]).toEqual([2, true])
  change()
  expect([words.value, monitored.stateOf('ab12'), store.vuex_isLogin]).toEqual([['first'], undefined, signedIn])
})
