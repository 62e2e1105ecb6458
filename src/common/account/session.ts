import { shallowRef, watch } from 'vue'
import { cancelModal } from '@/kit/dialogs'
import { isOpenOrComing, onShow, thisPage } from '@/kit/pages'
import { readStorage, removeStorage, writeStorage } from '@/kit/storage'
import { $uStore } from '@/store'
import { forgetStored } from './stored'

export const signInPage = '/pagesLogin/phoneLogin/phoneLogin'

/** Where somebody is signing in. The other pages of that folder are read by signed-in users too. */
const signInPages = [
  signInPage,
  '/pagesLogin/code/code',
  '/pagesLogin/pwdLogin/pwdLogin',
  '/pagesLogin/forget/forget',
  '/pagesLogin/resetting/resetting',
  '/pagesLogin/bindPhone/bindPhone',
]
export const isSignInPage = (path: string) => signInPages.includes(path)
export const isSigningIn = () => signInPages.some(isOpenOrComing)

export const getToken = () => readStorage<string>('token') || ''

/** Who uses the app, by their token; "" is nobody. */
const user = shallowRef(getToken())

/** Runs when somebody signs in, also straight after another user, and when somebody leaves. */
const onUserChange = (run: () => unknown) => watch(user, () => void run(), { flush: 'sync' })

/** State that belongs to the user: it begins afresh with the next one. Any other module-level state is the app's. */
export function userState<Value>(first: () => Value) {
  const state = shallowRef(first())
  onUserChange(() => {
    state.value = first()
  })
  return state
}

/** Runs at every show of a page, and when its user changes in front of it. `isNew` tells of a change since the last run. */
export function onUserShow(run: (isNew: boolean) => unknown) {
  const here = thisPage()
  let last = user.value
  function show() {
    const isNew = last !== user.value
    last = user.value
    run(isNew)
  }
  onShow(show)
  onUserChange(() => here.isInFront() && show())
}

/** Nothing else writes the login token or the signed-in flag. A partner's user comes with an `addressType`. */
export function startSession(token: string, addressType?: string) {
  forgetStored()
  if (addressType !== undefined) writeStorage('addressType', addressType)
  writeStorage('token', token)
  checkSession()
}

export function endSession() {
  forgetStored()
  removeStorage('token')
  checkSession()
}

let hadOthers = false
/** Whether a user has gone since the app was started: what they saw may still be open. */
export const hasHadOthers = () => hadOthers

/**
 * Follows the stored token, which another browser tab may have changed. True when what is open may be that of a user who
 * has gone: nobody else answers what they were asked.
 */
export function checkSession() {
  const [last, token] = [user.value, getToken()]
  const hasChanged = last !== token
  hadOthers ||= hasChanged && Boolean(last)
  const isOthers = hasChanged && hadOthers
  $uStore('vuex_isLogin', Boolean(token))
  user.value = token
  if (isOthers) while (cancelModal());
  return isOthers
}
