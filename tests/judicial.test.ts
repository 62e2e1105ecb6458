/*
 * Drives the judicial search pages as a sample user and checks both what appears on the screen and
 * what the pages ask of the server. An action such as a tap is handed to `filterSentBy`, which
 * runs it through `sentBy` and returns the `filter` of the request that the named service
 * received. Steps build on one another within a test: a filter captured early is compared with
 * later requests, and a count read from a button with a later message. Reads that don't wait, such
 * as `count()`, come after something that does.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, holdBack, inFront, openApp, openOnNewPhone, placeOf, rows, sentBy, tap, toast } from './browser'

const search = '/pagesJudicial/judicialData'
const open = (page: string, user: string) => openApp(`${search}/${page}`, { token: `sample ${user}` })
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
const box = (page: Page, name: string) => inFront(page).getByRole('checkbox', { name, exact: true })
/**
 * The request carries `filter` as a JSON string inside its body, so it needs a parse of its own.
 * The action is passed as a function so that `sentBy` decides when it starts.
 */
const filterSentBy = async (page: Page, service: string, action: () => Promise<unknown>) =>
  JSON.parse((await sentBy(page, service, action)).filter)

test('filters of the judicial search apply at once, and can be saved and used again from another tab or the search page', async () => {
  const page = await open('list/index?keyWord=有限公司&dataType=9', 'copy judicial schemes')
  const filterBy = (action: () => Promise<unknown>) => filterSentBy(page, 'getBasicDataList', action)
  await rows(page).first().getByText('起拍价').waitFor({ timeout: 60_000 })
  await tap(page, '法院地区')
  expect((await filterBy(() => box(page, '浙江').click())).pc).toEqual(['33'])
  await tap(page, '发生时间')
  await filterBy(() => tap(page, '近三年'))
  await tap(page, '更多筛选')
  await tap(page, '案件金额（元）')
  await filterBy(() => inFront(page).getByLabel('最低金额').fill('50'))
  const most = inFront(page).getByLabel('最高金额')
  // With a minimum of 50, a maximum of 1 is refused when the field loses focus. The request
  // captured next therefore holds 50 and 100, as strings.
  await most.fill('1')
  await most.blur()
  await toast(page, '不能小于起始值')
  const filter = await filterBy(() => most.fill('100'))
  expect(filter.enfObject).toEqual({ start: '50', end: '100' })
  await tap(page, '确定')

  await tap(page, '保存条件')
  await text(page, '案件金额（元）：50万元 - 100万元').waitFor()
  await tap(page, '确定')
  await toast(page, '保存成功！')
  // The tab of cases uses another service, and its request starts with an empty filter: the
  // conditions chosen for the first list don't carry over.
  expect(await filterSentBy(page, 'getJudicialCaseList', () => tap(page, /^司法案件 /))).toEqual({})
  await tap(page, '已存筛选')
  await box(page, '有限公司的筛选方案').waitFor()
  // The saved filter is applied while the cases are shown, yet the request has to go to the
  // service of the first list, with the same filter as before saving.
  expect(await filterBy(() => tap(page, '确定'))).toEqual(filter)
  await tap(page, '近三年')
  await expect.poll(() => button(page, '近三年').last().getAttribute('aria-pressed')).toBe('true')

  // The result isn't needed: `openApp` navigates the page that is already open, so `page` stays
  // valid for the steps below.
  await open('search', 'copy judicial schemes')
  await tap(page, '查看有限公司的筛选方案')
  const scheme = inFront(page).getByRole('dialog', { name: '查看筛选' })
  // Whitespace is removed because `innerText` puts breaks between the terms and their values,
  // which the pattern would have to spell out.
  expect((await scheme.locator('dl').innerText()).replace(/\s/g, '')).toMatch(
    /^筛选方案：有限公司的筛选方案关键词：有限公司已选条件：.*案件金额（元）：50万元-100万元/,
  )
  await scheme.getByRole('button', { name: '确定' }).click()
  expect(await filterBy(() => tap(page, '有限公司的筛选方案'))).toEqual(filter)
  await button(page, '浙江省').waitFor()
  expect(await filterBy(() => page.reload())).toEqual(filter)
  await button(page, '浙江省').waitFor()
  expect(await page.evaluate(() => localStorage.getItem('appAdvanceData'))).toBe('""')
})

test('two provinces ticked in quick succession both filter the list, and the cities of the last one are shown', async () => {
  const page = await open('list/index', 'judicial quick marks')
  await rows(page).first().waitFor({ timeout: 60_000 })
  await tap(page, '法院地区')
  await box(page, '浙江').waitFor()
  // Both clicks run inside the browser, with only a microtask between them. Two separate clicks
  // from the test would leave time for a timer or an answer to come in between.
  const filter = await filterSentBy(page, 'getBasicDataList', () =>
    page.evaluate(async () => {
      for (const name of ['浙江', '江苏']) {
        document.querySelector<HTMLElement>(`[role=checkbox][aria-label=${name}]`)!.click()
        await Promise.resolve()
      }
    }),
  )
  // The codes don't follow the order of the clicks: 浙江 (33) is clicked first, but 江苏 (32) comes
  // first in the request.
  expect(filter.pc).toEqual(['32', '33'])
  await box(page, '苏州').waitFor()
  expect(await box(page, '杭州').count()).toBe(0)
})

test('when a list of cases for a period reloads after midnight, the period ends on the new day', async () => {
  const page = await openOnNewPhone('/dev/trial', { token: 'sample judicial midnight' })
  // The clock is set before the list is opened, so the page starts at 23:50. Twenty minutes later
  // it is 00:10 on the next day.
  const evening = new Date(new Date().setHours(23, 50))
  await page.clock.setSystemTime(evening)
  await page.goto(new URL(`${search}/list/index?active=1`, page.url()).href)
  await tap(page, '发生时间')
  const askedBy = async (action: () => Promise<unknown>) =>
    (await filterSentBy(page, 'getJudicialCaseList', action)).flowDate.end
  const before = await askedBy(() => tap(page, '近五年'))
  await tap(page, '确定')
  await rows(page).first().waitFor()
  await page.clock.setSystemTime(evening.getTime() + 20 * 60_000)
  // The period isn't chosen again here, so its end has to be worked out anew for this request and
  // not kept from the first choice.
  const after = await askedBy(() => button(page, '监控').first().click())
  // The clock moved 20 minutes, but the end must move by exactly one day, 86,400,000 ms.
  expect(Date.parse(after) - Date.parse(before)).toBe(86_400_000)
})

test('deleting a saved filter keeps another one selected, and when none is left, the search box gets the space of their menu', async () => {
  const page = await open('list/index?keyWord=负重&active=1', 'copy judicial chooser')
  const widthOfBox = async () => (await placeOf(inFront(page).getByRole('searchbox'))).width
  const confirm = () => page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await tap(page, '已存筛选')
  // Measured while the menu of saved filters still takes up space beside the box; the last step
  // compares against it.
  const width = await widthOfBox()
  await box(page, '云屿的劳动争议').click()
  await tap(page, '编辑')
  await tap(page, '删除负重的执行记录')
  await confirm()
  await button(page, '删除负重的执行记录').waitFor({ state: 'detached' })
  // The wait starts before the tap and is awaited after it, because the request could otherwise
  // leave before anyone listens.
  const counted = page.waitForRequest('**/getJudicialCaseListrStar')
  expect(await filterSentBy(page, 'getJudicialCaseList', () => tap(page, '确定'))).toEqual({ briefType: ['劳动争议'] })
  expect((await counted).postDataJSON().keyword).toBe('云屿')
  await tap(page, '已存筛选')
  await tap(page, '编辑')
  await tap(page, '全部删除')
  await confirm()
  await button(page, '已存筛选').waitFor({ state: 'detached' })
  await inFront(page).getByRole('dialog').waitFor({ state: 'hidden' })
  await expect.poll(widthOfBox).toBeGreaterThan(width + 40)
})

test('the monitored cases can be filtered by stage, and their monitoring can be stopped one by one or all at once', async () => {
  const page = await open('monitor/index', '13900003703')
  await rows(page).first().waitFor()
  expect(await button(page, '返回').count()).toBe(0)
  await tap(page, '一键监控')
  // The pattern asks for a digit from 1 to 9, so the cell is found only once it shows a count
  // above zero. Removing the non-digits then leaves the number alone.
  const cell = button(page, /^首次执行\s*[1-9]/)
  const count = parseInt((await cell.innerText()).replace(/\D/g, ''))
  expect((await filterSentBy(page, 'getJudicialSupervisoryList', () => cell.click())).caseProcedureType).toEqual(['3'])
  await text(page, `已帮您过滤出${count}条数据`).waitFor()
  await tap(page, '重置')
  await text(page, '已帮您过滤出10条数据').waitFor()
  await tap(page, '确定')

  await button(page, '已监控').first().click()
  await page.getByRole('menuitem', { name: '取消监控' }).click()
  await text(page, '已监控9个案件').waitFor()
  await tap(page, '批量操作')
  await box(page, '全选').click()
  await tap(page, '取消监控(9)')
  await text(page, '您尚未监控任何案件').waitFor()
})

test('a push switch is disabled until the settings load, is saved even if the user leaves, and turns back if refused', async () => {
  const toggle = (page: Page, name: string) => inFront(page).getByRole('switch', { name })
  const page = await open('mine/index', 'copy judicial push')
  const release = await holdBack(page, '**/getJudicialPushSetting')
  await tap(page, '推送设置')
  await inFront(page).locator('.van-switch--disabled').first().waitFor()
  release()
  await inFront(page).getByRole('switch', { name: '案件动态通知', checked: true }).waitFor()
  const sent = await sentBy(page, 'judicialPushSetting', async () => {
    await toggle(page, '微信通知').click()
    await tap(page, '返回')
  })
  // One switch was tapped, but the request holds the three settings together.
  expect(sent).toEqual({ dynamicMessage: 1, courseMessage: 1, wechatMessage: 1 })

  await open('mine/pushSet', '13800000002')
  // This locator matches only while the switch is on. Finding it again after the message proves
  // that the switch turned back.
  const isOn = inFront(page).getByRole('switch', { name: '案件进程提醒', checked: true })
  await isOn.click()
  await toast(page, '设置失败')
  await isOn.waitFor()
})
