import { deviceBlock, renewClientId } from '@/common/api/device'
import {
  ask,
  isSuccess,
  leaving,
  send,
  sessionEnds,
  showFailure,
  type Answer,
  type ResponseEnvelope,
} from '@/common/api/request'
import { noAnswer } from '@/common/api/networkPages'
import { endSession, getToken, hasHadOthers, isSignInPage, isSigningIn, signInPage, startSession } from './session'
import { readRecordAtSignIn } from './userRecord'
import { hideLoading, showModal, showToast } from '@/kit/dialogs'
import { front, homeUrl, navigateTo, pageUrl, reLaunch, thisPage } from '@/kit/pages'
import { living, stack } from '@/kit/stack'
import { readStorage, removeStorage, writeStorage } from '@/kit/storage'

/** Sends a request without a login token, unless `headers` has one. Undefined when no answer comes. */
export const sendSignedOut = (
  path: string,
  data: object,
  method: 'GET' | 'POST' = 'POST',
  headers: Record<string, string> = {},
) => send(path, data, method, { cid: readStorage<string>('Cid') ?? '', ...headers })

/** Like `sendSignedOut`, but also shows a toast when no answer comes. */
export async function askSignedOut(...request: Parameters<typeof sendSignedOut>) {
  const reply = await sendSignedOut(...request)
  if (!reply) showToast(noAnswer)
  return reply
}

/** How a page tells the user that the server has refused a request. */
interface Telling {
  /** Whether an expired session opens a dialog that asks the user to sign in again. By default, only a toast shows. */
  asksAgain?: boolean
  /** How long the toast shows, in ms. */
  duration?: number
}

const mobileNumber = /^1(3\d|4[579]|5[0-35-9]|66|7[235-8]|8\d|9[013589])\d{8}$/

/**
 * Shows a toast if the text doesn't look like a mobile number. The user can still go on: the server may know prefixes
 * that are newer than the app.
 */
export function checkNumber(phoneNumber: string) {
  if (!mobileNumber.test(phoneNumber)) showToast('手机号格式有误,请重新输入!')
}

export async function askToStartAgain() {
  hideLoading()
  await showModal({ title: '提示', content: '登录失效，请重新登录！！', showCancel: false })
  await navigateTo(signInPage)
}

export async function tellRefusal({ code, msg }: ResponseEnvelope, { asksAgain, duration }: Telling = {}) {
  // If the user has left the sign-in pages meanwhile, a toast is enough: the dialog would open these pages again.
  if (asksAgain && Number(code) === sessionEnds.expired && isSigningIn()) await askToStartAgain()
  else showToast(msg || noAnswer, { duration })
}

/**
 * Reads data for a user who isn't signed in. Unlike `ask`, it sends no token, and a failure never opens another page.
 */
export async function readSignedOut(path: string, data: object = {}): Promise<Answer<any>> {
  const body = await askSignedOut(path, data, 'GET')
  if (body && isSuccess(body)) return { ok: true, data: body.data, body }
  if (body) await tellRefusal(body, { duration: 2000 })
  return { ok: false, code: String(body?.code ?? ''), body }
}

/** Asks the server to send an SMS code. Returns true if the server has accepted the request. */
export async function sendCode(phoneNumber: string, { asksAgain = false, withToken = false } = {}) {
  const path = '/sso/captcha/sendCodeForCaptcha'
  const token = getToken()
  const reply = await askSignedOut(path, { phoneNumber }, 'GET', withToken ? { token } : undefined)
  if (!reply) return false
  if (isSuccess(reply)) return true
  // After a request with a login token, the code `expired` means that the session has ended.
  if (asksAgain && withToken && Number(reply.code) === sessionEnds.expired) showFailure(reply, path, token)
  else await tellRefusal(reply, { asksAgain, duration: 2000 })
  return false
}

/** Signs in and leaves the sign-in pages; true when the server has accepted. */
export async function signIn(
  path: string,
  fields: object,
  { renewsClientId = false, ...telling }: Telling & { renewsClientId?: boolean } = {},
) {
  const here = thisPage()
  const reply = await askSignedOut(path, { ...fields, ...deviceBlock() })
  if (!reply) return false
  const token = isSuccess(reply) && reply.data?.token
  if (!token) {
    await tellRefusal(reply, telling)
    return false
  }
  if (renewsClientId) await renewClientId()
  await completeSignIn(token, here)
  return true
}

const isZero = (value: unknown) => value != null && Number(value) === 0

/**
 * Stores the session. Then a new user is asked for an invitation code, and any other user is taken to the home page.
 */
export async function completeSignIn(token: string, here = thisPage()) {
  const earlier = living.value
  startSession(token)
  const user = await readRecordAtSignIn()
  if (!user) return
  showToast('登录成功~', { duration: 500 })
  const { promotionSource, dateLimitStatus, email, phoneNumber } = user
  const isNew = isZero(promotionSource) && isZero(dateLimitStatus)
  // Usually the next page opens only if the user is still on the page `here`. It opens in any case if a sign-in page is
  // still open, or if the user is on a page that still shows the previous user's data.
  const isLastUsers = hasHadOthers() && earlier.includes(front.value!)
  const page = isLastUsers || stack.value.some(({ path }) => isSignInPage(path)) ? thisPage() : here
  const move = isNew
    ? page.navigateTo(pageUrl('pagesUser/publicize/invitationCode', { promotionSource, dateLimitStatus, type: 1 }))
    : page.reLaunch(homeUrl)
  if (email !== undefined) writeStorage('email', email)
  if (phoneNumber !== undefined) writeStorage('phoneNumber', phoneNumber)
  await move
}

/** Ends the session on the server, then on the phone. False after a refusal, which leaves the user signed in. */
export async function leave(path: string, data: object) {
  leaving.value = path
  const { ok } = await ask(path, data, 'POST')
  leaving.value = ''
  if (!ok) return false
  endSession()
  removeStorage('Cid')
  return true
}

export async function signOut() {
  if (await leave('/sso/sso/logOut', {})) await reLaunch(signInPage)
}
