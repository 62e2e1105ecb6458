/*
 * Tests the pages with an enterprise's business information: tenders, products, licences, customs
 * data, bonds, trading partners and competitors. `openTab` opens one list by its number, with a
 * sample enterprise already stored as the current one. Tests of searches and filters use
 * `openListening`, which records requests once the first rows are there. Each call of `asked` then
 * takes the requests since the previous call and fails if there are more than expected. Other
 * tests replace or delay responses through routes, or follow the browser's history.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { tenders } from '../server/data/business/tenders'
import { countOf } from '../server/data/dimensions'
import { notable } from '../server/data/enterprises'
import { blankPage, button, holdBack, inFront, openApp, rows, tap } from './browser'

const { full, debtor } = notable()

const open = (address: string) =>
  openApp(`/pagesBussiness/${address}`, {
    token: 'sample',
    lifeData: { vuex_pid: full.pid, vuex_entName: full.name, vuex_selName: '经营信息' },
  })
/**
 * `sel` goes into the address as it is, so '6&selIndex=1' adds a second parameter.
 */
const openTab = (sel: number | string) => open(`bussinessInfo/bussinessInfo?sel=${sel}`)

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
const total = (page: Page) => inFront(page).locator('header p > b').innerText().then(Number)
const box = (page: Page) => inFront(page).getByRole('searchbox')
const option = (page: Page, name: string | RegExp) => inFront(page).locator('header').getByRole('button', { name })

/**
 * Records the bodies of requests. The returned function waits for `count` new requests, and returns an object with
 * their bodies. The key of a body is the service, followed by the `selectType` if there is one:
 * "selectBiddingStatList 3". Requests for further pages of a list are left out.
 */
function listen(page: Page) {
  const asked: [string, any][] = []
  page.on('request', request => {
    // Other addresses don't match, which leaves `service` undefined, and the request is skipped.
    const [, service] = /manage\/info\/(\w+)/.exec(request.url()) ?? []
    const body = request.postDataJSON()
    // Written as a negation so that bodies without `pageCurrent` are recorded too: `undefined > 1`
    // is false.
    if (service && body && !(body.pageCurrent > 1)) asked.push([[service, body.selectType].join(' ').trim(), body])
  })
  return async (count: number) => {
    // Polls for at least `count`, because the exact check below comes after the total is shown and
    // so also catches surplus requests.
    await expect.poll(() => asked.length).toBeGreaterThanOrEqual(count)
    await text(page, /^共\d+/).waitFor()
    expect(asked).toHaveLength(count)
    // Empties the record, so that the next call counts from 0. Of two requests with the same key,
    // the later one wins.
    return Object.fromEntries(asked.splice(0))
  }
}

async function openListening(sel: number) {
  const page = await openTab(sel)
  // The requests that fill the list must be over before listening starts, or they would count as
  // the test's own.
  await rows(page).first().waitFor()
  return { page, asked: listen(page) }
}

test('the title of a record list opens a menu with the other lists, and going back from there leads to the profile', async () => {
  const page = await openApp(`/pagesFilter/detail/detail?pid=${full.pid}`, { token: 'sample' })
  await button(page, /债券信息/)
    .last()
    .click()
  await text(page, `共${countOf(full, '债券信息')}条债券明细`).waitFor()
  await tap(page, '债券信息')
  await button(page, /^双随机抽查/).click()
  await rows(page).first().click()
  await text(page, '双随机抽查详情').waitFor()
  await page.goBack()
  await text(page, '任务编号').first().waitFor()
  // The second step back already reaches the profile, so choosing another list in the menu must
  // not add an entry to the history.
  await page.goBack()
  await page.waitForURL('**/detail?pid=*')
})

test('the tender list searches while the user types, keeps its rows and the focus, and drops late responses', async () => {
  const { page, asked } = await openListening(14)
  const release = await holdBack(page, '**/selectBuddingList')
  await box(page).pressSequentially('医')
  // A request is recorded when it is sent, so the held one for the list is among the five.
  expect(Object.values(await asked(5)).map(body => body.keyword)).toEqual(Array(5).fill('医'))
  // The response is still held, so these are the rows from before the search.
  expect(await rows(page).count()).toBeGreaterThan(9)

  // This newer route takes precedence over the holding one. The search for "医Z" is answered at
  // once, while the one for "医" still waits.
  await page.route('**/selectBuddingList', route => route.continue())
  await box(page).pressSequentially('Z')
  await text(page, '暂无数据～').waitFor()
  const late = page.waitForResponse('**/selectBuddingList')
  release()
  // Waits for the whole body of the late response. The total below must stay 0, although "医" alone
  // may have matches.
  await (await late).finished()
  await asked(5)
  expect(await total(page)).toBe(0)
  expect(await box(page).evaluate(input => input === document.activeElement)).toBe(true)

  await tap(page, '清空')
  await expect.poll(() => total(page)).toBe(countOf(full, '招投标'))
  await asked(5)
})

test('no search is sent while pinyin is being composed, and one when the word is finished', async () => {
  const { page, asked } = await openListening(7)
  await box(page).focus()
  const keyboard = await page.context().newCDPSession(page)
  // Simulates an unfinished word through the DevTools protocol, since normal typing composes
  // nothing.
  await keyboard.send('Input.imeSetComposition', { text: 'yun', selectionStart: 3, selectionEnd: 3 })
  await keyboard.send('Input.insertText', { text: '云' })
  // A search for "yun" would be a second request and fail the count.
  expect(await asked(1)).toMatchObject({ selectCommodityList: { keyWord: '云' } })
})

test('choosing a province updates the counts in the other tender menus, and a type filters only after its subtype is chosen', async () => {
  const { page, asked } = await openListening(14)
  await tap(page, '省份地区')
  await option(page, /^浙江省/).click()
  const afterProvince = await asked(4)
  expect(afterProvince.selectBuddingList).toMatchObject({ province: 33, type: '' })
  // Type 3 is the count behind the province menu itself, which its own choice doesn't change.
  expect(afterProvince).not.toHaveProperty('selectBiddingStatList 3')

  await tap(page, '信息类型')
  await option(page, /^结果/).click()
  await option(page, /^成交/).click()
  // Choosing "结果" alone must send nothing. If it did, more than four requests would have piled up
  // here.
  expect((await asked(4)).selectBuddingList).toMatchObject({ province: 33, type: '202' })

  await tap(page, '成交')
  await option(page, /^招标/).click()
  // A tap near the bottom of the 844 px high screen closes the menu without a subtype. The button
  // therefore still says "成交" below, and no request is sent.
  await page.mouse.click(200, 835)
  await option(page, /^招标/).waitFor({ state: 'hidden' })
  await tap(page, '成交')
  await option(page, /^结果/).click()
  // The last "不限" belongs to the subtypes and keeps the type, which is sent as 2. The first one,
  // used further down, clears the type and sends ''.
  await option(page, '不限').last().click()
  expect((await asked(4)).selectBuddingList.type).toBe(2)

  await tap(page, '结果')
  await option(page, '不限').first().click()
  expect((await asked(4)).selectBuddingList.type).toBe('')
  await button(page, '信息类型').waitFor()
  await button(page, '浙江省').waitFor()
})

test('a tap on a company name in a tender row opens its profile, and a tap elsewhere in the row opens the tender', async () => {
  const page = await openTab(14)
  const row = rows(page).first()
  await row.getByRole('button', { name: '展开' }).click()
  // Neither of these taps may open the tender, or the next one wouldn't find the row.
  await row.getByRole('button', { name: '收起' }).click()
  await row.getByRole('button', { name: full.name }).click()
  await page.waitForURL(`**/detail?pid=${full.pid}`)
  await page.goBack()
  await row.getByText('中标金额').click()
  await text(page, '公告原文').waitFor()
})

test('a wide table in a tender announcement scrolls on its own, and scripts in the announcement do not run', async () => {
  const page = await open(`tenderBidd/tenderBidd?projectId=${tenders.of(full)[1].projectId}`)
  const isWide = (element: Element) => element.scrollWidth > element.clientWidth
  // The table itself must overflow, but not the text around it, which would otherwise scroll
  // along.
  expect(await inFront(page).locator('table').evaluate(isWide)).toBe(true)
  expect(await inFront(page).locator('.html-text').evaluate(isWide)).toBe(false)
  expect(await inFront(page).locator('script, [onerror]').count()).toBe(0)
  // The elements could have run before they were removed, so this also looks for the variable that
  // the script would set.
  expect(await page.evaluate('window.tenderScript')).toBeUndefined()
})

test('the barcode icon of a product shows its barcode in a popup, which its button or the back button closes', async () => {
  const page = await openTab(7)
  // Takes the digits from the second row, whose barcode button is tapped below. They are also the
  // accessible name of the picture.
  const [digits] = /\d{13}/.exec(
    (await rows(page)
      .nth(1)
      .getByText(/\d{13}/)
      .textContent())!,
  )!
  const bars = page.getByRole('img', { name: digits })
  for (const close of [() => page.getByRole('button', { name: '我知道了' }).click(), () => page.goBack()]) {
    await button(page, '查看条形码').nth(1).click()
    // A picture has a natural width only once it has loaded, so an empty popup doesn't pass.
    await expect.poll(() => bars.evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBeGreaterThan(0)
    await close()
    await bars.waitFor({ state: 'hidden' })
  }
})

test('a link can open the past licences directly, but not the past spot checks, and only past licences have a disclaimer', async () => {
  const page = await openTab('6&selIndex=1')
  await rows(page).first().click()
  await text(page, '许可证书名称').waitFor()
  expect(await text(page, '或事暗示').count()).toBe(1)
  await page.goBack()
  await tap(page, /^行政许可 \d/)
  await rows(page).first().click()
  await text(page, '许可证书名称').waitFor()
  expect(await text(page, '或事暗示').count()).toBe(0)

  // Here `selIndex=1` has no effect: the current spot checks are shown first, and the past ones
  // need a tap.
  await openTab('11&selIndex=1')
  await text(page, /^共\d+条双随机抽查信息/).waitFor()
  await tap(page, /^历史双随机抽查/)
  await text(page, '暂无数据～').waitFor()
})

test('in the customs data, a section that is null shows "暂无数据～" under its title, and an empty list is left out', async () => {
  // The route must be in place before the app asks for the customs data.
  const page = await blankPage()
  // Null keeps the title, while [] and '' drop it. In the last case no title is left, but the page
  // still says "暂无数据～".
  for (const [certRegisterInfoBo, customsPublishBo, titles] of [
    [null, null, ['注册信息', '海关行政处罚']],
    [null, [], ['注册信息']],
    ['', [], []],
  ]) {
    const json = { code: '0000', data: { certRegisterInfoBo, customsPublishBo } }
    await page.route('**/selectCertCustomsByPid?*', route => route.fulfill({ json }))
    await openTab(5)
    await text(page, '暂无数据～').first().waitFor()
    expect(await inFront(page).locator('section h2').allInnerTexts()).toEqual(titles)
  }
})

test('a telecom card folds, and its page has one title bar', async () => {
  const page = await openTab(8)
  const card = rows(page).first()
  await card.getByRole('heading').first().click()
  await card.getByText('业务种类').first().waitFor({ state: 'hidden' })
  // The second card is still unfolded, and a tap on its content opens the details instead of
  // folding it.
  await rows(page).nth(1).getByText('业务种类').first().click()
  await text(page, '最新年报公示').waitFor()
  expect(await text(page, '电信许可详情').count()).toBe(1)
})

test('the page of a bond keeps collapsed sections across its tabs, and retries only the section that failed to load', async () => {
  const page = await openTab(3)
  // The failure is a code in the body of a normal response. The route answers once, so the retry
  // reaches the server.
  await page.route('**/selectNewsList', route => route.fulfill({ json: { code: '1001', msg: '繁忙' } }), { times: 1 })
  await rows(page).first().click()
  await tap(page, '发行信息')
  // Content of other tabs can stay in the document, so hidden lists are skipped. Line breaks
  // become single spaces to allow comparison with one string.
  const facts = async (index: number) =>
    (await inFront(page).locator('dl').filter({ visible: true }).nth(index).innerText()).split(/\s+/).join(' ')
  await tap(page, '信用评级')
  await expect
    .poll(async () => [await facts(0), await facts(1)])
    .toEqual([
      '债券代码 176662 评估机构 衡岳资信评估有限公司 债券评级 AAA 公司评级 AA+',
      '债券名称 27云屿CP01 公司评级 AA+ 评级变动方式 维持 评级方式 长期信用评级 评级公司 衡岳资信评估有限公司 评级日期 2027-02-06',
    ])
  await tap(page, '公告资讯')
  await text(page, '公告日期').first().waitFor()
  expect(await facts(0)).toBe('股票代码： 云屿科技(880030) 公告日期： 2027-02-14')
  // The first tap brings the list to 20 announcements, the second adds the last 3.
  for (const shown of [20, 23]) {
    await button(page, '查看更多').first().click()
    await expect.poll(() => text(page, '公告日期').count()).toBe(shown)
  }
  await button(page, /重试|重新尝试/).click()
  await text(page, /^发布于/)
    .first()
    .waitFor()
  // All 23 are still there, so the retry of the news didn't reload the announcements.
  expect(await text(page, '公告日期').count()).toBe(23)
  await button(page, '基本信息').first().click()
  expect(await button(page, '发行信息').getAttribute('aria-expanded')).toBe('false')

  await page.goBack()
  await rows(page).nth(1).click()
  await tap(page, '信用评级')
  await text(page, '暂无数据～').filter({ visible: true }).waitFor()
})

// The last value is how many times "关联关系" appears in the first row: never for purchases, once for
// the other trades.
test.each([
  [9, '查看全部采购数据', 0],
  [10, '查看全部交易数据', 1],
])(
  'the list of all trades with a partner still names the original enterprise after a visit to the partner (sel=%i)',
  async (sel, link, relationships) => {
    const page = await openTab(sel)
    await rows(page).filter({ hasText: debtor.name }).getByRole('button', { name: link }).click()
    await text(page, '关联企业').waitFor()
    await rows(page).first().waitFor()
    expect(await rows(page).first().getByText('关联关系').count()).toBe(relationships)
    await button(page, debtor.name).first().click()
    await button(page, /股东信息/)
      .last()
      .click()
    await page.waitForURL('**/basicInfo?*')
    await page.goBack()
    await page.waitForURL('**/detail?pid=*')
    // The way back passes the partner's profile, so it takes two steps to reach the list of
    // trades.
    await page.goBack()
    await text(page, '关联企业').waitFor()
    expect(await inFront(page).locator('header').last().innerText()).toContain(full.name)
  },
)

test('choosing a kind of competition updates the province counts, and a row opens the records with that competitor', async () => {
  const { page, asked } = await openListening(4)
  await tap(page, '竞争关系')
  await option(page, /^竞争纠纷案件/).click()
  // Both the list and the province counts are requested again. Choosing a province afterwards
  // sends one request.
  expect(await asked(2)).toMatchObject({ selectStatDom: { statType: 1 } })
  await tap(page, '所属省份')
  await option(page, /省\s*\(/)
    .first()
    .click()
  await asked(1)
  // Taps a label rather than the company name.
  await rows(page).first().getByText('成立日期').click()
  await text(page, '案由').first().click()
  await page.waitForURL(`**/caseDetail?pid=${full.pid}&referenceNo=*`)
  await page.goBack()
  await text(page, '竞争详情').waitFor()
  await page.goBack()
  await tap(page, /个竞争风险$/)
  await page.waitForURL('**/operateRisk?sel=1')
  await button(page, '竞争风险').first().waitFor()
})
