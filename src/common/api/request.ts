import { $baseUrl } from './addresses'
import { answerTo, askAhead } from './ahead'
import { reportNoAnswer, tellNoAnswer } from './networkPages'
import { endSession, getToken, isSigningIn, signInPage, userState } from '@/common/account/session'
import { hideLoading, modals, showModal, showToast } from '@/kit/dialogs'
import { settle } from '@/kit/late'
import { front, navigateTo, redirectTo } from '@/kit/pages'
import { readStorage, writeStorage } from '@/kit/storage'
import { $hideLoading } from '@/store'

/** The body of every answer from the API. The code "0000" means success. */
export interface ResponseEnvelope<Data = any> {
  code: string
  msg: string
  data: Data
  success: boolean
  /** The `requestCount` that the caller has passed to `$request`. The misspelt name `requsetCount` has to stay. */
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
  /** What the server sends along with the list, for example a total amount or the options of the filter menus. */
  groupItems?: Record<string, any>
}

/**
 * Switches off a message that usually shows after a failed request.
 * - "PolicyList": no message if the API has rejected the login token. Not only lists of policies use this tag.
 * - "Ornament": no message if the API can't be reached. For requests whose answer the page can do without.
 */
export type RequestTag = 'PolicyList' | 'Ornament'

/**
 * The result of a request. If the user has to know of a failure, a message has already been shown. A failure with a
 * `body` means that the API has refused the request. Without a `body` there is no usable answer, and the same request
 * may succeed the next time.
 */
export type Answer<Data> =
  { ok: true; data: Data; body: ResponseEnvelope<Data> } | { ok: false; code: string; body?: ResponseEnvelope }

/** The codes by which the API says that the user's session has ended. */
export const sessionEnds = {
  expired: 4030,
  expiredToo: 443,
  /** After this code, the user isn't asked to sign in again. */
  tokenRejected: 4035,
  signedInElsewhere: 4036,
}

const quotaChecks = ['/vqr/api/v1/business/checkApiNum', '/vqr/person/baseInfo/checkApiNum']
const headerPath = '/vqr/api/v1/business/header'

export const isSuccess = ({ code }: { code: unknown }) => code === '0000' || code === 0

/**
 * Sends a request and returns the body of the answer. Returns "silence" if no answer came, and "foreign" if the answer
 * isn't from the API, but for example from a gateway that shows an error page.
 */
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

/**
 * Sends a request and returns the API's answer, or undefined if there is none. `ask` also shows failures to the user
 * and hides the loading sign. This function does neither.
 */
export async function send(...request: Parameters<typeof exchange>) {
  const body = await exchange(...request)
  return typeof body === 'string' ? undefined : body
}

/**
 * Sends a request early, while the code of a page is still loading. When the page sends the same request with `ask`, it
 * gets the answer to the early request.
 */
export const sendAhead = (path: string, data?: object, method?: string) =>
  askAhead($baseUrl + path, data, method, sessionHeaders())

/**
 * The code `tokenRejected` ends a session without asking the user to sign in again. This is the token of that session.
 * Later answers to requests with this token aren't ignored: the code `expired` still opens a dialog that asks the user.
 */
const untold = userState(() => '')

/**
 * Whether the session has ended since a request with this token was sent. The answer to that request is then ignored.
 */
const hasLeft = (token: string) => Boolean(token) && token !== getToken() && token !== untold.value

const sessionHeaders = () => ({ token: getToken(), cid: readStorage<string>('Cid') ?? '' })

/**
 * Sends a request to the API. The promise always resolves, even after a failure: `ask` itself shows the failure to the
 * user.
 *
 * `ask` hides the loading sign of `showLoading` when the request starts and when it ends. To show this sign during the
 * request, call `showLoading` right after calling `ask`.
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

/**
 * Like `ask`, for callers that only handle success: after most failures, the promise never settles. The caller gets
 * only a few refusals, for example if the user can't open any more profiles today.
 */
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

/**
 * Whether the user came from a partner's platform. If the API refuses a request of such a user, the sign-in page opens.
 */
export const isPartnerUser = () => isPartnerType(readStorage('addressType'))

/**
 * The path of the request that ends the session, for example by signing out. Empty before this request is sent and
 * after its answer has come. The server ends the session before it answers, so it may refuse other requests in the
 * meantime.
 */
export const leaving = userState(() => '')

/** Shows the user why a request failed. Some of the API's error codes also end the user's session. */
export function showFailure(body: ResponseEnvelope, path: string, sentToken: string, tag?: RequestTag) {
  const code = Number(body.code)
  if (hasLeft(sentToken)) return
  // A user who has signed in again since, or is just signing out, needn't be asked to sign in.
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

/**
 * Ends the session and asks the user to sign in again. However many requests were refused, only one dialog opens. While
 * it is open, 1 is stored under `key`.
 */
async function askToSignIn(key: 'nums' | 'num', title: string, content: string, showCancel: boolean) {
  endSession()
  untold.value = ''
  if (isSigningIn() || modals.value.some(modal => modal.content === content)) return
  writeStorage(key, 1)
  const confirmed = await showModal({ title, content, showCancel })
  writeStorage(key, 0)
  // Somebody may have signed in in another browser tab.
  if ((confirmed || !showCancel) && !getToken()) goToSignIn(navigateTo)
}

export function goToSignIn(move: typeof navigateTo) {
  if (!isSigningIn()) void move(signInPage)
}
