/*
 * Checks how the tabs with an enterprise's records load, fail, retry, filter and display their
 * rows. openTab selects the tab by number in the address and passes the enterprise through stored
 * lifeData. Many tests replace an API answer with a route, act on the list, and then remove the
 * route so that a retry reaches the server again. If the very first request must already be
 * affected, the route is set on the page from blankPage before openTab runs. Otherwise a test
 * waits for the first rows before it changes anything, so that the initial load is not disturbed.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises.ts'
import { blankPage, button, inFront, openApp, rows, tap } from './browser'

const full = { vuex_pid: 'a390ea66d70be2df3be4aa167700001e', vuex_entName: '杭州云屿科技集团股份有限公司' }
const bank = { vuex_pid: '40a4c167d0d53ed731ea66460a00001f', vuex_entName: '安澜银行股份有限公司' }
const bare = { vuex_pid: notable().bare.pid, vuex_entName: notable().bare.name }

const openTab = (enterprise: object, sel: number, selName: string) =>
  openApp(`/pagesBasic/basicInfo/basicInfo?sel=${sel}`, {
    token: 'sample',
    lifeData: { ...enterprise, vuex_selName: selName },
  })

/**
 * The assigned value is larger than the greatest possible scroll position, and the browser limits
 * it to the end.
 */
const toEnd = (page: Page) =>
  page
    .locator('.page-scroller')
    .last()
    .evaluate(scroller => {
      scroller.scrollTop = scroller.scrollHeight
    })

test('when more rows fail to load, a tap on "加载更多" loads them, and no row appears twice', async () => {
  const page = await openTab(bank, 6, '分支机构')
  // The tenth row shows that the first page has arrived. Without this wait, the route below could
  // make the first request fail instead of the next one.
  await rows(page).nth(9).waitFor()
  await page.route('**/branchList', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙' } }))
  await toEnd(page)
  const more = inFront(page).getByRole('button', { name: '加载更多' })
  await more.waitFor()
  await page.unroute('**/branchList')
  const before = await rows(page).count()
  await more.click()
  await expect.poll(() => rows(page).count()).toBeGreaterThan(before)
  const names = await rows(page).getByRole('button').allTextContents()
  // A set drops duplicates, so the sizes are equal only if each name occurs once.
  expect(new Set(names).size).toBe(names.length)
})

test('a list skips a page of null records, and requests one more page each time the user scrolls to the end', async () => {
  const page = await blankPage()
  // Page numbers in the order in which they were answered. A number is added after its response
  // was sent.
  const asked: number[] = []
  await page.route('**/branchList', async route => {
    const { pageCurrent } = route.request().postDataJSON()
    const answer = await (await route.fetch()).json()
    // Page 1 stays as the server sent it, page 2 consists of ten nulls, and all later pages are
    // empty.
    if (pageCurrent > 1) answer.data.list = pageCurrent === 2 ? Array(10).fill(null) : []
    await route.fulfill({ json: answer })
    asked.push(pageCurrent)
  })
  await openTab(bank, 6, '分支机构')
  await rows(page).nth(9).waitFor()
  // The first scroll causes two requests, since page 2 adds no visible row and the list goes on to
  // page 3 by itself. After that, each scroll to the end adds exactly one request.
  for (const pages of [
    [1, 2, 3],
    [1, 2, 3, 4],
    [1, 2, 3, 4, 5],
  ]) {
    await toEnd(page)
    await expect.poll(() => asked).toEqual(pages)
    await button(page, '加载更多').waitFor()
    // Moves away from the end. Otherwise the next call of toEnd would not change the scroll
    // position, and the browser would send no scroll event.
    await rows(page).first().scrollIntoViewIfNeeded()
  }
  // The poll above stops at the first match, so this line catches a further request that was
  // answered after it.
  expect(asked).toEqual([1, 2, 3, 4, 5])
})

test('a list whose first request fails does not say that it is empty, and offers a retry', async () => {
  const page = await blankPage()
  await page.route('**/branchList', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙' } }))
  await openTab(bank, 6, '分支机构')
  const more = inFront(page).getByRole('button', { name: '加载失败，点击重试' })
  await more.waitFor()
  // Checked only after the retry button is visible, when the failure has been handled and a wrong
  // message would already be shown.
  expect(await inFront(page).getByText('暂无数据～').count()).toBe(0)
  await page.unroute('**/branchList')
  await more.click()
  await rows(page).first().waitFor()
})

test('an empty list shows the picture built into the app if the one from the web host fails to load', async () => {
  const page = await openTab(bare, 6, '分支机构')
  // Matches both pictures, because the addresses on the web host and in the app share this part of
  // the path.
  const picture = inFront(page).locator('img[src*="/imgs/basic/"]')
  const shown = async () => {
    // The natural width is 0 while an image is loading and also if it is broken, so a positive
    // value proves that the picture is displayed.
    await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
    return {
      source: new URL((await picture.getAttribute('src'))!, page.url()).pathname,
      box: await picture.boundingBox(),
    }
  }
  const { source, box } = await shown()
  expect(source).toBe('/web/imgs/basic/nullrepresentate.png')
  await page.route('**/nullrepresentate.png', route => route.abort())
  await page.reload()
  // Comparing the box as well makes sure that the replacement has the same place and size.
  expect(await shown()).toEqual({ source: '/static/imgs/basic/nodata.png', box })
})

test('a job posting that failed to load has a retry', async () => {
  const page = await openTab(full, 14, '招聘')
  await rows(page).first().waitFor()
  await page.route('**/selectRecruitInfoById*', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙' } }))
  await rows(page).first().click()
  const again = inFront(page).getByRole('button', { name: '加载失败，点击重试' })
  await again.waitFor()
  await page.unroute('**/selectRecruitInfoById*')
  await again.click()
  await inFront(page).getByRole('heading', { name: '岗位职责' }).waitFor()
})

test('the changes in the business registration stay loaded after a visit to the past data', async () => {
  const page = await openTab(full, 0, '工商信息')
  const changes = inFront(page)
    .locator('section')
    .filter({ has: page.getByRole('heading', { name: /^变更记录/ }) })
    .last()
  await changes.getByRole('button', { name: '查看更多' }).click()
  await expect.poll(() => changes.getByRole('article').count()).toBe(10)
  await inFront(page).getByRole('button', { name: '历史工商信息' }).click()
  await inFront(page).getByRole('heading', { name: '历史地址' }).waitFor()
  // Needs the exact name, since "历史工商信息" also contains "工商信息".
  await inFront(page).getByRole('button', { name: '工商信息', exact: true }).last().click()
  await changes.getByRole('article').last().waitFor()
  expect(await changes.getByRole('article').count()).toBe(10)
})

test('a tap on "变更记录" scrolls the business registration to its changes, and highlights this name', async () => {
  const page = await openTab(full, 0, '工商信息')
  const anchor = inFront(page).getByRole('navigation', { name: '本页内容' }).getByRole('button', { name: '变更记录' })
  await inFront(page)
    .getByRole('heading', { name: /^分支机构 \d+$/ })
    .waitFor()
  await anchor.click()
  const heading = inFront(page).getByRole('heading', { name: /^变更记录/ })
  // Distance from the lower edge of the tapped name to the upper edge of the heading. With the
  // name at 100, 40 high, and the heading at 142, it is 2, which is below the limit of 5.
  const gap = async () =>
    (await heading.boundingBox())!.y - (await anchor.boundingBox())!.y - (await anchor.boundingBox())!.height
  await expect.poll(async () => Math.abs(await gap())).toBeLessThan(5)
  expect(await anchor.getAttribute('aria-current')).toBe('true')
})

test.each([
  [0, '工商信息'],
  [4, '变更记录'],
])('a script in a change never runs on tab %i, %s', async (sel, name) => {
  const page = await openTab({ vuex_pid: notable().script.pid }, sel, name)
  // The text of the change must be on the page before the check, otherwise the script could not
  // have run yet in any case.
  await rows(page).filter({ hasText: '经营范围变更' }).getByText('包装印刷').first().waitFor()
  expect(await page.evaluate(() => 'changeScript' in window)).toBe(false)
})

test('investments can be filtered by region and industry together, and a keyword does not filter before it is confirmed', async () => {
  const page = await openTab(full, 3, '对外投资')
  const total = inFront(page).getByText(/^共\d+条对外投资信息$/)
  const count = async () => Number((await total.textContent())!.match(/\d+/)![0])
  const open = (title: string) => inFront(page).getByRole('button', { name: title, expanded: false }).click()
  const pick = (name: string | RegExp) =>
    inFront(page).locator('[aria-pressed]').filter({ hasText: name }).last().click()
  await expect.poll(count).toBe(76)
  await inFront(page).getByPlaceholder('请输入企业名称').fill('没有这个名字')
  // The keyword matches no enterprise. If the list used it before it is confirmed, the next page
  // would bring nothing and the sixteenth row would never appear.
  await toEnd(page)
  await rows(page).nth(15).waitFor()

  await inFront(page).getByRole('button', { name: '清空' }).click()
  await open('所属地区')
  await pick(/^浙江省/)
  // Takes the last "不限" in the document, which belongs to the regions within the chosen province:
  // the total stays below 76, and the menu is then titled "浙江省".
  await pick('不限')
  await expect.poll(count).toBeLessThan(76)
  const inProvince = await count()
  await open('所属行业')
  await pick(/^制造业/)
  // The count falls below that of the province alone, so the second filter is added to the first
  // and does not replace it.
  await expect.poll(count).toBeLessThan(inProvince)
  expect(await inFront(page).getByRole('button', { name: '浙江省', expanded: false }).count()).toBe(1)
})

test('one retry loads the rows, menus and counts of a list, and a list that failed to load shows no total', async () => {
  const page = await blankPage()
  // The digits are optional, so the pattern also finds a total that is shown without its number.
  const total = inFront(page).getByText(/^共\d*条/)
  const refuse = () => page.route('**/api/**', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙' } }))
  await refuse()
  await openTab(full, 3, '对外投资')
  await button(page, '加载失败，点击重试').waitFor()
  // All first requests must have failed before the route is removed. A late one could otherwise
  // succeed, and the test would not show that the retry loads everything.
  await page.waitForLoadState('networkidle')
  await page.unroute('**/api/**')
  await tap(page, '加载失败，点击重试')
  await button(page, '对外投资 76').waitFor()
  await total.waitFor()
  await inFront(page).getByRole('button', { name: '所属地区', expanded: false }).click()
  await inFront(page)
    .locator('[aria-pressed]')
    .filter({ hasText: /^浙江省/ })
    .last()
    .click()

  // Refuses requests again, so the choice below starts a load that fails while an earlier total is
  // still on the page.
  await refuse()
  await inFront(page).locator('[aria-pressed]').filter({ hasText: '不限' }).last().click()
  await button(page, '加载失败，点击重试').waitFor()
  expect(await total.count()).toBe(0)
})

test('a record that is null or causes an error does not affect the other rows', async () => {
  const page = await blankPage()
  const list = [{ jobName: '甲' }, null, { jobName: '乙', location: { length: 1e10 } }, { jobName: '丙' }]
  await page.route('**/selectRecruitInfoList', route => route.fulfill({ json: { code: '0000', data: { list } } }))
  await openTab(full, 14, '招聘')
  await button(page, '没有更多了').waitFor()
  // Four records give three rows: null is left out, the record with the odd location leaves an
  // empty row, and its neighbours are intact.
  expect((await rows(page).allTextContents()).map(text => text.trim())).toEqual(['甲', '', '丙'])
})

// Investments put products before organisations and join names with a slash, while past
// investments do the reverse and join with a Chinese comma. The text content has nothing between
// the two groups.
test.each([
  ['对外投资', '甲品/乙品丙资本/丁资本'],
  ['历史对外投资', '丙资本，丁资本甲品，乙品'],
])('%s joins related products and organisations its own way', async (tab, text) => {
  const page = await blankPage()
  const relProductList = [{ id: 'p1', name: '甲品' }, { name: '乙品' }]
  const list = [{ childEntName: '星河公司', relProductList, relOrgList: [{ name: '丙资本' }, { name: '丁资本' }] }]
  await page.route('**/investList', route => route.fulfill({ json: { code: '0000', data: { list, totalCount: 1 } } }))
  await openTab(full, 3, '对外投资')
  // The start anchor keeps "对外投资" from also matching the tab "历史对外投资".
  await inFront(page)
    .getByText(new RegExp(`^${tab} \\d+$`))
    .click()
  await expect.poll(() => rows(page).locator('dd', { hasText: '甲品' }).textContent()).toBe(text)
})

test('a menu whose options failed to load requests them again when it opens', async () => {
  const page = await blankPage()
  await page.route('**/investListStat', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙' } }))
  await openTab(full, 3, '对外投资')
  await rows(page).first().waitFor()
  // The failed request for the options must be over before the route goes, so that they can only
  // come from the request made when the menu opens.
  await page.waitForLoadState('networkidle')
  await page.unroute('**/investListStat')
  await inFront(page).getByRole('button', { name: '所属地区', expanded: false }).click()
  await inFront(page)
    .getByText(/^浙江省 \(\d+\)$/)
    .waitFor()
})
