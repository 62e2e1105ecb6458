import { shallowRef, watch } from 'vue'
import { cancelModal } from '@/kit/dialogs'
import { isOpenOrComing, onShow, thisPage } from '@/kit/pages'
import { readStorage, removeStorage, writeStorage } from '@/kit/storage'
import { $uStore } from '@/store'
import { forgetStored } from './stored'

export const signInPage = '/pagesLogin/phoneLogin/phoneLogin'

/**
 * The pages on which somebody signs in. Other pages of the same folder, such as the agreements, are also for signed-in
 * users.
 */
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

/** The login token of the current user; "" while nobody is signed in. */
const user = shallowRef(getToken())

const onUserChange = (run: () => unknown) => watch(user, () => void run(), { flush: 'sync' })

/** State that belongs to the signed-in user: it is reset when the user changes. Any other module-level state stays. */
export function userState<Value>(first: () => Value) {
  const state = shallowRef(first())
  onUserChange(() => {
    state.value = first()
  })
  return state
}

/**
 * Calls `run` each time the page is shown, and also when the signed-in user changes while the page is in front. `isNew`
 * is true if the user has changed since the last call.
 */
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

/**
 * Stores the login token, and forgets the last user's data. Users who come from a partner's platform have an
 * `addressType`.
 */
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
/** Whether a user's session has ended since the app was started. Pages of that user may still be open. */
export const hasHadOthers = () => hadOthers

/**
 * Reads the stored token, which another browser tab may have changed. Returns true if the user has changed and pages of
 * an earlier user may still be open. In that case it also cancels all dialogs, because they were meant for the earlier
 * user.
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
