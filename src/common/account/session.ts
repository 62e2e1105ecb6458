import { shallowRef, watch } from 'vue'
import { readStorage, removeStorage, writeStorage } from '@/kit/storage'
import { $uStore } from '@/store'

export const signInPage = '/pagesLogin/phoneLogin/phoneLogin'

export const getToken = () => readStorage<string>('token') || ''

/** Who uses the app, by their token; "" is nobody. */
const user = shallowRef(getToken())

/** Runs when somebody signs in, also straight after another user, and when somebody leaves. */
export const onUserChange = (run: () => unknown) => watch(user, () => void run(), { flush: 'sync' })

/** State that belongs to the user: it begins afresh with the next one. Any other module-level state is the app's. */
export function userState<Value>(first: () => Value) {
  const state = shallowRef(first())
  onUserChange(() => {
    state.value = first()
  })
  return state
}

/** Nothing else writes the login token or the signed-in flag. What is stored of the last user goes. */
export function startSession(token: string) {
  removeStorage('email')
  removeStorage('phoneNumber')
  writeStorage('token', token)
  checkSession()
}

export function endSession() {
  removeStorage('token')
  checkSession()
}

/** Follows the stored token, which another browser tab may have changed. */
export function checkSession() {
  const token = getToken()
  $uStore('vuex_isLogin', Boolean(token))
  user.value = token
}
