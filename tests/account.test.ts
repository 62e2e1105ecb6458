/*
 * Runs the account pages in a browser: personal data, the WeChat link, a new password and the
 * cancelling of an account. Each test signs in with a phone number of its own through `accountOf`,
 * so that what one test saves doesn't change the account of another. Several tests also record the
 * requests with `listen`, to check what does and doesn't leave the phone.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, holdBack, inFront, openApp, openOnNewPhone, tap, toast } from './browser'
import { agree, phonePage, stored, type } from './signIn'

const accountOf = (phoneNumber: string) => ({ token: `sample ${phoneNumber}`, phoneNumber })

/** Records addresses and bodies of all requests from now on. */
async function listen(page: Page) {
  // The caller gets this same array, which goes on growing. `fallback` hands the request to
  // handlers registered earlier. A handler registered later runs first, and a request that it
  // fulfils isn't recorded here.
  const sent: string[] = []
  await page.route(/\/(api|wechat)\//, route => {
    sent.push(`${route.request().url()} ${route.request().postData()}`)
    return route.fallback()
  })
  return sent
}

test('e-mail, employer, position and department can be changed on the page of personal data, and survive a reload', async () => {
  const page = await openApp('/pagesUser/userInfo/userInfo', accountOf('13731000011'))
  await tap(page, /^邮箱 ?绑定邮箱/)
  await type(page, '请输入您的邮箱', 'taken@example.com')
  await tap(page, '提交')
  await toast(page, '该邮箱已被其他账号绑定')
  await type(page, '请输入您的邮箱', 'zhou@example.com')
  await tap(page, '提交')

  await tap(page, /^企业/)
  await type(page, '请输入企业名称', '云屿科技集团')
  await tap(page, /^杭州 ?云屿科技集团 ?股份有限公司$/)
  await tap(page, '提交')

  // Confirming without touching the list takes its first entry, as 市场部 is for the department.
  await tap(page, /^职务/)
  await tap(page, '确认')
  await button(page, /^职务 ?董事长/).waitFor()
  await tap(page, /^部门/)
  await tap(page, '确认')
  await button(page, /^部门 ?市场部/).waitFor()
  // After the reload, the values can no longer come from the memory of the page.
  await page.reload()
  for (const text of ['zhou@example.com', '杭州云屿科技集团股份有限公司', '董事长', '13****11'])
    await inFront(page).getByText(text).waitFor()
})

test('a late response with the user data does not overwrite the nickname that is being typed', async () => {
  const page = await openApp('/pagesUser/userInfo/userInfo', accountOf('13731000012'))
  // The first load has to be over before responses are held back, or the page would have no data
  // yet.
  await inFront(page).getByText('用户0012').waitFor()
  const release = await holdBack(page, '**/getVqrClientUserInfo')
  await tap(page, /^昵称/)
  await type(page, '起一个响亮的昵称吧～', '阿宁')
  // The wait begins before `release` is called, as a response that arrives earlier would be
  // missed.
  await Promise.all([page.waitForResponse('**/getVqrClientUserInfo'), release()])
  await tap(page, '提交')
  await button(page, /^昵称 ?阿宁/).waitFor()
})

test('the WeChat mini program opens inside the app without its secret being sent, and a failed link shows a message', async () => {
  const page = await openApp('/pagesUser/userInfo/userInfo', { ...accountOf('13731000013'), addressType: '2' })
  const sent = await listen(page)
  // Only the first attempt gets this token, with which no link comes back. The second attempt gets
  // the usual response.
  await page.route('**/cgi-bin/token?*', route => route.fulfill({ json: { access_token: 'wrong' } }), { times: 1 })
  await tap(page, /^微信号/)
  await toast(page, '获取链接失败，请稍后重试')
  expect(await button(page, /^(昵称|邮箱)/).count()).toBe(0)
  await tap(page, /^微信号/)
  await inFront(page).frameLocator('iframe').getByText('Veqora小程序').waitFor()
  // Shows that the token request was recorded; on an empty list the next check would prove
  // nothing.
  expect(sent.join()).toContain('grant_type')
  expect(sent.join()).not.toContain('secret')
})

test('only a valid new password is sent, always encrypted, and the user can then sign in with it', async () => {
  const page = await openApp('/pagesUser/resetPassword/resetPassword', accountOf('13731000014'))
  const sent = await listen(page)
  // Created before the tap, so that the request can't slip past.
  const codeAsked = page.waitForRequest('**/sendCodeForCaptcha?phoneNumber=13731000014')
  await tap(page, '获取验证码')
  expect((await codeAsked).headers().token).toBe('sample 13731000014')
  await type(page, '请输入验证码', '1234')
  // Neither pair may be sent. The first one puts the same message under both fields, hence
  // `first()` below.
  for (const [password, confirmation, fault] of [
    ['abcdefgh', 'abcdefgh', '密码格式不正确'],
    ['Newpass99', 'Newpass98', '两次密码不相同'],
  ]) {
    await type(page, '请输入密码', password)
    await type(page, '请确认密码', confirmation)
    await inFront(page).getByText(fault).first().waitFor()
    await tap(page, '完成')
  }
  // The password field still holds Newpass99 from the second pair, so only the confirmation is
  // typed again.
  await type(page, '请确认密码', 'Newpass99')
  await tap(page, '完成')
  await page.waitForURL('**/pwdLogin')
  // A single request in all means that the two invalid attempts sent none.
  expect(sent.filter(request => request.includes('vqrChangePassword'))).toHaveLength(1)

  await type(page, '请输入手机号', '13731000014')
  await type(page, '请输入密码', 'Newpass99')
  await agree(page)
  await tap(page, '登录')
  await toast(page, '登录成功~')
  // Checked after signing in, so it covers the sign-in request too. "Newpass" matches both
  // variants that were typed.
  expect(sent.join() + (await page.evaluate(() => JSON.stringify(localStorage)))).not.toContain('Newpass')
})

test('cancelling an account takes a ten-second wait and the right SMS code, which never gets into the URL or the storage', async () => {
  const page = await openOnNewPhone('/pagesUser/accountCancel/accountCancel', accountOf('13731000015'))
  // Replaces the timers of the page, so that `confirm` can skip the ten seconds.
  await page.clock.install()
  await type(page, '请输入手机号', '13731000016')
  await tap(page, '获取验证码')
  await toast(page, '手机号与当前登录用户手机号不一致')

  async function confirm(code: string) {
    await type(page, '请输入验证码', code)
    await tap(page, '下一步')
    // This holds for the second call as well, so the countdown has to start anew each time.
    expect(await button(page, /^我已知晓并确认 \d+s$/).isDisabled()).toBe(true)
    expect(page.url()).toMatch(/accountCancel(Tip)?$/)
    expect(await stored(page, 'routeUrl')).not.toContain(code)
    await page.clock.fastForward(10_000)
    await tap(page, '我已知晓并确认')
  }
  await confirm('4321')
  await toast(page, '验证码错误')
  await tap(page, '返回')
  await confirm('1234')
  await page.waitForURL(`**${phonePage}`)
  // One page is left on the stack, and the token is gone.
  expect([await page.locator('.page').count(), await stored(page, 'token')]).toEqual([1, null])
})
