import { readStorage, removeStorage, writeStorage } from '@/kit/storage'
import { $uStore } from '@/store'

export const signInPage = '/pagesLogin/phoneLogin/phoneLogin'

export const getToken = () => readStorage<string>('token') || ''

/** Nothing else writes the login token or the signed-in flag. What is stored of the last user goes. */
export function startSession(token: string) {
  removeStorage('email')
  removeStorage('phoneNumber')
  writeStorage('token', token)
  $uStore('vuex_isLogin', true)
}

export function endSession() {
  removeStorage('token')
  $uStore('vuex_isLogin', false)
}

/** Brings the flag in line with the stored token: at the start, and where both may have changed apart. */
export const checkSession = () => $uStore('vuex_isLogin', Boolean(getToken()))
