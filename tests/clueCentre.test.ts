/*
 * Plays through the property clue pages as a user would: home, search, the monitoring list, the
 * collection and the settings. A test opens its page with `open`, taps through it with the helpers
 * below, and then checks what the page shows or which fields a request carried. Some tests replace
 * or delay responses with `page.route` or `holdBack`. These must be set up after the loading that
 * should succeed and before the tap that should be affected. The tests pass different names to
 * `open`, so no two of them send the same token.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { daysAgo } from '../server/data/dates'
import { notable } from '../server/data/enterprises'
import { button, holdBack, inFront, openApp, rows, sentBy, tap, toast } from './browser'

const { full, bank } = notable()

const open = (page: string, user: string) =>
  openApp(`/pagesScenario/propertyClues/${page}`, { token: `sample copy clue centre ${user}` })

/**
 * Words can appear several times on a page, so the first match is taken. For the same reason
 * `count()` on the result is 0 or 1.
 */
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words).first()
const box = (page: Page) => inFront(page).getByRole('searchbox')
/**
 * The name must match exactly, since "监控" is also a part of "已监控" and "财产监控". If several rows
 * contain the party, the first one counts.
 */
const inRow = (page: Page, party: string, name: string) =>
  rows(page).filter({ hasText: party }).first().getByRole('button', { name, exact: true })
const answer = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click()

/**
 * The menu item is looked for in the whole page, because the menu needn't be inside the row whose
 * button opened it.
 */
async function act(page: Page, party: string, action: string) {
  await inRow(page, party, '更多操作').click()
  await page.getByRole('menuitem', { name: action }).click()
}

test('monitoring that was started on the clue page of an enterprise shows in the list behind it, and can be stopped there', async () => {
  const page = await open('home/index', 'home')
  await tap(page, full.name)
  await text(page, '线索解析').waitFor()
  await tap(page, '财产监控')
  await tap(page, '监控')
  // The panel stays open when the server refuses, so waiting until it is gone shows that the
  // monitoring has started before the test goes back.
  await inFront(page).getByRole('dialog').waitFor({ state: 'detached' })
  await tap(page, '返回')
  // Tapping "已监控" stops the monitoring, after which the same button must read "财产监控" again.
  await inRow(page, full.name, '已监控').click()
  await inRow(page, full.name, '财产监控').waitFor()
})

test('a row shows that its monitoring was started or stopped even if the list fails to reload', async () => {
  const page = await open('home/index', 'unlucky')
  // The list has to be loaded before the route below is set, or its first request would fail too
  // and there would be no row to tap.
  await inRow(page, full.name, '财产监控').waitFor()
  // The failure is in the body: the response has HTTP status 200 but the code 1001. From here on
  // every reload of the list fails, so a new label on the button can't come from the list.
  await page.route('**/selectRecommendEstateClueContentList', route =>
    route.fulfill({ json: { code: '1001', msg: '稍后再试' } }),
  )
  await inRow(page, full.name, '财产监控').click()
  await inFront(page).getByRole('dialog').getByRole('button', { name: '监控', exact: true }).click()
  await inRow(page, full.name, '已监控').click()
  await inRow(page, full.name, '财产监控').waitFor()
})

test('after monitoring was started on a clue page, the search results behind it still have all loaded rows', async () => {
  const page = await open('home/result?q=科技', 'place')
  const scroller = inFront(page).locator('.page-scroller')
  // Scrolls to the end and counts the rows in the same step, so rows that this scrolling loads are
  // counted by the next call. `expect.poll` repeats both until there are 30.
  const loaded = () =>
    scroller.evaluate(all => (all.scrollTo(0, all.scrollHeight), all.querySelectorAll('article').length))
  await expect.poll(loaded).toBeGreaterThanOrEqual(30)
  const name = (await rows(page).nth(8).locator('h2').textContent())!.trim()
  await tap(page, name)
  await page.waitForURL('**/propertyClue')
  await tap(page, '财产监控')
  await tap(page, '监控')
  await inFront(page).getByRole('dialog').waitFor({ state: 'detached' })
  // The wait starts before the tap, or the request could finish unnoticed. `count()` below doesn't
  // wait, so it has to run after the list was reloaded.
  const asked = page.waitForEvent('requestfinished', request => request.url().endsWith('selectEstateList'))
  await tap(page, '返回')
  await asked
  await inRow(page, name, '已监控').waitFor()
  expect(await rows(page).count()).toBeGreaterThanOrEqual(30)
})

test('a filter without results can be removed again, and the keyword appears in the search history', async () => {
  const page = await open('home/search', 'search')
  const search = (word: string) =>
    box(page)
      .fill(word)
      .then(() => box(page).press('Enter'))
  // One character is refused with a message. The next keyword contains & and #, which would cut it
  // short if it were put into an address without encoding.
  await search('云')
  await toast(page, '请至少输入两个字')
  await search('A&B#1')
  await rows(page).locator('em', { hasText: 'A&B#1' }).waitFor()

  await tap(page, '全国')
  await tap(page, '台湾省')
  // A whole province is sent as its province code with an empty city code.
  const sent = await sentBy(page, 'selectEstateList', () => tap(page, '台湾省全省'))
  expect(sent).toMatchObject({ keyword: 'A&B#1', provinceCode: '71', cityCode: '', industryFirst: null })
  await tap(page, '自然人 0')
  await text(page, '您可以尝试').waitFor()
  await tap(page, '企业 0')
  await text(page, '暂时没有找到').waitFor()
  // `count()` doesn't wait, so the text of the empty enterprise list has to be there first.
  // Otherwise the hint from the tab for persons could still be counted.
  expect(await text(page, '您可以尝试').count()).toBe(0)
  await tap(page, '台湾省全省')
  await tap(page, '全国')
  await button(page, '全国').last().click()
  await rows(page).first().waitFor()

  await tap(page, '返回')
  await inFront(page).getByRole('listitem').first().getByText('A&B#1').waitFor()
  expect(await box(page).inputValue()).toBe('')
})

test('an enterprise can be monitored together with a related party, and cancelling it cancels both', async () => {
  const page = await open('monitorlist/index', 'list')
  await tap(page, '监控')
  await text(page, '添加监控').waitFor() // The page beneath has a search box too.
  await box(page).fill('云屿')
  await inRow(page, full.name, '监控').click()
  await inFront(page).getByRole('dialog').getByRole('button', { name: '监控', exact: true }).click()
  await inFront(page).getByRole('dialog').waitFor({ state: 'detached' })
  await tap(page, '返回')
  await rows(page).first().getByText(full.name).waitFor()

  await act(page, full.name, '添加关联方')
  await tap(page, '自定义关联方')
  await box(page).fill(bank.name)
  await inRow(page, bank.name, '关联').click()
  // `isDisabled()` looks just once. Saving is possible only after a relation such as "股东" has been
  // chosen for the party.
  expect(await button(page, '保存').isDisabled()).toBe(true)
  await tap(page, '股东')
  await tap(page, '保存')
  await rows(page).nth(1).getByText('我添加的').waitFor()
  await inRow(page, bank.name, '关联方').click()
  await page.getByRole('tooltip').getByText(`${full.name}的股东`).waitFor()

  await act(page, full.name, '取消监控')
  await answer(page, '确认取消')
  // The menu of the enterprise was used, not that of the bank, but the row of the bank must go as
  // well.
  await rows(page).filter({ hasText: bank.name }).waitFor({ state: 'detached' })

  // Records the keyword of each request from now on. `fallback()` lets the request go on, so the
  // list still gets its normal response.
  const asked: string[] = []
  await page.route('**/selectEstateClueMonitoringContentList', route => {
    asked.push(route.request().postDataJSON().keyword)
    return route.fallback()
  })
  await tap(page, '人员 0')
  // The characters are typed one by one, so for a moment the box contains only "负".
  await box(page).pressSequentially('负重')
  await text(page, '监控人员0/200').waitFor()
  await tap(page, /^企业 \d+/)
  await text(page, '监控企业1/200').waitFor()
  // Exactly one request is allowed. One for the half-typed "负" or one with an empty keyword would
  // make this array longer.
  expect(asked).toEqual(['负重'])
})

test('the collected clues are filtered by the server, and removing a clue from the collection lowers their number', async () => {
  const page = await open('mine/collect', 'collector')
  const askedAfter = (name: string | RegExp) =>
    sentBy(page, 'selectEstateClueMonitoringContentData', () => tap(page, name))
  await button(page, '取消收藏').first().click()
  await text(page, '您共收藏了11条').waitFor()

  await tap(page, '财产流向')
  await askedAfter(/^疑似流出/)
  await tap(page, '更多筛选')
  await askedAfter('自身线索')
  // The chosen flow must be in both requests below: choosing a period adds to it, and "重置" in
  // "更多筛选" doesn't clear it.
  const flow = { queryListType: 2, estateFlowType: '11' }
  // Today is one of the seven days, so the period starts six days ago: on 15 February it starts on
  // the 9th.
  expect(await askedAfter('近7天')).toMatchObject({ ...flow, relevanceObjectType: 1, startTime: daysAgo(6) })
  expect(await askedAfter('重置')).toMatchObject({ ...flow, relevanceObjectType: '', startTime: '', endTime: '' })
})

test('a clue that was removed from the collection by mistake can be collected again before the list has reloaded', async () => {
  const page = await open('mine/collect', 'hesitant')
  // The pattern fits "收藏" and "取消收藏", so the same locator still finds the button after its label
  // has changed.
  const star = rows(page).first().getByRole('button', { name: /收藏/ })
  await star.waitFor()
  // Set after the first row has appeared, so the first loading gets through and only the reload is
  // held. The second tap therefore comes while the old list is still on the page.
  const release = await holdBack(page, '**/selectEstateClueMonitoringContentData')
  // A status of 1 removes the clue from the collection, and 0 collects it again.
  expect(await sentBy(page, 'estateCollect', () => star.click())).toMatchObject({ collectStatus: 1 })
  await toast(page, '取消收藏成功')
  expect(await sentBy(page, 'estateCollect', () => star.click())).toMatchObject({ collectStatus: 0 })
  release()
  await text(page, '您共收藏了12条').waitFor()
})

test('the clue settings are disabled until they have loaded, and a switch turns back if the server refuses the change', async () => {
  const page = await open('mine/index', 'settings')
  // The pattern has to be in place before the settings are opened, or they could load before the
  // disabled state is checked.
  const release = await holdBack(page, '**/estate/clue/select*')
  await tap(page, '监控设置')
  const pushing = inFront(page).getByRole('switch')
  await inFront(page).getByRole('switch').and(page.locator('.van-switch--disabled')).waitFor()
  expect(await button(page, '确定').isDisabled()).toBe(true)
  release()

  const tick = (name: string) => inFront(page).getByRole('checkbox', { name })
  await tick('疑似流入').click()
  // The reset comes between the two ticks, so the first one must not count in the request that
  // follows.
  await tap(page, '重置')
  await tick('发行债券').click()
  const sent = await sentBy(page, 'updateUserClueTypeConfig', () => tap(page, '确定'))
  expect(sent).toEqual({ noSelectedClueType: ['100101', '110301', '120506'] })
  await text(page, '37种线索类型').waitFor()

  await pushing.click()
  await answer(page, '确定')
  // The switch is off from here on. The refused tap below tries to turn it on, so it must end up
  // off again.
  await expect.poll(() => pushing.isChecked()).toBe(false)
  await page.route('**/updateMessageOpen', route => route.fulfill({ json: { code: '1001', msg: '稍后再试' } }))
  await pushing.click()
  await toast(page, '稍后再试')
  await expect.poll(() => pushing.isChecked()).toBe(false)
})
