/*
 * Checks the lists of records about one enterprise in a browser: filters, totals, paging, and
 * where taps in a row lead. A test calls `open`, which starts recording requests before the app
 * starts, and gets back the page together with the growing array `asked`. The helpers then tap and
 * wait in the page that is in front, while the test compares what is shown with the last or the
 * first recorded request. Totals such as 13 or 23 are written out, so they depend on the sample
 * data of the server.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { blankPage, button, drawnText, inFront, openApp, rows, tap } from './browser'

const { full, debtor } = notable()

/** Opens a list, and records the bodies of the requests to `path`. */
async function open(name: string, path = '', { pid } = full, query = '') {
  // `blankPage` must return the same page when called twice in one test: the land test adds its
  // own route first and keeps using that page after this call.
  const page = await blankPage()
  const asked: Record<string, unknown>[] = []
  // The route must exist before `openApp`, or the first request of the list would be missed.
  // `fallback` passes the request on to handlers that were registered earlier.
  await page.route(`**/${path}`, route => {
    asked.push(route.request().postDataJSON())
    return route.fallback()
  })
  await openApp(`/pagesNewDimension/${name}/${name}${query}`, { token: 'sample', lifeData: { vuex_pid: pid } })
  // With a row on screen, tests may read `asked[0]` at once. A list without rows can't be opened
  // this way, since the wait would time out.
  await rows(page).first().waitFor()
  return { page, asked }
}

const shows = (page: Page, text: string | RegExp) => inFront(page).getByText(text).first().waitFor()
/**
 * Decoding lets the patterns contain Chinese text and slashes, which a query carries in encoded
 * form.
 */
const arrivesAt = (page: Page, address: RegExp) => expect.poll(() => decodeURIComponent(page.url())).toMatch(address)

async function choose(page: Page, menu: string | RegExp, option: string | RegExp) {
  // `exact` counts for strings only, not for patterns. After a choice the menu button bears the
  // name of the option, so the next call must name that as its menu.
  for (const name of [menu, option])
    await inFront(page).locator('header').getByRole('button', { name, exact: true }).click()
}

async function back(page: Page, name: string) {
  await page.goBack()
  // Waiting for the heading keeps the next step from acting on the page that is being left.
  await inFront(page).getByRole('heading', { name, exact: true }).first().waitFor()
}

test('the online shops can be filtered by name and source, and a link in a row opens the website, not the products', async () => {
  const { page, asked } = await open('OnlineStoreInfor', 'selectOnlineShopList')
  expect(asked[0]).not.toHaveProperty('source')
  // A locator looks for its element anew at each use, so `box` later means the search field of the
  // product page, and at the end finds none.
  const box = inFront(page).getByRole('searchbox')
  await box.fill('旗舰')
  await choose(page, '店铺来源', /^集优商城/)
  await expect.poll(() => asked.at(-1)).toMatchObject({ shopName: '旗舰', source: 1, pageCurrent: 1 })
  await choose(page, '集优商城', '不限')
  await shows(page, '共4条网店信息')
  // Emptied in place, because the route handler keeps pushing to this same array.
  asked.length = 0
  await box.fill('')
  await shows(page, '共13条网店信息')
  // An array must match in length too, so clearing the field may send one request only. The source
  // is now an empty string, whereas the very first request had no such property.
  expect(asked).toMatchObject([{ shopName: '', source: '' }])

  await rows(page)
    .first()
    .getByRole('button', { name: /web\/site/ })
    .click()
  await arrivesAt(page, /appput\/details\?object=http.*web\/site/)
  await back(page, '网店信息')
  await rows(page).first().getByText('云屿官方旗舰店').click()
  await shows(page, /共\d+个网店商品/)
  await box.fill('没有这种商品')
  await box.press('Enter')
  await shows(page, '共0个网店商品')
  await back(page, '网店信息')
  // The third shop has no products, and its page must then offer no search field either.
  await rows(page).nth(2).getByRole('button', { name: '查看详情' }).click()
  await shows(page, '暂无数据～')
  expect(await box.count()).toBe(0)
})

test('the arrows between the pictures of an exhibition hall wrap around, and a tap enlarges a picture', async () => {
  const { page } = await open('exhibitionInfo')
  await rows(page).first().getByRole('button', { name: /^展馆/ }).click()
  await tap(page, '上一张')
  // Going back from the first picture must lead to the third. Its left edge reaches 0 once it has
  // slid fully into view, hence the polling.
  await expect.poll(async () => (await button(page, '展馆图片3').boundingBox())?.x).toBe(0)
  await tap(page, '展馆图片3')
  await inFront(page)
    .locator(`.van-image-preview img[src*="${encodeURIComponent('会议中心')}"]`)
    .waitFor()
})

test('online promotions load five at a time, expand without opening a page, and run no scripts', async () => {
  const { page, asked } = await open('onlinePromotion', 'networkPromotionPage')
  const alerts: string[] = []
  // An `alert` called by a script within the promotion texts would be recorded here.
  page.on('dialog', dialog => void alerts.push(dialog.message()))
  await rows(page).first().getByRole('button', { name: '展开' }).click()
  await rows(page).first().getByRole('button', { name: '收起' }).waitFor()
  await rows(page).nth(4).scrollIntoViewIfNeeded()
  // The eighth row can only come from the second page, which holds rows 6 to 10.
  await rows(page).nth(7).scrollIntoViewIfNeeded()
  // Only the first two requests are compared, since the scrolling may already have asked for a
  // third page.
  expect(asked.slice(0, 2)).toMatchObject([1, 2].map(pageCurrent => ({ pageCurrent, pageSize: 5 })))
  expect([alerts, await rows(page).locator('script, [onerror]').count()]).toEqual([[], 0])
})

test('the description of a team member stays expanded when more rows load, and a broken QR code has no icon', async () => {
  const { page } = await open('foundTeam')
  await rows(page).first().getByRole('button', { name: '...展开' }).click()
  await rows(page).nth(9).scrollIntoViewIfNeeded()
  // The fourteenth row proves that more rows were added after the first one was expanded.
  await rows(page).nth(13).waitFor()
  await rows(page)
    .first()
    .getByRole('button', { name: /的二维码/ })
    .click()
  await inFront(page).getByRole('img', { name: '二维码' }).waitFor()
  // 收起 is offered only while the text is expanded.
  expect(await rows(page).first().getByText('收起').count()).toBe(1)
  await expect.poll(() => rows(page).nth(1).locator('[aria-label$=二维码]').count()).toBe(0)
})

test('a bankruptcy record leads to its case, its party, its details and its judgment', async () => {
  // `selIndex=1` opens the history sub-tab, which shows in the request as `isHistory: 1`.
  const { page, asked } = await open('bankReorganization', 'bankruptcyReorganizationPage', debtor, '?selIndex=1')
  expect(asked[0]).toMatchObject({ isHistory: 1 })
  const first = rows(page).first()
  await first.getByRole('button', { name: /破申/ }).click()
  await arrivesAt(page, new RegExp(`caseDetail\\?pid=${debtor.pid}&referenceNo=.*破申`))
  await back(page, '破产重整')
  await first.getByRole('button', { name: debtor.name }).click()
  await arrivesAt(page, new RegExp(`detail/detail\\?pid=${debtor.pid}`))
  await back(page, '破产重整')
  // A tap on a plain label, outside the two buttons of the row, opens the details.
  await first.getByText('经办法院').click()
  await shows(page, '关联公告')
  await rows(page).first().click()
  await arrivesAt(page, /judgmentDocuments\?id=\d/)
})

test('expanding the parties of a labour dispute does not open the record, but a tap elsewhere in the row does', async () => {
  const { page } = await open('laborArbitration')
  // A row that numbers its parties up to eight is long enough to be folded.
  const crowded = rows(page).filter({ hasText: '8、' }).first()
  const number = await drawnText(crowded.getByRole('heading'))
  await crowded.getByRole('button', { name: '展开' }).click()
  await crowded.getByRole('button', { name: '收起' }).click()
  // This tap still needs the row, so it also proves that folding and unfolding left the list open.
  await crowded.getByText('发布日期').click()
  await arrivesAt(page, new RegExp(`deliveryAnnouncement\\?id=.+&pid=${full.pid}`))
  await shows(page, '案由')
  await shows(page, number)
})

test('the share pledges can be filtered by pledgee, and load again after a visit to an empty sub-tab', async () => {
  const { page, asked } = await open('equityPledge', 'getStockPledgeList')
  await choose(page, '质押权人', /朝阳区/)
  // The single `\d` keeps the wait from ending on the unfiltered list: 共23条 doesn't match, because
  // a second digit follows the 2.
  await shows(page, /^共\d条股权质押信息/)
  await choose(page, /朝阳区/, '全部')
  await shows(page, '共23条股权质押信息')
  await tap(page, '关联企业')
  await shows(page, '暂无数据～')
  asked.length = 0
  await tap(page, '股权质押 23')
  await rows(page).first().waitFor()
  // One request for page 1 without a pledgee, and 10 rows of the 23, mean that the list started
  // afresh and didn't append to old rows.
  expect([asked, await rows(page).count()]).toMatchObject([[{ pageCurrent: 1, pfOrgPid: '' }], 10])
})

test('land records show even if their totals fail to load, and choosing a region updates the counts of the land uses', async () => {
  const page = await blankPage()
  // The pattern must match the whole address, so it fails the totals but not the list, whose
  // address ends in `List`.
  await page.route('**/getXlbLaLandTransStat', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙' } }))
  const { asked } = await open('landInformation', 'getXlbLaLandTransStatList')
  expect(await inFront(page).getByLabel('汇总').locator('dd').allInnerTexts()).toEqual(['-', '-', '-'])
  await choose(page, '地域', /^杭州滨江区/)
  await button(page, '杭州滨江区').waitFor()
  // The menu shows the name of the region, but the request carries its district code.
  await expect.poll(() => asked.at(-1)).toMatchObject({ selectType: 2, region: full.place.districtCode })
})

test('the stores can be filtered by status, and a store with special characters in its name opens correctly', async () => {
  const { page, asked } = await open('storeInformation', 'selectShopInfoList')
  expect(asked[0]).not.toHaveProperty('storeStatus')
  await choose(page, '店铺状态', /^已关闭/)
  await shows(page, '共5条店铺信息')
  await choose(page, '已关闭', /^正常营业/)
  await shows(page, '共16条店铺信息')
  // The status of open stores is 0, so a check for a truthy value would wrongly drop it from the
  // request.
  expect(asked.at(-1)).toMatchObject({ storeStatus: 0, pageSize: 15 })
  // Unencoded, the `&` would end the value in the query, and the next page would receive just 云屿R.
  await rows(page).getByText('云屿R&D#1体验店').click()
  await shows(page, '店铺标签')
  await shows(page, '云屿R&D#1体验店')
})

test('the list of practitioners shows five of six certificates, and the page with all of them leads to the person', async () => {
  const { page } = await open('employees')
  const first = rows(page).first()
  const name = await drawnText(first.getByRole('heading').getByRole('button'))
  expect(await first.getByRole('listitem').count()).toBe(5)
  await tap(page, '查看全部证书')
  await shows(page, '共6个建筑证书')
  // The sixth certificate is the one that the list left out.
  await inFront(page).getByRole('listitem').nth(5).click()
  await shows(page, '初始注册日期')
  await tap(page, name)
  await shows(page, '居民身份证')
  await shows(page, name)
})
