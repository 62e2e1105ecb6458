/*
 * Drives the credit search, executed persons and dishonest debtors pages through Playwright, and
 * checks what the app sends as well as what it draws. A test opens an address, acts on the page,
 * then compares the query of the address it lands on, the body of the request an action caused, or
 * the text on screen. Steps within a test build on each other: a chosen filter stays part of later
 * expected requests until a step resets or replaces it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { daysAgo } from '../server/data/dates'
import { notable } from '../server/data/enterprises'
import { hotDebtors } from '../server/data/risks/dishonest'
import { button, drawnText, holdBack, inFront, openApp, rows, sentBy, tap, toast } from './browser'

const { debtor } = notable()

/**
 * The token is derived from the name of the running test, so this works only while a test runs,
 * and two tests whose names share their first 30 characters would share a token.
 */
const open = (address: string) =>
  openApp(`/pagesJudicial/${address}`, { token: `sample copy ${expect.getState().currentTestName!.slice(0, 30)}` })

const box = (page: Page) => inFront(page).getByRole('searchbox').first()
const check = (page: Page, name: string) => inFront(page).getByRole('checkbox', { name, exact: true })
/**
 * Hidden matches are dropped before first(), or the wait could hang on a hidden copy that comes
 * earlier in the document.
 */
const shows = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor()

async function confirm(field: ReturnType<typeof box>, text: string) {
  await field.fill(text)
  await field.press('Enter')
}

/**
 * Resolves at once if the current address already ends with the path. The query comes back
 * decoded, as a plain object in which a repeated key keeps its last value.
 */
async function arrivesAt(page: Page, path: string) {
  await page.waitForURL(url => url.pathname.endsWith(path))
  return Object.fromEntries(new URL(page.url()).searchParams)
}

/**
 * The request body carries its filter as a JSON string, which has to be parsed before its fields
 * can be compared.
 */
const filterSentBy = async (page: Page, action: () => Promise<unknown>) =>
  JSON.parse((await sentBy(page, 'subApplications/*', action)).filter)

test('the credit search uses its suggestion when the box is empty, and a hit opens the enterprise or the record', async () => {
  const page = await open('creditDigData/search')
  await confirm(box(page), '负')
  await toast(page, '请至少输入2个关键字')
  // The suggestion has to be in the placeholder before the empty box is confirmed, because it then
  // becomes the keyword.
  await inFront(page)
    .getByPlaceholder(/云屿|安澜|负重/)
    .waitFor()
  await confirm(box(page), '')
  expect(await arrivesAt(page, 'creditDigData/list')).toEqual({ keyWord: expect.stringMatching(/云屿|安澜|负重/) })
  await rows(page).first().waitFor({ timeout: 60_000 })

  await box(page).fill('负重建材有限')
  const asked = await sentBy(page, 'creditSearch', () => tap(page, '被执行人'))
  expect(asked).toMatchObject({ keyword: '负重建材有限', filter: '{"rts":["1"]}', pageCurrent: 1 })
  await rows(page).first().getByText('执行法院').click()
  await rows(page).first().getByRole('button', { name: debtor.name }).click()
  expect(await arrivesAt(page, 'pagesFilter/detail/detail')).toEqual({ pid: debtor.pid })
  await page.goBack()
  await rows(page).first().getByRole('button', { name: '查看详情' }).click()
  expect(await arrivesAt(page, 'executor/executor')).toMatchObject({ pid: debtor.pid })
})

test('filters of the credit search apply at once, and a saved set of filters replaces all of them', async () => {
  const page = await open('creditDigData/list?rts=21')
  await rows(page).first().waitFor({ timeout: 60_000 })
  await expect.poll(async () => (await button(page, '税收违法').boundingBox())!.x).toBeLessThan(300)

  await tap(page, '地区筛选')
  await check(page, '北京市').click()
  await confirm(inFront(page).getByPlaceholder('请输入地区关键词'), '杭州')
  await check(page, '北京市').waitFor({ state: 'detached' })
  // 北京市 is no longer listed after the region search, yet its code 11 must still go out beside 3301
  // for 杭州市.
  expect(await filterSentBy(page, () => check(page, '杭州市').click())).toEqual({
    rts: ['21'],
    courtReg: ['11', '3301'],
  })

  await tap(page, '更多筛选')
  const [low, high] = ['最低金额', '最高金额'].map(name => inFront(page).getByPlaceholder(name))
  await low.fill('20')
  await confirm(high, '5')
  await toast(page, '请输入正确的数字')
  // A maximum of 5 under a minimum of 20 is refused: the maximum is emptied and the 20 stays, so
  // the next request has start 20 and an empty end.
  expect([await low.inputValue(), await high.inputValue()]).toEqual(['20', ''])
  await tap(page, '企业特征')
  await tap(page, '上市板块')
  expect(await filterSentBy(page, () => check(page, 'A股').click())).toMatchObject({
    involved: [{ start: '20', end: '', type: 'custom' }],
    listedType: ['6', '7', '4', '3'],
  })
  // A股 is just a part of what 上市板块 covers, so the parent box is neither checked nor unchecked.
  expect(await check(page, '上市板块').getAttribute('aria-checked')).toBe('mixed')

  await tap(page, '发生日期')
  await tap(page, '开始时间 ~ 结束时间')
  await tap(page, '上一年')
  // The first click sets the start, the second the end. The anchors in the pattern keep 3 from
  // matching 13, 23 or 30.
  for (const day of ['3', '17'])
    await inFront(page)
      .getByRole('gridcell', { name: new RegExp(`^${day}$`) })
      .click()
  const { occurrence } = await filterSentBy(page, () => tap(page, '确认'))
  expect(occurrence[0].start).toMatch(new RegExp(`^${new Date().getFullYear() - 1}-\\d\\d-03$`))
  // Resetting drops the amount, listing and date filters, but keeps rts from the address and the
  // two regions.
  expect(await filterSentBy(page, () => tap(page, '重置'))).toEqual({ rts: ['21'], courtReg: ['11', '3301'] })

  await tap(page, '已存筛选')
  await check(page, '一周的欠税公告').click()
  const saved = await filterSentBy(page, () => tap(page, '确定'))
  // courtReg is gone: the saved set is not merged with the regions chosen before.
  expect(Object.keys(saved)).toEqual(['rts', 'pubDate'])
  expect(await filterSentBy(page, () => page.reload())).toEqual(saved)
  await tap(page, '保存条件')
  const saving = inFront(page).getByRole('dialog', { name: '保存筛选' })
  expect(await saving.getByRole('listitem').allTextContents()).toEqual([
    '风险类型：欠税公告',
    `发布日期：${daysAgo(47)}-${daysAgo(40)}`,
  ])
})

test('a chosen province can still be changed when nothing is found, and clearing the search box leads back', async () => {
  const page = await open('executedPerson/executedPerson')
  await box(page).fill('科技')
  await tap(page, '立即查询')
  await tap(page, '省份地区')
  const counted = await sentBy(page, 'searchEnforceChildListFilter', () => tap(page, /^四川省\(\d+\)$/))
  expect(counted).toMatchObject({ keyWord: '科技', provinceCode: '51', searchType: 2, enforceType: 0 })

  await box(page).fill('查无此人')
  await shows(page, '暂时没有找到相关被执行人信息')
  // The province stays on offer with a count of 0, so the user can still lift it before trying
  // another keyword.
  await tap(page, '四川省(0)')
  await tap(page, '不限')
  await box(page).fill('负重')
  expect(await drawnText(rows(page).first())).toContain(debtor.name)

  await box(page).fill('')
  await arrivesAt(page, 'executedPerson/executedPerson')
  await button(page, '负重').waitFor()
  expect(await box(page).inputValue()).toBe('')
})

test('while the dishonest debtors load, no empty message shows; only the first request says which menu was changed', async () => {
  const page = await open('dishonestDebtor/query')
  const release = await holdBack(page, '**/selectBreakPromiseList')
  await confirm(box(page), '有限公司')
  await inFront(page).getByRole('status', { name: '加载中' }).first().waitFor()
  // count() does not wait, so it has to run while the response is held back and the loading sign
  // is up.
  expect(await page.getByText('暂时没有找到').count()).toBe(0)
  release()
  await toast(page, '已为您自动切换到失信企业')

  await tap(page, '发布年份')
  const year = button(page, /^\d{4}（\d+）$/).nth(1)
  // A label such as 2023（12） splits into the year 2023 and the count 12, which must reappear on
  // the enterprise tab.
  const [name, count] = (await year.innerText()).match(/\d+/g)!
  const filter = { provinceCode: '', pubDataYear: name }
  const first = await sentBy(page, 'selectBreakPromiseList', () => year.click())
  expect(JSON.parse(first.filter)).toEqual({ ...filter, searchType: '1' })
  await shows(page, `企业（${count}）`)
  const next = await sentBy(page, 'selectBreakPromiseList', () => rows(page).last().scrollIntoViewIfNeeded())
  // Scrolling asks for page 2 with the same year, but searchType goes from 1 to empty, as no menu
  // was changed this time.
  expect([next.pageCurrent, JSON.parse(next.filter)]).toEqual([2, { ...filter, searchType: '' }])
})

test('a late response of the dishonest debtors shows no toast after the user has left the page', async () => {
  const page = await open('dishonestDebtor/query')
  const release = await holdBack(page, '**/selectBreakPromiseList')
  await confirm(box(page), '有限公司')
  await inFront(page).getByRole('status', { name: '加载中' }).first().waitFor()
  await tap(page, '返回')
  await arrivesAt(page, 'dishonestDebtor/query')
  const answered = page.waitForResponse('**/selectBreakPromiseList')
  release()
  await (await answered).finished()
  // A keyword of one character raises a toast of its own. Finding that one alone in the list shows
  // that the late response added none before it.
  await confirm(box(page), '负')
  await expect.poll(() => page.evaluate(() => window.toasts)).toEqual(['请至少输入2个字'])
})

test("starting to monitor on a debtor's page shows a banner, and a risk count there opens the risk scan", async () => {
  const { pid, name } = hotDebtors()[1]
  const page = await openApp(`/pagesJudicial/dishonestDebtor/detail?pid=${pid}`, {
    token: 'sample 13900003801',
    monitorGroup: true,
  })
  await tap(page, '+监控')
  await shows(page, /您已监控\s1\s家企业,还可以监控\s99\s家企业。/)
  await tap(page, '已监控')
  expect(await arrivesAt(page, 'monitoreList/monitoreDetail')).toMatchObject({ pid, entName: name })
  await page.goBack()
  await tap(page, /^敏感舆情/)
  expect(await arrivesAt(page, 'pagesScan/scan/scan')).toEqual({ activeKey: '4' })
  await shows(page, name)
})
