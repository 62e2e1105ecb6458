/*
 * Drives the risk scan of an enterprise in a browser and checks its tabs, filters, lists, links
 * and monitoring button. A test opens a page for one of the sample enterprises, acts on it through
 * locators, and compares what appears with the sample data, with a number read earlier on the
 * screen, or with the parameters that an action sends. Locators are looked up again at each use,
 * whereas numbers and texts are read once, so readings that may still change are polled. Filters,
 * routes and the page history build up within a test, so its steps depend on their order.
 */
import type { Locator, Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { daysAgo } from '../server/data/dates'
import { notable, type Enterprise } from '../server/data/enterprises'
import { risksOf } from '../server/data/risks/risks'
import { button, drawnText, inFront, openApp, rows, sentBy, tap, toast, wayUp } from './browser'

const { full, debtor, bank, bare, signs, unwatched } = notable()

/**
 * The enterprise is passed in the storage, not in the address, which carries just `query`. As
 * `storage` is spread last, a test can replace the token, as the one about monitoring does; a
 * `lifeData` given there would replace the enterprise as a whole.
 */
const openScan = (query = '', { pid, name }: Enterprise = full, storage = {}) =>
  openApp(`/pagesScan/scan/scan?${query}`, {
    token: 'sample',
    lifeData: { vuex_pid: pid, vuex_entName: name },
    ...storage,
  })

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
/**
 * `words` becomes part of the pattern and is not escaped. Where several sections have a count
 * line, a caller that reads one must pass the words after the number, because Playwright refuses
 * to read a locator that matches several elements.
 */
const countLine = (page: Page, words = '') => text(page, new RegExp(`^共\\d+条${words}`))
/**
 * Takes the first run of digits, so "共12条" gives 12, and "999+" would give 999. `innerText()`
 * waits for the line to appear, and a text without digits makes the test fail here.
 */
const numberIn = async (line: Locator) => Number(/\d+/.exec(await line.innerText())![0])
const total = (page: Page, words?: string) => numberIn(countLine(page, words))
/**
 * The search is limited to the labelled group because the same words occur in several places:
 * "关联企业" is an option of "关联对象" and also the label of a group of its own.
 */
const option = (page: Page, section: string, name: string) =>
  inFront(page).getByRole('group', { name: section }).getByRole('button', { name, exact: true })
/**
 * Reads the pressed buttons at once, without waiting for any, in the order of the page. After an
 * action that changes them with a delay, the result has to be polled.
 */
const ticked = (page: Page) => inFront(page).getByRole('button', { pressed: true }).allInnerTexts()
/**
 * The browser limits `top` to the height of the content, so a huge value such as 1e6 means the end
 * of what has been loaded so far.
 */
const scroll = (page: Page, top: number) =>
  inFront(page)
    .locator('.page-scroller')
    .evaluate((scroller, top) => scroller.scrollTo(0, top), top)
/**
 * Positions are relative to the window, not to the scrolled content, which is what makes a sticky
 * line comparable before and after scrolling. `toJSON()` gives a plain object that can be handed
 * over from the browser.
 */
const edges = (locator: Locator) => locator.evaluate(element => element.getBoundingClientRect().toJSON() as DOMRect)

/**
 * Compares just the end of the path, so an empty `path` fits any address and simply returns the
 * decoded query parameters of the current one.
 */
async function arrivesAt(page: Page, path: string) {
  await page.waitForURL(url => url.pathname.endsWith(path))
  return Object.fromEntries(new URL(page.url()).searchParams)
}

async function back(page: Page) {
  await page.goBack()
  await arrivesAt(page, 'pagesScan/scan/scan')
}

/** Picks today's date in another year. */
async function pickYear(page: Page, box: string, years: number) {
  await tap(page, box)
  const year = inFront(page).getByRole('button', { name: String(new Date().getFullYear() + years), exact: true })
  // A real click requires the year to be visible and hittable, which an entry of a picker column
  // need not be. The event is therefore sent to the element directly.
  await year.dispatchEvent('click')
  // The column must have settled on the year first; otherwise "确认" could still confirm the year
  // selected before.
  await year.and(page.locator('.van-picker-column__item--selected')).waitFor()
  await tap(page, '确认')
}

test('each risk count on a profile opens its tab of the risk scan, which shows the same number', async () => {
  const page = await openApp(`/pagesFilter/detail/detail?pid=${debtor.pid}`, { token: 'sample' })
  // The counts are matched to the tab names by position, so the key order of the object from
  // `risksOf` has to be that of the names below.
  const counts = Object.values(risksOf(debtor))
  for (const [index, name] of ['自身风险', '关联风险', '历史风险', '提示信息', '敏感舆情'].entries()) {
    await tap(page, new RegExp(`^${name}`))
    await arrivesAt(page, 'pagesScan/scan/scan')
    // Counts above 999 are capped in the label: 999 stays "999", while 1000 becomes "999+".
    const tab = button(page, `${name} ${counts[index]! > 999 ? '999+' : counts[index]}`)
    expect(await tab.getAttribute('aria-current')).toBe('true')
    // The tab may still be moving into view after the page has opened, hence the poll on its right
    // edge.
    await expect.poll(async () => (await edges(tab)).right).toBeLessThan(391)
    await page.goBack()
    await arrivesAt(page, 'detail/detail')
  }
})

test('a tap on a risk type in the summary scrolls to its section, even if the group is collapsed', async () => {
  const page = await openScan('', debtor)
  // Collapses the first group, so that the jumps below also have to cope with a section that is
  // folded away.
  await button(page, '收起').first().click()
  for (const name of ['终本案件', '知识产权出质']) {
    // Returns to the top, because the previous round has scrolled away from the summary.
    await scroll(page, 0)
    await tap(page, new RegExp(`^${name} \\d+`))
    const block = inFront(page).getByRole('heading', { name, level: 3 }).locator('..')
    const bar = inFront(page).locator('header', { hasText: '条自身风险信息' })
    await expect.poll(() => wayUp(block, bar)).toBeLessThan(1.5)
  }
  expect(await rows(page).filter({ hasText: '已出质' }).getByRole('button').count()).toBe(0)
})

test('filters of a risk scan apply at once and stay after "确定", and late responses for earlier filters are dropped', async () => {
  const page = await openScan()
  const all = await total(page)
  await tap(page, '筛选')
  // Catches the next request and leaves it unanswered: the promise yields its route, which stays
  // pending until `continue()`. With `times: 1`, the requests of the later filters pass through to
  // the server. The route has to be set before the option is tapped.
  const overtaken = new Promise<Route>(resolve => void page.route('**/getOneSelfScanningInfo', resolve, { times: 1 }))
  await option(page, '风险等级', '中风险').click()
  const late = await overtaken
  // While the answer is pending, the count of the previous filter must not remain on the screen.
  // `count()` doesn't wait, so this looks at that very moment.
  expect(await countLine(page).count()).toBe(0)
  const askedBy = (action: () => Promise<unknown>) => sentBy(page, 'getOneSelfScanningInfo', action)
  await askedBy(() => option(page, '风险类型', '监管风险').click())
  await askedBy(() => option(page, '监管风险', '行政处罚').click())
  // The choices add up, so the last request carries all of them: the level, both risk types and
  // the period, whose end is today.
  expect(await askedBy(() => tap(page, '近一年'))).toEqual({
    pid: full.pid,
    pageType: 2,
    riskLevel: 2,
    oneRiskType: '12',
    twoRiskType: '1203',
    startTime: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
    endTime: daysAgo(0),
  })
  const found = await total(page)
  // Releases the held request and waits until that same request has finished. The listener is set
  // up before the release, or a quick answer could be missed. The count checked next must still be
  // that of the last filters.
  await Promise.all([page.waitForEvent('requestfinished', request => request === late.request()), late.continue()])
  await text(page, `已帮您过滤出${found}条数据`).waitFor()
  await button(page, `行政处罚 ${found}`).waitFor()

  await tap(page, '确定')
  await tap(page, '筛选 已筛选')
  expect([await ticked(page), await total(page)]).toEqual([['中风险', '监管风险', '行政处罚', '近一年'], found])
  await tap(page, '重置')
  await text(page, `已帮您过滤出${all}条数据`).waitFor()
  // Going back closes the filter panel and stays on the scan. The reset has to hold without a tap
  // on "确定".
  await page.goBack()
  await button(page, '重置').waitFor({ state: 'hidden' })
  expect(await total(page)).toBe(all)
})

test('a start date in the future is refused, and a start date without an end date filters after "确定"', async () => {
  const page = await openScan('activeKey=3')
  const all = await total(page)
  await tap(page, '筛选')
  // Today's date one year ahead is the refused case. The picker stays open after the message, so
  // it is cancelled before the next attempt.
  await pickYear(page, '开始日期', 1)
  await toast(page, '不能超过当前日期')
  await tap(page, '取消')
  // Two sections offer "不限", and both are ticked as long as no filter is set.
  await expect.poll(() => ticked(page)).toEqual(['不限', '不限'])

  await pickYear(page, '开始日期', -1)
  await button(page, '确认').waitFor({ state: 'hidden' })
  // The chosen start date unticks one "不限", but the count is still that of the whole list, because
  // half a period isn't applied before "确定".
  expect([await ticked(page), await total(page)]).toEqual([['不限'], all])
  expect(await sentBy(page, 'getPromptMessage', () => tap(page, '确定'))).toMatchObject({
    startTime: expect.stringMatching(`^${new Date().getFullYear() - 1}-`),
    endTime: '',
  })
  expect(await total(page)).toBeLessThan(all)
})

test('"查看全部" in the risk scan of the bank opens a list with as many items as the button says', async () => {
  const page = await openScan('', bank)
  await button(page, '自身风险 999+').waitFor()
  const link = button(page, /^查看全部/).first()
  const count = await numberIn(link)
  expect(await sentBy(page, 'riskItemList', () => link.click())).toMatchObject({ pageSize: 20, pageType: 2 })
  // Each poll scrolls to the current end, which makes the list load another page, and then looks
  // for the closing line. With pages of 20, a list of 45 would need three loads. The rows can be
  // counted only after that.
  await expect.poll(async () => (await scroll(page, 1e6), text(page, '没有更多了').count())).toBe(1)
  expect(await rows(page).count()).toBe(count)
})

test('the related risks have a sticky count for each section, can be filtered by branches, and open their records', async () => {
  const page = await openScan('activeKey=1')
  // Remembers where the first count line sits before any scrolling; the second one has to stick at
  // the same height later.
  const top = (await edges(countLine(page, '关联企业'))).top
  await countLine(page, '关联人员').waitFor()
  await scroll(page, 1e6)
  // With 0 digits, `toBeCloseTo` accepts a difference below half a pixel. The line of the first
  // section must meanwhile have been pushed up by more than 30 pixels.
  expect((await edges(countLine(page, '关联人员'))).top).toBeCloseTo(top, 0)
  expect((await edges(countLine(page, '关联企业'))).top).toBeLessThan(top - 30)

  await tap(page, '筛选')
  await option(page, '关联对象', '关联企业').click()
  await option(page, '关联企业', '分公司').click()
  await tap(page, '确定')
  await rows(page).first().waitFor()
  // Counts the rows that lack the branch suffix, so a single row that slipped through the filter
  // fails the test. The wait above matters, because an empty list would pass as well.
  expect(await rows(page).filter({ hasNotText: '(分公司)' }).count()).toBe(0)

  const first = rows(page).first()
  const entName = await drawnText(first.getByRole('button').first())
  // A tap on the text of the item opens its records, whereas a tap on the name, further below,
  // opens the enterprise.
  await first.getByText('(分公司)').click()
  await page.waitForURL('**/changeList/**')
  expect(await arrivesAt(page, '')).toMatchObject({
    entName,
    type: '2',
    riskScanningItem: expect.stringContaining('<em>'),
  })
  await back(page)
  await first.getByRole('button', { name: entName }).click()
  await inFront(page).getByRole('heading', { name: entName }).first().waitFor()
  await back(page)

  await tap(page, '按数据维度')
  const link = button(page, /^查看全部/).first()
  const count = await numberIn(link)
  await link.click()
  await inFront(page).getByRole('heading', { name: '关联提醒' }).waitFor()
  await expect.poll(async () => (await scroll(page, 1e6), text(page, '没有更多了').count())).toBe(1)
  expect(await rows(page).count()).toBe(count)
})

test('the risk count of a related party opens the scan of that party, and going back shows the first scan again', async () => {
  const page = await openScan('activeKey=1')
  await tap(page, '按关联方')
  // More than ten rows prove that scrolling has loaded a further part of the list.
  await expect.poll(async () => (await scroll(page, 1e6), rows(page).count())).toBeGreaterThan(10)
  const chip = rows(page)
    .first()
    .getByRole('button', { name: /^中风险/ })
  // The number is read before the tap, since the chip is gone from the front once the other scan
  // opens. That scan must then show the same total.
  const count = await numberIn(chip)
  await chip.click()
  expect(await total(page, '自身风险')).toBe(count)
  await back(page)

  await tap(page, '筛选')
  await option(page, '关联对象', '关联人员').click()
  await tap(page, '确定')
  // Skips the people whose count button is disabled, because the click would wait for it in vain.
  await rows(page)
    .getByRole('button', { name: /^中风险/, disabled: false })
    .first()
    .click()
  // An exact comparison: the address carries the tab and the risk level but nothing that
  // identifies the person.
  expect(await arrivesAt(page, 'pagesRiskScan/scanInfo/scanInfo')).toEqual({ activeKey: '0', risk: '2' })
  await back(page)

  await tap(page, /^历史风险/)
  expect(await total(page)).toBe(risksOf(full).historyRisk)
  // Keeps just the rows that contain a button, whose headings must come in this order.
  const leading = await rows(page)
    .filter({ has: page.getByRole('button') })
    .getByRole('heading')
    .allInnerTexts()
  expect(leading).toEqual(['股权冻结', '严重违法', '经营异常', '行政处罚'])
  await rows(page).filter({ hasText: '行政处罚' }).click()
  expect(await arrivesAt(page, 'past/administrativePenalty')).toMatchObject({ pid: full.pid, entName: full.name })
})

test('an item of a risk scan opens with the full enterprise name even if the data for the page header fail to load', async () => {
  // Starts on another tab, so that the failing header route is in place before an item of "自身风险"
  // is opened.
  const page = await openScan('activeKey=2', signs)
  await page.route('**/business/header?*', route => route.fulfill({ json: { code: '1001', msg: '', data: null } }))
  await tap(page, /^自身风险/)
  await countLine(page, '自身风险').waitFor()
  await button(page, '查看详情').first().click()
  await page.waitForURL('**/changeList/**')
  expect(await arrivesAt(page, '')).toMatchObject({ pid: signs.pid, entName: signs.name })
})

// prettier-ignore
test.each([
  [3, '关联企业', '分公司', 'getAllPromptMessageInfo', 'enterpriseType', 3],
  [3, '关联人员', '股东（持股5％以上）', 'getAllPromptMessageInfoByPerson', 'scanningObjectsSecondType', 3],
  [4, '关联企业', '股东', 'getNewsInfo', 'enterpriseType', 1],
  [4, '关联人员', '股东（持股5％以上）', 'getRelationPersonNewsInfo', 'scanningObjectsType', 2],
])('tab %i, %s: choosing "%s" sends its code, and choosing the view again clears it', async (aspect, view, object, service, field, code) => {
  // `aspect` selects the tab, and `service` is the request that the chosen view sends. With [4,
  // '关联企业', '股东', …], the request must carry `enterpriseType: 1` after the choice and 0 after a
  // second tap on the view.
  const page = await openScan(`activeKey=${aspect}`)
  await sentBy(page, service, () => tap(page, view))
  await tap(page, '筛选')
  expect(await sentBy(page, service, () => tap(page, object))).toMatchObject({ [field]: code })
  expect(await sentBy(page, service, () => tap(page, view))).toMatchObject({ [field]: 0 })
  // The tap on the view has also closed the filter panel.
  expect(await button(page, '重置').count()).toBe(0)
})

test('the news in a risk scan load more by "查看更多", can be filtered by sentiment, and open their article', async () => {
  const page = await openScan('activeKey=4')
  await tap(page, '关联企业')
  await countLine(page, '关联企业').waitFor()
  await tap(page, '查看更多')
  await expect.poll(() => rows(page).count()).toBe(20)
  await tap(page, '筛选')
  await tap(page, '消极')
  await tap(page, '确定')
  // The filter starts the list again from its first ten items. The poll is needed because the 20
  // unfiltered rows may include negative ones too.
  await expect.poll(() => rows(page).filter({ hasText: '消极' }).count()).toBe(10)
  const title = await drawnText(rows(page).getByRole('heading').first())
  await rows(page).getByRole('heading').first().click()
  await arrivesAt(page, 'pagesDevelop/news/news')
  await text(page, title).first().waitFor()
})

test('monitoring can be started and stopped in a risk scan, and the button does not change if the server refuses', async () => {
  const token = 'sample copy scan'
  let page = await openScan('', signs, { token })
  await tap(page, '+ 风险监控')
  await tap(page, '监控中')
  await inFront(page).getByRole('menuitem', { name: '查看监控动态' }).click()
  expect(await arrivesAt(page, 'monitoreDetail')).toMatchObject({ pid: signs.pid, entName: signs.name })
  await back(page)
  await tap(page, '监控中')
  await inFront(page).getByRole('menuitem', { name: '取消监控' }).click()
  await button(page, '+ 风险监控').waitFor()

  // Opens the scan anew with `monitorGroup` set, which makes the button ask for a group first. The
  // shorter way without a group is covered above.
  page = await openScan('', unwatched, { token, monitorGroup: true })
  await tap(page, '+ 风险监控')
  // Confirming before a group is preselected would leave nothing to send.
  await inFront(page).getByRole('radio', { checked: true }).waitFor()
  await tap(page, '确定')
  await toast(page, '该企业暂不支持监控')
  expect(await button(page, '监控中').count()).toBe(0)
})

test.each([
  ['an enterprise', 'pagesScan/scan/scan', '自身风险', '企业不存在'],
  ['a member of a group', 'enterpriseGroup/pageScan/scan/scan', '成员风险', '企业不存在'],
  ['a person', 'pagesCheckPersonnel/pagesRiskScan/scanInfo/scanInfo', '自身风险', '人员不存在'],
])('the risk scan of %s that does not exist says so, and shows no 0', async (_, path, tab, reason) => {
  // Neither the address nor the storage names an enterprise or a person here.
  const page = await openApp(`/${path}`, { token: 'sample' })
  await toast(page, reason)
  await button(page, tab).waitFor()
  await button(page, '加载失败，点击重试').first().waitFor()
  // Chinese characters don't count as word characters, so `\b0\b` finds the 0 in "共0条" but not the
  // one in "10". A failed load must not look like a result without risks.
  expect(await inFront(page).innerText()).not.toMatch(/\b0\b|暂无/)
})

test('a risk scan without risks says so, and counts that failed to load are requested again when the tab changes', async () => {
  // No tab has the key 9, and the scan then falls back to "自身风险".
  const page = await openScan('activeKey=9', bare)
  await countLine(page, '自身风险').waitFor()
  await text(page, '暂无数据～').waitFor()

  // Just the request after the reload fails. The change of the tab asks again and reaches the
  // server, since the route is used up by then.
  await page.route('**/getRiskNumInfo?*', route => route.fulfill({ json: { code: '1001', msg: '繁忙' } }), { times: 1 })
  await page.reload()
  await toast(page, '繁忙')
  await tap(page, '历史风险')
  await button(page, '历史风险 0').waitFor()
  await text(page, '暂无数据～').waitFor()
})
