/*
 * Checks the pages on intellectual property: lists with filters, search and sorting, and detail
 * pages with section links. Expected names and ids are taken from the data modules of the test
 * server, so they follow its data, whereas many totals are written out as numbers and have to be
 * adapted when that data changes. The tests open an address through open or openList, which store
 * the enterprise that the pages then show. Since the lists reload after a tap, the helpers total
 * and marked return polling assertions and not plain values.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { apps } from '../server/data/intellect/apps'
import { patents } from '../server/data/intellect/patents'
import { trademarks } from '../server/data/intellect/trademarks'
import {
  blankPage,
  button,
  drawnText,
  giveClipboard,
  holdBack,
  inFront,
  openApp,
  rows,
  tap,
  toast,
  wayUp,
} from './browser'

const { full, debtor } = notable()
/**
 * The tests rely on the order of this data: the second trademark must still have registration
 * steps in the future.
 */
const [firstMark, futureMark] = trademarks.of(full)

/**
 * The enterprise goes into lifeData and not into the address. Fields in "more" are spread last, so
 * they override the ones set here.
 */
const open = (address: string, { pid, name } = full, more = {}) =>
  openApp(`/pagesIntelle/${address}`, {
    token: 'sample copy intellect',
    lifeData: { vuex_pid: pid, vuex_entName: name, vuex_selName: '知识产权', ...more },
  })
const openList = (sel: number, more = {}) => open(`eltappsd/eltappsd?sel=${sel}`, full, more)
const appAddress = (number: number) => `eltappsd/detail?obj={"appId":"${apps.of(full)[number].id}"}`

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
/**
 * Returns an assertion that reads the total again until it fits, for example 36 from "共36条". The
 * matcher must be awaited, or nothing is checked.
 */
const total = (page: Page) => expect.poll(async () => Number(/\d+/.exec(await text(page, /^共\d+[条个]/).innerText())))
const group = (page: Page, name: string) => inFront(page).getByRole('group', { name })
const anchors = (page: Page) => inFront(page).getByRole('navigation', { name: '本页内容' })
const marked = (page: Page) => expect.poll(() => anchors(page).locator('[aria-current=true]').innerText())
const isLit = (page: Page, name: string) => button(page, name).evaluate(title => title.classList.contains('text-theme'))

async function search(page: Page, word: string) {
  await inFront(page).getByRole('searchbox').fill(word)
  await inFront(page).getByRole('searchbox').press('Enter')
}

/**
 * Taps the first matching option and returns the count in its label, so "发明 (2)" gives 2. The
 * label is read before the tap because the tap may change it. A label without a count gives NaN,
 * which equals no total.
 */
async function pick(page: Page, option: RegExp, within = inFront(page)) {
  const chosen = within.getByRole('button', { name: option }).first()
  const count = Number(/\((\d+)\)/.exec(await chosen.innerText())?.[1])
  await chosen.click()
  return count
}

const gapOver = (page: Page, name: string) => wayUp(inFront(page).locator(`[data-anchor="${name}"]`), anchors(page))

test('the trademarks can be filtered by keyword and class together, and a tap on a picture enlarges it', async () => {
  const page = await openList(11)
  await total(page).toBe(36)
  await inFront(page).getByRole('button', { name: '查看商标图片' }).first().click()
  await page.getByRole('dialog', { name: '图片预览' }).waitFor()
  // The tap on the picture must open only the preview and not the page of the trademark.
  expect(page.url()).toContain('eltappsd')
  await page.goBack()

  await search(page, '没有这个商标')
  await text(page, '暂无数据～').waitFor()
  await search(page, '优选')
  await total(page).toBe(2)
  await tap(page, '国际分类')
  await total(page).toBe(2)
  // The argument is evaluated first, so the option is tapped before the total is polled. The list
  // must then shrink to the count that the option promised.
  await total(page).toBe(await pick(page, /^\d+类 /))

  await tap(page, '清空')
  await tap(page, /^\d+类 /)
  await expect.poll(() => button(page, /^\d+类 .*\(\d+\)/).count()).toBeGreaterThan(4)

  await tap(page, /^历史商标信息 \d+/)
  await button(page, '国际分类').waitFor()
  await text(page, '曾经公开的数据').waitFor()
})

test.each([
  [0, '0', 1],
  [1, '0', 0],
  [4, '0', 0],
  [11, '1', 0],
])(
  'list %i with the group flag %s shows the name of the enterprise %i times in its header',
  async (sel, vuex_group, count) => {
    const page = await openList(sel, { vuex_group })
    // The name is counted just once below, without polling. Before the list is drawn, an expected
    // 0 would be met for the wrong reason.
    await rows(page).first().waitFor()
    expect(await inFront(page).locator('header').getByText(full.name).count()).toBe(count)
  },
)

test('the page of a trademark scrolls to a tapped section name, and highlights the section that the user scrolls to', async () => {
  // Opens the first trademark, whose transfer section must be reachable by a tap on its name as
  // well as by scrolling.
  const page = await open(`appbrand/detail?id=${firstMark.id}`)
  await anchors(page).getByText('商标转让信息').click()
  await expect.poll(() => gapOver(page, '商标转让信息')).toBeLessThan(2)
  await marked(page).toBe('商标转让信息')

  // Scrolling to the place where the page already is fires no scroll event, so each attempt has to
  // differ from the last. ++nudge % 2 gives 1, 0, 1, 0 and so on. A title at 340 px is scrolled by
  // 241 and lands at 99. The next attempt scrolls by -1 and puts it at 100, the one after by 1.
  let nudge = 0
  await expect
    .poll(async () => {
      const dates = inFront(page).getByText('法律节点')
      await dates.evaluate(
        (title, by) => title.closest('.page-scroller')!.scrollBy(0, title.getBoundingClientRect().top - 100 + by),
        ++nudge % 2,
      )
      return anchors(page).locator('[aria-current=true]').innerText()
    })
    .toBe('商标基础信息')
  // At the very end of the page the last section must be highlighted.
  await inFront(page)
    .locator('.page-scroller')
    .evaluate(scroller => scroller.scrollTo(0, scroller.scrollHeight))
  await marked(page).toBe('商标转让信息')
})

test('the registration steps of a trademark that lie in the future are not marked as done', async () => {
  const page = await open(`appbrand/detail?id=${futureMark.id}`)
  await text(page, '初审公告').first().waitFor()
  expect(await inFront(page).getByRole('img', { name: '已完成' }).count()).toBe(1)
})

test('"查看所有商标" lists the trademarks of the applicant, even if another enterprise was opened last', async () => {
  // The store names another enterprise than the owner of the trademark, so a list built from the
  // stored one would show the wrong total and header.
  const page = await open(`appbrand/detail?applyNo=${firstMark.applyNo}`, debtor)
  await tap(page, '查看所有商标')
  await total(page).toBe(36)
  await inFront(page).locator('header').getByText(full.name).waitFor()
})

test('the patents can be filtered by type or year after a keyword search, and sorted by date', async () => {
  const page = await openList(10)
  await total(page).toBe(27)
  await search(page, '装置')
  await total(page).toBe(3)
  await tap(page, '专利类型')
  await total(page).toBe(await pick(page, /^(发明|实用|外观)/))
  await tap(page, '清空')
  // More than three results means that clearing removed the keyword too, since the keyword alone
  // leaves three.
  await total(page).toBeGreaterThan(3)
  await tap(page, '更多筛选')
  const years = group(page, '申请日期').getByRole('button', { name: /\(\d+\)/ })
  await expect.poll(() => years.count()).toBeLessThan(8)
  // Takes a year with two to nine patents, because a single row could not show any sorting.
  const count = await pick(page, /^20\d\d\s*\([2-9]\)/, group(page, '申请日期'))
  await text(page, new RegExp(`已帮您过滤出\\s*${count}\\s*条数据`)).waitFor()
  await tap(page, '确定')

  const dates = async () => (await rows(page).allInnerTexts()).map(row => /申请日期：\s*(\S+)/.exec(row)![1])
  await drawnText(rows(page).first())
  // Sorted as text, so the dates must be written in a form whose text order is also their order in
  // time.
  const found = (await dates()).sort()
  expect(found).toHaveLength(count)
  await tap(page, '排序')
  await tap(page, '按申请日期从晚到早排序')
  // toReversed returns a copy. With reverse, found itself would be turned round and the comparison
  // for the ascending order below would fail.
  await expect.poll(dates).toEqual(found.toReversed())
  await tap(page, '排序')
  await tap(page, '按申请日期从早到晚排序')
  await expect.poll(dates).toEqual(found)
})

test('the page of a patent scrolls to the section name tapped last, and shows a substitute for a broken figure', async () => {
  const page = await open(`patentdetail/detail?id=${patents.of(full)[0].id}`)
  await inFront(page).getByRole('heading', { name: '基础信息' }).click()
  // The tap on the heading folds the section, which removes its content from the page and does not
  // merely hide it.
  await text(page, '申请/代理机构').waitFor({ state: 'detached' })
  expect(await text(page, '本申请公开了').count()).toBe(0)

  // dispatchEvent neither scrolls nor waits for the element to be ready, so the second tap can
  // come while the page still scrolls for the first. The last one must win.
  await anchors(page).getByText('权利要求').dispatchEvent('click')
  await anchors(page).getByText('说明书').dispatchEvent('click')
  await expect.poll(() => gapOver(page, '说明书')).toBeLessThan(2)
  await marked(page).toBe('说明书')
  await button(page, '查看附图3').locator('img[src$="default.png"]').waitFor()
})

test.each([
  [0, '商标详情', firstMark.name],
  [1, '专利详情', patents.of(full)[0].applyNo],
])("pledge %i opens the page %s, and a pledge of another kind can't be opened", async (index, title, shown) => {
  const page = await openList(2)
  await rows(page).nth(2).waitFor()
  // The third pledge is of a kind without a page, so its row offers no button.
  expect(await rows(page).nth(2).getByRole('button').count()).toBe(0)
  await rows(page).nth(index).click()
  await text(page, title).waitFor()
  await inFront(page).getByText(shown, { exact: true }).waitFor()
})

test('among the standards, choosing a level drops a chosen status that the level lacks, and "重置" also clears the year', async () => {
  const page = await openList(5)
  const [levels, states] = [group(page, '标准级别'), group(page, '标准状态')]
  await tap(page, '标准级别')
  await total(page).toBe(await pick(page, /^即将实施/, states))
  await pick(page, /^行业标准/, levels)
  await total(page).toBe(2)
  // The total equals the full count of the new level, so the status chosen before no longer
  // restricts the list.
  await total(page).toBe(await pick(page, /^地方标准/, levels))
  const counted = states.getByRole('button', { name: /\(\d+\)/ })
  // Only options with a number in brackets are counted as available, and for this level that is a
  // single one.
  expect(await counted.allInnerTexts()).toEqual([expect.stringMatching(/^废止/)])
  await tap(page, '确定')
  // A filter in use changes the accessible name of its title as well as its colour, which is why
  // the name with "已筛选" is used from here on.
  expect(await isLit(page, '标准级别 已筛选')).toBe(true)

  await tap(page, '发布时间')
  await total(page).toBe(await pick(page, /^20\d\d/))
  await tap(page, '标准级别 已筛选')
  await tap(page, '重置')
  await total(page).toBe(16)
  // The reset in one filter must switch off both titles, including the year that was chosen in the
  // other.
  expect([await isLit(page, '标准级别'), await isLit(page, '发布时间')]).toEqual([false, false])
  await tap(page, '标准级别')
  await states.getByRole('button', { name: /^即将实施\s*\(4\)/ }).waitFor()
})

test('a website opens with a notice about third-party sites, and a copyright opens with its full name', async () => {
  const page = await openList(6)
  await rows(page).nth(1).click()
  await text(page, '第三方网站').waitFor()
  await inFront(page).frameLocator('iframe').getByRole('heading', { name: '示例网站' }).waitFor()

  await openList(7)
  await rows(page).nth(1).click()
  await text(page, '软件全称').waitFor()
  // The name holds &, %, # and +, characters that get lost or changed when a text passes through
  // an address without being encoded.
  await text(page, 'R&D 100% C#与C++代码检查软件').waitFor()
})

test('the name of an official WeChat account can be copied, its QR code saved, and the account shared', async () => {
  const page = await openList(3)
  await giveClipboard(page)
  await tap(page, 'yunyu_1')
  await toast(page, '复制成功')
  await tap(page, '云屿的二维码')
  await button(page, '微信号：yunyu_1').waitFor()
  await tap(page, '保存到本地')
  await toast(page, '保存成功！')

  // Without navigator.share the page has to fall back to copying a download address. Below, a
  // substitute for share keeps the object it was given, so that its content can be compared.
  await page.evaluate(() => Object.assign(navigator, { share: undefined }))
  await tap(page, '分享到微信')
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toMatch(/^http.*\/web\/download$/)
  await page.evaluate(() =>
    Object.assign(navigator, { share: async (shared: object) => Object.assign(window, { shared }) }),
  )
  await tap(page, '分享到微信')
  expect(await page.evaluate('shared')).toMatchObject({ title: '云屿', text: '微信号：yunyu_1' })
})

test('a mini program with a broken QR code has no QR icon, and expanding its text does not open its page', async () => {
  const page = await openList(1)
  await rows(page)
    .first()
    .getByRole('button', { name: /二维码/ })
    .waitFor()
  await rows(page)
    .nth(1)
    .getByRole('button', { name: /二维码/ })
    .waitFor({ state: 'detached' })
  await button(page, '展开').first().click()
  // "收起" belongs to the list, so finding it shows that the tap did not open the page of the mini
  // program. Only the tap on the heading does.
  await button(page, '收起').waitFor()
  await rows(page).first().getByRole('heading').click()
  await text(page, '主体企业名称').waitFor()
})

test('an app without an iOS version shows its Android data, and leads to the Android ranking', async () => {
  const page = await open(appAddress(1))
  await text(page, 'v4.0.1').waitFor()
  await tap(page, 'IOS 端')
  await toast(page, '暂无ios端APP~')
  await tap(page, 'APP榜单查询')
  await inFront(page).getByRole('img', { name: '第3名' }).waitFor()
  expect(page.url()).toContain('type=android')

  await tap(page, '榜单类别')
  await tap(page, '付费榜')
  await search(page, '助手')
  await rows(page).first().getByRole('heading', { name: /助手/ }).click()
  await text(page, 'APP排名').waitFor()
})

test('a late response for Android does not show under the iOS tab, and a failed request for iOS can be retried', async () => {
  const page = await open(appAddress(0))
  await text(page, 'v4.0.0').waitFor()
  // Keeps the Android response waiting until the user has moved on to the iOS tab, where the first
  // request is made to fail.
  const release = await holdBack(page, '**/getBuAppInfoDetails?type=android*')
  await tap(page, '安卓端')
  await page.route(
    '**/getBuAppInfoDetails?type=ios*',
    route => route.fulfill({ json: { code: '1001', msg: '繁忙' } }),
    { times: 1 },
  )
  await tap(page, 'IOS 端')
  await button(page, '加载失败，点击重试').waitFor()
  const late = page.waitForResponse('**/getBuAppInfoDetails?type=android*')
  release()
  await (await late).finished()
  // The late Android response has arrived in full by now. Had it replaced the state of the iOS
  // tab, the retry button would be gone and this tap would fail.
  await tap(page, '加载失败，点击重试')
  await text(page, 'v4.0.0').waitFor()
})

test('trademarks whose counts failed to load can be searched and filtered, and a tap on the sub-tab loads the counts', async () => {
  const page = await blankPage()
  await page.route('**/getCategoryStatistic?*', route => route.fulfill({ json: { code: '5000', msg: '系统繁忙' } }))
  await openList(11)
  await rows(page).first().waitFor()
  await button(page, '国际分类').waitFor()
  const data = { shangbiaolists: { name: '商标信息', count: 36 } }
  // The newer route takes precedence over the failing one, so the counts can be loaded from here
  // on without removing the old route.
  await page.route('**/getCategoryStatistic?*', route => route.fulfill({ json: { code: '0000', data } }))
  await tap(page, '商标信息')
  await button(page, '历史商标信息 0').waitFor() // the server leaves out a count of 0
})
