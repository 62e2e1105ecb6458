/*
 * Tests the search conditions of enterprises, above all those that depend on the date.
 * `openResults` opens a result page, on another day if asked, and collects the body of each search
 * request in `sent`. The tests then choose options through `option` and compare the requests with
 * each other or with fixed dates. The array begins with the search made on opening, so that one
 * counts in every index and length.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, inFront, openApp, openOnNewPhone, tap, toast } from './browser'

/**
 * Options are looked up within their group, so an equal label in another group isn't tapped by
 * mistake.
 */
const option = (page: Page, group: string, name: string) =>
  inFront(page).getByRole('group', { name: group, exact: true }).getByRole('button', { name, exact: true })

/** Opens the results of a search, today or on another day, and records the requests. */
async function openResults(query: Record<string, string> = {}, day?: Date) {
  const page = await (day ? openOnNewPhone : openApp)('/dev/trial', { token: 'sample' })
  // The clock and the listener below have to be set before `goto`: the page then starts with the
  // given date, and its first search is recorded.
  if (day) await page.clock.setSystemTime(day)
  const sent: { filter: string; searchKeys: string[] }[] = []
  page.on('request', request => {
    if (request.url().endsWith('/middle/search')) sent.push(request.postDataJSON())
  })
  // `goto` gets a full address, built from the origin of the page opened above. A keyword in
  // `query` replaces the default one.
  await page.goto(
    `${new URL(page.url()).origin}/pagesQuery/queryList/queryList?${new URLSearchParams({ keyword: '科技', ...query })}`,
  )
  await inFront(page).getByText('条企业信息').waitFor()
  return { page, sent, summary: () => inFront(page).getByText('已选：').innerText() }
}

test('a saved search has the same conditions when it is opened a day later, and adding another one keeps them', async () => {
  const { page, sent, summary } = await openResults()
  await tap(page, '全国')
  await tap(page, '热门城市')
  await tap(page, '杭州市')
  await tap(page, '更多筛选')
  await option(page, '搜索范围', '企业名').click()
  await option(page, '成立年限', '5-10年').click()
  await option(page, '成立年限', '10年以上').click()
  await tap(page, '确定')
  // The wait starts before the tap, or the request could be missed. Its three fields are what the
  // address of the saved search is built from below.
  const saving = page.waitForRequest(/saveSearch$/)
  await tap(page, '保存条件')
  const { key, filterArr, query } = (await saving).postDataJSON()
  await page.getByText('搜索条件已保存成功').waitFor()

  const later = await openResults(
    { keyword: key, subFilter: filterArr, subQuery: query },
    new Date(Date.now() + 86_400_000),
  )
  // The options for the age become dates. Counted from the new day, they would be one day later
  // than the saved ones, so equal requests show that the saved dates are used.
  expect(later.sent).toEqual([sent.at(-1)])
  expect(await later.summary()).toBe(await summary())
  await tap(later.page, '更多筛选 已筛选')
  // The option is still marked as chosen, although its saved date is a day older than the one it
  // would give today.
  expect(await option(later.page, '成立年限', '10年以上').getAttribute('aria-pressed')).toBe('true')
  const next = later.page.waitForRequest(/middle\/search$/)
  await option(later.page, '企业规模', '小型').click()
  expect(JSON.parse((await next).postDataJSON().filter)).toEqual({ ...JSON.parse(query), enterpriseSize: ['S'] })
})

test('in a filter panel that stays open over midnight, "3月内" counts back from the new day', async () => {
  // Months count from 0, so this is the night from 20 to 21 May.
  const [evening, morning] = [new Date(2031, 4, 20, 23, 50), new Date(2031, 4, 21, 0, 10)]
  const { page } = await openResults({}, evening)
  await tap(page, '更多筛选')
  // The panel must be open before midnight. If it first appeared after the clock was moved, the
  // test would say nothing about a panel that stays open.
  await option(page, '企业规模', '小型').waitFor()
  await page.clock.setSystemTime(morning)
  const asked = page.waitForRequest(/middle\/search$/)
  await option(page, '成立年限', '3月内').click()
  const { searchDateList } = JSON.parse((await asked).postDataJSON().filter)
  // Three months before 21 May is 21 February. A panel that still used the day on which it was
  // opened would send 20 February.
  expect(searchDateList).toEqual([{ start: '2031-02-21', end: '2031-05-21' }])
  expect(await option(page, '成立年限', '3月内').getAttribute('aria-pressed')).toBe('true')
})

test('a range whose minimum is above its maximum is refused and never sent, even while a preset is selected', async () => {
  const { page, sent } = await openResults()
  await tap(page, '更多筛选')
  await option(page, '参保人数', '1-49人').click()
  await inFront(page).getByPlaceholder('最低人数').fill('10')
  await inFront(page).getByPlaceholder('最高人数').fill('5')
  await tap(page, '确定')
  await toast(page, '请输入正确的参保人数区间')
  await option(page, '企业规模', '小型').click()
  // The three requests come from opening the page, the preset and "小型". One for the refused range
  // from 10 to 5 would be a fourth, and the third still contains the preset from 1 to 49.
  await expect.poll(() => sent.length).toBe(3)
  expect(JSON.parse(sent[2].filter)).toMatchObject({ participants: [{ start: 1, end: 49 }], enterpriseSize: ['S'] })
})

test('the back button first closes an explanation, and then the filter panel beneath it', async () => {
  const { page } = await openResults()
  await tap(page, '更多筛选')
  await tap(page, '企业规模说明')
  await button(page, '我知道了').waitFor()
  await page.goBack()
  // `hidden` also accepts an element that stays in the document without being visible. The panel
  // below must be removed altogether.
  await button(page, '我知道了').waitFor({ state: 'hidden' })
  expect(await button(page, '重置').isVisible()).toBe(true)
  await page.goBack()
  await button(page, '重置').waitFor({ state: 'detached' })
  expect(await inFront(page).getByText('条企业信息').isVisible()).toBe(true)
})
