/*
 * Checks the ways to sign in: SMS code, password, the carrier's confirmation, Apple, a QR code and
 * the partner platform. Most requests go out with an empty token, as from a user who isn't signed
 * in, and the returned token is then tried on the user record. Accounts and sessions persist
 * between tests, so the tests that create an account use different telephone numbers.
 */
import { constants, createPublicKey, publicEncrypt } from 'node:crypto'
import { afterEach, expect, test, vi } from 'vitest'
import { sampleAgreements, sampleAppleTokens, sampleCarrierTokens, samplePasswordKey } from '../../src/config/sample.ts'
import { api } from '../api.ts'
import { ask } from '../testing.ts'

const key = createPublicKey({ key: Buffer.from(samplePasswordKey, 'base64'), format: 'der', type: 'spki' })
/**
 * This padding contains random bytes, so encrypting one password twice gives different texts. The
 * server therefore has to decrypt before it can compare.
 */
const encrypt = (password: string) =>
  publicEncrypt({ key, padding: constants.RSA_PKCS1_PADDING }, Buffer.from(password)).toString('base64')

/**
 * `cid` tells devices apart: a sign-in with another `cid` ends the account's earlier sessions.
 */
const login = (fields: object, cid?: string) => ask('POST', '/sso/sso/vqrLogin', fields, { token: '', cid })
const bySms = (username: string, cid?: string) => login({ loginWay: 'smsCode', username, password: '1234' }, cid)
const byPassword = (username: string, password: string) =>
  login({ loginWay: 'password', username, password: encrypt(password) })
/**
 * Reading the user record shows whether a token is valid, and if not, with which code it is
 * refused.
 */
const record = (token: string) => ask('GET', '/sso/api/userCenter/getVqrClientUserInfo', {}, { token })

afterEach(() => {
  vi.useRealTimers()
})

test('the server refuses to send an SMS code to an invalid number, and to one sample number', async () => {
  const send = async (phoneNumber: string) =>
    (await ask('GET', '/sso/captcha/sendCodeForCaptcha', { phoneNumber }, { token: '' })).msg
  // An empty message means that the code was sent.
  expect(await send('19200000000')).toBe('')
  // This number has ten digits, one too few.
  expect(await send('1380000000')).toBe('手机号不正确')
  expect(await send('13800000003')).toBe('发送过于频繁，请稍后再试')
})

test('an SMS code signs the user in, and creates an account for a new number', async () => {
  expect(await login({ loginWay: 'smsCode', username: '13900000001', password: '4321' })).toMatchObject({
    success: false,
    msg: '验证码错误',
  })
  const { data } = await bySms('13900000001')
  // A new account has no invitation code yet, and its first 24 hours, in which one can be entered,
  // are still running.
  expect((await record(data.token)).data).toMatchObject({
    phoneNumber: '13900000001',
    promotionSource: 0,
    dateLimitStatus: 0,
  })
  await ask('POST', '/sso/sso/logOut', {}, { token: data.token })
  // Signing out deletes the session, so the token is unknown from then on.
  expect(await record(data.token)).toMatchObject({ code: '4030' })
})

test('signing in on another device ends the session on the first one', async () => {
  // The awaits in the array run one after another, and that order matters, because the last device
  // to sign in keeps its session.
  const [phone, sameAgain, tablet] = [
    await bySms('13900000002', 'phone'),
    await bySms('13900000002', 'phone'),
    await bySms('13900000002', 'tablet'),
  ]
  expect(await record(phone.data.token)).toMatchObject({ code: '4036' })
  // The second sign-in on the phone left the first one valid; the tablet then ended both.
  expect(await record(sameAgain.data.token)).toMatchObject({ code: '4036' })
  expect(await record(tablet.data.token)).toMatchObject({ code: '0000' })
})

test('after a reset the new password signs the user in, and another one is refused', async () => {
  // Both fields carry the new password, each encrypted separately, so their texts differ although
  // the password is the same.
  const reset = (code: string) =>
    ask(
      'POST',
      '/sso/sso/vqrChangePassword',
      { phoneNumber: '13900000003', newPassword: encrypt('新密码abc123'), oldPassword: encrypt('新密码abc123'), code },
      { token: '' },
    )
  expect(await byPassword('13900000003', '')).toMatchObject({ msg: '账号或密码错误' })
  expect(await reset('')).toMatchObject({ msg: '验证码错误' })
  expect(await reset('1234')).toMatchObject({ code: '0000' })
  // The Chinese characters also check that the password survives encryption as UTF-8.
  expect((await byPassword('13900000003', '新密码abc123')).data.token).toBeTruthy()
  expect(await byPassword('13900000003', 'Veqora123')).toMatchObject({ msg: '账号或密码错误' })
  // The right password, but sent as plain text. It doesn't decode to the 128 bytes of an encrypted
  // password, so it is refused.
  expect(await login({ loginWay: 'password', username: '13900000003', password: '新密码abc123' })).toMatchObject({
    msg: '账号或密码错误',
  })
})

test('one-click sign-in uses the number that the carrier confirms', async () => {
  const prefetch = (accessToken: string) =>
    ask('POST', '/sso/sso/getPrefetchPhoneNumber', { openId: 'a', accessToken }, { token: '' })
  const confirm = (confirmId: string) => ask('POST', '/sso/sso/oneClickConfirmLogin', { confirmId }, { token: '' })
  expect(await prefetch(sampleCarrierTokens.refused)).toMatchObject({ success: false })
  // An expired carrier token still yields a confirmId, and the refusal follows at the second step.
  expect(await confirm((await prefetch(sampleCarrierTokens.expired)).data.confirmId)).toMatchObject({ code: '4030' })
  const { data } = await prefetch(sampleCarrierTokens.accepted)
  expect((await confirm(data.confirmId)).data.token).toBeTruthy()
  // A confirmId works once; the second use is answered like an expired one.
  expect(await confirm(data.confirmId)).toMatchObject({ code: '4030' })
})

test('a new Apple account asks for a phone number only at the first sign-in', async () => {
  const apple = (token: string) => ask('POST', '/sso/sso/userThirdAuthLogin', { loginType: 1, token }, { token: '' })
  expect((await apple(sampleAppleTokens.known)).data.token).toBeTruthy()
  expect(await apple(sampleAppleTokens.refused)).toMatchObject({ success: false, data: null })
  const { confirmId } = (await apple(sampleAppleTokens.new)).data
  const bind = (verificationCode: string) =>
    ask(
      'POST',
      '/sso/sso/userThirdAuthLoginPhone',
      { confirmId, phoneNumber: '13900000004', verificationCode },
      { token: '' },
    )
  // A wrong code doesn't use up the confirmId, as the next attempt succeeds with the same one.
  expect(await bind('')).toMatchObject({ msg: '验证码错误' })
  expect((await bind('1234')).data.token).toBeTruthy()
  // The Apple account is now linked to the number, so this answer holds a token at once instead of
  // a confirmId.
  expect((await apple(sampleAppleTokens.new)).data.token).toBeTruthy()
})

test('a QR code of the web site is valid for a minute', async () => {
  // Replaces the clock as well as the timers, so the minute passes without waiting.
  vi.useFakeTimers()
  const scan = (step: string, validateCode = 'abc') => ask('POST', `/sso/api/v1/scan/${step}`, { validateCode })
  expect(await scan('confirmScan')).toMatchObject({ code: '0000' })
  expect((await scan('loop')).data.scanStatus).toBe(1)
  expect(await scan('confirmLogin')).toMatchObject({ code: '0000', msg: '登录成功' })
  vi.advanceTimersByTime(60_000)
  // After exactly 60 seconds the code already counts as expired, and the status changes from 1 to
  // 3.
  expect((await scan('loop')).data.scanStatus).toBe(3)
  expect(await scan('confirmLogin', 'expired')).toMatchObject({ success: false })
})

test('the partner platform can refuse a sign-in with or without an error code', async () => {
  const partner = (tarvikToken: string) =>
    ask('POST', '/sso/tarvikLogin/tarvikLogin', { addressType: '2', tarvikToken }, { token: '' })
  expect(await partner('partner')).toMatchObject({ success: true, data: { token: expect.any(String) } })
  // The code reads like a success here, so a caller has to look at `success` as well.
  expect(await partner('refused')).toMatchObject({ code: '0000', success: false })
  expect(await partner('other')).toMatchObject({ code: '1001', success: false })
})

test('an agreement has the same text in the app and on its page for browsers', async () => {
  // Goes through the id of every sample agreement, so one that is added later is covered too.
  for (const id of Object.values(sampleAgreements)) {
    const { data } = await ask('GET', '/operation/api/custExplain/getPrivacyAgreementById', { id }, { token: '' })
    // The API puts the server's origin before the addresses of pictures. The page for a browser doesn't.
    const content = data.content.replaceAll('http://localhost/', '/')
    // Asks the server directly, because this page is HTML and not an answer of the API.
    expect(await (await api.request(`/version?id=${id}`)).text()).toContain(content)
  }
})
