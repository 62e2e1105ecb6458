/*
 * Checks how the profile of an enterprise loads: which requests it sends and when, and what it
 * shows while it waits, when the quota is used up, and when services fail. Most tests control the
 * timing or the outcome by intercepting requests, so the order of steps matters: a route has to be
 * set before the request that it should catch. Several tests leave the profile and come back,
 * because a return loads data again while the old content is on screen.
 */
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { blankPage, holdBack, inFront, openApp, toast } from './browser'

const signedIn = { token: 'sample' }
const { full, signs, quota, unknown, headless } = notable()
const profileOf = ({ pid }: { pid: string }) => `/pagesFilter/detail/detail?pid=${pid}`

test('a profile sends each request once, most of them only after the quota check, and stays visible while it reloads', async () => {
  const page = await blankPage()
  const asked: string[] = []
  // The executor of a promise runs at once, so this placeholder is replaced before anything can
  // call it.
  let letThrough = () => {}
  const check = new Promise<void>(resolve => {
    letThrough = resolve
  })
  await page.route('**/api/**', async route => {
    // Requests are told apart by the last part of their path.
    const name = new URL(route.request().url()).pathname.split('/').at(-1)!
    if (name !== 'accessLog') asked.push(name)
    // Holds the quota check until the test calls `letThrough`. The other requests go on
    // unhindered.
    if (name === 'checkApiNum') await check
    await route.continue()
  })

  // Starts on another page and navigates inside the app, so the profile is not the first page to
  // load.
  await openApp('/dev/trial', signedIn)
  await inFront(page).getByLabel('地址').fill(profileOf(full))
  await inFront(page).getByRole('button', { name: 'navigateTo' }).click()
  await inFront(page).getByLabel('正在加载').waitFor()
  // While the check is held, these two may be the only requests. Any other would have been sent
  // too early.
  await expect.poll(() => asked).toEqual(['searchEntSupervisory', 'checkApiNum'])
  letThrough()
  await inFront(page).getByRole('heading', { name: full.name }).waitFor()
  await expect.poll(() => asked.length).toBe(17)
  // Seventeen names with seventeen different ones among them means that none was sent twice.
  expect(new Set(asked).size).toBe(17)

  await inFront(page).getByRole('button', { name: '查看更多股东' }).click()
  await page.waitForURL('**/pagesBasic/basicInfo/basicInfo?sel=1')
  expect(await page.evaluate(() => JSON.parse(localStorage.lifeData).vuex_selName)).toBe('股东信息')
  await page.goBack()
  await expect.poll(() => asked.length).toBeGreaterThan(17)
  // `isVisible` does not wait, so the heading has to be there already while the new requests are
  // running.
  expect(await inFront(page).getByRole('heading', { name: full.name }).isVisible()).toBe(true)
})

test('when the daily quota is used up, a notice covers the empty profile, or one that was already on screen', async () => {
  const page = await openApp(profileOf(quota), signedIn)
  const notice = inFront(page).getByRole('dialog', { name: '查询次数已达上限' })
  await notice.waitFor()
  // The placeholder for loading stays behind the notice, as no data has come.
  expect(await inFront(page).getByLabel('正在加载').isVisible()).toBe(true)
  await notice.getByRole('button', { name: '回首页' }).click()
  await page.waitForURL('**/pages/index/index')

  await page.goto(new URL(profileOf(full), page.url()).href)
  await inFront(page).getByRole('button', { name: '企业图谱' }).click()
  await page.waitForURL('**/pagesFilter/charts/index?**')
  // Set only after the profile has loaded once, so that the check made on the return is the one
  // refused.
  await page.route('**/checkApiNum?*', route => route.fulfill({ json: { code: '1300', msg: '', data: null } }))
  await page.goBack()
  await notice.waitFor()
  expect(await inFront(page).getByRole('heading', { name: full.name }).isVisible()).toBe(true)
})

test("a profile that can't be loaded says so, and leads to the feedback form", async () => {
  const page = await openApp(profileOf(headless), signedIn)
  await toast(page, '企业信息读取失败')
  await inFront(page).getByText('企业信息加载失败').waitFor()
  // An address that starts with a slash is resolved against the current page, which keeps the host
  // and port of the test server.
  await page.goto(new URL(profileOf(unknown), page.url()).href)
  await inFront(page).getByText('企业信息加载失败').waitFor()
  await inFront(page).getByRole('button', { name: '提交反馈' }).click()
  await page.waitForURL('**/pagesUser/feedback/submitFree?types=1')
})

test('a profile shows the name from the search while it loads, and monitoring started there also shows in the search', async () => {
  const page = await openApp('/pagesQuery/queryList/queryList', signedIn)
  // With the check held back, the name in the heading can't come from the profile's own data.
  const answer = await holdBack(page, '**/checkApiNum?*')
  await inFront(page).getByLabel('关键字').fill(signs.name)
  await inFront(page).getByRole('button', { name: signs.name, exact: true }).click()
  await inFront(page).getByRole('heading', { name: signs.name, exact: true }).waitFor()
  expect(await inFront(page).getByLabel('正在加载').isVisible()).toBe(true)
  answer()
  await inFront(page).getByRole('button', { name: '监控企业' }).click()
  await inFront(page).getByRole('button', { name: '监控中' }).click()
  await inFront(page).getByRole('button', { name: '查看监控动态' }).click()
  await page.waitForURL('**/monitoreDetail?**')
  // `searchParams` decodes the value, so it is compared with the plain name.
  expect(new URL(page.url()).searchParams.get('entName')).toBe(signs.name)
  // The first step returns to the profile, and the second to the search.
  await page.goBack()
  await page.goBack()
  const monitored = inFront(page).getByRole('button', { name: '已监控' })
  await monitored.click()
  await monitored.waitFor({ state: 'detached' })
})

test('after leaving a profile and coming back quickly, all its e-mail addresses still load, each only once', async () => {
  const page = await openApp(profileOf(full), signedIn)
  // Leaves and returns without waiting for the profile to finish, so that loads of several visits
  // can overlap.
  for (let round = 0; round < 3; round++) {
    await inFront(page).getByRole('button', { name: '企业图谱' }).click()
    await page.waitForURL('**/charts/**')
    await page.goBack()
    await page.waitForURL('**/pagesFilter/detail/**')
  }
  await inFront(page).getByRole('button', { name: '邮箱25' }).click()
  const addresses = inFront(page).getByRole('dialog').getByText('@')
  await addresses.first().waitFor()
  // Each scroll to the end loads one more page.
  for (const count of [20, 25]) {
    await addresses.last().scrollIntoViewIfNeeded()
    await expect.poll(() => addresses.count()).toBeGreaterThanOrEqual(count)
  }
  const all = await addresses.allTextContents()
  // Equal numbers mean that no address is missing and that none was added twice by an overlapping
  // load.
  expect([all.length, new Set(all).size]).toEqual([25, 25])
})

test('a failed gateway does not make a profile say "暂不支持", and one retry loads all parts that are missing', async () => {
  const page = await blankPage()
  const retry = inFront(page).getByRole('button', { name: '加载失败，点击重试' })
  // The route reads this variable at each request, so assigning another pattern changes which
  // services fail. The first one matches every address.
  let down = /./
  await page.route('**/api/**', route =>
    down.test(route.request().url()) ? route.fulfill({ status: 502, body: 'Bad Gateway' }) : route.fallback(),
  )
  await openApp(profileOf(full), signedIn)
  await retry.waitFor()
  expect(await inFront(page).getByText('暂不支持').count()).toBe(0)

  // Two services stay down, so the retry has to bring back the rest and leave two buttons.
  down = /getRiskNumInfo|statistic\/tab/
  await retry.click()
  await expect.poll(() => retry.count()).toBe(2)
  // Matches only an empty text, so no request fails from here on.
  down = /^$/
  // One tap has to load both missing parts, as the two waits below check.
  await retry.first().click()
  await inFront(page).getByRole('button', { name: '自身风险' }).waitFor()
  await inFront(page).getByRole('heading', { name: '法律诉讼' }).waitFor()
})
