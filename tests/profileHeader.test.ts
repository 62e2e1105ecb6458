/*
 * Drives the enterprise card of a profile page in a browser and compares what the page shows with
 * what it copies, calls or requests. A test starts with openProfile, which signs in through the
 * stored token and calls giveClipboard, so that copied can later read the text back from inside
 * the page. Tests that change or delay an answer first take the page from blankPage and register
 * their routes there. This order matters, because openProfile then loads the profile in that same
 * page, and its first requests must already meet the routes.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { blankPage, giveClipboard, holdBack, inFront, openApp, toast } from './browser'
import { refuseClipboard } from './refusedClipboard'

/**
 * The tests rely on this sample data: full has 25 e-mail addresses and more tags than fit in two
 * rows, while bare has neither a phone number nor an address.
 */
const [full, bare] = ['a390ea66d70be2df3be4aa167700001e', '72a6f8184d20c8cee1836d61d2000020']

/**
 * Entries of storage are spread after the token, so they could replace it. The returned card is a
 * Playwright locator, which searches again at each use and therefore still works after a reload or
 * after going back.
 */
async function openProfile(pid: string, storage = {}) {
  const page = await openApp(`/pagesFilter/detail/detail?pid=${pid}`, { token: 'sample', ...storage })
  await giveClipboard(page)
  return { page, card: inFront(page).getByRole('region', { name: '企业名片' }) }
}

const copied = (page: Page) => page.evaluate(() => navigator.clipboard.readText())

test('the tags of a profile are collapsed to two rows, and stay expanded after a visit to a record list', async () => {
  const { page, card } = await openProfile(full)
  const more = card.getByRole('button', { name: /^更多\d+$/ })
  const less = card.getByRole('button', { name: '收起', exact: true })
  // Matches whichever of the two buttons is present and takes all children of its parent. The
  // button itself is thus counted both before and after expanding: 7 tags and "更多5" give 8, and 12
  // tags and "收起" give 13, which is 8 + 5.
  const chips = more.or(less).locator('xpath=../*')
  // Cuts off the two characters of "更多", so "更多12" gives 12.
  const hidden = Number((await more.innerText()).slice(2))
  const shown = await chips.count()
  // Chips in one row share the same offsetTop, so the number of distinct values is the number of
  // rows.
  expect(await chips.evaluateAll(all => new Set(all.map(chip => (chip as HTMLElement).offsetTop)).size)).toBe(2)
  await more.click()
  await less.waitFor()
  expect(await chips.count()).toBe(shown + hidden)

  await card.getByRole('button', { name: '招投标' }).click()
  await page.waitForURL('**/pagesBussiness/**')
  // The wait begins before going back, since a response that came earlier would go unnoticed. The
  // tags are checked after this response because fresh header data must not collapse them again.
  const reloaded = page.waitForResponse(/business\/header/)
  await page.goBack()
  await reloaded
  await less.waitFor()
  expect(await more.count()).toBe(0)
})

test('e-mail addresses load ten at a time, and "全部复制" copies the loaded ones', async () => {
  const { page, card } = await openProfile(full)
  await card.getByRole('button', { name: '邮箱25' }).click()
  const sheet = inFront(page).getByRole('dialog', { name: '联系方式' })
  const rows = sheet.getByRole('article')
  await expect.poll(() => rows.count()).toBe(10)
  await sheet.getByRole('button', { name: '全部复制' }).click()
  await toast(page, '复制成功')
  expect((await copied(page)).split('\n').length).toBe(10)

  await card.getByRole('button', { name: '邮箱25' }).click()
  // Each attempt scrolls to the last row loaded so far, which makes the list request the next ten,
  // until all 25 are there.
  await expect
    .poll(async () => {
      await rows.last().scrollIntoViewIfNeeded()
      return rows.count()
    })
    .toBe(25)
  await sheet.getByText('没有更多了').waitFor()
})

test('a profile without contacts says so, and empty fields of its invoice title are copied as empty', async () => {
  const { page, card } = await openProfile(bare)
  await card.getByText('暂无电话').waitFor()
  await card.getByText('暂无地址').waitFor()
  await card.getByRole('button', { name: '发票抬头' }).click()
  await inFront(page).getByRole('button', { name: '全部复制' }).click()
  await toast(page, '成功复制全部开票信息')
  const text = await copied(page)
  // Without the m flag, the anchors span the whole text, so a label without a value must be
  // followed directly by the line break.
  expect(text).toMatch(/^企业名称：山屿杂货铺\n企业税号：\w+\n企业地址：\n电话号码：\n开户银行：\n银行账户：$/)
  expect(await card.innerText()).not.toMatch(/undefined|null|NaN/)
})

// Each row holds the button that opens the popup, the request to delay, the message after copying,
// and a pattern for the start of the copied text.
test.each([
  [
    '发票抬头',
    '**/business/invoice*',
    '成功复制全部开票信息',
    /^企业名称：杭州云屿科技集团股份有限公司\n企业税号：\w+\n/,
  ],
  ['邮箱25', '**/business/getEmailInfo', '复制成功', /^\S+@/],
])('in the popup of "%s", "全部复制" is disabled until the data have loaded', async (opener, question, told, text) => {
  const release = await holdBack(await blankPage(), question)
  const { page, card } = await openProfile(full)
  await card.getByRole('button', { name: opener }).click()
  const all = inFront(page).getByRole('button', { name: '全部复制' })
  await all.waitFor()
  expect(await all.isDisabled()).toBe(true)
  release()
  // Playwright waits until the button is enabled before it clicks, so no separate wait for the
  // data is needed after the release.
  await all.click()
  await toast(page, told)
  expect(await copied(page)).toMatch(text)
})

test('copying works even if the browser refuses access to the clipboard, and copies the invoice title that is shown', async () => {
  const { page, card } = await openProfile(full)
  // The replacement lives only in the current document, so it must come after the profile has
  // loaded.
  await page.evaluate(refuseClipboard)
  const name = card.getByText('杭州云屿科技集团股份有限公司', { exact: true })
  await name.hover()
  await page.mouse.down()
  // The app notices a long press after 500 ms. This timer starts after the app's timer, so it also ends after it.
  await page.evaluate(() => new Promise(resolve => setTimeout(resolve, 500)))
  await page.mouse.up()
  await toast(page, '复制成功')
  expect(await copied(page)).toBe(await name.innerText())
  await card.getByRole('button', { name: '发票抬头' }).click()
  const title = inFront(page).getByRole('dialog', { name: '发票抬头' })
  // Whitespace is removed on both sides, because the line breaks of the layout differ from those
  // in the copied text.
  const shown = (await title.locator('dl').innerText()).replace(/\s/g, '')
  await title.getByRole('button', { name: '全部复制' }).click()
  await toast(page, '成功复制全部开票信息')
  // The popup shows only the first 20 digits of the account, which is in the last line.
  expect((await copied(page)).replace(/\s/g, '')).toBe(`${shown}${(await copied(page)).slice(-2)}`)
})

test('after a call the app offers to save the number in the contacts, unless this is switched off', async () => {
  const { page, card } = await openProfile(full)
  const offer = page.getByRole('alertdialog', { name: '提示' })
  const number = card.getByRole('button', { name: /^\d{8,}$/ })
  // A real call would open a dialog of the browser, which would block all further taps.
  await page.evaluate(() => {
    // Changing the prototype catches a click on any link, even one that is not in the document. It
    // has to be a normal function, as an arrow function would not get the link as this.
    HTMLAnchorElement.prototype.click = function () {
      document.body.dataset.called = this.href
    }
  })
  await number.click()
  await offer.getByText('是否加入通讯录？').waitFor()
  expect(await page.evaluate(() => [document.body.dataset.called, localStorage.ADDRESS_BOOK_SHOW])).toEqual([
    `tel:${await number.textContent()}`,
    'true',
  ])
  await offer.getByRole('button', { name: '取消' }).click()

  await page.evaluate(() => {
    localStorage.ADDRESS_BOOK_SHOW = 'false'
  })
  await number.click()
  // Opening another popup gives the offer time to appear. A count taken right after the tap could
  // be 0 just because it came too early.
  await card.getByRole('button', { name: '发票抬头' }).click()
  await inFront(page).getByRole('dialog', { name: '发票抬头' }).waitFor()
  expect(await offer.count()).toBe(0)
})

test('the contact links of a profile fit in two rows, and the link for e-mail addresses is missing if they fail to load', async () => {
  const page = await blankPage()
  // Lets the server answer and overrides only the given fields of data, so the rest of the
  // response keeps its values.
  const changed = (address: string, fields: object) =>
    page.route(address, async route => {
      const json = await (await route.fetch()).json()
      await route.fulfill({ json: { ...json, data: { ...json.data, ...fields } } })
    })
  await changed('**/business/header?*', { phoneNumber: '0571-83210000' })
  await changed('**/getWechatAccountInfoList', { totalCount: 120 })
  const { card } = await openProfile(full)
  const emails = card.getByRole('button', { name: '邮箱25' })
  const accounts = card.getByRole('button', { name: '公众号 99+' })
  await accounts.waitFor()
  const top = async (link: typeof emails) => (await link.boundingBox())!.y
  const more = card.getByRole('button', { name: '更多99+' })
  // Equal y positions mean that the last link is in the same row as the button of the collapsed
  // tags.
  await expect.poll(async () => (await top(accounts)) - (await top(more))).toBe(0)
  await emails.waitFor()

  await page.route('**/getEmailInfo', route => route.fulfill({ json: { code: '1001', msg: '系统繁忙' } }))
  await page.reload()
  await toast(page, '系统繁忙')
  // The earlier routes survive the reload, so this link appears again. Once it is there, the
  // absence of the e-mail link means something.
  await accounts.waitFor()
  expect(await emails.count()).toBe(0)
})
