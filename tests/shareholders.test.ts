/*
 * Checks the list of an enterprise's shareholders: its filter by share, the chain of holdings
 * behind a shareholder, and the menu in the title bar after a visit to another enterprise. Each
 * test starts at openShareholders, which puts the chosen enterprise into storage, from where the
 * page learns whose shareholders to show. The expected numbers of rows depend on the sample data
 * of the server.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { companies, notable } from '../server/data/enterprises'
import { sharesHeldBy } from '../server/data/shares'
import { inFront, openApp, rows, toast } from './browser'

/** An enterprise whose largest shareholder has "&", "#" and "%" in its name. */
const [, { enterprise: heldBySigns }] = sharesHeldBy(notable().signs)

/**
 * Without an argument this opens the enterprise whose shareholder has special characters in its
 * name.
 */
const openShareholders = ({ pid, name } = heldBySigns) =>
  openApp('/pagesBasic/basicInfo/basicInfo?sel=1', {
    token: 'sample',
    lifeData: { vuex_pid: pid, vuex_entName: name, vuex_selName: '股东信息' },
  })

const button = (page: Page, name: string | RegExp) => inFront(page).getByRole('button', { name })

test('shareholders can be filtered by a minimum share or a range, and an invalid range changes nothing', async () => {
  const page = await openShareholders(companies()[172]) // Its shareholders have 71.68, 18.17, 5.15 and 5 percent.
  const type = async (low: string, high: string) => {
    await inFront(page).getByPlaceholder('最低比例').fill(low)
    await inFront(page).getByPlaceholder('最高比例').fill(high)
    await button(page, '确定').click()
  }
  // The label of this button changes with the filter: "持股比例", then "50%以上", then "5% 至 10%". The
  // attribute keeps out the options of the open menu, which match the same pattern.
  const menu = button(page, /^持股比例$|以上$|至/).and(inFront(page).locator('[aria-expanded]'))
  await rows(page).nth(3).waitFor()
  await menu.click()
  await button(page, '50%以上').last().click()
  await expect.poll(() => rows(page).count()).toBe(1)

  await menu.click()
  await type('5', '10')
  // Both 5.15 and 5 percent remain, so the lower limit itself belongs to the range.
  await expect.poll(() => rows(page).count()).toBe(2)
  expect(await menu.textContent()).toBe('5% 至 10%')

  await menu.click()
  await type('10', '5')
  await toast(page, '请输入正确的持股比例')
  // The two rows of the last valid range are still there.
  expect(await rows(page).count()).toBe(2)
  await menu.click()

  await button(page, /^历史/).click()
  await expect.poll(() => rows(page).count()).toBe(6)
  await menu.click()
  // Changing to the former shareholders resets the filter, including the text typed into its
  // fields.
  expect(await button(page, '不限').getAttribute('aria-pressed')).toBe('true')
  expect(await inFront(page).getByPlaceholder('最低比例').inputValue()).toBe('')
})

test('a shareholder with special characters in its name opens its chain of holdings, which shows the same share', async () => {
  const page = await openShareholders()
  const chain = button(page, /股权链/).first()
  // Has to be read before the click, which leads away from this list.
  const share = (await chain.textContent())!.match(/[\d.]+%/)![0]
  await chain.click()
  await inFront(page).getByRole('heading', { name: '股权链' }).waitFor()
  await inFront(page).getByText(`（占比约${share}）`).waitFor()
  expect(await inFront(page).getByText('A&B#1设计100%（上海）有限公司').count()).toBe(2)
})

test("after a visit to a shareholder's records, the menu in the title bar still opens those of the first enterprise", async () => {
  const page = await openShareholders()
  await button(page, /^A&B#1/)
    .first()
    .click()
  // A key and not a click: sections above this cell are still loading, and may move it while the mouse button is
  // pressed.
  await button(page, /对外投资/)
    .first()
    .press('Enter')
  await inFront(page)
    .getByText(/^共\d+条对外投资信息$/)
    .waitFor()
  // The first step back leads from the records to the shareholder's card, the second to the list
  // of the first enterprise.
  await page.goBack()
  await inFront(page).getByRole('region', { name: '企业名片' }).waitFor()
  await page.goBack()
  await inFront(page).getByRole('heading', { name: '股东信息' }).waitFor()

  await button(page, '股东信息').click()
  await button(page, /主要人员/)
    .first()
    .click()
  await inFront(page).getByRole('heading', { name: '主要人员' }).waitFor()
  await button(page, heldBySigns.name).waitFor()
})
