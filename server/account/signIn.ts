/*
 * Answers the requests for sign-in, change of password, sign-out and QR codes. The ways to sign in
 * end in `tokenFor`, which signs an account in under the caller's `cid`. Carrier and Apple
 * sign-ins can take two requests: `later` puts a value into `pending` and gives out its
 * `confirmId`, and the second request takes the value out again. The QR code handlers share
 * `webCodes` instead and give out no token. Both maps are in memory, so a restart ends sign-ins
 * that wait and forgets the age of codes.
 */
import { sampleAppleTokens, sampleCarrierTokens } from '../../src/config/sample.ts'
import { accountOf, findAccount, type Account } from './accounts.ts'
import { signIn, signOut } from './sessions.ts'
import { Envelope, refused, type Answers } from '../answers.ts'
import { decrypt } from './passwords.ts'

const smsCode = '1234'
const carrierPhone = '13800000001'
const partnerPhone = '13800000004'

const isPhone = (number: unknown) => /^1\d{10}$/.test(String(number))

/**
 * Gives no result if both values are right, so that callers can go on with `??` or an `if`. The
 * code must be the string; the number 1234 is refused.
 */
export function faultOf(phoneNumber: unknown, code: unknown) {
  if (!isPhone(phoneNumber)) return refused('手机号不正确')
  if (code !== smsCode) return refused('验证码错误')
}

/**
 * Sign-ins that wait for their second step, by `confirmId`. The value is the telephone number to sign in with, or the
 * token of an Apple account that has no telephone number yet.
 */
const pending = new Map<string, string>()

function later(what: string) {
  const confirmId = crypto.randomUUID()
  pending.set(confirmId, what)
  return { confirmId }
}

/** The telephone number of each Apple account. */
const appleAccounts = new Map([[sampleAppleTokens.known, '13800000001']])

/** The QR codes of the web site's sign-in page, each with the time when it was first seen. */
const webCodes = new Map<string, number>()

/**
 * The first call for a code starts its minute, and later calls don't renew it. A code first seen
 * at 0 ms is still good at 59,999 ms and has expired at 60,000 ms. The code "expired" has no such
 * minute.
 */
function hasExpired(code: string) {
  if (!webCodes.has(code)) webCodes.set(code, Date.now())
  return code === 'expired' || Date.now() - webCodes.get(code)! >= 60_000
}

const tokenFor = (account: Account, cid: string) => ({ token: signIn(account, cid) })

export const signInAnswers: Answers = {
  'GET /sso/captcha/sendCodeForCaptcha'({ phoneNumber }) {
    if (!isPhone(phoneNumber)) return refused('手机号不正确')
    if (phoneNumber === '13800000003') return refused('发送过于频繁，请稍后再试')
  },

  'POST /sso/sso/vqrLogin'({ loginWay, username, password }, { cid }) {
    if (loginWay === 'smsCode') return faultOf(username, password) ?? tokenFor(accountOf(username), cid)
    // `findAccount` makes no account for an unknown name, unlike `accountOf`. An unknown name, an
    // account without a password and a wrong password get the same message.
    const account = findAccount(username)
    if (!account?.password || decrypt(password) !== account.password) return refused('账号或密码错误')
    return tokenFor(account, cid)
  },

  'POST /sso/sso/vqrChangePassword'({ phoneNumber, newPassword, oldPassword, code }) {
    const fault = faultOf(phoneNumber, code)
    if (fault) return fault
    const password = decrypt(newPassword)
    if (!password) return refused('密码格式不正确')
    // `oldPassword` is compared with the new password, not with the stored one: it has to be the
    // second entry of the same password.
    if (decrypt(oldPassword) !== password) return refused('两次输入的密码不一致')
    accountOf(phoneNumber).password = password
  },

  'POST /sso/sso/getPrefetchPhoneNumber'({ accessToken }) {
    if (!accessToken || accessToken === sampleCarrierTokens.refused)
      return refused('本机号码获取失败，请使用其他方式登录')
    // The id "expired" is never put into `pending`, whose keys are random UUIDs, so the
    // confirmation that follows is refused with 4030.
    return accessToken === sampleCarrierTokens.expired ? { confirmId: 'expired' } : later(carrierPhone)
  },

  'POST /sso/sso/oneClickConfirmLogin'({ confirmId }, { cid }) {
    const phoneNumber = pending.get(confirmId)
    if (!phoneNumber) return refused('登录失效，请重新登录', '4030')
    // A `confirmId` works once; a second confirmation with it is refused.
    pending.delete(confirmId)
    return tokenFor(accountOf(phoneNumber), cid)
  },

  'POST /sso/sso/userThirdAuthLogin'({ token }, { cid }) {
    if (!token || token === sampleAppleTokens.refused) return refused('Apple账号验证失败，请重试')
    const phoneNumber = appleAccounts.get(token)
    // An unknown token isn't an error. It counts as an Apple account without a number and waits in
    // `pending` until `userThirdAuthLoginPhone` brings one.
    return phoneNumber ? tokenFor(accountOf(phoneNumber), cid) : later(token)
  },

  'POST /sso/sso/userThirdAuthLoginPhone'({ confirmId, phoneNumber, verificationCode }, { cid }) {
    const apple = pending.get(confirmId)
    if (!apple) return refused('绑定已失效，请重新登录')
    const fault = faultOf(phoneNumber, verificationCode)
    if (fault) return fault
    // Deleted only after the number and code have passed, so that a user who mistypes the code can
    // try again with the same `confirmId`.
    pending.delete(confirmId)
    // From now on `userThirdAuthLogin` finds the number for this token and signs in at once.
    appleAccounts.set(apple, phoneNumber)
    return tokenFor(accountOf(phoneNumber), cid)
  },

  'POST /sso/tarvikLogin/tarvikLogin'({ tarvikToken }, { cid }) {
    if (tarvikToken === 'partner') return tokenFor(accountOf(partnerPhone), cid)
    // `success` is given explicitly because code "0000" would otherwise make it true. The token
    // "refused" thus yields a failure that shows only in `success`, not in the code.
    return new Envelope(null, '合作平台登录已失效，请重新登录', tarvikToken === 'refused' ? '0000' : '1001', false)
  },

  'POST /sso/sso/logOut'(_, { token }) {
    signOut(token)
  },

  'POST /sso/api/v1/scan/confirmScan'({ validateCode }) {
    // Calling `hasExpired` after this check starts the minute of a new code. Its result is ignored
    // here, so scanning an expired code is no error; `loop` and `confirmLogin` report that.
    if (!/^[\w-]{3,64}$/.test(validateCode)) return refused('无法识别的二维码')
    hasExpired(validateCode)
  },

  'POST /sso/api/v1/scan/loop': ({ validateCode }) => ({ scanStatus: hasExpired(validateCode) ? 3 : 1 }),

  'POST /sso/api/v1/scan/confirmLogin': ({ validateCode }) =>
    hasExpired(validateCode) ? refused('二维码失效，请重新扫码登录') : new Envelope(null, '登录成功'),
}
