/*
 * Tests the annual report page of one sample enterprise: its bar of section names, its menu of
 * years, and sections that load and fail separately. Each test opens the newest report through
 * `openReport` and changes the year through `chooseYear`. It then waits for `holdersOf`, the sign
 * that the rows of the chosen year have arrived.
 */
import type { Page, Request } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { annualReportOf, contributionsIn, lastYears } from '../server/data/registers/annualReports'
import { button, holdBack, inFront, openApp, tap, wayUp } from './browser'

const { full } = notable()
const years = lastYears(6)
const holders = '股东（发起人）出资信息'

const chips = (page: Page) => inFront(page).getByRole('navigation', { name: '本页内容' })
const chip = (page: Page, name: string) => chips(page).getByRole('button', { name })
const marked = (page: Page) => chips(page).locator('[aria-current=true]').innerText()
const section = (page: Page, title: string) => inFront(page).locator(`[data-anchor="${title}"]`)
const rowsOf = (page: Page, title: string) => section(page, title).getByRole('article')

/**
 * Matches the section's button by its title and the number of contributions in that year. With 12
 * contributions, the name must be the title followed by 12, so the heading of a year with another
 * count doesn't match.
 */
const holdersOf = (page: Page, year: number) =>
  button(page, new RegExp(`^${holders}\\s*${contributionsIn(annualReportOf(full, year)!).length}$`))

async function openReport() {
  const page = await openApp('/pagesBasic/basicInfo/basicInfo?sel=13', {
    token: 'sample',
    lifeData: { vuex_pid: full.pid, vuex_entName: full.name, vuex_selName: '企业年报' },
  })
  await expect.poll(() => chips(page).getByRole('button').count()).toBe(7)
  await inFront(page).getByText('负债总额').waitFor()
  return page
}

async function chooseYear(page: Page, year: number) {
  await tap(page, /年度报告$/)
  // The button that opens the menu can bear the same name as an option. The option comes last.
  await button(page, `${year}年度报告`).last().click()
}

test('tapping a section name in the annual report scrolls to the section, and it stays highlighted in another year', async () => {
  const page = await openReport()
  await chip(page, '企业资产状况信息').click()
  // `wayUp` also gives 0 when the page is scrolled to its end, so a section too low to reach the
  // bar passes.
  await expect.poll(() => wayUp(section(page, '企业资产状况信息'), chips(page))).toBeLessThan(2)
  await chooseYear(page, years[5])
  await holdersOf(page, years[5]).waitFor()
  await expect.poll(() => marked(page)).toBe('企业资产状况信息')
  await expect
    .poll(() => section(page, '企业资产状况信息').getByRole('definition').allInnerTexts())
    .toEqual(Array(8).fill('-'))
})

test('choosing another year drops the rows loaded with "查看更多", but keeps collapsed sections collapsed', async () => {
  const page = await openReport()
  for (const title of ['企业对外投资', holders]) {
    await section(page, title).getByText('查看更多').click()
    // A section starts with 5 rows, and one tap adds 5 more.
    await expect.poll(() => rowsOf(page, title).count()).toBe(10)
  }
  expect(await rowsOf(page, '企业对外投资').count()).toBe(10)
  await section(page, '企业基本信息').getByRole('button').first().click()
  await chooseYear(page, years[1])
  await holdersOf(page, years[1]).waitFor()
  expect(await rowsOf(page, holders).count()).toBe(5)
  expect(await inFront(page).getByText('通讯地址').isVisible()).toBe(false)
  // The newest year is the first option of the menu. This tap fails if the section names cover the menu.
  await chooseYear(page, years[0])
  await holdersOf(page, years[0]).waitFor()
})

test('late rows of the previously chosen year are dropped, and a section that failed to load has its own retry', async () => {
  const page = await openReport()
  // The quote after the year makes it the end of a JSON string: for 2025, the body must contain
  // `-2025"`.
  const isLeft = (request: Request) =>
    request.url().endsWith('getEntSponsorInfo') && request.postData()!.includes(`-${years[1]}"`)
  const release = await holdBack(page, '**/getEntSponsorInfo')
  // The request must have left before another year is chosen, otherwise there would be no late
  // response to drop.
  await Promise.all([page.waitForRequest(isLeft), chooseYear(page, years[1])])
  // Playwright asks the newest route first. Requests for the left year fall back to the route that
  // holds them, and those for other years go straight to the server.
  await page.route('**/getEntSponsorInfo', route => (isLeft(route.request()) ? route.fallback() : route.continue()))
  await page.route('**/getEntWebsiteInfo', route => route.fulfill({ status: 502 }))
  await chooseYear(page, years[2])
  await holdersOf(page, years[2]).waitFor()
  // Starts waiting before the release, so that the response can't be missed.
  const arrival = page.waitForResponse(response => isLeft(response.request()))
  release()
  await arrival

  const retry = section(page, '网站或网店信息').getByText('加载失败，点击重试')
  await retry.waitFor()
  await page.unroute('**/getEntWebsiteInfo')
  await retry.click()
  await expect.poll(() => rowsOf(page, '网站或网店信息').count()).toBe(5)
  expect(await holdersOf(page, years[2]).count()).toBe(1)
})
