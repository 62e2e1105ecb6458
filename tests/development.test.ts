/*
 * Checks the pages on an enterprise's development: news, honours, rankings, products and
 * financing. Tests open a tab, an article or a product page, then tap and scroll, and compare the
 * body of a request or the text and positions on screen. Many expected titles and totals are taken
 * from the server's data modules, so they follow that data. Responses are held back, faked or
 * awaited where the outcome depends on when they arrive.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { newsOf, oddReports } from '../server/data/business/news'
import { productOf } from '../server/data/business/products'
import { countOf } from '../server/data/dimensions'
import { notable, type Enterprise } from '../server/data/enterprises'
import { blankPage, button, drawnText, holdBack, inFront, openApp, rows, tap, toast, wayUp } from './browser'

const { full, bank } = notable()
const token = 'sample copy development'

/**
 * The enterprise on show is preset in lifeData, as the queries used here do not name it. The extra
 * fields are spread last, so a test can override the defaults.
 */
const openTab = (query: string, { pid, name }: Enterprise = full, more = {}) =>
  openApp(`/pagesDevelop/developInfo/developInfo?${query}`, {
    token,
    lifeData: { vuex_pid: pid, vuex_entName: name, vuex_selName: '企业发展', ...more },
  })
const openArticle = (number: number) => openApp(`/pagesDevelop/news/news?id=${full.number}-${number}`, { token })
const productPage = `/pagesDevelop/business/detail?projectId=${productOf(full)!.projectId}&pid=${full.pid}`

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
const total = async (page: Page) => Number(await inFront(page).locator('p > b.px-2').innerText())
const scroller = (page: Page) => inFront(page).locator('.page-scroller')
const section = (page: Page, name: string) => inFront(page).locator(`[data-anchor="${name}"]`)
const strip = (page: Page) => inFront(page).getByRole('navigation', { name: '本页内容' })

const gapOver = (page: Page, name: string) => wayUp(section(page, name), strip(page))

async function choose(page: Page, menu: string, option: RegExp) {
  await tap(page, menu)
  await button(page, option).first().click()
}

/** The body of the request that an action sends to a service. */
async function sent(page: Page, service: string, action: () => Promise<unknown>) {
  // waitForRequest is called before the action, so a request sent at once is not missed. The first
  // match counts, even if something else caused it. The service is a regular expression and may
  // end in $ to rule out longer names.
  const [request] = await Promise.all([page.waitForRequest(new RegExp(service)), action()])
  return request.postDataJSON()
}

test('the news ticker of a profile opens the news list, where keyword, sentiment and period filter together', async () => {
  const page = await openApp(`/pagesFilter/detail/detail?pid=${full.pid}`, { token })
  // A dispatched event skips Playwright's wait for an element to hold still, which a moving ticker
  // may never do.
  await button(page, new RegExp(newsOf(full)[0].title))
    .first()
    .dispatchEvent('click')
  await text(page, '条新闻舆情信息').waitFor()
  expect(await total(page)).toBe(countOf(full, '新闻舆情'))
  const box = inFront(page).getByRole('searchbox')
  await box.fill('投诉')
  // 投诉 is typed but not yet confirmed, so the title goes out empty. After Enter, the next request
  // has it together with the emotion 3 chosen here.
  expect(await sent(page, 'getSoNewsInfo', () => choose(page, '情感类型', /^消极/))).toMatchObject({
    title: '',
    emotion: 3,
    groupId: '',
  })
  await box.press('Enter')
  const asked = await sent(page, 'getSoNewsInfo', () => choose(page, '全部时间', /^近一个月/))
  expect(asked).toMatchObject({ title: '投诉', emotion: 3, endTime: newsOf(full)[0].newsTime })
  await expect.poll(() => total(page)).toBe(1)
  await rows(page).first().click()
  await text(page, '整篇文章').waitFor()
  await inFront(page)
    .getByRole('heading', { name: newsOf(full)[oddReports.uncollectable].title })
    .waitFor()
})

test('a long article can be collapsed, scripts in an article do not run, and a wide table does not widen the page', async () => {
  let page = await openArticle(oddReports.long)
  const height = async () => (await inFront(page).locator('article').boundingBox())!.height
  await button(page, '展开').waitFor()
  const folded = await height()
  await tap(page, '展开')
  await expect.poll(height).toBeGreaterThan(folded + 500)
  await tap(page, '收起')
  await expect.poll(height).toBe(folded)

  page = await openArticle(oddReports.illustrated)
  const body = inFront(page).locator('.html-text')
  await body.locator('table').waitFor()
  // complete is also true for an image that failed to load, so the natural width has to tell the
  // two apart: here one image loads and the other does not.
  const widths = () =>
    body.locator('img').evaluateAll(all => (all as HTMLImageElement[]).map(img => img.complete && img.naturalWidth > 0))
  await expect.poll(widths).toEqual([true, false])
  expect(await body.locator('script, [onerror]').count()).toBe(0)
  expect(await body.locator('table').evaluate(table => table.scrollWidth > table.clientWidth)).toBe(true)
  // The table may scroll inside its own box, but the page must keep its width of 390.
  expect(await scroller(page).evaluate(element => element.scrollWidth)).toBe(390)
})

test('a double tap collects an article only once, and if the server refuses, the article stays uncollected', async () => {
  let page = await openArticle(0)
  const types: string[] = []
  page.on('request', request => request.url().includes('userCollect') && types.push(request.postDataJSON().type))
  // With the answer held back, the second tap of the double tap comes while the first request is
  // still open.
  const release = await holdBack(page, '**/userCollect')
  await button(page, '收藏新闻').dblclick()
  release()
  await toast(page, '收藏成功，可在个人中心查看')
  await page.reload()
  await tap(page, '已收藏')
  await toast(page, '已取消收藏')
  // A single 1 for collecting, despite two taps, then a 2 for undoing it.
  expect(types).toEqual(['1', '2'])

  page = await openArticle(oddReports.uncollectable)
  await tap(page, '收藏新闻')
  await toast(page, '该新闻暂不支持收藏')
  expect(await button(page, '收藏新闻').count()).toBe(1)
})

test('for past honours, choosing a year updates the counts of the types, and tapping the current sub-tab clears the filters', async () => {
  const page = await openTab('sel=0&selIndex=1')
  await text(page, '条荣誉信息').waitFor()
  // Choosing a year triggers both requests. The first call has an empty action and merely listens,
  // and it stands first so that it is listening before the tap.
  const [list, types] = await Promise.all([
    sent(page, 'getHonorDetailInfo', async () => {}),
    sent(page, 'getHonorFilter', () => choose(page, '发布年限', /^20\d\d/)),
  ])
  expect(list).toMatchObject({ history: '1', publishingDate: expect.stringMatching(/^20\d\d$/) })
  expect(types).toMatchObject({ selectType: 1, history: true, publishingDate: list.publishingDate, startRow: '0' })
  // Tapping the open sub-tab loads the list again with an empty year and type, while history stays
  // set.
  const cleared = await sent(page, 'getHonorDetailInfo', () => tap(page, /^历史荣誉资质 \d+/))
  expect(cleared).toMatchObject({ history: true, honorType: '', publishingDate: '' })
  await button(page, '发布年限').waitFor()
})

test('a ranking with special characters in its name opens with three medals, and can be filtered by region', async () => {
  const page = await openTab('sel=3')
  await rows(page).filter({ hasText: 'R&D' }).first().click()
  await button(page, full.name).waitFor()
  await text(page, /R&D投入榜 #创新100#$/).waitFor()
  expect(
    await inFront(page)
      .getByRole('img', { name: /^第\d名$/ })
      .count(),
  ).toBe(3)
  expect(await rows(page).filter({ hasText: '（海外）' }).getByRole('button').count()).toBe(0)
  const asked = await sent(page, 'getBillboardDetails$', () => choose(page, '地区', /^浙江/))
  expect(asked).toMatchObject({ province: '33', tagCode: null, pageCurrent: 1 })
  await button(page, full.name).waitFor()
})

test('more products of the bank load on scrolling, and none is listed twice', async () => {
  const page = await openTab('sel=5', bank)
  // A poll scrolls to the current end and then counts, so the list keeps growing until 30 rows are
  // there.
  await expect
    .poll(async () => (await scroller(page).evaluate(all => all.scrollTo(0, all.scrollHeight)), rows(page).count()))
    .toBeGreaterThanOrEqual(30)
  const names = (await rows(page).locator('h2').allTextContents()).slice(0, 30)
  expect(new Set(names).size).toBe(30)
})

test('a product page scrolls to a tapped section name, and keeps its scroll position after a visit to a competitor', async () => {
  const page = await openApp(productPage, { token })
  await expect.poll(() => strip(page).getByRole('button').count()).toBe(5)
  for (const name of ['相关竞品', '核心成员', '相关新闻']) {
    const anchor = strip(page).getByRole('button', { name })
    await anchor.click()
    await expect.poll(() => gapOver(page, name)).toBeLessThan(2)
    expect(await anchor.getAttribute('aria-current')).toBe('true')
  }
  const news = section(page, '相关新闻')
  // The faked failure hits one request, the load of page 2. The retry must ask for page 2 again,
  // neither skipping to 3 nor starting over.
  await page.route('**/getSoNewsInfo', route => route.fulfill({ json: { code: '1001', msg: '繁忙' } }), { times: 1 })
  await news.getByText('查看更多').click()
  expect(await sent(page, 'getSoNewsInfo', () => news.getByText('点击重试').click())).toMatchObject({ pageCurrent: 2 })
  // Two pages make 20 articles, or fewer if the enterprise has fewer: with 14 reports, 14 are
  // expected.
  await expect.poll(() => news.getByRole('article').count()).toBe(Math.min(20, newsOf(full).length))

  const competitor = section(page, '相关竞品').getByRole('article').first()
  const name = await drawnText(competitor.locator('h2'))
  // Scrolling comes before the position is read, and the dispatched click below does not scroll by
  // itself, so top is the position at which the page is left.
  await competitor.scrollIntoViewIfNeeded()
  const top = await scroller(page).evaluate(({ scrollTop }) => scrollTop)
  await competitor.getByRole('button', { name: '查看详情' }).dispatchEvent('click')
  await text(page, `${name}简介`).waitFor()
  await page.goBack()
  await text(page, '云屿云平台简介').waitFor()
  await expect.poll(() => scroller(page).evaluate(({ scrollTop }) => scrollTop)).toBe(top)
})

test('the sections of a product page show only after those above them, so that none is pushed down', async () => {
  const page = await blankPage()
  // The hold and the listener are set up before the app opens, since both requests go out while
  // the page loads.
  const release = await holdBack(page, '**/getProjectInfo')
  const below = page.waitForResponse('**/getCompetingInfo')
  await openApp(productPage, { token })
  await (await below).finished()
  const anchors = strip(page).getByRole('button')
  // The competitors' data has arrived, yet their section stays out until getProjectInfo is
  // answered, since content appearing above would push it down.
  await expect.poll(() => anchors.allInnerTexts()).toEqual(['产品简介'])
  release()
  await expect.poll(() => anchors.count()).toBe(5)
})

test("a product's website opens inside the app, and a news source on the financing tab in a new browser tab", async () => {
  let page = await openApp(productPage, { token })
  await tap(page, /\/web\/site/)
  await page.waitForURL(/pagesIntelle\/appput\/details\?object=/)
  page = await openTab('sel=7')
  const [opened] = await Promise.all([page.context().waitForEvent('page'), button(page, '新闻来源').first().click()])
  await opened.waitForURL(/\/web\/site/)
})

// Flag, expected group id and expected number of buttons. The stored vuex_group_id is the same in
// both rows, so the flag alone makes the difference.
test.each([
  ['1', full.pid, 0],
  ['0', '', 1],
])(
  'only in a group the news list sends the group id, and hides the name of the enterprise and the menu (flag %s)',
  async (flag, groupId, shown) => {
    const page = await openTab('sel=1', full, { vuex_group: flag, vuex_group_id: full.pid })
    // The first list has to be there before the menu is used, or sent could pick up the request
    // made when the page opened.
    await rows(page).first().waitFor()
    expect(await sent(page, 'getSoNewsInfo', () => choose(page, '全部时间', /^今年/))).toMatchObject({ groupId })
    expect([await button(page, '企业发展').count(), await button(page, full.name).count()]).toEqual([shown, shown])
  },
)
