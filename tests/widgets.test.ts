/*
 * Tries out single widgets, most of them in a demo section that `openWidget` opens. Buttons of the
 * demo change what the widget is given, and the tests check what it then shows or reports, for
 * example in a status line or a counter of taps. The pictures and the letter index are checked in
 * pages of the app instead. Counts and positions are often read only once, so a wait for some
 * visible sign of the change has to come first.
 */
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { blankPage, button, hasFocus, inFront, openApp, openWidget, placeOf } from './browser'

test('a row of tags is collapsed to one line, and collapses again when the enterprise changes', async () => {
  const { section, tap } = await openWidget('tags')
  const row = section.locator('.min-w-full').first()
  // Chips on the same line share their top edge, so the number of different tops is the number of
  // lines: 10, 10, 34 gives 2.
  const lines = () =>
    row.evaluate(({ children }) => new Set([...children].map(chip => chip.getBoundingClientRect().top)).size)
  // Tells whether a chip sticks out by more than 30 px. In a row 300 px wide, a chip from 290 to
  // 335 does, one that ends at 330 doesn't.
  const beyond = () =>
    row.evaluate(({ children, clientWidth }) =>
      [...children].some(chip => (chip as HTMLElement).offsetLeft + chip.clientWidth > clientWidth + 30),
    )
  expect([await lines(), await row.locator('span').count(), await beyond()]).toEqual([1, 4, false])
  await tap('展开')
  expect([await lines(), await row.locator('span').count()]).toEqual([2, 9])
  // The tap on "展开" must not count as a tap on the row around it.
  await section.getByText('点击了0次').waitFor()
  await tap('换企业')
  await row.getByText('被执行人', { exact: true }).waitFor()
  expect([await lines(), await row.getByRole('button').count()]).toEqual([1, 0])
  // Returns to the first enterprise, whose tags were expanded before. They must be collapsed
  // again.
  await tap('换企业')
  await row.getByRole('button', { name: '展开' }).waitFor()
  expect(await lines()).toBe(1)
})

test('a text has "展开" only if lines are cut off, and a tap on it does not open the row', async () => {
  const { section, tap } = await openWidget('texts')
  const links = section.getByRole('button', { name: '展开', exact: true })
  expect(await links.count()).toBe(0)
  await tap('文字长短')
  // A click fails if several elements match, so this also checks that just one text is cut off.
  await links.click()
  await tap('收起')
  await links.waitFor()
  await section.getByText('点击了0次').waitFor()
})

test('a collapsible box has "展开" only while its content is too tall', async () => {
  const { section, tap } = await openWidget('fold')
  const controls = section.getByRole('button', { name: '展开' })
  expect(await controls.count()).toBe(1)
  await tap('加一行')
  await tap('加一行')
  // `nth` counts from zero: the two added lines must have made a second box too tall.
  await controls.nth(1).waitFor()
  await tap('长短互换')
  await expect.poll(() => controls.count()).toBe(1)
})

test('a picture that fails to load is replaced by the default one until it gets another address', async () => {
  const { section, tap } = await openWidget('avatars')
  const picture = section.locator('img').last()
  await expect.poll(() => picture.getAttribute('src')).toBe('/static/imgs/default.png')
  await tap('换图片')
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth && image.getAttribute('src')))
    .toBe('/static/icon.svg?http')
})

test.each([
  ['an enterprise that was found', '/pagesQuery/result/result?name=云屿&keyword=云屿', 'article'],
  ['an enterprise that was visited', '/pagesQuery/queryList/queryList', 'section:has-text("浏览历史")'],
  ['a shareholder', `/pagesFilter/detail/detail?pid=${notable().full.pid}`, 'button:has-text("持股比例")'],
  ['a scanned person', '/pagesCheckPersonnel/pagesRiskScan/scanInfo/scanInfo', 'div:has(> h2:has-text("张三"))'],
])('the picture of %s shows, though its address names no host', async (_, address, place) => {
  const picture = '/static/icon.svg'
  const page = await blankPage()
  // Must be set up before the app opens, or the first responses would keep their own pictures. A
  // `"logo":null` becomes `"logo":"/static/icon.svg"`, so entries without a picture get one too.
  await page.route('**/api/v1/**', async route => {
    const response = await route.fetch()
    const body = (await response.text()).replaceAll(/"(logo|url|imgUrl)":("[^"]*"|null)/g, `"$1":"${picture}"`)
    await route.fulfill({ response, body })
  })
  await openApp(address, { token: 'sample', lifeData: { vuex_personName: '张三', vuex_imageUrl: picture } })
  await inFront(page).locator(place).first().locator(`img[src="${picture}"]`).first().waitFor()
})

test('the action sheet reports the tapped choice and is closed after coming back', async () => {
  const { page, section, tap } = await openWidget('actionSheet')
  const sheet = section.getByRole('dialog')
  // Both ways of leaving are tried on the same sheet, so the later openings also show that it can
  // be opened again.
  for (const leave of [() => tap('关闭'), () => page.goBack()]) {
    await tap('监控中')
    await sheet.getByText('取消监控').waitFor()
    await leave()
    await sheet.waitFor({ state: 'hidden' })
  }
  await tap('监控中')
  await sheet.getByText('查看监控动态').click()
  await inFront(page).getByLabel('事件', { exact: true }).waitFor()
  await page.goBack()
  // The choice has opened another page, so the report can be read only after going back. The sheet
  // must not reappear then.
  await expect.poll(() => section.getByRole('status').innerText()).toBe('1')
  await sheet.waitFor({ state: 'hidden' })
})

test('an open dialog keeps the keyboard focus inside, and Escape returns the focus to the button', async () => {
  const { page, section, tap } = await openWidget('actionSheet')
  const sheet = section.getByRole('dialog')
  await tap('监控中')
  await tap('关闭')
  await sheet.waitFor({ state: 'hidden' })
  // The focus is checked on the second opening, so it has to move into the sheet even after an
  // earlier close.
  await tap('监控中')
  await hasFocus(sheet)
  for (let steps = 0; steps < 8; steps++) {
    await page.keyboard.press('Tab')
    // After the last control, the focus moves to the browser's own controls, and `activeElement` is the body.
    expect(
      await sheet.evaluate(dialog =>
        [document.body, ...dialog.querySelectorAll('*'), dialog].includes(document.activeElement!),
      ),
    ).toBe(true)
  }
  await page.keyboard.press('Escape')
  await hasFocus(section.getByRole('button', { name: '监控中' }))
})

test('the announcements rotate and report which one was tapped, and without any the bar disappears', async () => {
  const { section, tap } = await openWidget('announcements')
  const tapShown = () =>
    section.locator('.van-swipe').evaluate(line => {
      // `elementFromPoint` only finds what is inside the window, hence the scrolling. Finding,
      // clicking and reading happen in one go, so the bar can't rotate in between.
      line.scrollIntoView({ block: 'center' })
      const { x, y, height } = line.getBoundingClientRect()
      const shown = document.elementFromPoint(x + 9, y + height / 2)!.closest('button')!
      shown.click()
      return shown.innerText
    })
  const titles = new Set<string>()
  // Every attempt taps, but a title seen before doesn't enlarge the set. The poll stops at the
  // first new title, so the second entry is the one tapped last, and the status must name it.
  await expect.poll(async () => titles.add(await tapShown()).size).toBe(2)
  expect(await section.getByRole('status').innerText()).toBe([...titles][1])
  const lines = section.locator('.van-swipe button')
  for (const left of [2, 1]) {
    await tap('少一条')
    await expect.poll(() => lines.count()).toBe(left)
  }
  // With one announcement left, the bar must keep showing that one.
  await expect.poll(tapShown).toBe(await lines.innerText())
  await tap('少一条')
  await section.getByText('公告', { exact: true }).waitFor({ state: 'detached' })
})

test('the styles of a widget override those shared by all widgets, so that a letter stands above its cities', async () => {
  const page = await openApp('/pagesIndex/address/address')
  const letter = await placeOf(inFront(page).locator('.van-index-anchor').first())
  const city = await placeOf(button(page, '北京市').first())
  // A letter at 100 with a height of 32 needs its first city at 132 or lower down. Side by side or
  // overlapping, the two would fail this.
  expect(letter.y + letter.height).toBeLessThanOrEqual(city.y)
})
