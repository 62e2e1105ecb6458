/*
 * Tests the monitoring pages: the dashboard, the list of monitored subjects, the risk categories
 * and the push settings. Small helpers look up parts of the page in front, and asked gives the
 * fields of the request that an action sends. Some tests use holdBack to act while answers are
 * still outstanding, and call the function it returns to let them through. Each test opens the app
 * with a token of its own, since many of them change data.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { daysAgo } from '../server/data/dates'
import { notable } from '../server/data/enterprises'
import { representativeOf } from '../server/data/parties'
import { button, holdBack, inFront, openApp, placeOf, rows, tap, toast } from './browser'

const { full, debtor } = notable()

const dashboard = '/pagesMonitore/monitoreIndex/monitoreIndex'
const list = '/pagesMonitore/monitoreList/monitoreList'
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words, { exact: true })
const block = (page: Page, name: string) => inFront(page).getByRole('region', { name })
const tick = (page: Page, name: string) => inFront(page).getByRole('checkbox', { name, exact: true })
/**
 * Returns the poll itself, so the caller adds the matcher and awaits it. The value is a string,
 * which can also be 'mixed'.
 */
const isTicked = (page: Page, name: string) => expect.poll(() => tick(page, name).getAttribute('aria-checked'))

/** The fields of the request that `act` sends to a service. */
async function asked(page: Page, service: string, act: () => Promise<unknown>) {
  // The service is put into a regular expression, so it may be a pattern like
  // addOrDelete\w*Supervisory. The \b stops a name from matching a longer one that begins with it.
  const [request] = await Promise.all([page.waitForRequest(new RegExp(`/${service}\\b`)), act()])
  // A request without a body has its fields in the query instead, where the values are strings.
  return request.postDataJSON() ?? Object.fromEntries(new URL(request.url()).searchParams)
}

test('the monitoring dashboard applies a period only after "确定", and a tap on its chart shows the numbers of that day', async () => {
  const page = await openApp(dashboard, { token: 'sample copy dashboard' })
  await block(page, '风险纬度分布').locator('figure').waitFor()
  await tap(page, '近七天')
  await tap(page, '近30天')
  await tap(page, '全部对象')
  // 近30天 was tapped but not confirmed, so the period is still seven days with today included, from
  // daysAgo(6) to daysAgo(0).
  expect(await asked(page, 'searchMonitoringOverview', () => tap(page, '企业'))).toEqual({
    groupId: null,
    startTime: daysAgo(6),
    endTime: daysAgo(0),
    isCompany: '1',
  })

  await tap(page, '近七天')
  await tap(page, '近30天')
  await tap(page, '确定')
  await block(page, '风险等级趋势').getByText('1/5').waitFor()
  const trend = block(page, '风险维度趋势')
  await trend.getByRole('button', { name: '下一页' }).click()
  await trend.locator('figcaption').getByText('司法拍卖').waitFor()
  const chart = trend.locator('figure svg')
  const { x, width } = await placeOf(chart)
  // The label of the chart lists the numbers day by day. Without spaces, one of its parts must
  // equal the text of the tooltip, from which the whitespace is removed as well.
  const numbers = (await chart.getAttribute('aria-label'))!.replaceAll(' ', '').split('，')
  // The left edge of the chart stands for the day 30 days ago, the right edge for today. Two
  // pixels inside is where a tooltip would most easily stick out.
  for (const [at, day] of [
    [2, daysAgo(30)],
    [width - 2, daysAgo(0)],
  ] as const) {
    await chart.tap({ position: { x: at, y: 150 } })
    const tip = trend.getByRole('tooltip').filter({ hasText: day })
    expect(numbers).toContain((await tip.innerText()).replace(/\s/g, ''))
    const box = (await tip.boundingBox())!
    // With the chart at x 20 and 350 wide, the tooltip must lie between 20 and 370.
    expect(box.x >= x && box.x + box.width <= x + width).toBe(true)
  }

  await tap(page, '全部分组')
  await tap(page, '供应商')
  await expect.poll(() => text(page, '暂无数据～').count()).toBe(3)
})

test('a user who monitors nothing yet is led to the page for adding an enterprise, and then sees the dashboard', async () => {
  const page = await openApp('/', { token: 'sample 13900003401' })
  await tap(page, '风险监控')
  await tap(page, '立即去监控')
  await page.waitForURL('**/monitoreAdd')
  await expect.poll(() => button(page, '+全部监控').isDisabled()).toBe(true)
  await inFront(page).getByRole('searchbox').fill('云屿')
  await page.keyboard.press('Enter')
  const row = rows(page).filter({ has: page.getByRole('heading', { name: full.name, exact: true }) })
  // The message is awaited from before the click, in case it disappears quickly.
  await Promise.all([
    inFront(page).getByText('您已监控 1 家企业还可以监控 99 家企业').waitFor(),
    row.getByRole('button', { name: '+监控' }).click(),
  ])
  await row.getByText('已监控').waitFor()
  await page.goBack()
  await text(page, '1/100').waitFor()
  await block(page, '风险纬度分布').locator('figure').waitFor()

  for (const [name, route] of [
    ['监控', 'monitoreList'],
    ['我的', 'pagesMonitore/mine/mine'],
  ]) {
    await inFront(page).getByRole('navigation').getByRole('button', { name, exact: true }).click()
    await page.waitForURL(`**/${route}`)
  }
  // A single step back leads to the button tapped at the start, so switching between the pages of
  // the bar must not add steps to the history.
  await page.goBack()
  await button(page, '风险监控').waitFor()
})

test('a monitored person can be moved to a new group, and deleting the group also clears the filter for it', async () => {
  const page = await openApp(list, { token: 'sample copy groups' })
  const person = rows(page).filter({ hasText: representativeOf(debtor)!.name })
  async function fromMenu(name: string) {
    await person.getByRole('button', { name: '更多' }).click()
    await inFront(page).getByRole('menuitem', { name }).click()
  }
  async function nameGroup(name: string) {
    await inFront(page).getByLabel('分组名称').fill(name)
    await page.keyboard.press('Enter')
  }

  await fromMenu('选择分组')
  await tap(page, '新建分组')
  await nameGroup('a#b')
  await toast(page, '格式不正确')
  // The name with # was refused and the field stayed open, so a second name can be entered at
  // once.
  await nameGroup('欠款方')
  await inFront(page).getByRole('radio', { name: '欠款方' }).click()
  await tap(page, '确定')
  await person.getByText('欠款方').waitFor()
  await tap(page, '全部分组')
  await tap(page, /^欠款方\s*\(1\)$/)
  await expect.poll(() => rows(page).count()).toBe(1)

  await fromMenu('选择分组')
  await tap(page, '删除欠款方')
  // The group chooser behind the question has a button 确定 too; the one of the question comes last.
  await page.getByRole('button', { name: '确定' }).last().click()
  // The deleted group was the chosen one, so nothing is chosen now and there is nothing to
  // confirm.
  await expect.poll(() => button(page, '确定').getAttribute('aria-disabled')).toBe('true')
  await tap(page, '取消')
  // Nobody touched the filter: it was set to the deleted group and must go back to 全部分组 by itself,
  // or the person would stay hidden.
  await button(page, '全部分组').waitFor()
  await person.getByText('默认分组').waitFor()

  await fromMenu('取消监控')
  await button(page, '人员 2').waitFor()
  await person.waitFor({ state: 'detached' })
})

test('on a slow network the monitoring of two subjects can be stopped in quick succession', async () => {
  const page = await openApp(list, { token: 'sample copy releases' })
  await rows(page).nth(2).waitFor()
  const release = await holdBack(page, '**/addOrDelete*Supervisory?*')
  for (const index of [0, 2]) {
    await rows(page).nth(index).getByRole('button', { name: '更多' }).click()
    // Returns as soon as the request has left, while its answer is still held back. So the second
    // subject is stopped before the first is settled.
    await asked(page, 'addOrDelete\\w*Supervisory', () =>
      inFront(page).getByRole('menuitem', { name: '取消监控' }).click(),
    )
    await button(page, '收起').click({ position: { x: 5, y: 5 } })
  }
  release()
  // Sixteen subjects less the two that were stopped.
  await button(page, '全部 14').waitFor()
})

test.each([
  ['the first rows', 1, 3],
  ['rows below the tenth', 11, 13],
])(
  'among %s, monitoring stops for the two that were tapped, even if the list reloads between the taps',
  async (_, ...indexes) => {
    const page = await openApp(list, { token: `sample copy ${indexes.join(' and ')}` })
    const names = () => rows(page).getByRole('heading').allTextContents()
    await rows(page).nth(9).scrollIntoViewIfNeeded()
    await rows(page).nth(15).waitFor({ state: 'attached' })
    const before = await names()
    // Names are kept instead of positions, since the first removal moves the later rows up: what
    // was at index 3 is then at index 2.
    const aimed = indexes.map(index => before[index])
    const release = await holdBack(page, '**/searchMonitorList')
    for (const name of aimed) {
      const row = rows(page).filter({ has: page.getByRole('heading', { name, exact: true }) })
      // The place is measured before the list reloads, and the tap below goes to these coordinates
      // whatever lies there by then. The second row must therefore stay where it was, although a
      // row above it has gone.
      const { x, y, width, height } = await placeOf(row.getByRole('button', { name: '更多' }))
      if (name === aimed[1]) {
        // The list reloads just before the finger touches the screen.
        await Promise.all([page.waitForResponse('**/searchMonitorList'), release()])
        await button(page, '全部 15').waitFor()
      }
      // Unlike the tap of a locator, this one neither looks for the button again nor waits for it.
      await page.touchscreen.tap(x + width / 2, y + height / 2)
      await inFront(page).getByRole('menuitem', { name: '取消监控' }).click()
      await inFront(page).getByRole('menu').waitFor({ state: 'detached' })
    }
    await button(page, '全部 14').waitFor()
    // Besides the two names being gone, the other fourteen must keep their order.
    expect(await names()).toEqual(before.filter(name => !aimed.includes(name)))
  },
)

test('the checkbox of a risk category shows the state of its types, and switches all of them', async () => {
  const page = await openApp('/pagesMonitore/seting/seting', { token: 'sample copy dimensions' })
  // The steps build on each other. Switching off one type makes the category 'mixed', a tap on the
  // mixed category switches all its types on, and the next tap switches them off.
  for (const [tapped, category, hearing] of [
    ['开庭公告', 'mixed', 'false'],
    ['司法风险', 'true', 'true'],
    ['司法风险', 'false', 'false'],
  ]) {
    await tick(page, tapped).click()
    await isTicked(page, '司法风险').toBe(category)
    await isTicked(page, '开庭公告').toBe(hearing)
  }
})

test('push settings start with their defaults, show a change at once, and undo it if the server refuses', async () => {
  const page = await openApp('/pagesMonitore/message/message', { token: 'sample 13800000002' })
  await tap(page, '开始时间 9:00')
  await inFront(page).getByText('10:00').click()
  // Only the start was changed, but the request carries both times.
  expect(await asked(page, 'settingMsgTime', () => tap(page, '确认'))).toEqual({ startTime: '10:00', endTime: '13:00' })
  await button(page, '开始时间 9:00').waitFor()

  await tap(page, '风险动态信息')
  const release = await holdBack(page, '**/settingRiskMsg')
  await tick(page, '警示').click()
  await tick(page, '利好').click()
  // With two kinds switched off, 全部 cannot stay ticked. All three change while the answer is still
  // held back.
  for (const name of ['全部', '警示', '利好']) await isTicked(page, name).toBe('false')
  release()
  await isTicked(page, '全部').toBe('true')
})
