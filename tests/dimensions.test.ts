/*
 * Checks the way between an enterprise's record pages: which enterprise and dimension count as
 * current, where a tab scrolls to, and which title a page shows. The current names are kept in
 * localStorage, which does not go back along with the browser history, so the tests go back and
 * choose again. The last two tests start on a plain image, so that script files can be blocked or
 * delayed before the app loads.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { button, holdBack, inFront, openApp, openOnNewPhone, tap, wayUp } from './browser'

const [first, second] = ['杭州云屿科技集团股份有限公司', 'A&B#1设计100%（上海）有限公司']

async function openFor(page: Page, enterprise: string) {
  await inFront(page).getByRole('button', { name: enterprise, exact: true }).click()
  await inFront(page).getByRole('heading', { name: '历史信息' }).waitFor()
}

const context = (page: Page) =>
  page.evaluate(() => {
    const { vuex_entName, vuex_selName } = JSON.parse(localStorage.lifeData)
    return [vuex_entName, vuex_selName]
  })

test('after going back from another enterprise, the menu in the title bar opens the records of the enterprise on screen', async () => {
  const page = await openApp('/dev/widgets', { token: 'sample' })
  await openFor(page, first)
  await openFor(page, second)
  expect(await context(page)).toEqual([second, '股东信息'])
  await page.goBack()
  const choose = async (dimension: string) => {
    await inFront(page)
      .getByRole('button', { name: `切换维度 ${first}` })
      .click()
    await inFront(page).getByRole('button', { name: dimension, exact: true }).first().click()
  }
  await choose('土地信息') // This page opens on top of the current one, the next page replaces it.
  await page.waitForURL('**/pagesNewDimension/landInformation/landInformation')
  await page.goBack()
  await choose('法定代表人')
  await page.waitForURL('**/pagesBasic/basicInfo/basicInfo?sel=15')
  // The stored name was the second enterprise's just before going back, so choosing from the first
  // one's menu must have replaced it.
  expect(await context(page)).toEqual([first, '法定代表人'])
  await page.goBack()
  await page.waitForURL('**/dev/widgets')
})

test('tapping the tab of a group scrolls the group up to the tabs, and the tab stays highlighted', async () => {
  const page = await openApp('/dev/widgets', { token: 'sample' })
  await openFor(page, first)
  // Starting at another group leaves a distance to scroll, or the tap could pass without moving
  // anything.
  await inFront(page)
    .getByRole('heading', { name: '基本信息' })
    .evaluate(heading => heading.scrollIntoView())
  const tabs = inFront(page).getByRole('navigation', { name: '维度分组' })
  const tab = tabs.getByRole('button', { name: '历史信息' })
  await tab.click()
  // A section around the group would contain the heading too, so last() takes the innermost one.
  const section = inFront(page)
    .locator('section')
    .filter({ has: page.getByRole('heading', { name: '历史信息' }) })
    .last()
  await expect.poll(() => wayUp(section, tabs)).toBeLessThan(1)
  expect(await tab.getAttribute('aria-current')).toBe('true')
})

const { full } = notable()
const title = (page: Page) => inFront(page).getByRole('heading').first()
/**
 * Stays on the same Playwright page and origin, so routes set before remain in force.
 */
const goTo = (page: Page, address: string) => page.goto(new URL(address, page.url()).href)

test('a record page whose code loads only after a retry and a reload has its own title', async () => {
  const lifeData = { vuex_pid: full.pid, vuex_entName: full.name, vuex_selId: '107', vuex_selName: '股东信息' }
  const page = await openOnNewPhone('/static/icon.svg', { token: 'sample', lifeData })
  await page.route('**/assets/pagesLaw-*.js', route => route.abort())
  await goTo(page, '/pagesBasic/basicInfo/basicInfo?sel=1')
  await tap(page, '股东信息')
  await button(page, '裁判文书').first().click()
  await button(page, '重新尝试').waitFor()
  // The script stays blocked until the document of lawIndex itself is requested, so it can load
  // only after the reload. The block is lifted before the request continues, or the new document
  // could ask for the script too early.
  await page.route('**/lawIndex*', async route => {
    await page.unroute('**/assets/pagesLaw-*.js')
    await route.continue()
  })
  await tap(page, '重新尝试')
  await page.waitForURL('**/lawIndex?sel=7')
  await title(page).getByText('裁判文书').waitFor()
})

test('if two record pages are tapped before the first one has opened, each has its own title', async () => {
  const page = await openOnNewPhone('/static/icon.svg', { token: 'sample' })
  const release = await holdBack(page, '**/assets/pagesBasic-*.js')
  await goTo(page, `/pagesFilter/detail/detail?pid=${full.pid}`)
  const open = (dimension: RegExp) => button(page, dimension).first().click()
  await open(/股东信息/)
  // The progress bar proves that the first page is still opening when the second is tapped.
  await page.getByRole('progressbar', { name: '正在打开' }).waitFor()
  await open(/主要人员/)
  release()
  await title(page).getByText('主要人员').waitFor()
  // The first page must have its own entry in the history, below the second, although it had not
  // opened when the second was tapped.
  await page.goBack()
  await title(page).getByText('股东信息').waitFor()
})
