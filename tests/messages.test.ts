/*
 * Tests the pages on which a signed-in user manages messages, collected articles, visited entries,
 * saved searches and invoice titles. Most tests act like a user, then compare the request that was
 * sent, often read through sentBy, with what the page shows afterwards. They change data, so fresh
 * makes a new token for each test. With refuseOnce a single answer is replaced by an error, and
 * the same action can then be repeated with success.
 */
import dayjs from 'dayjs'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, giveClipboard, hasFocus, inFront, openApp, placeOf, rows, sentBy, tap, toast } from './browser'

const fresh = () => `sample copy ${crypto.randomUUID()}`
/**
 * The default is evaluated at each call, so two calls without a token get different ones.
 */
const open = (name: string, token = fresh()) => openApp(`/pagesUser/${name}`, { token })
const ticks = (page: Page) => rows(page).getByRole('checkbox')
const ticked = (page: Page) => inFront(page).getByRole('checkbox', { checked: true }).count()
const shows = (page: Page, text: string | RegExp) => inFront(page).getByText(text).first().waitFor()
/**
 * Without a question the name is undefined, and a dialog with any name matches.
 */
const confirm = (page: Page, question?: string) =>
  page.getByRole('alertdialog', { name: question, exact: true }).getByRole('button', { name: '确定' }).click()
/**
 * The route serves one request and is then used up, so a second attempt reaches the server. A
 * service that is called with a query needs this in its pattern, as in 'settingMsgListSwitch?*'.
 */
const refuseOnce = (page: Page, service: string) =>
  page.route(`**/${service}`, route => route.fulfill({ json: { code: '1001', msg: '服务繁忙' } }), { times: 1 })

/**
 * Plays a swipe to the left by one finger, from x 300 to 150, at a height 20 pixels below the top
 * of the row. Object.entries keeps the order of the keys, so the start comes before the move and
 * the end. The button 删除 is clicked only after that.
 */
async function swipeAway(page: Page, index: number) {
  const row = rows(page).nth(index)
  const { y } = await placeOf(row)
  await row.locator('.van-swipe-cell').evaluate((cell, clientY) => {
    for (const [type, clientX] of Object.entries({ touchstart: 300, touchmove: 150, touchend: 150 })) {
      const touches = [new Touch({ identifier: 1, target: cell, clientX, clientY })]
      cell.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
    }
  }, y + 20)
  await row.getByRole('button', { name: '删除' }).click()
}

test('messages can be filtered by type and time, and one that was opened is marked as read', async () => {
  const page = await open('notify/notify')
  const after = (...names: string[]) =>
    sentBy(page, 'notificationMsgPage', async () => {
      for (const name of names) await tap(page, name)
    })
  await rows(page).first().waitFor()
  // 近7天 counts back seven days from today: on the 8th it runs from the 1st at 00:00:00 to the 8th
  // at 23:59:59.
  const [today, weekAgo] = [0, 7].map(days => dayjs().subtract(days, 'day').format('YYYY-MM-DD'))
  expect(await after('消息时间', '近7天')).toMatchObject({
    msgType: '',
    startTime: `${weekAgo} 00:00:00`,
    endTime: `${today} 23:59:59`,
    sourceType: 2,
  })
  // The title of the menu now reads 近7天. Confirming the date picker unchanged gives today as the
  // start.
  expect(await after('近7天', '开始日期', '确认')).toMatchObject({ startTime: `${today} 00:00:00` })
  await button(page, '消息时间 已筛选').waitFor()
  await tap(page, `开始日期 ${today}`)
  // The picker opens again at the chosen date, with the focus on its year, the first four
  // characters of the date.
  await hasFocus(button(page, today.slice(0, 4)))
  await tap(page, '取消')
  expect(await after('重置')).toMatchObject({ startTime: '', endTime: '' })
  expect(await after('消息类型', '系统通知')).toMatchObject({ msgType: 1, pageCurrent: 1 })

  const release = rows(page).filter({ hasText: '版本更新通知' })
  await release.getByRole('img', { name: '未读' }).waitFor()
  // Waiting for the answer starts before the click, so it cannot be missed.
  await Promise.all([page.waitForResponse('**/settingAllRead?*'), release.getByRole('heading').click()])
  await page.waitForURL('**/updateDescription')
  await page.goBack()
  await release.getByRole('img', { name: '未读' }).waitFor({ state: 'detached' })
})

test('deleting messages removes only ticked ones that the filter shows, and they stay ticked if the server refuses', async () => {
  const page = await open('notify/notify')
  await tap(page, '编辑')
  await page.getByRole('menuitem', { name: '批量删除' }).click()
  await hasFocus(inFront(page).getByRole('heading', { name: '消息通知' }))
  await ticks(page).first().click()
  await tap(page, '消息类型')
  await tap(page, '风险监控')
  await ticks(page).nth(1).click()
  await ticks(page).nth(2).click()

  const remove = (name: string) => sentBy(page, 'settingMsgDelete', () => tap(page, name).then(() => confirm(page)))
  await refuseOnce(page, 'settingMsgDelete')
  const ids = await remove('批量删除')
  await toast(page, '服务繁忙')
  // Three messages were ticked, one of them before the filter was set. Only the two ticked under
  // the filter are sent, and after the refusal both are still ticked.
  expect([ids.length, await ticked(page)]).toEqual([2, 2])
  expect(await remove('批量删除')).toEqual(ids)

  await button(page, '删除').waitFor()
  // The next deletion is expected to send ten ids, so the tenth row must be there first.
  await rows(page).nth(9).waitFor()
  const loaded = await remove('删除')
  expect([loaded.length, loaded.filter((id: string) => ids.includes(id))]).toEqual([10, []])
})

test('a message switch is disabled until the settings load, keeps its state, and turns back if the server refuses', async () => {
  const page = await open('notifySet/notifySet')
  // Without a state the switch is found whether it is on or off; with checked, waiting for the
  // locator also checks the position.
  const risks = (state: object) => inFront(page).getByRole('switch', { name: '风险监控', ...state })
  await Promise.all([page.waitForResponse('**/settingMsgListSwitch?*'), risks({ checked: true }).click()])

  await refuseOnce(page, 'getMsgSetting')
  await page.reload()
  await button(page, /点击重试/).waitFor()
  // The failed loading must leave the switches disabled, or a user could change a setting whose
  // real value is unknown.
  await inFront(page).locator('.van-switch--disabled').nth(1).waitFor()
  await tap(page, /点击重试/)
  await inFront(page).getByRole('switch', { name: '系统通知', checked: true }).waitFor()

  await refuseOnce(page, 'settingMsgListSwitch?*')
  await risks({ checked: false }).click()
  await toast(page, '服务繁忙')
  await risks({ checked: false }).waitFor()
})

test('after a collected article is removed, all others are still listed, and a removed policy loses its star on the home page', async () => {
  const page = await openApp('/', { token: fresh() })
  const stars = () => rows(page).getByRole('button', { name: '取消收藏' }).count()
  await expect.poll(stars).toBe(3)
  await tap(page, '我的')
  await tap(page, '17 收藏')
  await shows(page, '共收藏了12条新闻')
  await swipeAway(page, 0)
  await shows(page, '共收藏了11条新闻')
  await button(page, /加载|没有更多了/).scrollIntoViewIfNeeded()
  await button(page, '没有更多了').waitFor()
  const texts = await rows(page).allTextContents()
  // Removing a row moves the later ones up by one. With pages of ten, asking for the second page
  // afterwards would skip the old eleventh row. Eleven different texts show that none is lost or
  // listed twice.
  expect([texts.length, new Set(texts).size]).toEqual([11, 11])

  for (const name of ['政策', '政策类型', '政策通知', '新闻', '政策']) await tap(page, name)
  await shows(page, '共收藏了3条政策')
  expect((await sentBy(page, 'deleteByRefId', () => swipeAway(page, 0))).collectType).toBe(1)
  await shows(page, '共收藏了2条政策')
  await page.goBack()
  // One article and one policy were removed, so 17 became 15.
  await button(page, '15 收藏').waitFor()
  await tap(page, '首页')
  await expect.poll(stars).toBe(2)
})

test('the page "我的足迹" stays in edit mode after a change of tab, and deletes only the loaded entries after "全选"', async () => {
  const page = await open('myFooter/myFooter?openchek=3')
  const all = inFront(page).getByRole('checkbox', { name: '全选' })
  await rows(page).first().waitFor()
  await tap(page, '编辑')
  await all.click()
  await tap(page, '人员')
  await shows(page, '功能正在开发中')
  expect(await button(page, /^(取消|清空|删除)$/).count()).toBe(0)
  await tap(page, '企业')
  await ticks(page).nth(19).waitFor()
  // The checkboxes are still there, so edit mode outlived the change of tab, but the ticks did
  // not.
  expect(await ticked(page)).toBe(0)

  await all.click()
  await tap(page, '删除')
  const [request] = await Promise.all([page.waitForRequest('**/deleteBrowse?*'), confirm(page)])
  // The ids travel in the query, separated by commas: the twenty loaded entries and no others.
  expect(new URL(request.url()).searchParams.get('ids')!.split(',')).toHaveLength(20)
  await button(page, '编辑').waitFor()
})

test('each tab of the saved searches deletes only its own ticked entries, and reloads after a visit to the search', async () => {
  const page = await open('mySubscribe/mySubscribe')
  await tap(page, '删除')
  await ticks(page).first().click()
  await tap(page, '高级搜索')
  await tap(page, '删除')
  await button(page, '完成').waitFor()
  // The tick on the first tab must not count here, so there is nothing to delete yet.
  expect(await button(page, '删除').isDisabled()).toBe(true)
  await inFront(page).getByRole('checkbox', { name: '全选' }).click()
  await tap(page, '删除')
  await page.getByText('确定删除全部订阅？').waitFor()
  const { ids, ...others } = await sentBy(page, 'appDeleteAdvanceSearch', () => confirm(page))
  expect([ids.length, others]).toEqual([3, { type: 2 }])

  await tap(page, '去试试吧')
  await page.waitForURL('**/filter/filter')
  await Promise.all([page.waitForRequest('**/appAdvanceSearchList'), page.goBack()])
  await tap(page, '查企业')
  await tap(page, '删除')
  // The tick set on this tab at the beginning has survived the deletion on the other tab and the
  // visit to the search.
  await expect.poll(() => ticked(page)).toBe(1)
})

test('an invoice title can be filled in from a suggestion, edited, copied and deleted', async () => {
  const page = await open('invoiceHead/invoiceHead')
  await giveClipboard(page)
  const field = (name: string) => inFront(page).getByPlaceholder(name)
  await tap(page, '添加发票抬头')
  await field('单位名称').fill('负重建材')
  // The field for the tax number is hidden while the name is being completed, and can be filled
  // again once a suggestion was tapped.
  await field('15-20位').waitFor({ state: 'hidden' })
  await tap(page, '合肥负重建材有限公司')
  await field('15-20位').fill('123456789012345')
  await tap(page, '保存')
  await tap(page, '编辑')
  await field('开户银行名称').fill('某银行')
  await tap(page, '保存')
  await tap(page, '复制')
  await toast(page, '成功复制全部发票信息')
  // Empty fields are copied too, as a label with nothing behind it.
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(
    '企业名称：合肥负重建材有限公司\n企业税号：123456789012345\n企业地址：\n电话号码：\n开户银行：某银行\n银行账户：',
  )
  // Runs for 3, 2 and 1, and each deletion must be confirmed before the next. The message after
  // the loop appears only if no title is left.
  for (let left = 3; left; left--) await tap(page, '删除').then(() => confirm(page, '提示，确定要删除发票抬头？'))
  await shows(page, '您还没有添加发票抬头哦')
})
