/*
 * Walks through the scan pages of an enterprise group: risks of its members, past risks, news and
 * related parties. Each test chooses filters in the menus and checks them twice where it can, in
 * the request body caught by `sentBy` and in the counts or rows on the screen. The stored
 * `lifeData` tells the app whether it is showing a group or one enterprise, so `openScan` fills it
 * in before the page opens.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { risksOf } from '../server/data/risks/risks'
import { button, inFront, openApp, rows, sentBy, tap } from './browser'

const { full } = notable()

/**
 * The group and its main enterprise share one `pid` here. Only `vuex_entName`, `vuex_group` and
 * `vuex_group_id` tell them apart, which is why the tests compare those fields.
 */
const openScan = (tabindex: number) =>
  openApp(`/enterpriseGroup/pageScan/scan/scan?groupType=1&tabindex=${tabindex}`, {
    token: 'sample',
    lifeData: { vuex_pid: full.pid, vuex_entName: '云屿集团', vuex_group: '1', vuex_group_id: full.pid },
  })
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
const stored = (page: Page) => page.evaluate(() => JSON.parse(localStorage.lifeData))

async function choose(page: Page, menu: string, option: string) {
  await tap(page, menu)
  await tap(page, option)
}

test('the risk scan of a group combines its filters, and a row opens the records of one member enterprise', async () => {
  const page = await openApp(`/enterpriseGroup/enterpriseGroup/groupInfo?pid=${full.pid}`, { token: 'sample' })
  // Both start together, because the response could arrive before a wait that began after the tap.
  await Promise.all([page.waitForResponse('**/getEntOverview'), tap(page, /^成员风险/)])
  await text(page, `共${risksOf(full).oneSelfRisk}条成员企业自身风险信息`).waitFor()

  await choose(page, '风险等级', '中风险')
  await choose(page, '风险类型', '监管风险')
  // Only the request of the last choice is kept. It has to carry the two earlier filters too,
  // which shows that they combine.
  const asked = await sentBy(page, 'getOneSelfScanningInfo', () => choose(page, '时间筛选', '近三年'))
  expect([asked.riskLevel, asked.riskCodes, asked.startTime].map(Boolean)).toEqual([true, true, true])

  await rows(page)
    .filter({ hasText: /^行政处罚/ })
    .getByRole('button')
    .click()
  await page.waitForURL('**/operateRisk?sel=3')
  // Opening a member's records switches the stored state from the group to that enterprise. Going
  // back has to restore the group, or later requests would concern the wrong one.
  expect(await stored(page)).toMatchObject({
    vuex_pid: full.pid,
    vuex_entName: full.name,
    vuex_selId: '308',
    vuex_group: '0',
    vuex_group_id: '',
  })
  await page.goBack()
  await button(page, '近三年').waitFor()
  await expect.poll(() => stored(page)).toMatchObject({ vuex_entName: '云屿集团', vuex_group: '1' })
})

test('choosing a type filters the past risks of a group and updates their count', async () => {
  const page = await openScan(2)
  await text(page, `共${risksOf(full).historyRisk}历史风险信息`).waitFor()
  // The count is read before filtering, since the heading gives the number expected afterwards: a
  // heading with 12 must lead to `共12历史风险信息`.
  const heading = await inFront(page)
    .getByRole('heading', { name: /^监管风险/ })
    .innerText()
  await choose(page, '风险类型', '监管风险')
  await text(page, `共${/\d+/.exec(heading)![0]}历史风险信息`).waitFor()
  expect(await text(page, '司法风险').count()).toBe(0)
})

test('the news of a group are filtered by period only after "确定", and those of one enterprise are requested separately', async () => {
  const page = await openScan(3)
  await tap(page, '查看更多')
  await expect.poll(() => rows(page).count()).toBe(10)
  // This period is chosen but not confirmed, so the request sent on changing the scanned object
  // must still have an empty `startTime`. The period is then chosen again, and this time
  // confirmed.
  await choose(page, '时间筛选', '近一年')
  const own = await sentBy(page, 'getNewsInfoSelf', () => choose(page, '扫描对象', '当前企业'))
  expect(own).toMatchObject({ pageCurrent: 1, pageSize: 5, startTime: '' })
  await choose(page, '时间筛选', '近一年')
  expect((await sentBy(page, 'getNewsInfoSelf', () => tap(page, '确定'))).startTime).not.toBe('')
})

test('the related parties of a group can be filtered by type and subtype, and the panel shows how many remain', async () => {
  const page = await openScan(4)
  await choose(page, '关联对象', '关联企业')
  const asked = await sentBy(page, 'getAllRelevanceRiskInfo', () => tap(page, '分公司'))
  expect(asked).toMatchObject({ relevanceType: 1, enterpriseType: 3 })
  // The panel states the count before "确定" is tapped. The first number in its text is taken, for
  // example 12 from `已帮您过滤出12条数据`, and the list has to show the same total.
  const [total] = /\d+/.exec(await text(page, /已帮您过滤出\d+条数据/).innerText())!
  await tap(page, '确定')
  await text(page, `共${total}条关联企业自身风险信息`).waitFor()
  // Counts the rows that don't belong, so a single row without the mark fails the test.
  expect(await rows(page).filter({ hasNotText: '(分公司)' }).count()).toBe(0)
})
