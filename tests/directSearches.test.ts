/*
 * Checks in a browser which JSON filter a search for results sends after a choice in its menus.
 * The tests of filters share `openHits`, which starts to record requests once the first results
 * are there, and `choose`, which picks an option. As `expectFilter` empties the record, it has to
 * follow each change in turn: a request that nobody expected makes the next expectation fail. The
 * last test opens the app directly, since it follows recent keywords and records instead of
 * filters.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, inFront, openApp, rows, tap } from './browser'

/**
 * Opens the results of a search. Also returns `expectFilter`, which expects exactly one new request for results, with
 * the given filter.
 */
async function openHits(active: number, keyword: string) {
  const page = await openApp(`/pagesQuery/queryList/queryList?active=${active}&keyword=${keyword}`, {
    token: `sample copy hits ${active}`,
  })
  // The results have to be there before recording starts, or the request of the opening itself
  // would count as an answer to the first tap.
  await rows(page).first().waitFor()
  const asked: string[] = []
  await page.route('**/api/search/**', route => {
    const { pageCurrent, filter } = route.request().postDataJSON()
    // Later pages of the same results are left out, so a list that loads more does not look like a
    // second search.
    if (pageCurrent === 1) asked.push(filter)
    return route.fallback()
  })
  async function expectFilter(filter: object) {
    await expect.poll(() => asked.length).toBeGreaterThan(0)
    // `splice(0)` also empties the record, so the next call sees only newer requests. Two requests
    // after one tap give two elements and don't equal the array of one.
    expect(asked.splice(0).map(text => JSON.parse(text))).toEqual([filter])
    await inFront(page).getByText('搜索到').waitFor()
  }
  return { page, expectFilter }
}

async function choose(page: Page, menu: string, option: string | RegExp) {
  await tap(page, menu)
  await inFront(page).locator('button[aria-pressed], [role=checkbox]').filter({ hasText: option }).first().click()
}

test('several risk types are sent in the order of their menu, and a chosen year is dropped when the year menu disappears', async () => {
  const { page, expectFilter } = await openHits(2, '负重')
  await choose(page, '风险类型', '裁判文书')
  await expectFilter({ rts: [0] })
  // The menu is now named after its choice, so it is opened by that name. Code 10 is chosen after
  // 0 but is sent before it.
  await choose(page, '裁判文书', '立案信息')
  await expectFilter({ rts: [10, 0] })
  expect(await button(page, '风险年份').count()).toBe(0)
  // Choosing an active option again removes it: [10, 0] becomes [10].
  await choose(page, '裁判文书', '裁判文书')
  await expectFilter({ rts: [10] })
  await choose(page, '省份地区', '安徽省')
  await expectFilter({ rts: [10], reg: ['34'] })
  const year = String(new Date().getFullYear() - 2)
  await choose(page, '风险年份', year)
  await expectFilter({ rts: [10], reg: ['34'], y: [year] })
  await choose(page, '立案信息', '不限')
  await expectFilter({ rts: [], reg: ['34'] })
  await choose(page, '安徽省', '不限')
  await expectFilter({ rts: [] })
})

test('a trademark menu set to "不限" is not sent as a filter, and a new keyword updates the counts in the menus', async () => {
  const { page, expectFilter } = await openHits(3, '云屿')
  await choose(page, '国际分类', /^9类/)
  await expectFilter({ mcn: [9] })
  await choose(page, '商标状态', '已注册')
  await expectFilter({ mcn: [9], status: 1 })
  await choose(page, '9类 科学仪器', '不限')
  await expectFilter({ status: 1 })
  await tap(page, '申请年限')
  // This menu sends a request with each tap, before "确定". "不限" gives one range with two empty
  // ends, while "重置" gives an empty list.
  await tap(page, '不限')
  await expectFilter({ status: 1, d: [{ start: '', end: '' }] })
  await tap(page, '重置')
  await expectFilter({ status: 1, d: [] })
  await tap(page, '确定')

  await inFront(page).getByLabel('关键字').fill('优选')
  await expectFilter({ status: 1, d: [] })
  // Read after the search for the new keyword. The same number must stand in brackets after "已注册"
  // in the menu.
  const total = await inFront(page).getByText('搜索到').locator('b').innerText()
  await tap(page, '已注册')
  await button(page, new RegExp(`^已注册 ?\\(${total}\\)`)).waitFor()
})

test('in the patent search, "国际专利" sends the code 0 and "不限" an empty text, and each date menu has its own field', async () => {
  const { page, expectFilter } = await openHits(4, '云屿')
  await choose(page, '受理局', '国际专利')
  await expectFilter({ isInternal: 0 })
  await choose(page, '国际专利', '不限')
  await expectFilter({ isInternal: '' })
  await tap(page, '公告日')
  await tap(page, '10年以上')
  // The range has an end but no start. The end depends on today, so only its form is checked.
  await expectFilter({
    isInternal: '',
    annoYear: [{ startDate: '', endDate: expect.stringMatching(/^\d{4}-\d\d-\d\d$/) }],
  })
})

test('before the user types, each kind of search lists its own recent keywords and records, and opens them', async () => {
  const page = await openApp('/pagesQuery/queryList/queryList?active=1&keyword=稳岗就业', {
    token: 'sample 13900003502',
  })
  await rows(page).first().click()
  await page.waitForURL('**/projectDetail?projectId=*')
  const project = page.url()
  await inFront(page).getByText('稳岗就业补贴项目').first().waitFor()
  await page.goBack()
  await tap(page, '清空')
  await button(page, '稳岗就业').waitFor()
  await tap(page, '新闻')
  // The keyword was searched with `active=1`, so the news search must not list it.
  await button(page, '稳岗就业').waitFor({ state: 'detached' })
  await tap(page, '政策')
  await tap(page, /稳岗就业补贴项目/)
  await page.waitForURL(project)
})
