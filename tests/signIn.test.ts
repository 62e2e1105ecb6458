// Signing in ends all other sessions with the same phone number. So only this file signs in as the sample account.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, holdBack, inFront, openApp, openOnNewPhone, tap, toast } from './browser'
import { agree, askForCode, atHome, phonePage, stored, type } from './signIn'

const passwordPage = '/pagesLogin/pwdLogin/pwdLogin'
const account = '/pagesUser/userInfo/userInfo'
const pathOf = (page: Page) => new URL(page.url()).pathname

// The code button is tapped before the terms are accepted, so their dialog comes up first. After
// 同意 the button has to be pressed again, this time twice in quick succession.
test('a user can sign in by SMS code after a wrong one, and going back does not lead to the sign-in pages', async () => {
  const page = await openApp('/')
  await tap(page, '登录/注册')
  await type(page, '请输入手机号', '13800000001')
  await tap(page, '获取验证码')
  await inFront(page).getByRole('alertdialog', { name: '请阅读并同意' }).waitFor()
  await tap(page, '同意')
  await inFront(page).getByRole('button', { name: '获取验证码' }).dblclick()
  await inFront(page).getByText('验证码已发送至13800000001').waitFor()
  // A double tap may open the code page only once. The start page, the phone page and the code
  // page make three; a second code page would make four.
  expect(await page.locator('.page').count()).toBe(3)
  // No field is chosen here, so the code page must have put the focus in its field by itself. No
  // button follows either: the fourth digit has to send the code.
  await page.keyboard.type('4321')
  await toast(page, '验证码错误')
  await page.keyboard.press('Backspace')
  await inFront(page).getByLabel('验证码').fill('1234')
  await toast(page, '登录成功~')
  await atHome(page)
  expect(await inFront(page).getByText('登录/注册').count()).toBe(0)
  expect(await stored(page, 'email')).toContain('lin@')
  // A rejected `goBack` doesn't matter, because the next line judges only the address where the
  // user ends up.
  await page.goBack().catch(() => {})
  expect(pathOf(page)).not.toContain('pagesLogin')
})

test('an Android user can sign in with one tap after agreeing to the terms, and a failure shows a message', async () => {
  const page = await openApp('/?device=android')
  await inFront(page).getByText('《Veqora用户协议》').click()
  await inFront(page).getByRole('heading', { name: '一、服务内容' }).waitFor()
  await page.goBack()
  await tap(page, '同意')
  const sheet = page.getByRole('dialog', { name: '本机号码登录' })
  // The sheet offers a list from which the result of the attempt is picked, so the refusal and the
  // success can run one after the other on the same sheet.
  const signInWith = async (result: string) => {
    await sheet.getByRole('combobox').selectOption(result)
    await sheet.getByText('本机号码一键登录').click()
  }
  await sheet.getByRole('checkbox').click()
  await signInWith('拒绝')
  await toast(page, '本机号码获取失败，请使用其他方式登录')
  await signInWith('成功')
  await toast(page, '登录成功~')
  await atHome(page)
  expect(await sheet.count()).toBe(0)
})

// Each row holds the title, the phone number and the address where the sign-in has to end. The
// callback ignores the title, which only fills in `%s`.
test.each([
  [
    'a new account is asked for an invitation code',
    '13711110001',
    '/pagesUser/publicize/invitationCode?promotionSource=0&dateLimitStatus=0&type=1',
  ],
  ["an account whose user data can't be loaded is signed in anyway", '13800000002', '/pages/index/index'],
])('%s', async (_, phone, address) => {
  const page = await openApp(phonePage)
  await askForCode(page, phone)
  await page.keyboard.type('1234')
  await page.waitForURL(`**${address}`)
  // The home page also opens without a sign-in, so the address alone would prove nothing in the
  // second case.
  expect(await stored(page, 'token')).toBeTruthy()
})

test('a sign-in that succeeds after the user has gone back to the phone number still leads to the home page', async () => {
  const page = await openApp(phonePage)
  await askForCode(page, '13800000001')
  // This empty function is only a placeholder. The promise runs its callback at once, so `answer`
  // is already the real `resolve` when the next statement starts.
  let answer = () => {}
  const wentBack = new Promise<void>(resolve => (answer = resolve))
  // The request waits until the phone page is in front again; otherwise a fast answer could arrive
  // before the user goes back. The route must be set before the code is typed, since the last
  // digit sends the request.
  await page.route('**/vqrLogin', async route => {
    await wentBack
    await route.continue()
  })
  await page.keyboard.type('1234')
  await tap(page, '返回')
  await inFront(page).getByPlaceholder('请输入手机号').waitFor()
  answer()
  await atHome(page)
})

test('after an expired session, a new sign-in leads to the home page even if the user has gone back to the old page', async () => {
  const page = await openApp(account, { token: 'ended' })
  await page.getByRole('alertdialog').getByRole('button').click()
  await askForCode(page, '13800000001')
  // Holds the sign-in halfway: the token can already be stored while the user data is still on its
  // way. The user goes back during this gap.
  const release = await holdBack(page, '**/getVqrClientUserInfo')
  await page.keyboard.type('1234')
  await page.waitForFunction(() => localStorage.getItem('token'))
  // Going back passes the pages in reverse order: from the code page to the phone page, then to
  // the page where the session had expired.
  for (const place of [phonePage, account]) {
    await page.goBack()
    await page.waitForURL(`**${place}`)
  }
  release()
  await atHome(page)
})

/**
 * Needs the search page in front. `first()` is there because several results may match, and
 * `waitFor` fails when its locator finds more than one element.
 */
async function search(page: Page) {
  await inFront(page).getByLabel('关键字').fill('云屿科技集团')
  await button(page, /云屿科技集团/)
    .first()
    .waitFor()
}

test('after an expired session, a new sign-in that completes late leaves the user on the page opened since', async () => {
  const page = await openApp(account, { token: 'ended' })
  await page.getByRole('alertdialog').getByRole('button').click()
  await askForCode(page, '13800000001')
  const release = await holdBack(page, '**/getVqrClientUserInfo')
  await page.keyboard.type('1234')
  await page.waitForFunction(() => localStorage.getItem('token'))
  // One step further than in the test before: the user leaves the old page too, then opens the
  // search from the home page while the sign-in is still held back.
  for (const place of [phonePage, account, '/pages/index/index']) {
    await page.goBack()
    await page.waitForURL(`**${place}`)
  }
  await tap(page, /^请输入企业名称/)
  await inFront(page).getByLabel('关键字').waitFor()
  release()
  await toast(page, '登录成功~')
  // The message shows that the sign-in has completed. That the search field can still be filled in
  // shows that the user wasn't moved to the home page.
  await search(page)
})

test('signing in and searching work in a browser that allows no storage', async () => {
  // An init script affects only pages loaded after it was added. So a plain picture is opened
  // first, which also supplies the origin for the app's address below.
  const page = await openOnNewPhone('/static/icon.svg')
  await page.addInitScript(() => {
    const get = () => {
      throw new DOMException('Access is denied', 'SecurityError')
    }
    // In browsers inside some apps, `localStorage` is null.
    Object.defineProperties(window, { localStorage: { value: null }, sessionStorage: { get } })
  })
  await page.goto(new URL('/', page.url()).href)
  await tap(page, '登录/注册')
  await askForCode(page, '13800000001')
  await page.keyboard.type('1234')
  // `atHome` can't be used here, because it reads the token from `localStorage`, which is null in
  // this test.
  await toast(page, '登录成功~')
  await tap(page, /^请输入企业名称/)
  await search(page)
})

test('a new SMS code can be requested after a minute, even if the phone was asleep in the meantime', async () => {
  const page = await openOnNewPhone('/')
  // The clock has to be replaced before the page under test loads, so that its countdown runs on
  // the simulated time from the start.
  await page.clock.install()
  await page.goto(new URL(phonePage, page.url()).href)
  await type(page, '请输入手机号', '19200000001')
  await agree(page)
  await tap(page, '获取验证码')
  await toast(page, '手机号格式有误,请重新输入!')
  const countdown = inFront(page).getByText(/^\d+s$/)
  await countdown.waitFor()
  // `runFor` fires every timer that falls due. A countdown from 60 has at most 40 left after these
  // 20 seconds, hence the limit of 41 below. If the click restarted it, the number would be near
  // 60 again.
  await page.clock.runFor(20_000)
  await countdown.click()
  expect(parseInt(await countdown.innerText())).toBeLessThan(41)
  // `fastForward` fires due timers at most once, as after waking from sleep. A countdown that
  // takes off one per tick would go from 40 to 39, so it has to follow the clock: 20 + 50 seconds
  // is more than a minute.
  await page.clock.fastForward(50_000)
  await tap(page, '重新获取')
  await countdown.waitFor()
})

test('a forgotten password can be replaced, and the new one is sent encrypted and signs the user in', async () => {
  const page = await openApp(passwordPage)
  const sent: string[] = []
  page.on('request', request => sent.push(request.postData() ?? ''))
  await tap(page, '忘记密码')
  await inFront(page).getByRole('heading', { name: '忘记密码' }).waitFor()
  await type(page, '请输入手机号', '13711110002')
  await tap(page, '获取短信验证码')
  await type(page, '请输入验证码', '1234')
  // Ten characters are long enough, but letters alone are only one of the two kinds that the rule
  // asks for.
  await type(page, '请输入密码', 'xinmimaxin')
  await tap(page, '完成并登录')
  await toast(page, '8-18个字符由字母、数字、符号中的2种组合！')
  await type(page, '请输入密码', 'Xinmima789')
  await tap(page, '完成并登录')
  await toast(page, '密码修改成功')
  await inFront(page).getByRole('heading', { name: '密码登录' }).waitFor()

  await type(page, '请输入手机号', '13711110002')
  await agree(page)
  // Differs from the new password only in its last digit. It meets the rule for the form, so the
  // refusal concerns the password itself.
  await type(page, '请输入密码', 'Xinmima780')
  await tap(page, '登录')
  await toast(page, '账号或密码错误')
  await type(page, '请输入密码', '密'.repeat(60))
  // Counted just before the tap, to show that a password of 60 characters is turned down in the
  // page without any request.
  const before = sent.length
  await tap(page, '登录')
  await toast(page, '请输入8-18位密码')
  expect(sent.length).toBe(before)
  await type(page, '请输入密码', 'Xinmima789')
  await tap(page, '登录')
  await page.waitForURL('**/pagesUser/publicize/invitationCode?*')
  // Proves that the request with the new password was recorded at all. Without this, the next
  // check would also pass on an empty list.
  expect(sent.join()).toContain('newPassword')
  expect(sent.join()).not.toContain('Xinmima789')
})

test('a sign-in request that fails shows a message, keeps the fields as they are and can be repeated', async () => {
  const page = await openApp(passwordPage)
  await type(page, '请输入手机号', '13800000001')
  await type(page, '请输入密码', 'Veqora123')
  await agree(page)
  // Aborting the request acts like a lost connection. The route is removed later, so that the same
  // button works with the fields left untouched.
  await page.route('**/vqrLogin', route => route.abort())
  await tap(page, '登录')
  await toast(page, '请检查网络连接后重试')
  expect(await page.getByText('登录中，请稍后').count()).toBe(0)
  expect(await inFront(page).getByPlaceholder('请输入密码').inputValue()).toBe('Veqora123')
  await page.unroute('**/vqrLogin')
  await tap(page, '登录')
  await atHome(page)
})

test('a sign-in on another phone ends the first one', async () => {
  const phones = [await openApp(phonePage), await openOnNewPhone(phonePage)]
  // The phones sign in one after the other, because the later sign-in has to end the earlier
  // session. This number is used by no other test in this file.
  for (const phone of phones) {
    await askForCode(phone, '13800000004')
    await phone.keyboard.type('1234')
    await atHome(phone)
  }
  await phones[0].goto(new URL('/dev/trial', phones[0].url()).href)
  await tap(phones[0], 'burst')
  await phones[0].getByRole('alertdialog', { name: '账号异常' }).waitFor()
})
