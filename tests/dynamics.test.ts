/*
 * Tests the feed of monitored risks and the list of collected entries: the filters they send, and
 * what happens to rows that are read, collected, swiped or deleted. `askedAfter` ties an action to
 * the request it causes, and `unfiltered` is the body that the expected filters are built on.
 * Where order or place matters, a test measures a row, changes the data through a route or a tap,
 * and measures again. The enterprises come from the server's own sample data, so the tests need no
 * copied ids.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { daysAgo } from '../server/data/dates.ts'
import { notable } from '../server/data/enterprises.ts'
import { idOf, representativeOf } from '../server/data/parties.ts'
import {
  blankPage,
  button,
  drawnText,
  holdBack,
  inFront,
  openApp,
  placeOf,
  rows,
  swipeLeft,
  tap,
  toast,
} from './browser'

const { debtor, script } = notable()
const tab = '/pages/trends/trends'
/**
 * Tests that collect, delete or stop the monitoring use a name that no other test here has, so
 * they don't change the rows of another test. "reads" is shared.
 */
const open = (address: string, user: string) => openApp(address, { token: `sample copy dynamics ${user}` })
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words).first()
const count = (page: Page) => text(page, /为您监控到风险\d+条/)

/** Runs `act`, and returns the body of the request that it sends for the first page of the list. */
async function askedAfter(page: Page, act: () => Promise<unknown>) {
  const isFirstPage = (url: string, body: string | null) =>
    /searchDynamicState|searchCollectList/.test(url) && body!.includes('"pageCurrent":1,')
  // The wait is set up before `act` starts, as the request may leave before `act` has finished.
  const [sent] = await Promise.all([page.waitForRequest(sent => isFirstPage(sent.url(), sent.postData())), act()])
  return sent.postDataJSON()
}

const chip = (page: Page, section: string, name: string) =>
  inFront(page).getByRole('region', { name: section, exact: true }).getByRole('button', { name, exact: true })

/**
 * Compared with `toEqual`, so the body may contain no further field with a value. A field that is
 * added to the request has to be added here too.
 */
const unfiltered = {
  pageCurrent: 1,
  pageSize: 10,
  groupId: '',
  riskType: [],
  riskGrade: '',
  startTime: '',
  endTime: '',
}

test('the filters of the monitoring feed combine and survive a change of tab, and a reset keeps the chosen group', async () => {
  const page = await open(tab, 'filters')
  await count(page).waitFor()
  await tap(page, '更多')
  await text(page, '999+').waitFor()
  // The id of the group is read from the request, and later expectations use it to show that the
  // group is still chosen.
  const { groupId } = await askedAfter(page, () => tap(page, '重点客户'))
  await chip(page, '动态类型', '司法').click()
  await chip(page, '司法风险', '开庭公告').click()
  await chip(page, '风险等级', '中风险').click()
  await tap(page, '近7天')
  await tap(page, '确定')
  await text(page, /^开庭公告：为您监控到风险\d+条/).waitFor()
  await tap(page, '首页')
  const base = { ...unfiltered, read: true, supervisoryStatus: '0', groupId }
  // "近7天" includes today, so it starts six days ago: 6 + 1 = 7 days.
  const days = { startTime: daysAgo(6), endTime: daysAgo(0) }
  expect(await askedAfter(page, () => tap(page, '动态'))).toEqual({ ...base, ...days, riskType: [1013], riskGrade: 2 })

  await tap(page, '更多')
  // The reset sends its request at once, before "确定". Type, grade and days are gone from it, and
  // `groupId` stays.
  expect(await askedAfter(page, () => tap(page, '重置'))).toEqual(base)
  await tap(page, '确定')
  await tap(page, '供应商')
  await text(page, '暂无数据～').waitFor()
})

test('a new entry at the top of the monitoring feed does not move the rows that the user has scrolled to', async () => {
  const page = await open(tab, 'news')
  await rows(page).nth(9).scrollIntoViewIfNeeded()
  await rows(page).nth(15).waitFor({ state: 'attached' })
  const { y } = await placeOf(rows(page).nth(12))
  const shown = await rows(page).count()
  await page.route('**/searchDynamicState', async route => {
    const json = await (await route.fetch()).json()
    const { list } = json.data
    // Puts a copy of the first entry with another id on top and drops the last one, so the answer
    // keeps its length, as when a new entry pushes the others down.
    json.data.list = [{ ...list[0], detailId: 'new' }, ...list.slice(0, -1)]
    json.data.totalCount++
    await route.fulfill({ json })
  })
  await tap(page, '首页')
  await tap(page, '动态')
  await expect.poll(() => rows(page).count()).toBe(shown + 1)
  // With one row more above it, the row that was at index 12 is now at 13. It must stand within 2
  // pixels of its old height.
  expect(Math.abs((await rows(page).nth(13).boundingBox())!.y - y)).toBeLessThan(2)
})

test('an entry of the monitoring feed turns grey once it is read, and its menu can collect it or stop the monitoring', async () => {
  const page = await open(`/pagesMonitore/monitoreList/monitoreDetail?pid=${debtor.pid}&entName=负重`, 'cards')
  await count(page).waitFor()
  await tap(page, '风险类型')
  await chip(page, '风险类型', '司法风险').click()
  await chip(page, '司法风险', '立案信息').click()
  await tap(page, '确定')
  await rows(page).nth(4).waitFor()
  // Looks for an unread card from the fifth on. `card` then finds it by this position, which works
  // only as long as the order of the cards stays the same.
  const unread = await rows(page).evaluateAll(cards =>
    cards.findIndex((card, index) => index > 3 && !card.querySelector('.read')),
  )
  const card = rows(page).nth(unread)
  // The button with the case number opens another page than the card itself, and must not mark the
  // entry as read.
  await card.getByRole('button', { name: /号$/ }).click()
  await page.waitForURL('**/caseDetail?*')
  await page.goBack()
  expect(await card.locator('.read').count()).toBe(0)

  const place = await placeOf(card)
  await card.getByText('立案日期').click()
  await page.waitForURL('**/filingInformation?*')
  await page.goBack()
  await card.locator('.read').waitFor()
  // Compares the whole box, so turning grey may neither move the card nor change its size.
  await expect.poll(() => card.boundingBox()).toEqual(place)

  const choose = async (name: RegExp) => {
    await card.getByRole('button', { name: '更多操作' }).click()
    await inFront(page).getByRole('menuitem', { name }).click()
  }
  // The `^` is needed: "收藏" is also part of "取消收藏", the name of the item once the entry is
  // collected.
  await choose(/^收藏/)
  await toast(page, '收藏成功')
  await choose(/^取消收藏/)
  await toast(page, '已取消收藏')
  await choose(/^取消监控/)
  await text(page, '暂无数据～').waitFor()
  expect(await inFront(page).getByText('已监控', { exact: true }).count()).toBe(0)
})

const personId = idOf(representativeOf(debtor)!)

// prettier-ignore
test.each([
  [`monitoreList/monitoreDetail?personId=${personId}&isTime=1&riskGrade=1&riskName=高风险`, '高风险', { supervisoryStatus: 2, personId, riskGrade: 1 }],
  ['trends/trends?isToday=1', '今天', { supervisoryStatus: '0', startTime: daysAgo(0), endTime: daysAgo(0) }],
])('the feed %s opens with the filter in its address applied and highlighted', async (address, title, fields) => {
  const page = await blankPage()
  // The page exists before the address is opened, so the very first request for the list can be
  // caught.
  expect(await askedAfter(page, () => open(`/pagesMonitore/${address}`, 'reads'))).toEqual({ ...unfiltered, read: true, ...fields })
  expect(await button(page, title).getAttribute('class')).toContain('text-theme')
})

test('deleting a collected entry removes only this one, and it comes back if the server refuses', async () => {
  const page = await blankPage()
  await page.route('**/searchCollectList', async route => {
    const json = await (await route.fetch()).json()
    // The rows arrive without `collect`, so deleting has to work for rows that lack this field.
    for (const row of json.data.list) delete row.collect
    await route.fulfill({ json })
  })
  await open('/pagesMonitore/collect/collect', 'collection')
  const times = () => rows(page).locator('time').allTextContents()
  const deleteFirst = async () => {
    await swipeLeft(rows(page).first())
    await rows(page).first().getByRole('button', { name: '删除' }).click()
  }
  await rows(page).first().waitFor()
  const [first, second, third] = await times()
  // Refuses only the first deletion. The row must be back at the top afterwards, and the two
  // deletions in the loop reach the server.
  await page.route('**/add*RiskCollect', route => route.fulfill({ json: { code: '1001', msg: '系统繁忙' } }), {
    times: 1,
  })
  await deleteFirst()
  await toast(page, '系统繁忙')
  expect((await times())[0]).toBe(first)

  for (const next of [second, third]) {
    await Promise.all([page.waitForResponse('**/add*RiskCollect'), deleteFirst()])
    // Waits until no hidden part is left in a row and the next entry is on top, so the following
    // swipe can't hit the row that is leaving.
    await expect
      .poll(async () => [await inFront(page).locator('article [hidden]').count(), (await times())[0]])
      .toEqual([0, next])
  }
  await expect
    .poll(async () => {
      // Each round scrolls to the bottom as it is at that moment, since the list grows with each
      // page that loads.
      await inFront(page)
        .locator('.page-scroller')
        .evaluate(scroller => scroller.scrollTo(0, scroller.scrollHeight))
      return text(page, '没有更多了').isVisible()
    })
    .toBe(true)
  // Deleting shifts the entries that are still to be loaded. A skipped entry would lower the
  // count, and a repeated one would make the set smaller than the list.
  expect([(await times()).length, new Set(await times()).size]).toEqual([23, 23])
})

test('a row that is swiped open to show "删除" stays open when the row above it is deleted', async () => {
  const page = await open('/pagesMonitore/collect/collect', 'swiped')
  // The first deletion stays without an answer while the second row is swiped, so one row is open
  // when the other disappears.
  const release = await holdBack(page, '**/add*RiskCollect')
  await swipeLeft(rows(page).first())
  await rows(page).first().getByRole('button', { name: '删除' }).click()
  await swipeLeft(rows(page).nth(1))
  // An open cell is recognised by a negative shift in its style, such as `translate3d(-65px, 0,
  // 0)`.
  const opened = rows(page).filter({ has: page.locator('.van-swipe-cell__wrapper[style*="(-"]') })
  const swiped = await drawnText(opened)
  release()
  await toast(page, '操作成功')
  await expect.poll(() => opened.allInnerTexts()).toEqual([swiped])
})

test('a script in a changed business scope shows as text, both in the monitoring feed and on its page', async () => {
  const page = await open(`/pagesMonitore/trends/trends?pid=${script.pid}`, 'reads')
  await tap(page, '风险类型')
  await chip(page, '风险类型', '工商风险').click()
  await chip(page, '工商风险', '经营范围变更').click()
  await tap(page, '确定')
  await text(page, 'window.changeScript').click()
  await page.waitForURL('**/businessDetail?index=10&*')
  await text(page, '<script>window.changeScript = true</script>').waitFor()
  // Had the script run, it would have left this property on `window`.
  expect(await page.evaluate(() => 'changeScript' in window)).toBe(false)
})

test('after a sign-in as another user in a second browser tab, the monitoring feed no longer has the old filter', async () => {
  const page = await open(tab, 'session')
  await drawnText(rows(page).first())
  await page.route('**/searchDynamicState', route => route.fulfill({ json: { code: '4035', msg: '登录失效' } }), {
    times: 1,
  })
  // Chooses the group that must not survive the change of user. Its request is the one that gets
  // the answer for an expired session.
  await tap(page, '重点客户')
  await tap(page, '立即去监控')
  await page.waitForURL('**/phoneLogin')
  // Does what a sign-in in another tab would do to the shared storage. The value is JSON, so it
  // has quotes of its own.
  await page.evaluate(() => localStorage.setItem('token', '"sample copy dynamics next"'))
  await page.goBack()
  await button(page, '全部').waitFor()
  expect(await askedAfter(page, () => tap(page, '动态'))).toMatchObject({ groupId: '' })
  await button(page, '重点客户').waitFor()
})
