/*
 * Checks that rows without an id do not share one state, as they would if the page remembered it
 * under the missing id. The list answer is altered on its way: the rows lose their ids, and only
 * the second is marked. Then the first row is opened or collected, and the marks of the first
 * three rows must be the same as before.
 */
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises.ts'
import { blankPage, openApp, rows, toast } from './browser'

const succeed = (route: Route) => route.fulfill({ json: { code: '0000' } })
const first = (page: Page) => rows(page).first()

async function openFirst(page: Page) {
  // These writes are answered here with success and never reach the server, which could not find a
  // row without an id.
  await page.route('**/setting/settingAllRead*', succeed)
  await page.route('**/settingRiskRead', succeed)
  const { pathname } = new URL(page.url())
  await first(page).getByRole('button').last().click()
  // The path is compared both ways: first the page must be left, then reached again, so the marks
  // are not counted too early.
  await page.waitForURL(url => url.pathname !== pathname)
  await page.goBack()
  await page.waitForURL(url => url.pathname === pathname)
}

async function collectFirst(page: Page) {
  await page.route('**/policyCollect/insert', succeed)
  await first(page).getByRole('button', { name: '收藏', exact: true }).click()
  await toast(page, '收藏成功')
}

// prettier-ignore
test.each([
  ['monitoring events', `/pagesMonitore/monitoreList/monitoreDetail?pid=${notable().debtor.pid}`, 'searchDynamicState', { detailId: null, riskType: 1101, read: false }, { read: true }, '.read', openFirst],
  ['messages', '/pagesUser/notify/notify', 'notificationMsgPage', { detailId: null, messageType: 3, read: true }, { read: false }, '[aria-label=未读]', openFirst],
  ['policies', '/', 'selectLatestPolicyList', { applyId: null, collectStatus: 2 }, { collectStatus: 1 }, '[aria-label=取消收藏]', collectFirst],
])('%s without an id show their own state, and a tap on one changes no other', async (_, address, service, fields, marked, mark, act) => {
  // A blank page comes first, so that the route is in place before the app asks for the list.
  const page = await blankPage()
  await page.route(`**/${service}*`, async route => {
    const json = await (await route.fetch()).json()
    // For the other rows the last part is false, and spreading false adds nothing. For messages,
    // row 1 thus ends with read: false and the rest with read: true.
    json.data.list = json.data.list.map((row: object, index: number) => ({ ...row, ...fields, ...(index === 1 && marked) }))
    await route.fulfill({ json })
  })
  await openApp(address, { token: 'sample copy ids' })
  await rows(page).nth(2).waitFor()
  const marks = () => Promise.all([0, 1, 2].map(index => rows(page).nth(index).locator(mark).count()))
  expect(await marks()).toEqual([0, 1, 0])
  await act(page)
  expect(await marks()).toEqual([0, 1, 0])
})
