import { navigateTo } from '@/kit/pages'
import { readStorage, removeStorage, writeStorage } from '@/kit/storage'
import { $uStore, store } from '@/store'

export const signInPage = '/pagesLogin/phoneLogin/phoneLogin'

export const getToken = () => readStorage<string>('token') || ''

/** Nothing else writes the login token or the signed-in flag. */
export function startSession(token: string) {
  writeStorage('token', token)
  $uStore('vuex_isLogin', true)
}

export function endSession() {
  removeStorage('token')
  $uStore('vuex_isLogin', false)
}

/** Brings the flag in line with the stored token: at the start, and where both may have changed apart. */
export const checkSession = () => $uStore('vuex_isLogin', Boolean(getToken()))

/** The way in for a signed-out user: one tap where the carrier offers it, else the phone page. */
export async function openSignIn() {
  if (store.vuex_univerify) {
    const oneClick = await import('./oneClick').catch(console.error)
    if (await oneClick?.login(0)) return
  }
  await navigateTo(signInPage)
}
