/*
 * Breaks requests, the whole API or the loading of code, and checks what the user then sees and
 * whether the app can be used afterwards. Routes make a request fail, and `holdBack` delays an
 * answer until `release`, so that the user can do something else in between. In most tests the
 * start page loads before the fault is set up, so only the next step meets it. Several tests end
 * with a tap that needs working requests, which shows that the right page is in front and still
 * responds.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { companies, notable } from '../server/data/enterprises'
import { everybody } from '../server/data/people'
import { blankPage, button, holdBack, inFront, openApp, openOnNewPhone, placeOf, tap, toast } from './browser'
import { agree, phonePage, type } from './signIn'

const signedIn = { token: 'sample' }
const { full } = notable()
const profile = `/pagesFilter/detail/detail?pid=${full.pid}`
const hub = '/pagesQuery/queryList/queryList'
const told = (page: Page) => toast(page, '请检查网络连接后重试')
const path = (page: Page) => new URL(page.url()).pathname

/**
 * Opens an address from within the app, so the trial page stays behind it and the user can go
 * back.
 */
async function openFromTrial(page: Page, address: string) {
  await inFront(page).getByLabel('地址').fill(address)
  await tap(page, 'navigateTo')
}

// prettier-ignore
test.each([
  ['a profile', 'getSoNewsInfo', (page: Page) => openFromTrial(page, profile), (page: Page) => tap(page, '返回'), '/dev/trial'],
  ['the search hub', 'browse/*', (page: Page) => openFromTrial(page, hub), (page: Page) => page.goBack(), '/dev/trial'],
  ['"我的"', 'getUnreadMsgNum', (page: Page) => tap(page, '我的'), (page: Page) => tap(page, '首页'), '/pages/index/index'],
])('going back from the error page shows %s, which does not open the error page again and can be left', async (_, blocked, open, leave, start) => {
  const page = await openApp(start, signedIn)
  await page.route(`**/${blocked}*`, route => route.abort())
  await open(page)
  await inFront(page).getByText('获取数据失败').waitFor()
  // The request is still blocked when the page shows again. This second failure may only give a
  // toast, or the user could never get past the error page.
  await page.goBack()
  await told(page)
  expect(await page.getByText('获取数据失败').count()).toBe(0)
  await leave(page)
  await page.waitForURL(`**${start}`)
})

test('if a profile fails to reload after the user went back to it, the profile stays, and a toast says so', async () => {
  const page = await openApp(profile, signedIn)
  await inFront(page).getByRole('heading', { name: full.name }).first().waitFor()
  await tap(page, '搜索')
  await page.waitForURL(`**${hub}*`)
  // Blocked only after the profile has been shown once, so it is the reload on the way back that
  // fails.
  await page.route('**/getSoNewsInfo', route => route.abort())
  await page.goBack()
  await told(page)
  expect(await page.getByText('获取数据失败').count()).toBe(0)
  expect(await inFront(page).getByRole('heading', { name: full.name }).first().isVisible()).toBe(true)
})

test('after the user went back from the error page, another tap that fails opens the error page again', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await page.route('**/api/**', route => route.abort())
  // The second round shows that going back has not turned the error page off for later failures.
  for (let round = 0; round < 2; round++) {
    await tap(page, 'burst')
    await inFront(page).getByText('获取数据失败').waitFor()
    await page.goBack()
  }
})

const search = (page: Page, word: string) => inFront(page).getByLabel('关键字').fill(word)
const retry = (page: Page) =>
  button(page, /点击重试/)
    .first()
    .click()
/**
 * The test waits for "+监控" beside this enterprise, so it must be one that the sample user does not
 * monitor yet.
 */
const unmonitored = companies()[411]

test.each([
  {
    what: 'a profile',
    start: '/dev/trial',
    act: (page: Page) => openFromTrial(page, profile),
    again: retry,
    shows: (page: Page) => inFront(page).getByRole('heading', { name: full.name }),
  },
  {
    what: 'a search',
    start: hub,
    act: (page: Page) => search(page, full.name),
    again: retry,
    shows: (page: Page) => button(page, full.name),
  },
  {
    what: '"+监控"',
    start: hub,
    // Runs while the gateway still works, as the button to tap belongs to a search result.
    prepare: (page: Page) => search(page, unmonitored.name).then(() => button(page, '+监控').first().waitFor()),
    act: (page: Page) => button(page, '+监控').first().click(),
    shows: (page: Page) => button(page, '已监控').first(),
  },
])('while the gateway fails, $what shows an error, and a tap makes it work once the gateway is back', async walk => {
  // Without an `again`, the walk repeats `act`: "+监控" has no retry button and is simply tapped a
  // second time.
  const { start, prepare, act, again = act, shows } = walk
  const page = await openApp(start, signedIn)
  await prepare?.(page)
  // The body is HTML and not JSON, as a gateway sends it, so the app can't count on an answer that
  // it can parse.
  await page.route('**/api/**', route => route.fulfill({ status: 502, body: '<h1>Bad Gateway</h1>' }))
  await act(page)
  await told(page)
  // Compares the functions themselves, so a case that should show a retry button has to use
  // `retry` and not a function that does the same.
  if (again === retry)
    await button(page, /点击重试/)
      .first()
      .waitFor()
  // A failure must not be shown as an empty result or as something that can't be viewed.
  expect(await page.getByText(/暂不支持查看|暂时没有找到/).count()).toBe(0)
  await page.unroute('**/api/**')
  await again(page)
  await shows(page).waitFor()
})

// prettier-ignore
test.each([
  ['/pages/mine/mine', 'searchPersonalCenter', '意见反馈'],
  ['/pagesUser/userInfo/userInfo', 'gePersonalCardInfo', /^真实姓名/],
  ['/pagesUser/accountCancel/accountCancel', 'getVqrClientUserInfo', '下一步'],
  ['/pagesMonitore/monitoreList/monitoreList', 'searchMonitoringOverview', '排序'],
  ['/pagesOperate/operateRisk/operateRisk?sel=0', 'getRiskNoPromiseSummary', '按合作方'],
  ['/pagesOperate/operateRisk/operateRisk?sel=1', 'getRiskCompeteBriefList', '查看详情'],
  ['/pagesOperate/operateRisk/operateRisk?sel=2', 'getRiskCooperaDisputeStat', '查看详情'],
  ['/pagesBussiness/bussinessInfo/bussinessInfo?sel=4', 'getRiskCompeteBriefList', '查看详情'],
  [`/pagesCheckPersonnel/resume/resume?personId=${everybody()[0].personId}`, 'getResumeHeadInfo', /公司$/],
])('on %s a retry button that appears late does not move the buttons that are there', async (address, question, aim) => {
  const page = await blankPage()
  await page.route(`**/${question}*`, route => route.fulfill({ json: { code: '1001', msg: '系统繁忙' } }))
  // Playwright asks the route that was added last first. This one therefore has to come after the
  // error route to hold the request back before it is answered.
  const release = await holdBack(page, `**/${question}*`)
  await openApp(address, { ...signedIn, lifeData: { vuex_pid: full.pid } })
  const target = button(page, aim).first()
  // Measured while the answer is held back, so before the retry button exists.
  const before = await placeOf(target)
  release()
  await button(page, /点击重试/).waitFor()
  expect(await placeOf(target)).toEqual(before)
})

test('if the code of a page fails to load twice while the server is up, the app reloads itself and opens the page', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await inFront(page).getByLabel('地址').waitFor()
  let renewed = false
  // The next load of the document is the reload that the app starts itself. Up to then the code of
  // the page gets a 404, both when it is opened and after "重新尝试".
  page.once('domcontentloaded', () => {
    renewed = true
  })
  await page.route('**/pagesLogin-*.js', route => (renewed ? route.continue() : route.fulfill({ status: 404 })))
  await openFromTrial(page, '/pagesLogin/forget/forget?from=before')
  await tap(page, '重新尝试')
  await inFront(page).getByRole('heading', { name: '忘记密码' }).waitFor()
  // The query must survive the reload too, not just the path.
  expect(page.url()).toMatch(/forget\?from=before$/)
})

test('a web sign-in that is accepted after the user went back closes no other page', async () => {
  const page = await openOnNewPhone('/dev/trial', signedIn)
  // Replaces the timers of the page, so the test can let two seconds pass at once after the toast.
  // A delayed step back would happen then, and would close the trial page.
  await page.clock.install()
  const release = await holdBack(page, '**/confirmLogin*')
  await openFromTrial(page, '/pagesLogin/scan/scan?validateCode=late')
  await tap(page, '确认登录')
  await page.goBack()
  await button(page, 'burst').waitFor()
  release()
  await toast(page, '登录成功')
  await page.clock.runFor(2000)
  await tap(page, 'burst')
  await inFront(page).getByText('ok, ok, ok, ok, ok').waitFor()
  expect(await page.locator('.page').count()).toBe(1)
})

test('the page for an invitation code does not cover the tab that the user has changed to', async () => {
  const page = await openApp('/', signedIn)
  const opened: string[] = []
  page.on('framenavigated', frame => void opened.push(new URL(frame.url()).pathname))
  const release = await holdBack(page, '**/getVqrClientUserInfo*')
  await tap(page, '我的')
  await tap(page, /填写邀请码/)
  // The answer that the tap on the invitation code waits for is still held back, so the user is on
  // another tab when it arrives.
  await tap(page, '首页')
  await page.waitForURL('**/pages/index/index')
  release()
  // The stored number is the sign that the late answer has been handled. Checking earlier would
  // prove nothing.
  await page.waitForFunction(() => localStorage.getItem('phoneNumber'))
  // The app navigates one step at a time. If a late navigation were still waiting, it would come before this one.
  await tap(page, '我的')
  await button(page, /填写邀请码/).waitFor()
  // Shows that the listener does record, since the next expectation would also pass with an empty
  // list.
  expect(opened).toContain('/pages/index/index')
  expect(opened).not.toContain('/pagesUser/publicize/invitationCode')
})

test.each([
  [phonePage, '获取验证码', '/pagesLogin/code/code'],
  ['/pagesLogin/forget/forget', '获取短信验证码', '/pagesLogin/resetting/resetting'],
])(
  '%s continues with the phone number to which the SMS code was sent, even if the field was edited since',
  async (start, send, next) => {
    const page = await openApp(start)
    const release = await holdBack(page, '**/sendCodeForCaptcha*')
    await type(page, '请输入手机号', '13900001401')
    if (start === phonePage) await agree(page)
    await tap(page, send)
    // Edits the field while the request for the code is under way. The next page must get the
    // number ending in 1401, which was sent, and not the one ending in 1402.
    await type(page, '请输入手机号', '13900001402')
    release()
    await expect.poll(() => path(page)).toBe(next)
    expect(new URL(page.url()).search).toBe('?phone=13900001401')
  },
)

test('a double tap on the back arrow closes one page', async () => {
  const page = await openApp('/dev/trial', signedIn)
  // Builds a stack of three pages: the trial page, b and c. One step back shows b, and two would
  // show the first page, whose heading differs.
  for (const name of ['b', 'c']) {
    await openFromTrial(page, `/dev/trial?name=${name}`)
    await inFront(page)
      .getByRole('heading', { name: `试验 ${name}` })
      .waitFor()
  }
  await button(page, '返回').dblclick()
  // The requests take a moment, in which a second step back would have its effect, so the heading
  // is read only after them.
  await tap(page, 'burst')
  await inFront(page).getByText('ok, ok, ok, ok, ok').waitFor()
  expect(await inFront(page).getByRole('heading').first().textContent()).toBe('试验 b')
})
