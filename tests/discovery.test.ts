/*
 * Tests the map of nearby enterprises, the lists of new enterprises by region and the telephone
 * search. Most tests act through taps or raw touch events, then compare what the page shows with
 * the request bodies that `record` has collected. Recording has to begin before the action whose
 * requests are counted, which is why the map is opened in two steps. Where a test needs a slow,
 * failed or invented answer, it puts a route in place before the request is sent.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import {
  blankPage,
  button,
  drawnText,
  holdBack,
  inFront,
  openApp,
  openOnNewPhone,
  placeOf,
  rows,
  standAt,
  tap,
  toast,
} from './browser'

const nearby = '/pagesScenario/vicinityEnterprise/vicinityEnterpriseApp'
/**
 * Each call makes a different token, so no two tests act under the same one.
 */
const user = () => ({ token: `sample copy ${crypto.randomUUID()}`, monitorGroup: true })

const shows = (page: Page, text: string | RegExp) => inFront(page).getByText(text).first().waitFor()
const answer = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click()
const group = (page: Page, name: string) => inFront(page).getByRole('group', { name, exact: true }).first()
const chip = (page: Page, title: string, name: string) => group(page, title).getByRole('button', { name, exact: true })

/** Records the bodies of requests to a path from now on, with their filters parsed. */
function record(page: Page, path: string) {
  // The caller gets this same array, which goes on growing. A test can therefore note its length,
  // read its last element or empty it between two steps.
  const bodies: any[] = []
  page.on('request', request => {
    if (!request.url().includes(path)) return
    // A request without a body counts as an empty object, and a body without a filter gets an
    // empty one, so tests can read `filter` on each entry.
    const body = request.postDataJSON() ?? {}
    bodies.push({ ...body, filter: JSON.parse(body.filter ?? '{}') })
  })
  return bodies
}

type Spot = [x: number, y: number]

/** Moves fingers from one place to another, and pauses before they are lifted, so that the map doesn't keep sliding. */
async function gesture(page: Page, ...fingers: [from: Spot, to: Spot][]) {
  // Playwright's touchscreen can only tap. Drags and pinches are sent as raw events through the
  // DevTools protocol, which ties these tests to Chromium.
  const session = await page.context().newCDPSession(page)
  async function touch(type: 'touchStart' | 'touchMove', way: number) {
    // `way` is the part of the path that is done. From [150, 400] to [200, 380], a `way` of 0.4
    // gives x = 150 + 50 * 0.4 = 170 and y = 400 - 20 * 0.4 = 392.
    const touchPoints = fingers.map(([[x, y], [toX, toY]]) => ({ x: x + (toX - x) * way, y: y + (toY - y) * way }))
    await session.send('Input.dispatchTouchEvent', { type, touchPoints })
    // Waits for a frame, so that the page can handle this event before the next one arrives.
    await page.evaluate(() => new Promise(requestAnimationFrame))
  }
  await touch('touchStart', 0)
  // The fifth step reaches the goal, and the last four repeat it, which is the pause before the
  // fingers are lifted.
  for (const way of [0.2, 0.4, 0.6, 0.8, 1, 1, 1, 1, 1]) await touch('touchMove', way)
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await session.detach()
}

const sheet = (page: Page) => inFront(page).locator('.van-floating-panel')
/**
 * Polls, as the sheet slides to its place. Less than 6 pixels of difference is accepted: for 454,
 * a top edge at 459 passes and one at 460 does not.
 */
const sheetStands = (page: Page, top: number) =>
  expect.poll(async () => Math.abs((await sheet(page).boundingBox())!.y - top)).toBeLessThan(6)
/**
 * The heights in pixels at which the top edge of the sheet comes to rest, so the smallest number
 * is the highest position. They depend on the size of the simulated screen.
 */
const [TOP, CENTER, BOTTOM] = [95, 454, 777]

async function openMap() {
  // Opens a plain picture first, which gives the page the address of the server without starting
  // the map. The recorder is then in place before the map sends its first request.
  const page = await openOnNewPhone('/static/icon.svg', user())
  const asked = record(page, 'nearbyEnterprisesRange')
  await page.goto(new URL(`${nearby}?device=ios`, page.url()).href)
  // Once this text shows, the first search has been answered, so the tests can count on
  // `asked[0]`.
  await shows(page, /附近5km以内找到/)
  return { page, asked }
}

async function openMapInBrowser() {
  const page = await openOnNewPhone('/static/icon.svg', user())
  const asked = record(page, 'nearbyEnterprisesRange')
  // The position has to be set before the map opens, because the map asks for it while it starts.
  await standAt(page, { latitude: 31.2304, longitude: 121.4737 })
  await page.goto(new URL(nearby, page.url()).href)
  await rows(page).first().waitFor()
  return { page, asked }
}

test('the map converts the position that the browser reports, and searches a default place if the permission is refused', async () => {
  const { page, asked } = await openMapInBrowser()
  // The expected point lies about 0.0019 south and 0.0045 east of the one that was set. With three
  // digits, `closeTo` accepts less than 0.0005, so an unconverted position fails. The array of one
  // also rules out a second search.
  expect(asked.map(({ geoPointList }) => geoPointList)).toEqual([
    [{ lat: expect.closeTo(31.2285, 3), lon: expect.closeTo(121.4782, 3) }],
  ])

  await page.goto(new URL(`${nearby}?device=android`, page.url()).href)
  await answer(page, '拒绝')
  await shows(page, '合肥市包河区')
  await tap(page, '当前定位')
  await answer(page, '拒绝')
  await page.getByText('权限已经被拒绝，获取定位城市功能').waitFor()
  // "确定" leads to a view with a switch for the permission. Once it is on, the tap that was refused
  // before finds a place other than the default.
  await answer(page, '确定')
  await page.getByRole('switch', { name: '位置' }).click()
  await page.getByRole('button', { name: '返回应用' }).click()
  await tap(page, '当前定位')
  await shows(page, '杭州市滨江区')
})

test('a position that arrives while the user drags the map does not move the map under the finger', async () => {
  const { page, asked } = await openMapInBrowser()
  const position = await page.evaluateHandle(() => {
    const { geolocation } = navigator
    const ask = geolocation.getCurrentPosition
    const held = { tell: undefined as (() => void) | undefined }
    // Instead of asking for the position, keeps a function that will ask with the same callbacks.
    // The test decides through `tell` when the map gets its answer.
    geolocation.getCurrentPosition = (...callbacks) => (held.tell = () => ask(...callbacks))
    return held
  })
  await tap(page, '当前定位')
  // The page must have asked before the drag begins, as `tell` is undefined until then.
  await expect.poll(() => position.evaluate(({ tell }) => Boolean(tell))).toBe(true)
  await page.mouse.move(100, 250)
  await page.mouse.down()
  await page.mouse.move(220, 300, { steps: 4 })
  const pin = inFront(page).locator('.leaflet-marker-icon svg')
  const before = await placeOf(pin)
  // The answer comes while the mouse button is still down. The pin is compared before
  // `mouse.up()`, so a jump during the drag can't be hidden by what follows.
  await position.evaluate(({ tell }) => tell!())
  expect(await placeOf(pin)).toEqual(before)
  await page.mouse.up()
  await sheetStands(page, BOTTOM)
  await expect.poll(() => asked.length).toBe(2)
  // The map was pulled 120 pixels to the right, which brings places further west, with a smaller
  // longitude, to its centre.
  expect(asked[1].geoPointList[0].lon).toBeLessThan(asked[0].geoPointList[0].lon)
})

test('each drag of the map searches around its new centre, and zooming out shows counties in place of enterprises', async () => {
  const { page, asked } = await openMap()
  const counted = record(page, 'countyStatistics')
  // The second round picks the distance that is already chosen, and must not search again. The
  // requests are thus 5000 on opening, 3000 from the first round and 3000 from the drag.
  for (const title of ['5km以内', '3km内']) {
    await tap(page, title)
    // In the second round the menu's title is "3km内" too, so the last match is taken to hit the
    // option.
    await button(page, '3km内').last().click()
  }
  await shows(page, /附近3km内找到/)
  await gesture(page, [
    [150, 400],
    [200, 380],
  ])
  await sheetStands(page, BOTTOM)
  await shows(page, /附近3km内找到/)
  expect(asked.map(({ distanceRange }) => distanceRange)).toEqual([5000, 3000, 3000])
  expect(asked[2].geoPointList[0].lon).toBeLessThan(asked[1].geoPointList[0].lon)

  // Two fingers go from 300 pixels apart (45 to 345) to 40 (175 to 215). Their middle stays at x =
  // 195, so the map zooms out without being pulled sideways.
  await gesture(
    page,
    [
      [45, 304],
      [175, 304],
    ],
    [
      [345, 304],
      [215, 304],
    ],
  )
  const county = button(page, /^杭州西湖区\d+ 家企业$/)
  await county.waitFor()
  expect(await inFront(page).getByText('上海浦东新区').count()).toBe(0)
  // While counties show, a drag sends no search, and `counted` stays at one request. The keyword
  // typed next is therefore still searched around the point of `asked[2]`.
  await gesture(page, [
    [150, 600],
    [170, 620],
  ])
  await inFront(page).getByPlaceholder('搜索...').fill('支行')
  // Waits for a marked match of the keyword, so that its search comes before the one that the tap
  // on the county starts.
  await inFront(page).locator('article em').first().waitFor({ state: 'attached' })
  await county.click()
  await shows(page, /附近3km内找到/)
  expect(counted).toHaveLength(1)
  // The arrays must have the same length, so exactly two searches followed. `closeTo` without
  // digits accepts less than 0.005 of a degree.
  expect(asked.slice(3)).toMatchObject([
    { keyword: '支行', geoPointList: asked[2].geoPointList },
    { keyword: '支行', geoPointList: [{ lat: expect.closeTo(30.241), lon: expect.closeTo(120.145) }] },
  ])
})

test('the list over the map can be dragged up and down, loads more rows, and is unchanged after a visit to an address', async () => {
  const { page } = await openMap()
  await sheetStands(page, CENTER)
  // A drag of 300 pixels would leave the edge near 454 - 300 = 154. It is expected at 95, so the
  // sheet goes on to its next resting place. The drag down likewise ends at 454 and not at 395.
  await gesture(page, [
    [200, 700],
    [200, 400],
  ])
  await sheetStands(page, TOP)
  await gesture(page, [
    [200, 300],
    [200, 600],
  ])
  await sheetStands(page, CENTER)
  await tap(page, '调整列表高度')
  await sheetStands(page, TOP)

  await rows(page).nth(9).scrollIntoViewIfNeeded()
  // A locator is looked up anew at each use, so after the return `row` means the thirteenth row of
  // the list as it is then. Equal distances show that the list is the same.
  const row = rows(page).nth(12)
  await row.evaluate(element => element.scrollIntoView())
  await shows(page, /第 2\/\d+ 页/)
  const distance = await drawnText(row.getByText('距您'))
  await row.getByRole('button', { name: '+监控' }).click()
  await toast(page, '监控成功')
  await row.getByRole('button', { name: '已监控' }).click()
  await toast(page, '取消监控')
  await row.getByText('距您').click()
  await shows(page, '地址详情')
  await page.goBack()
  await shows(page, /第 2\/\d+ 页/)
  await sheetStands(page, TOP)
  expect(await drawnText(row.getByText('距您'))).toBe(distance)
})

test('the filter panel of the map shows the filters that apply, and choosing another place clears them', async () => {
  const { page, asked } = await openMap()
  const sent = (fields: object) => expect.poll(() => asked.at(-1).filter).toMatchObject(fields)
  const field = (name: string) => group(page, '注册资本').getByPlaceholder(name)
  await tap(page, '更多筛选')
  await tap(page, '注册资本说明')
  await inFront(page)
    .locator('.van-overlay')
    .last()
    .click({ position: { x: 5, y: 300 } })
  // Vue sets this class while an element fades out. None means that the tap beside the explanation
  // has not begun to close it, so "我知道了" is still needed.
  expect(await page.locator('.van-fade-leave-active').count()).toBe(0)
  await tap(page, '我知道了')
  await chip(page, '注册资本', '展开').click()
  await chip(page, '注册资本', '1000-5000万').click()
  // Amounts are in units of 万, and 100亿 is 1000000 of them. This value is one too many, so the
  // field is emptied.
  await field('最低金额').fill('1000001')
  await toast(page, '注册资本最多100亿')
  expect(await field('最低金额').inputValue()).toBe('')
  await field('最低金额').fill('500')
  // A maximum below the minimum is dropped when the panel closes, while the minimum still applies:
  // 500 and 100 are sent as start '500' with an empty end.
  await field('最高金额').fill('100')
  await page.goBack()
  await toast(page, '最高金额不能小于最低金额')
  await sent({
    regList: [
      { start: 1000, end: 5000 },
      { start: '500', end: '' },
    ],
  })

  await tap(page, '更多筛选 已筛选')
  await chip(page, '注册资本', '展开').click()
  expect([await field('最低金额').inputValue(), await field('最高金额').inputValue()]).toEqual(['500', ''])
  expect(await chip(page, '注册资本', '1000-5000万').getAttribute('aria-pressed')).toBe('true')
  await tap(page, '确定')

  const before = asked.length
  await tap(page, '搜索地点')
  // The wait has to begin before the tap that causes the saving. It is awaited before the place
  // search opens again, so that "上海" can already be among the earlier searches.
  const saved = page.waitForResponse('**/saveUserSearch')
  await inFront(page).getByPlaceholder('请输入企业名称或地址').fill('上海')
  await tap(page, /^上海\s?<b>创意园/)
  await shows(page, /距您.*上海市/)
  expect(asked.slice(before)).toMatchObject([{ filter: { regList: [] } }])
  await saved
  await tap(page, /^\S+\d+号$/)
  await button(page, '上海').waitFor()
})

test('the map shows no number of enterprises while it is loading, or after the request has failed', async () => {
  const { page } = await openMap()
  const release = await holdBack(page, '**/nearbyEnterprisesRange')
  await gesture(page, [
    [150, 400],
    [200, 380],
  ])
  await shows(page, '正在加载...')
  expect(
    await inFront(page)
      .getByText(/找到|暂无/)
      .count(),
  ).toBe(0)
  release()
  await shows(page, /附近5km以内找到/)

  // Only the next request fails. The one that the retry button sends reaches the server.
  await page.route('**/nearbyEnterprisesRange', route => route.fulfill({ status: 502 }), { times: 1 })
  await gesture(page, [
    [150, 400],
    [200, 380],
  ])
  const retry = button(page, '加载失败，点击重试').first()
  await retry.waitFor()
  expect(
    await inFront(page)
      .getByText(/找到|暂无/)
      .count(),
  ).toBe(0)
  await retry.click()
  await shows(page, /附近5km以内找到/)
})

test('opening the new enterprises of a city uses the daily quota once; sorting, filtering and scrolling are free', async () => {
  const page = await openOnNewPhone('/pagesScenario/newlyEnterprise/regionSelection', user())
  const asked = record(page, 'newEnterprise')
  await tap(page, '广东')
  // The number on the button of the city must come back in the heading of its list.
  const count = /\d+/.exec(await button(page, /^广州市/).innerText())![0]
  await tap(page, /^广州市/)
  await shows(page, `近期新增${count}家企业`)
  await rows(page).nth(9).scrollIntoViewIfNeeded()
  await rows(page).nth(10).waitFor()
  // Only the request that opens the city has `entrance` 1. The second page has 2, and so does the
  // request after sorting and choosing a district.
  expect(asked.slice(0, 2)).toMatchObject([
    { pageCurrent: 1, entrance: 1, filter: { pc: ['4401'] } },
    { pageCurrent: 2, entrance: 2 },
  ])
  await tap(page, '默认排序')
  await tap(page, '注册资本从高到低')
  await tap(page, '区县')
  await tap(page, '天河区')
  await button(page, '注册资本...').waitFor()
  await expect.poll(() => asked.at(-1)).toMatchObject({ sortType: '3', entrance: 2, filter: { pc: ['440106'] } })
  await page.goBack()
  await shows(page, '3/5')
})

test('a new enterprise shows all its tags, and without a profile or logo its short name on its tile', async () => {
  const page = await blankPage()
  const tags = Array.from('甲乙丙丁', name => ({ type: 3, name: `${name}类风险记录` }))
  const row = { pid: '', entName: '杭州星河贸易有限公司', entNameNormal: '杭州星河贸易有限公司', entStatus: 1, tags }
  await page.route('**/newEnterprise', route =>
    route.fulfill({ json: { code: '0000', data: { list: [row], totalCount: 1, totalPage: 1 } } }),
  )
  const info = JSON.stringify({ name: '杭州市', code: '3301' })
  await openApp(`/pagesScenario/newlyEnterprise/cityNewlyList?info=${encodeURIComponent(info)}`, user())
  // Takes only spans with no element inside, so that a text within nested spans is not listed
  // twice.
  const texts = () => rows(page).locator('span:not(:has(*))').allInnerTexts()
  // The tile shows four characters of the name in two spans: 杭州 at the front and 有限公司 at the end
  // are left out.
  await expect.poll(texts).toEqual(['星河', '贸易', row.entName, '存续', ...tags.map(({ name }) => name)])
})

test('once the daily quota is used up, only regions already opened today open; none opens while the quota is unknown', async () => {
  const page = await blankPage()
  // The route reads this variable at each request. While it is undefined the quota request fails,
  // and setting it later makes the next one succeed.
  let data: object | undefined
  await page.route('**/queried', route =>
    route.fulfill({ json: data ? { code: '0000', data } : { code: '1', msg: '繁忙' } }),
  )
  await openApp('/pagesScenario/newlyEnterprise/citySelection?city={"code":"11","name":"北京"}', user())
  await button(page, '加载失败，点击重试').waitFor()
  // A tap on a region while the quota is unknown asks for the quota again. The wait starts
  // together with the tap, so a quick answer is not missed.
  await Promise.all([page.waitForResponse('**/queried'), tap(page, /^海淀区/)])
  await button(page, '加载失败，点击重试').waitFor()
  expect(await page.getByText('今日查询次数已达上线').count()).toBe(0)

  data = { queries: [{ code: '110105', codeName: '朝阳区' }], surplusNum: 0 }
  await tap(page, /^海淀区/)
  await toast(page, '今日查询次数已达上线')
  await tap(page, /^朝阳区/)
  await rows(page).first().waitFor()
  expect(await button(page, '区县').count()).toBe(0)
})

test('the telephone search filters its results, and a recent keyword searches again with the filters of the panel', async () => {
  const page = await openOnNewPhone('/pagesScenario/findPhone/findPhone', user())
  const asked = record(page, 'advancedFiltering')
  const sent = (filter: object) => expect.poll(() => asked.at(-1)).toMatchObject({ keyword: '科技', filter })
  await inFront(page).getByRole('searchbox').fill('科技')
  await page.keyboard.press('Enter')
  for (const name of ['全国', '浙江省']) await tap(page, name)
  await button(page, '全部').first().click()
  await sent({ pc: ['33'] })
  for (const name of ['浙江省', '全国', '不限', '更多筛选', '有联系电话', '确定']) await tap(page, name)
  await sent({ pc: [], one: ['contactNumber'] })
  await page.goBack()
  // Empties the recorder's own array. Otherwise the request from before the return would already
  // satisfy `sent`.
  asked.length = 0
  await tap(page, '科技')
  await sent({ one: ['contactNumber'] })
})
