import { $baseUrl } from './addresses'
import { answerTo, askAhead } from './ahead'
import { reportNoAnswer, tellNoAnswer } from './networkPages'
import { endSession, getToken, isSigningIn, signInPage, userState } from '@/common/account/session'
import { hideLoading, modals, showModal, showToast } from '@/kit/dialogs'
import { settle } from '@/kit/late'
import { front, navigateTo, redirectTo } from '@/kit/pages'
import { readStorage, writeStorage } from '@/kit/storage'
import { $hideLoading } from '@/store'

/** The body of every answer; "0000" is success. */
export interface ResponseEnvelope<Data = any> {
  code: string
  msg: string
  data: Data
  success: boolean
  /** The caller's counter, copied into a successful body. */
  requsetCount?: unknown
}

/** The paging fields of every list request. */
export interface PageRequest {
  pageCurrent: number
  pageSize: number
}

export interface PageResult<Row> {
  list?: Row[] | null
  totalCount?: number
  totalPage?: number
  pageCurrent?: number
  /** What goes with the list, such as the counts of its menus or a sum: under each name another kind of value. */
  groupItems?: Record<string, any>
}

/**
 * Changes what a failure of the request does.
 * - "PolicyList" isn't only for policies: the code `sessionEnds.tokenRejected` shows no message, and `$request` hands
 *   the answer with it to the caller.
 * - "Ornament": the page is complete without the answer, so the user isn't told when the API can't be reached.
 */
export type RequestTag = 'PolicyList' | 'Ornament'

/**
 * A failure has been shown to the user already. With a `body` it is the API's refusal; without one
 * the API wasn't reached, the code is empty, and the same question may succeed the next time.
 */
export type Answer<Data> =
  { ok: true; data: Data; body: ResponseEnvelope<Data> } | { ok: false; code: string; body?: ResponseEnvelope }

/** The codes by which the API says that the user's session has ended. */
export const sessionEnds = {
  expired: 4030,
  /** Treated like `expired`. */
  expiredToo: 443,
  /** The user isn't asked to sign in again. */
  tokenRejected: 4035,
  /** The account has signed in on another phone. */
  signedInElsewhere: 4036,
}

const quotaChecks = ['/vqr/api/v1/business/checkApiNum', '/vqr/person/baseInfo/checkApiNum']
const headerPath = '/vqr/api/v1/business/header'

export const isSuccess = ({ code }: { code: unknown }) => code === '0000' || code === 0

/** "foreign" is an answer that isn't the API's, such as a gateway's error page. */
async function exchange(
  path: string,
  data?: object,
  method?: string,
  headers: Record<string, string> = sessionHeaders(),
) {
  try {
    const body = (await answerTo($baseUrl + path, data, method, headers)) as ResponseEnvelope | null
    return body?.code == null ? 'foreign' : body
  } catch (error) {
    console.error(`requestError：${error}`)
    return 'silence'
  }
}

/** Sends a request with the token and the client id and nothing else; undefined when the API doesn't answer. */
export async function send(...request: Parameters<typeof exchange>) {
  const body = await exchange(...request)
  return typeof body === 'string' ? undefined : body
}

/** Sends what a page will `ask` as soon as it is there. */
export const sendAhead = (path: string, data?: object, method?: string) =>
  askAhead($baseUrl + path, data, method, sessionHeaders())

/** A token that has ended without a word: its user is still to be told. */
const untold = userState(() => '')

/** Whoever asked with this token has left: the answer concerns nobody. */
const hasLeft = (token: string) => Boolean(token) && token !== getToken() && token !== untold.value

const sessionHeaders = () => ({ token: getToken(), cid: readStorage<string>('Cid') ?? '' })

/**
 * Sends a request to the API. The promise always settles, and a failure has then been shown to the user.
 *
 * It closes every loading sign, whoever opened it: that of `showLoading` when the request starts and when it ends, that
 * of `$showLoading` after a failure.
 */
export async function ask<Data = any>(
  path: string,
  data?: object,
  method?: string,
  tag?: RequestTag,
): Promise<Answer<Data>> {
  hideLoading()
  const headers = sessionHeaders()
  const sentAt = performance.now()
  const asking = front.value
  const body = await exchange(path, data, method, headers)
  hideLoading()
  if (asking?.scroller) settle(asking.scroller, sentAt)
  if (hasLeft(headers.token)) {
    $hideLoading()
    return { ok: false, code: '' }
  }
  if (typeof body === 'string') {
    $hideLoading()
    if (tag === 'Ornament') return { ok: false, code: '' }
    if (body === 'foreign') tellNoAnswer()
    else void reportNoAnswer(sentAt, asking)
    return { ok: false, code: '' }
  }
  if (isSuccess(body)) return { ok: true, data: body.data, body }
  $hideLoading()
  showFailure(body, path, headers.token, tag)
  return { ok: false, code: String(body.code), body }
}

/** The same road for a caller that goes on only on success: its promise stays pending after a failure. */
export async function $request<Data = any>(
  path: string,
  data?: object,
  method?: string,
  requestCount?: unknown,
  tag?: RequestTag,
): Promise<ResponseEnvelope<Data>> {
  const answer = await ask<Data>(path, data, method, tag)
  if (answer.ok) return { ...answer.body, requsetCount: requestCount }
  const handedBack =
    path === headerPath ||
    quotaChecks.includes(path) ||
    (tag === 'PolicyList' && answer.code === String(sessionEnds.tokenRejected))
  return answer.body && handedBack ? answer.body : new Promise(() => {})
}

export const isPartnerType = (addressType: unknown) => ['1', '2'].includes(String(addressType))

/** Users who came from the partner platform are sent to the sign-in page on any failure. */
export const isPartnerUser = () => isPartnerType(readStorage('addressType'))

/** The path of a request that is to end the session: it ends the token before its answer is there. */
export const leaving = userState(() => '')

/** Tells the user why a request failed, and ends the session where the code says so. */
export function showFailure(body: ResponseEnvelope, path: string, sentToken: string, tag?: RequestTag) {
  const code = Number(body.code)
  if (hasLeft(sentToken)) return
  // Who has signed in since, or is about to leave, need not sign in again.
  const isSettled = (getToken() && getToken() !== sentToken) || (leaving.value && leaving.value !== path)
  if (isSettled && Object.values(sessionEnds).includes(code)) return
  if (isPartnerUser()) return goToSignIn(redirectTo)
  switch (code) {
    case sessionEnds.expired:
    case sessionEnds.expiredToo:
      void askToSignIn('nums', '提示', '登录失效，请重新登录！！', false)
      return
    case sessionEnds.signedInElsewhere:
      void askToSignIn('num', '账号异常', '您的账号已在其他设备登录，请重新登录', true)
      return
    case sessionEnds.tokenRejected:
      endSession()
      untold.value = sentToken
      if (tag !== 'PolicyList') showMessage(body)
      return
    default:
      if (!quotaChecks.includes(path)) showMessage(body)
  }
}

function showMessage({ msg }: ResponseEnvelope) {
  if (msg) showToast(msg, { duration: 2000 })
}

/** Ends the session and asks once, however many requests were refused. 1 is stored under `key` while the modal is open. */
async function askToSignIn(key: 'nums' | 'num', title: string, content: string, showCancel: boolean) {
  endSession()
  untold.value = ''
  if (isSigningIn() || modals.value.some(modal => modal.content === content)) return
  writeStorage(key, 1)
  const confirmed = await showModal({ title, content, showCancel })
  writeStorage(key, 0)
  // Somebody may have signed in by another browser tab.
  if ((confirmed || !showCancel) && !getToken()) goToSignIn(navigateTo)
}

export function goToSignIn(move: typeof navigateTo) {
  if (!isSigningIn()) void move(signInPage)
}
