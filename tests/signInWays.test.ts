/*
 * Takes the app through sign-ins by one tap, Apple account, website confirmation and partner link,
 * and checks what a link may hand to the app. The tests play the user with the shared sign-in
 * steps, then judge the result by the address, the messages, the stored values, the requests sent
 * or the number of open pages. Several of them reload the app midway, to tell what has to survive
 * a reload from what must not.
 */
import { expect, test } from 'vitest'
import { blankPage, inFront, loadAnew, openApp, sentBy, tap, toast } from './browser'
import { agree, atHome, phonePage, stored, type } from './signIn'

test('the one-tap sign-in can be left for the sign-in by phone number, and closes if the server calls it expired', async () => {
  const page = await openApp('/?device=android', { privacyConsent: true })
  await page.getByText('其他方式登录').click()
  await page.waitForURL(`**${phonePage}`)
  await tap(page, '一键登录')
  await page.getByText('其他方式登录').click()
  // Switching back and forth must not pile up pages: the start page and one phone page remain.
  expect(await page.locator('.page').count()).toBe(2)
  await tap(page, '一键登录')
  await page.getByLabel('同意条款').click()
  await page.getByRole('combobox').selectOption('失效')
  await page.getByText('本机号码一键登录').click()
  await page.getByText('登录失效，请重新登录！！').waitFor()
  expect(await page.getByText('本机号码一键登录').count()).toBe(0)
})

test('a new Apple account must be linked to a phone number once, and then signs in directly', async () => {
  const page = await openApp(`${phonePage}?device=ios`)
  const chooseAccount = async (name: string) => {
    await inFront(page).getByLabel('通过Apple登录').click()
    // `exact` keeps a longer text that merely contains the name from matching.
    await page.getByText(name, { exact: true }).click()
  }
  await agree(page)
  await chooseAccount('验证失败的账号')
  await toast(page, 'Apple账号验证失败，请重试')
  await chooseAccount('新账号')
  await inFront(page).getByRole('heading', { name: '绑定手机号' }).waitFor()
  await type(page, '请输入手机号', '13800000005')
  await tap(page, '获取验证码')
  // A running countdown is the sign that the code was requested.
  await inFront(page)
    .getByText(/^\d+s$/)
    .waitFor()
  await type(page, '请输入验证码', '1234')
  await tap(page, '完成')
  await atHome(page)
  // Removes the session and everything else in `localStorage`, then loads the app anew. The second
  // pass gets home without a phone number, so the link to the account can't depend on that
  // storage.
  await page.evaluate(() => localStorage.clear())
  await page.goto(new URL(phonePage, page.url()).href)
  await agree(page)
  await chooseAccount('新账号')
  await atHome(page)
})

test('confirming a sign-in on the website with a double tap closes only the page for it', async () => {
  const page = await openApp('/dev/trial?name=1', { token: 'sample' })
  const open = async (code: string) => {
    await inFront(page).getByLabel('地址').fill(`/pagesLogin/scan/scan?validateCode=${code}`)
    await tap(page, 'navigateTo')
  }
  // Puts a second trial page on top of the first. If each tap of the double tap closed a page,
  // this one would go too, and its heading would be missing below.
  await inFront(page).getByRole('button', { name: 'navigateTo' }).click()
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  await open('abc')
  await inFront(page).getByText('确认登录').dblclick()
  await toast(page, '登录成功')
  await page.getByText('登录成功').waitFor({ state: 'hidden' })
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  await open('expired')
  await inFront(page).getByText('二维码失效，请重新扫码登录').waitFor()
  await tap(page, '取消登录')
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  expect(await page.locator('.page').count()).toBe(2)
})

test('a link from the partner signs the user in even if the app had to be loaded again, and its token is stored nowhere', async () => {
  const page = await blankPage()
  const said: string[] = []
  page.on('console', message => said.push(message.text()))
  page.on('request', request => said.push(request.headers().referer))
  // The first request for this script is never answered, so the app gets stuck while loading.
  // `times: 1` lets the request after the reload through.
  await page.route('**/pages-*.js', () => {}, { times: 1 })
  const address = new URL('/pages/fromTarvik/fromTarvik?addressType=2&token=partner', page.url()).href
  // Listening starts together with the navigation, so the request can't be missed. `commit` is
  // needed because the stuck page wouldn't finish loading.
  await Promise.all([page.waitForRequest('**/pages-*.js'), page.goto(address, { waitUntil: 'commit' })])
  await loadAnew(page)
  await atHome(page)
  expect(await stored(page, 'addressType')).toBe('"2"')
  // The token's value is the word "partner". It's looked for in console messages, referrers, both
  // storages, the history state and the address; a missing referrer joins as empty text.
  expect(
    said.join() +
      (await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, history.state, location.href]))),
  ).not.toContain('partner')
  await page.goBack()
  expect(page.url()).not.toContain('partner')
})

test.each(['?addressType=2&token=refused', '?addressType=3&token=other', ''])(
  'a link from the partner with the invalid query "%s" leads to the sign-in by phone number',
  async query => {
    const page = await openApp(`/pages/fromTarvik/fromTarvik${query}`)
    await page.waitForURL(`**${phonePage}`)
    // The partner page must be replaced, not covered, so that going back can't reach it.
    expect(await page.locator('.page').count()).toBe(1)
  },
)

test.each([
  ['/pagesLogin/scan/sca%6E', 'validateCode', 'loop'],
  ['/pagesLogin/bindPhone/bindPhone', 'confirmId', 'userThirdAuthLoginPhone'],
])(
  '%s accepts the parameter %s from the app itself, even after a reload, but not from a link',
  async (path, name, service) => {
    const page = await openApp(`${path}?${name}=given`, { token: 'sample' })
    const sent = async () => {
      const fields = await sentBy(page, service, async () => {
        // The scan page sends its request without any input, while the other page needs a phone
        // number and a tap first.
        if (service === 'loop') return
        await type(page, '请输入手机号', '13800000005')
        await tap(page, '完成')
      })
      return fields[name]
    }
    expect(await sent()).toBeUndefined()
    // Now the same address is opened from a page inside the app, which makes the parameter
    // acceptable.
    await page.goto(new URL('/dev/trial', page.url()).href)
    await inFront(page)
      .getByLabel('地址')
      .fill(`${decodeURIComponent(path)}?${name}=given`)
    await tap(page, 'navigateTo')
    expect(await sent()).toBe('given')
    await page.reload()
    expect(await sent()).toBe('given')
    // Simulates a sign-in by another user in another browser tab.
    await page.evaluate(() => localStorage.setItem('session', '1'))
    // The parameter belongs to the session in which it was given. With another value stored for
    // `session`, the reload must drop it.
    await page.reload()
    expect(await sent()).toBeUndefined()
  },
)

test("a link can't cancel an account", async () => {
  const page = await openApp('/pagesUser/accountCancel/accountCancelTip?phone=13800000001&code=1234', {
    token: 'sample',
  })
  // Even with a session, a phone number and a code in the address, the app has to end on the page
  // with this heading.
  await inFront(page).getByRole('heading', { name: 'Veqora', exact: true }).waitFor()
})
