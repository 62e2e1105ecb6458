/*
 * Tests the list of property clues of an enterprise or a person: its filter menus, the rows and
 * the monitoring panel. `openClues` passes the enterprise in the stored app data, and `askedAfter`
 * taps a filter and returns the fields of the request this causes. The expected numbers and
 * parties come from the functions in `server/data`, so they follow the sample when it changes.
 * Tests that start monitoring pass a user of their own, while the others share `reader`.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { cluesAround, cluesOf } from '../server/data/clues/clues'
import { relationsOf } from '../server/data/clues/related'
import { daysAgo } from '../server/data/dates'
import { notable, type Enterprise } from '../server/data/enterprises'
import { representativeOf } from '../server/data/parties'
import { button, holdBack, inFront, openApp, placeOf, rows, sentBy, tap, toast } from './browser'

const { full, debtor, unwatched } = notable()

const openClues = ({ pid, name }: Enterprise, user = 'reader') =>
  openApp('/pagesClues/propertyClue/propertyClue', {
    token: `sample copy clues ${user}`,
    lifeData: { vuex_pid: pid, vuex_entName: name },
  })

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words).first()
/**
 * The button that opens the panel has the same words, so the role tells them apart.
 */
const panel = (page: Page) => inFront(page).getByRole('dialog', { name: '财产监控' })
/**
 * Counts only the checkboxes in rows, so that one elsewhere in the panel can't shift the index
 * given to `nth`.
 */
const ticks = (page: Page) => panel(page).getByRole('article').getByRole('checkbox')

const askedAfter = (page: Page, name: string | RegExp) =>
  sentBy(page, 'selectEstateClueContentList', () => tap(page, name))

test('the menus of the property clues send what they show, and "重置" clears only the menu "更多筛选"', async () => {
  const page = await openClues(full)
  await text(page, `共${cluesAround(full).length}条线索`).waitFor()

  await tap(page, '全部对象')
  await tap(page, '关联企业')
  await tap(page, '财产流向')
  // "关联企业" was tapped, but no kind of related enterprise was chosen before another menu was
  // opened. Such a half-made choice isn't sent, so `relevanceObjectType` stays empty.
  const flow = { pid: full.pid, isCompany: 1, estateFlowType: '10' }
  expect(await askedAfter(page, /^疑似流入/)).toMatchObject({ ...flow, relevanceObjectType: '' })

  await tap(page, '全部对象')
  // The object menu opens afresh: the kinds of related enterprises, such as "股东", are hidden until
  // "关联企业" is tapped again.
  expect(await button(page, '股东').count()).toBe(0)
  await tap(page, '关联企业')
  const narrowed = { ...flow, relevanceObjectType: 2, relevanceEntSubType: 1 }
  expect(await askedAfter(page, '股东')).toMatchObject(narrowed)
  await text(page, '持股比例').waitFor()

  await tap(page, '更多筛选')
  await askedAfter(page, /^货币资金/)
  // This period goes back seven full days and also includes today, so on 15 February it starts on
  // the 8th. "近7天" in the collection starts a day later.
  const week = { startTime: daysAgo(7), endTime: daysAgo(0) }
  expect(await askedAfter(page, '近七天')).toMatchObject({ ...narrowed, ...week, estateType: '01' })
  await text(page, /已帮您过滤出\d+条/).waitFor()
  // The reset empties the type and the dates, which belong to "更多筛选". The flow and the related
  // party were chosen in other menus and are sent again.
  expect(await askedAfter(page, '重置')).toMatchObject({ ...narrowed, estateType: '', startTime: '', endTime: '' })
  await button(page, '确定').waitFor({ state: 'detached' })
})

test('a tap on a name in the grey box of a clue opens its profile, and a tap elsewhere in the box opens the record', async () => {
  const page = await openClues(full)
  // A locator searches anew each time it is used, so this one still works after the page was left
  // and opened again with the back button.
  const tender = rows(page).filter({ hasText: '项目中标' }).first()
  const folding = (name: string) => tender.getByRole('button', { name, exact: true })
  await folding('展开').click()
  await folding('收起').click()
  await tender.getByText('中标后将产生').click()
  await tender.getByRole('button', { name: /网络科技/ }).click()
  await page.waitForURL(/pagesFilter\/detail/)

  await page.goBack()
  await tender.getByText('项目名称').click()
  await inFront(page).getByRole('heading', { name: '招投标详情' }).waitFor()

  await page.goBack()
  await rows(page).filter({ hasText: '估值：-' }).first().waitFor()
  const cutOff = rows(page).filter({ hasText: '取得电信许可' }).first()
  // The row has to be there before the count below, which doesn't wait and would also be 0 on an
  // empty page.
  await cutOff.waitFor()
  expect(await cutOff.getByText('许可证号').count()).toBe(0)
})

test('monitoring starts for the ticked related parties only, and stopping it also updates the pages further back', async () => {
  const page = await openClues(full, 'watcher')
  await tap(page, '财产监控')
  for (let row = 0; row < 11; row++) await ticks(page).nth(row).click()
  await panel(page).getByText('同时监控财产关联方11').waitFor()
  // The panel lists the parties in the order of `relationsOf`, so the first eleven are the ticked
  // ones. `toMatchObject` also compares the length of arrays, so a party that wasn't ticked would
  // make the check fail.
  const eleven = relationsOf(full).slice(0, 11)
  expect(await sentBy(page, 'estateMonitoring', () => tap(page, '监控'))).toMatchObject({
    selectedType: 1,
    monitorList: eleven.map(({ enterprise }) => ({ relatePid: enterprise.pid })),
  })
  await panel(page).waitFor({ state: 'detached' })
  await button(page, '已监控').waitFor()

  // Opens the profile and from there a second list of clues of the same enterprise. Monitoring is
  // stopped on that page, and the two taps on "返回" lead to the first list, whose button must have
  // changed too.
  await rows(page).getByRole('button', { name: full.name }).first().click()
  await tap(page, /^\d+ 财产线索/)
  await tap(page, '已监控')
  await button(page, '财产监控').waitFor()
  await tap(page, '返回')
  await page.waitForURL(/pagesFilter\/detail/)
  await tap(page, '返回')
  await button(page, '财产监控').waitFor()
})

test('the monitoring button changes even if the response comes after the user has closed the panel', async () => {
  const page = await openClues(full, 'impatient')
  const release = await holdBack(page, '**/estateMonitoring')
  await tap(page, '财产监控')
  // `sentBy` returns although the response is still held back. The panel can thus be closed before
  // `release()` lets the response through.
  await sentBy(page, 'estateMonitoring', () => tap(page, '监控'))
  await tap(page, '取消')
  release()
  await button(page, '已监控').waitFor()
})

test('the monitoring panel stays open if the server refuses, fits a low screen, and closes with the back button', async () => {
  const page = await openClues(unwatched)
  const size = page.viewportSize()!
  await page.setViewportSize({ width: 390, height: 420 })
  try {
    await tap(page, '财产监控')
    await tap(page, '监控')
    await toast(page, '暂不支持财产监控')
    // The difference is 0 if the content of the panel fits without scrolling.
    expect(await panel(page).evaluate(box => box.scrollHeight - box.clientHeight)).toBe(0)
    // The lower edge of the button must be on the screen: a button at 360 with a height of 44 ends
    // at 404, which is less than 420.
    const { y, height } = await placeOf(button(page, '取消'))
    expect(y + height).toBeLessThan(420)
    // One step back may close only the panel. The button awaited below is on the page beneath it.
    await page.evaluate(() => history.back())
    await panel(page).waitFor({ state: 'detached' })
    await button(page, '财产监控').waitFor()
  } finally {
    // Runs even if a check above fails, so the low screen doesn't remain for whatever uses this
    // page next.
    await page.setViewportSize(size)
  }
})

test("a person's profile leads to the person's property clues, where a spending restriction opens as that of a person", async () => {
  const owing = representativeOf(debtor)!
  const page = await openApp(`/pagesCheckPersonnel/pagesDetail/detail/detail?personId=${owing.personId}`, {
    token: 'sample copy clues reader',
  })
  // `cluesAround` also counts the clues of related parties, and `cluesOf` those of the person
  // alone. They are the totals before and after choosing "当前人员".
  const { length } = cluesAround(owing)
  // The id of a person goes into the same field as that of an enterprise, and `isCompany` tells
  // them apart: 2 here, 1 for an enterprise.
  expect(await askedAfter(page, `${length} 财产线索`)).toMatchObject({ pid: owing.personId, isCompany: 2 })
  await tap(page, '全部对象')
  await tap(page, '当前人员')
  await text(page, `共${cluesOf(owing).length}条线索`).waitFor()
  await tap(page, '线索类型')
  await tap(page, /^被限制高消费/)
  await button(page, '查看详情').first().click()
  await page.waitForURL(/restrictHighconsumption.*isCompany=2/)
})
