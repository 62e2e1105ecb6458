/*
 * Tests how the app keeps, closes and restores its pages, and how this agrees with the history of
 * the browser. Most tests use the trial page, whose `name` parameter appears in its title: `move`
 * fills in an address and taps a kind of navigation, and `title` waits until the expected page is
 * in front. Pages beneath stay in the document, so counting `.page` elements shows how many are
 * kept. A reload discards them, and the tests then go back step by step to see what is rebuilt.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { button, drawnText, hasFocus, holdBack, inFront, openApp, rows, tap } from './browser'
import { askForCode, phonePage } from './signIn'

const { full } = notable()
const signedIn = { token: 'sample' }

const title = (page: Page, text: string) => inFront(page).getByRole('heading', { name: text, exact: true }).waitFor()
/**
 * One line per event, such as `a load`: the name of the trial page, then what happened to it.
 * Lines of several pages share one list, which makes their order comparable.
 */
const events = async (page: Page) => (await inFront(page).getByLabel('事件').innerText()).split('\n')

/**
 * Works only while a trial page is in front, as it needs the address field and the button named
 * after `kind`.
 */
async function move(page: Page, kind: string, address: string) {
  await inFront(page).getByLabel('地址').fill(address)
  await tap(page, kind)
}

test('a tab page that was visited before is kept and not opened a second time', async () => {
  const page = await openApp('/dev/trial')
  await move(page, 'switchTab', '/pages/trends/trends')
  await title(page, '监控动态')
  await tap(page, '我的')
  await inFront(page).getByText('常用功能').waitFor()
  await tap(page, '首页')
  await title(page, 'Veqora')
  // The count includes pages that are hidden: 监控动态, 我的 and 首页. The trial page is no longer among
  // them.
  expect(await page.locator('.page').count()).toBe(3)
})

test('a page beneath another keeps its scroll position and its typed text, and its events come in order', async () => {
  const page = await openApp('/dev/trial?name=a')
  await inFront(page).getByLabel('文字').fill('尚未发送')
  await inFront(page)
    .locator('.page-scroller')
    .evaluate(element => element.scrollTo(0, 1500))
  // Waits until the page itself reports the new position before it is left.
  await inFront(page).getByText('1500 px').waitFor()
  // Clicks from within the page, because Playwright's own `click` would first scroll the button
  // into view and so change the 1500 pixels under test.
  await inFront(page)
    .getByText('navigateTo', { exact: true })
    .evaluate((button: HTMLElement) => button.click())
  await title(page, '试验 second')
  // The first page is hidden before the second loads, and `mounted` comes after `show`.
  expect(await events(page)).toEqual([
    'a load',
    'a show',
    'a mounted',
    'a ready',
    'a hide',
    'second load',
    'second show',
    'second mounted',
    'second ready',
  ])
  await page.goBack()
  await title(page, '试验 a')
  // Nothing but these two events may end the list: the page beneath is shown again without a
  // second `load`.
  expect((await events(page)).slice(-2)).toEqual(['second unload', 'a show'])
  expect(
    await inFront(page)
      .locator('.page-scroller')
      .evaluate(element => element.scrollTop),
  ).toBe(1500)
  expect(await inFront(page).getByLabel('文字').inputValue()).toBe('尚未发送')
})

test('opening a page moves the focus to its title, and going back moves it to the button that was tapped', async () => {
  const page = await openApp('/dev/trial')
  const leave = button(page, 'navigateTo')
  // With the address field left as it is, the button opens the trial page named `second`.
  await leave.click()
  await hasFocus(inFront(page).getByRole('heading', { name: '试验 second', exact: true }))
  await page.goBack()
  await hasFocus(leave)
})

test('a page without a title can be scrolled by the keyboard as soon as it opens', async () => {
  const page = await openApp('/pagesLogin/phoneLogin/phoneLogin')
  await tap(page, '《Veqora隐私政策》')
  await inFront(page).getByText('Veqora（以下简称').waitFor()
  // Nothing on the new page is tapped before the key is pressed, so it scrolls only if the app has
  // put the focus there.
  const scroller = inFront(page).locator('.page-scroller')
  // The browser ignores the key until it has laid out the text.
  await expect
    .poll(() => page.keyboard.press('PageDown').then(() => scroller.evaluate(({ scrollTop }) => scrollTop)))
    .toBeGreaterThan(0)
})

test("the browser's back button goes back page by page, also after a reload, and from the first page to the home page", async () => {
  const page = await openApp('/dev/trial?name=1')
  for (const name of ['2', '3']) {
    await move(page, 'navigateTo', `/dev/trial?name=${name}`)
    await title(page, `试验 ${name}`)
  }
  // The reload comes in the middle on purpose: the way back then crosses pages opened before it
  // and one opened after it.
  await page.reload()
  await title(page, '试验 3')
  await move(page, 'navigateTo', '/dev/trial?name=4')
  await title(page, '试验 4')
  // The test began at the trial page, so the home page was never opened, yet it must follow as the
  // last step.
  for (const name of ['试验 3', '试验 2', '试验 1', 'Veqora']) {
    await page.goBack()
    await title(page, name)
  }
  expect(new URL(page.url()).pathname).toBe('/pages/index/index')
})

test('after a reload, going back leads through the same pages, with their keyword and their enterprise', async () => {
  const page = await openApp('/', signedIn)
  await tap(page, '请输入企业名称、人名、产品名或地址电话')
  await tap(page, '企业')
  await inFront(page).getByLabel('关键字').fill('云屿')
  await button(page, full.name).first().click()
  await button(page, /裁判文书/)
    .first()
    .click()
  await title(page, '裁判文书')
  await page.reload()
  await title(page, '裁判文书')
  await inFront(page).getByText(full.name).first().waitFor()
  // Only the page in front is built after a reload. Those before it are built when the user goes
  // back to them.
  expect(await page.locator('.page').count()).toBe(1)
  await page.goBack()
  await button(page, /裁判文书/)
    .first()
    .waitFor()
  // This step uses the button of the app and the others use that of the browser, so both must work
  // on the restored pages.
  await button(page, '返回').click()
  await rows(page).getByText(full.name).first().waitFor()
  expect(await inFront(page).getByLabel('关键字').inputValue()).toBe('云屿')
  await page.goBack()
  await title(page, 'Veqora')
})

test('going back while a reloaded page is still loading opens the page before it', async () => {
  const page = await openApp('/dev/trial?name=1')
  await move(page, 'navigateTo', '/pagesLogin/forget/forget')
  await title(page, '忘记密码')
  // Holds back the script of the page, so that after the reload it stays in its loading state
  // until `release` is called.
  const release = await holdBack(page, '**/pagesLogin-*.js')
  await page.reload()
  await page.getByRole('progressbar', { name: '正在打开' }).waitFor()
  await page.goBack()
  await title(page, '试验 1')
  // Released only after the earlier page has appeared, which proves that going back didn't wait
  // for the script.
  release()
})

test('after a reload, going back from the results of the advanced search shows its conditions again', async () => {
  const page = await openApp('/pagesFilter/filter/filter', signedIn)
  const size = button(page, '小型')
  // Matches the button only while it isn't busy, so the number read from it belongs to the current
  // conditions.
  const found = button(page, /^查看\s*\d+\s*家企业$/).and(page.locator('[aria-busy=false]'))
  const keyword = inFront(page).getByRole('textbox', { name: '关键词' })
  await keyword.fill('科技')
  await size.click()
  const text = await found.innerText()
  await found.click()
  await rows(page).first().waitFor()
  await page.reload()
  await rows(page).first().waitFor()
  await page.goBack()
  // The same number of enterprises shows that the restored conditions are applied, not merely
  // displayed.
  await expect.poll(() => found.innerText()).toBe(text)
  expect([await keyword.inputValue(), await size.getAttribute('aria-pressed')]).toEqual(['科技', 'true'])
})

test.each([
  'pagesJudicial/executedPerson/query',
  'pagesJudicial/dishonestDebtor/results',
  'pagesJudicial/judicialData/list/index',
  'pagesJudicial/creditDigData/list',
  'pagesScenario/findPhone/query',
])('after a reload of a record, going back shows the results for the keyword that was typed last in %s', async path => {
  // The address holds 科技 while 负重 is typed later, so restoring from the original address alone
  // would bring back the wrong results.
  const page = await openApp(`/${path}?keyWord=科技`, signedIn)
  const box = inFront(page).getByRole('searchbox').first()
  const row = rows(page).first()
  const first = await drawnText(row)
  await box.fill('负重')
  await box.press('Enter')
  // The old results stay on screen for a moment. Reading the row before it changes would record
  // the wrong one.
  await expect.poll(() => row.innerText()).not.toBe(first)
  const found = await drawnText(row)
  await row.getByRole('button').first().click()
  await page.waitForURL(url => !url.pathname.endsWith(path))
  await page.reload()
  // The reloaded record must be in place before going back, or the test would cover a page that is
  // still loading.
  await inFront(page).waitFor()
  await page.goBack()
  await expect.poll(() => row.innerText()).toBe(found)
  expect(await box.inputValue()).toBe('负重')
})

test('after another user has signed in, going back does not lead to the pages of the previous user', async () => {
  const page = await openApp('/dev/trial?name=1')
  await move(page, 'navigateTo', '/dev/trial?name=2')
  await title(page, '试验 2')
  // A page of the same context shares `localStorage`, so signing in there also replaces the token
  // of the first page.
  const other = await page.context().newPage()
  await other.goto(new URL(phonePage, page.url()).href)
  await askForCode(other, '13744440063')
  await inFront(other).getByLabel('验证码').fill('1234')
  await other.waitForFunction(() => localStorage.getItem('token'))
  await page.reload()
  // The page that was open stays after the reload, but the one before it belongs to the previous
  // user, so the next step back leads home.
  await title(page, '试验 2')
  await page.goBack()
  await title(page, 'Veqora')
})

test("the app adds no entry to the browser's history without a tap, because browsers skip the page before such an entry", async () => {
  const page = await openApp('/dev/trial?name=1')
  await move(page, 'navigateTo', '/dev/trial?name=2')
  await title(page, '试验 2')
  await inFront(page).getByLabel('拦截返回').check()
  // Returns a handle, so the array stays in the page and keeps growing. `evaluate` would return a
  // copy of it while still empty.
  const added = await page.evaluateHandle(() => {
    const addresses: unknown[] = []
    // `bind` is needed because `pushState` fails when called without its `history` object. The
    // wrapper still adds the entry, so the app behaves as before.
    const push = history.pushState.bind(history)
    history.pushState = (state, title, address) => {
      addresses.push(address)
      push(state, title, address)
    }
    return addresses
  })
  await page.goBack()
  await inFront(page).getByText('2 kept against phone').waitFor()
  // The event alone makes the app open its network error page, a change of page that no tap has
  // caused.
  await page.evaluate(() => dispatchEvent(new Event('offline')))
  await title(page, '网络错误')
  await page.goBack()
  await title(page, '试验 2')
  // Checked before the box is unticked, so everything up to here happened without a tap.
  expect(await added.jsonValue()).toEqual([])
  await inFront(page).getByLabel('拦截返回').uncheck()
  for (const name of ['试验 1', 'Veqora']) {
    await page.goBack()
    await title(page, name)
  }
})

test('going back once closes a website inside the app, even after links were followed in it', async () => {
  const page = await openApp('/dev/trial?name=1')
  // The script writes the query into the page, so the text `?next` appears only once the link has
  // been followed.
  const link = '<a href="/?next">下一页</a><script>document.write(location.search)</script>'
  await page.route('https://site.example/**', route =>
    route.fulfill({ contentType: 'text/html;charset=utf-8', body: link }),
  )
  await move(page, 'navigateTo', '/dev/trial?name=2')
  await title(page, '试验 2')
  await move(page, 'navigateTo', '/pages/webView/webView?url=https://site.example/')
  const site = inFront(page).frameLocator('iframe')
  await site.getByText('下一页').click()
  await site.getByText('?next').click()
  // The followed link added an entry of its own to the history, but one tap must still skip it and
  // close the website.
  await button(page, '返回').click()
  await title(page, '试验 2')
  await page.goBack()
  await title(page, '试验 1')
})

test('a long query is still there after a reload, but a secret code in a query is not stored in the browser', async () => {
  const page = await openApp('/dev/trial?name=1')
  // Each character takes nine once encoded, such as `%E9%95%BF`, so the query grows to about
  // 31,500 characters.
  const name = '长'.repeat(3500)
  await move(page, 'navigateTo', `/dev/trial?name=${encodeURIComponent(name)}`)
  await title(page, `试验 ${name}`)
  await page.reload()
  await title(page, `试验 ${name}`)
  await page.goBack()
  await title(page, '试验 1')

  await openApp('/dev/trial?name=1')
  // The code is 4,800 characters long, so this also covers the way long queries are kept across a
  // reload.
  await move(page, 'navigateTo', `/pagesUser/accountCancel/accountCancelTip?phone=1&code=${'secret'.repeat(800)}`)
  await inFront(page).getByText('永久删除').waitFor()
  expect(await page.evaluate(() => JSON.stringify([history.state, location.href]))).not.toContain('secret')
  // Without the stored code the page can't be restored, so the one before it opens instead.
  await page.reload()
  await title(page, '试验 1')
})

test('going back by too many steps stops at the first page, and a page can refuse to be left', async () => {
  const page = await openApp('/dev/trial?name=1')
  await move(page, 'navigateTo', '/dev/trial?name=2')
  await title(page, '试验 2')
  await inFront(page).getByLabel('拦截返回').check()
  // `exact` is needed because 拦截返回 contains the same word.
  await inFront(page).getByLabel('返回', { exact: true }).click()
  // The page notes who asked to leave it: `app` for a call from the app, `phone` for the back
  // button of the browser.
  await inFront(page).getByText('2 kept against app').waitFor()
  await page.goBack()
  await inFront(page).getByText('2 kept against phone').waitFor()
  expect(page.url()).toContain('name=2')
  await inFront(page).getByLabel('拦截返回').uncheck()
  // Only one page lies beneath, so five steps must end at 试验 1 and not run on to the home page.
  await inFront(page).getByLabel('步数').fill('5')
  await tap(page, 'navigateBack')
  await title(page, '试验 1')
})

test('reLaunch closes all other pages, and a toast shown before it stays visible', async () => {
  const page = await openApp('/dev/trial?name=1')
  await move(page, 'navigateTo', '/dev/trial?name=2')
  await title(page, '试验 2')
  await tap(page, 'toast + reLaunch')
  await title(page, 'Veqora')
  // `isVisible` doesn't wait, so the toast must still be there at the moment the home page
  // appears.
  expect(await page.getByText('仍然可读').isVisible()).toBe(true)
  expect(await page.locator('.page').count()).toBe(1)
})

test('a double tap opens one page', async () => {
  const page = await openApp('/dev/trial?name=1')
  await inFront(page).getByRole('button', { name: 'navigateTo' }).dblclick()
  await title(page, '试验 second')
  // One trial page and one opened page. A second opening would make it three.
  expect(await page.locator('.page').count()).toBe(2)
})

test('an unknown address opens a page that names the address', async () => {
  const page = await openApp('/pages/nowhere/nowhere')
  await page.getByText('/pages/nowhere/nowhere').waitFor()
})
