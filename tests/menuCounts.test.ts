/*
 * Compares the options and counts that menus offer before and after something that could disturb
 * them. One group of tests sets filters and clears them again, the other lets a later page of the
 * list arrive without data. Both read the menus through offered, which leaves a menu closed, so
 * that the next one can be read or tapped.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { button, inFront, openApp, rows, tap } from './browser'

const { full, bank } = notable()

/** The options of a menu with their counts. */
async function offered(page: Page, menu: string) {
  await tap(page, menu)
  const options = await inFront(page).locator('button[aria-pressed]').allInnerTexts()
  await tap(page, menu)
  return options
}

// prettier-ignore
test.each([
  ['judgment debtors', `/pagesJudicial/executedPerson/query?keyWord=${bank.name}`, ['省份地区', '立案年份'], [
    '查找范围', '自然人',
    '自然人', '全部',
  ]],
  ['patents', '/pagesIntelle/eltappsd/eltappsd?sel=10', ['专利类型', '法律状态', '更多筛选'], [
    '更多筛选', /^2019/, '确定',
    '专利类型', /^外观设计/,
    '外观设计', '全部类型',
    '更多筛选 已筛选', '重置', '确定',
  ]],
  ['judicial cases', '/pagesLaw/lawIndex/lawIndex?sel=12', ['身份不限', '案件类型', '案由不限', '更多筛选'], [
    '更多筛选', /^2021/, '确定',
    '案件类型', /^执行案件/,
    '执行案件', '不限',
    '更多筛选 已筛选', '重置',
  ]],
])('once all filters are cleared, the menus of %s offer the same options and counts as at first', async (_, address, menus, taps) => {
  const page = await openApp(address, {
    token: 'sample copy menus',
    lifeData: { vuex_pid: full.pid, vuex_entName: full.name },
  })
  const first: Record<string, string[]> = {}
  for (const menu of menus) {
    // The poll also stores what it reads, so first keeps the last reading, the one with more than
    // two options.
    await expect.poll(async () => (first[menu] = await offered(page, menu)).length).toBeGreaterThan(2)
  }
  // After a choice the title bears the name of the option, which is why 自然人 is tapped first as an
  // option and then as a title.
  for (const name of taps) await button(page, name).first().click()
  for (const menu of menus) await expect.poll(() => offered(page, menu)).toEqual(first[menu])
})

test.each([
  ['competitors', '/pagesBussiness/bussinessInfo/bussinessInfo?sel=4', '竞争关系'],
  ['patents in the search', '/pagesQuery/queryList/queryList?active=4&keyword=云屿', '类型'],
  ['court records', '/pagesJudicial/judicialData/list/index?dataType=9', '更多筛选'],
])('a menu of %s keeps its options when a later page comes without counts', async (_, address, menu) => {
  const page = await openApp(address, { token: 'sample', lifeData: { vuex_pid: full.pid, vuex_entName: full.name } })
  await rows(page).first().waitFor()
  const options = await offered(page, menu)
  // The first page is loaded by now, so only later requests get this answer, which reports success
  // but has no data.
  await page.route('**/api/**', route => route.fulfill({ json: { code: '0000', success: true, data: null } }))
  // The wait starts before the scrolling that triggers the request, so a quick answer is not
  // missed. Requests without a body have null here, hence the question mark.
  const later = page.waitForResponse(answer => answer.request().postDataJSON()?.pageCurrent === 2)
  await rows(page).last().scrollIntoViewIfNeeded()
  await (await later).finished()
  await button(page, '加载更多').waitFor()
  expect(await offered(page, menu)).toEqual(options)
})
