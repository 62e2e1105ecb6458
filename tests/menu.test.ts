/*
 * Drives menus, a filter bar and filter panels in a browser, and checks what a user sees and which
 * events come out. The first tests work on the sections 'menus' and 'filterBar', which openSection
 * opens and equips with readers for title colours, ticked options and the event log. The later
 * ones open whole pages, change the size of the screen with resize, and use isInSight to find out
 * whether a part can still be reached. The expected event lists are compared as a whole, so they
 * fix the order of the events and rule out extra ones.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { button, inFront, openApp, openWidget, rows, tap, toast } from './browser'

const THEME = 'rgb(23, 120, 255)'

/**
 * The readers query the page anew at each call. A menu title is looked up with expanded: false, so
 * it matches only while its menu is closed, and an element without an expanded state, such as an
 * option with the same text, does not match.
 */
async function openSection(name: string) {
  const { page, section, tap } = await openWidget(name)
  const colour = (label: string) =>
    section
      .getByRole('button', { name: label, exact: true, expanded: false })
      .evaluate(button => getComputedStyle(button).color)
  // Only a comma followed by a space separates events, so the JSON text
  // {"startShareRatio":"5","endShareRatio":"50"} stays one entry. An empty status gives a list
  // with one empty string, not an empty list.
  const events = async () => (await section.getByRole('status').innerText()).split(', ')
  const ticked = () => section.getByRole('button', { pressed: true }).allInnerTexts()
  return { page, section, tap, colour, events, ticked }
}

const scrolled = (page: Page) => page.locator('.page-scroller').evaluate(element => element.scrollTop)

test('a chosen option highlights the title of its menu, and stays selected when the counts change', async () => {
  const { section, tap, colour, ticked } = await openSection('menus')
  // This finds nothing until the option is chosen, because the title then takes over the option's
  // text without its count. With exact, the option 注销(36) itself does not match.
  const title = section.getByRole('button', { name: '注销', exact: true, expanded: false })
  await tap('状态')
  await tap('注销(36)')
  await title.waitFor()
  expect(await colour('注销')).toBe(THEME)
  expect(await colour('年份')).not.toBe(THEME)

  await tap('次序颠倒')
  await title.click()
  expect(await ticked()).toEqual(['注销(36)'])
  await tap('收起')
  await tap('只剩存续')
  await title.click()
  // The label of the ticked option went from 注销(36) to 注销, so the selection must not hang on the
  // text with the count.
  expect(await ticked()).toEqual(['注销'])
  await tap('不限')
  expect(await colour('状态')).not.toBe(THEME)
})

test('opening another menu emits only "open", and choosing an option emits "close" before "change"', async () => {
  const { page, tap, events } = await openSection('menus')
  await tap('状态')
  await tap('年份')
  await tap('年份')
  await tap('状态')
  await tap('不限')
  await tap('更多筛选')
  // Going back has to close the open panel without a choice, hence the final 'close 3' with no
  // 'change' after it.
  await page.goBack()
  // The numbers are the positions of the menus: 状态 is 0, 年份 is 1 and 更多筛选 is 3. Moving from 状态 to
  // 年份 gives 'open 1' with no 'close 0' before it, while the second tap on 年份 gives 'close 1'.
  await expect
    .poll(events)
    .toEqual(['open 0', 'open 1', 'close 1', 'open 0', 'close 0', 'change 0', 'open 3', 'close 3'])
})

test('picking a date from a menu panel leaves the panel open, and the page behind it does not scroll', async () => {
  const { page, section, tap } = await openSection('menus')
  await tap('更多筛选')
  await tap('开始日期')
  await tap('确认')
  // The date picker has to be gone first, or it could still catch the mouse that is to rest on the
  // panel.
  await section.getByText('开始时间').waitFor({ state: 'hidden' })
  // The mouse wheel acts where the pointer is, so the hover aims the first turn at the panel.
  await section.getByText('停用').hover()
  const place = await scrolled(page)
  await page.mouse.wheel(0, 300)
  await tap('确定')
  await page.mouse.wheel(0, 20)
  // This one sum checks both turns of the wheel: the 300 over the open panel must move the page by
  // nothing, and the 20 after closing by exactly 20. Polling is needed because wheel does not wait
  // for the scrolling to end.
  await expect.poll(() => scrolled(page)).toBe(place + 20)
})

test('the content of a menu panel is created anew at each opening, but that of the first menu is kept', async () => {
  const { section, tap } = await openSection('menus')
  const [first, later] = ['一直留着', '打开时才有'].map(text => section.getByPlaceholder(text))
  // Before any menu was opened, the field of the first menu already exists, and the other does
  // not.
  expect([await first.count(), await later.count()]).toEqual([1, 0])
  for (const [menu, box] of [
    ['常驻', first],
    ['后来', later],
  ] as const) {
    // Open and fill, then close and open again. Only a field that was kept in between still holds
    // its text.
    await tap(menu)
    await box.fill('文字')
    await tap(menu)
    await tap(menu)
  }
  expect([await first.inputValue(), await later.inputValue()]).toEqual(['文字', ''])
})

test('a menu with several choices shows the number of results, from 1000 on as "999+", and can be reset', async () => {
  const { section, tap, events, ticked } = await openSection('filterBar')
  await tap('省份')
  await tap('广东省')
  await section.getByText('已帮您过滤出999条数据').waitFor()
  await tap('浙江省(400)')
  await section.getByText('已帮您过滤出999+条数据').waitFor()
  expect(await ticked()).toEqual(['广东省', '浙江省(400)'])
  await tap('重置')
  await tap('省份')
  expect(await ticked()).toEqual([])
  await tap('重置')
  // The number is how many options are chosen. The last reset has nothing left to clear and still
  // emits 'change 0'.
  expect(await events()).toEqual(['change 1', 'change 2', 'change 0', 'change 0'])
})

test('a share range from 60 to 50 is refused, and the fields are empty after the page has reset the menu', async () => {
  const { page, section, tap, events } = await openSection('filterBar')
  await tap('持股')
  await section.getByLabel('最低比例').fill('60')
  await section.getByLabel('最高比例').fill('50')
  await tap('确定')
  await toast(page, '最高比例输入错误')
  await section.getByLabel('最低比例').fill('5')
  await tap('确定')
  // 确定 was tapped twice but there is one event, so the refused range from 60 to 50 emitted
  // nothing.
  expect(await events()).toEqual(['{"startShareRatio":"5","endShareRatio":"50"}'])
  await tap('清掉持股')
  await tap('持股')
  expect(await section.getByLabel('最高比例').inputValue()).toBe('')
})

test('a page that clears its keyword clears the search box too, and the box emits events only for what the user does', async () => {
  const { section, tap, events } = await openSection('filterBar')
  const box = section.getByPlaceholder('请输入企业名')
  expect(await box.inputValue()).toBe('星河')
  await tap('清掉关键字')
  await expect.poll(() => box.inputValue()).toBe('')
  await box.fill('上海')
  await box.press('Enter')
  await tap('清空')
  await box.fill('北京')
  await tap('搜索')
  // The log starts with 上海, so neither the initial 星河 nor its removal by the page emitted an
  // event. Enter gives 'search' before 'filter', and 清空 gives an empty 'input' and 'filter' before
  // 'clear'.
  expect(await events()).toEqual([
    'input 上海',
    'search 上海',
    'filter 上海',
    'input ',
    'filter ',
    'clear',
    'input 北京',
    'custom',
    'search 北京',
    'filter 北京',
  ])
})

const { pid } = notable().full
const credit = '/pagesJudicial/creditDigData/list'

async function resize(page: Page, width: number, height: number) {
  const usual = page.viewportSize()!
  // The usual size is read before the change and put back when the test ends, even if it fails.
  onTestFinished(() => page.setViewportSize(usual))
  await page.setViewportSize({ width, height })
}

/**
 * Tells whether a part is on the screen and not covered. It looks up the topmost element at two
 * points, 10% and 90% down the part: for a top of 200 and a height of 100, at 210 and 290. A child
 * found there counts as the part itself. Outside the viewport elementFromPoint gives null, and
 * contains(null) is false.
 */
const isInSight = (part: Locator) =>
  part.evaluate(element => {
    const { left, top, width, height } = element.getBoundingClientRect()
    const reached = [0.1, 0.9].map(share => document.elementFromPoint(left + width / 3, top + height * share))
    return reached.every(found => element.contains(found))
  })

test.each<[string, string, string, string?]>([
  ['search', '/pagesQuery/queryList/queryList?keyword=科技', '最低人数'],
  ['telephone search', '/pagesScenario/findPhone/query?keyword=科技', '最低金额', '注册资本'],
  ['credit search', credit, '最低金额'],
  ['members of a group', `/enterpriseGroup/baseInfo/memberEnterprise?pid=${pid}&groupId=${pid}`, '最低资本'],
])(
  'while the keyboard is open, a number field in the filter panel of the %s stays visible, and so does "确定"',
  async (_, address, name, folded) => {
    const page = await openApp(address, { token: 'sample' })
    await tap(page, '更多筛选')
    // The fourth entry of a case names a group that is folded at first, so its field can be tapped
    // only after 展开.
    if (folded) await inFront(page).getByRole('group', { name: folded }).getByRole('button', { name: '展开' }).tap()
    const field = inFront(page).getByPlaceholder(name).first()
    await field.tap()
    // The lower height takes the place of the keyboard. It comes after the tap, so the field
    // already has the focus and must be brought back into view.
    await resize(page, 390, 400)
    await page.keyboard.type('5')
    await expect.poll(() => isInSight(field)).toBe(true)
    expect(await isInSight(button(page, '确定'))).toBe(true)
  },
)

test('an open filter panel stays below its menu bar when the phone is turned', async () => {
  const page = await openApp(credit, { token: 'sample' })
  await tap(page, '更多筛选')
  const gap = () =>
    button(page, '更多筛选').evaluate(title => {
      const panel = title.nextElementSibling!.getBoundingClientRect()
      return panel.top - title.getBoundingClientRect().bottom
    })
  const before = await gap()
  await resize(page, 844, 390)
  await expect.poll(gap).toBeCloseTo(before)
})

test('in landscape all options of a filter panel can be tapped, and scrolling down reaches "确定"', async () => {
  const page = await openApp(credit, { token: 'sample' })
  await rows(page).first().waitFor()
  await resize(page, 844, 340)
  await tap(page, '更多筛选')
  await tap(page, '发生日期')
  await tap(page, '地区筛选')
  // Playwright's hover waits until the element itself would receive the pointer, so it fails if
  // something covers the option. It also leaves the mouse over the panel for the wheel below.
  await inFront(page).getByRole('checkbox', { name: '北京市', exact: true }).hover()
  await expect
    .poll(async () => {
      // Each round of the poll scrolls 300 pixels further, until the button comes into sight or
      // the time runs out.
      await page.mouse.wheel(0, 300)
      return isInSight(button(page, '确定'))
    })
    .toBe(true)
})
