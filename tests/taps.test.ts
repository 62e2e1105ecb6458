/*
 * Checks where a tap lands: on the small buttons in rows, around them, and twice in quick
 * succession. The first tests measure an element with `placeOf`, then click at coordinates through
 * `probe`, which reports the button that was hit and keeps the click from it. The later tests let
 * the clicks work and look at the address, the open dialog or the events that reach the window.
 * Listeners and arrays that a test puts into the page belong to the loaded document, so they have
 * to be installed after the page is opened.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { companies, notable } from '../server/data/enterprises'
import { everybody } from '../server/data/people'
import { blankPage, button, holdBack, inFront, openApp, openOnNewPhone, placeOf, rows, swipeLeft, tap } from './browser'

const { full } = notable()
const [{ personId, name: personName }] = everybody()

/**
 * An address such as `basicInfo?sel=1` doesn't name an enterprise, so the enterprise and the
 * person are handed over as stored values.
 */
const openList = (address: string, { pid, name } = full) =>
  openApp(`/${address}`, {
    token: 'sample',
    lifeData: { vuex_pid: pid, vuex_entName: name, vuex_personId: personId, vuex_personName: personName },
  })
const openTab = (sel: number) => openList(`pagesBasic/basicInfo/basicInfo?sel=${sel}`)

/**
 * Returns a function that taps a point of the page. Its result is the text of the tapped button. The button itself does
 * nothing.
 */
async function probe(page: Page) {
  // The handle refers to the array inside the page, so later calls can read what the listener has
  // added since.
  const pressed = await page.evaluateHandle(() => {
    const texts: string[] = []
    const note = (tap: Event) => {
      const button = (tap.target as Element).closest('button')
      // A click outside a button isn't stopped: it still reaches the app, and the result is an
      // empty text.
      if (!button) return
      tap.stopPropagation()
      texts.push(button.textContent!.trim())
    }
    // Listening on the window in the capture phase puts `note` ahead of the listeners on the
    // button, so stopping the event there keeps them from running.
    addEventListener('click', note, true)
    return texts
  })
  return async (x: number, y: number) => {
    await page.mouse.click(x, y)
    // `splice(0)` also empties the array, so each result covers one tap and not those before it.
    return pressed.evaluate(texts => texts.splice(0).join())
  }
}

/**
 * Keeps 2 pixels inside the box, so that rounding can't move a tap off the element. A box with x
 * 100 and width 50 gives left 102 and right 148.
 */
async function edgesOf(element: Locator) {
  const { x, y, width, height } = await placeOf(element)
  return { left: x + 2, right: x + width - 2, top: y + 2, bottom: y + height - 2, middle: y + height / 2 }
}

async function expectWholeTextToLead(element: Locator, tapAt: Awaited<ReturnType<typeof probe>>) {
  const text = (await element.textContent())!.trim()
  const { left, right, top, middle, bottom } = await edgesOf(element)
  // Three positions across and three down make nine taps, including the four corners.
  for (const x of [left, (left + right) / 2, right])
    for (const y of [top, middle, bottom]) expect(await tapAt(x, y)).toBe(text)
}

test("a tap anywhere on a shareholder's name reaches the name, and a tap anywhere on the tag below it the tag", async () => {
  const page = await openTab(1)
  // The name and the tag are both buttons in this row. Disabled buttons are left out, as a tap on
  // them leads nowhere.
  const buttons = rows(page).filter({ hasText: '大股东' }).first().getByRole('button', { disabled: false })
  await buttons.first().waitFor()
  const tapAt = await probe(page)
  for (const element of await buttons.all()) await expectWholeTextToLead(element, tapAt)
})

test('a tap on or just below one of four phone numbers reaches this number, but a tap on the text above it does not', async () => {
  const page = await blankPage()
  const contactList = ['0571-88880001', '0571-88880002', '0571-88880003', '0571-88880004']
  const list = [{ pid: 'a1', entName: '星河公司', relType: '相同联系电话', contactList }]
  // The route has to be in place before the tab opens, because the list is requested while the
  // page loads. The one row has four numbers, so they lie close together.
  await page.route('**/suspectRelList', route => route.fulfill({ json: { code: '0000', data: { list } } }))
  await openTab(12)
  await button(page, contactList[0]).waitFor()
  const tapAt = await probe(page)
  for (const contact of contactList) await expectWholeTextToLead(button(page, contact), tapAt)

  const last = await edgesOf(button(page, contactList[3]))
  // `bottom` lies 2 pixels inside the box, so this tap is 6 pixels below the number, and the next
  // one, which must miss, 18 pixels below. The tap above the first number is 7 pixels over its
  // upper edge.
  expect(await tapAt(last.right - 10, last.bottom + 8)).toBe(contactList[3])
  expect(await tapAt(last.right - 10, last.bottom + 20)).toBe('')
  const first = await edgesOf(button(page, contactList[0]))
  expect(await tapAt(first.left + 10, first.top - 9)).toBe('')
})

test('a tap on the texts or the margin of a row opens the row, but not through an open menu that covers it', async () => {
  const page = await openTab(14)
  const row = rows(page).nth(4)
  const name = (await row.getByRole('button').textContent())!.trim()
  const date = await edgesOf(row.getByText(/^发布于/))
  // The places are measured before the menu opens and used again after the tab is reopened, so
  // both taps on the date hit the same point.
  const { left, bottom } = await edgesOf(row)
  await inFront(page).getByRole('button', { name: '经验要求' }).click()
  await inFront(page).getByText('3-5年(').waitFor()
  const tapAt = await probe(page)
  // The menu may have a button of its own at this point, so the test demands just that the row
  // isn't reached.
  expect(await tapAt(date.left + 5, date.middle)).not.toBe(name)
  await openTab(14)
  await row.waitFor()
  // The reopened tab has no menu. It needs a new probe, because the listener of the first one went
  // with the old document.
  const tapAgainAt = await probe(page)
  expect([await tapAgainAt(date.left + 5, date.middle), await tapAgainAt(left, bottom - 2)]).toEqual([name, name])
})

test('a tap on a corner of a tag does not reach the button beside the tag, but a tap between the two does', async () => {
  const page = await openTab(3)
  const tag = rows(page).getByText('存续', { exact: true }).first()
  const { x, y, width, height } = await placeOf(tag)
  const tapAt = await probe(page)
  // These four points are 1 pixel inside the corners of the tag, where a larger tap area of the
  // neighbour would show first. The last tap, 2 pixels to the right of the tag, belongs to the
  // neighbour.
  for (const right of [x + 1, x + width - 1])
    for (const down of [y + 1, y + height - 1]) expect(await tapAt(right, down)).toBe('')
  expect(await tapAt(x + width + 2, y + height / 2)).toBe('股权结构')
})

const [investor] = companies()
const members = `groupId=${full.pid}&name=裁判文书&pos=1&type=207&category=susong&cdx=1`

// prettier-ignore
test.each([
  ['does what its row does', 'pagesBasic/basicInfo/basicInfo?sel=9', 'pagesBasic/joinShareHoldInfo/joinShareholderInfo'],
  ['does what its row does', 'pagesLaw/lawIndex/lawIndex?sel=11', 'pagesLaw/relationshipDetail/relationshipDetail'],
  ['does what its row does', 'pagesBussiness/bussinessInfo/bussinessInfo?sel=4', 'pagesBussiness/competitor/competitor'],
  ['does what its row does', `enterpriseGroup/judicialCases/legalcommonTab?${members}`, 'pagesLaw/lawIndex/lawIndex'],
  ['opens its profile where its row does nothing', 'pagesBasic/basicInfo/basicInfo?sel=3', 'pagesFilter/detail/detail'],
  ['opens its profile where its row does nothing', 'pagesCheckPersonnel/pagesBasic/basicInfo/basicInfo?sel=1', 'pagesFilter/detail/detail'],
])("an enterprise's logo, up to its outermost corner, %s: %s", async (_, list, opened) => {
  const page = await openList(list, investor)
  // Picks a row whose enterprise can be tapped, as a logo in another row has nothing to open.
  const linked = rows(page).filter({ has: page.locator('button.text-theme.tap-area') })
  const { x, y, width, height } = await placeOf(linked.locator('span.rounded-chip[aria-hidden]').first())
  // Clicks by coordinates, 1 pixel inside the lower right corner of the box. A click on the
  // locator would aim at the middle and miss the rounded corner.
  await page.mouse.click(x + width - 1, y + height - 1)
  await page.waitForURL(`**/${opened}?*`)
})

test.each([
  ['法定代表人', 'pagesBasic/basicInfo/basicInfo?sel=0', 'pagesCheckPersonnel/pagesDetail/detail/detail'],
  ['代表性合作企业：', 'pagesCheckPersonnel/pagesBasic/basicInfo/basicInfo?sel=9', 'pagesFilter/detail/detail'],
])('the whole line "%s" opens one profile', async (label, list, opened) => {
  const page = await openList(list)
  const line = inFront(page).locator('dl > div').filter({ hasText: label }).first()
  // The label and the button are tapped in turn. Between them the test waits for the list's
  // address, so that the second click can't fall on the page that is closing.
  for (const part of [line.getByText(label), line.getByRole('button').first()]) {
    await part.click()
    await page.waitForURL(`**/${opened}?*`)
    await page.goBack()
    await page.waitForURL(`**/${list}`)
  }
})

/** Opens a page as on an iPhone, where `detail` is 1 for every click, also for the second of a double tap. */
async function openOnIphone(address: string) {
  // The script counts only for pages loaded after it is added, so an icon is opened first. Its
  // address also supplies the origin for `address`.
  const page = await openOnNewPhone('/static/icon.svg', { token: 'sample' })
  await page.addInitScript(() => {
    const count = (tap: Event) => Object.defineProperty(tap, 'detail', { value: 1 })
    addEventListener('click', count, true)
  })
  await page.goto(new URL(address, page.url()).href)
  return page
}

test('a double tap on the back arrow closes one page, and a double tap in a dialog does not answer the next dialog', async () => {
  const page = await openOnIphone('/dev/trial?name=1')
  // Leaves three pages on the stack: 1, 2 and 3. The double tap on the arrow must uncover 2. If
  // both taps counted, 1 would appear.
  for (const name of ['2', '3']) {
    await inFront(page).getByLabel('地址').fill(`/dev/trial?name=${name}`)
    await tap(page, 'navigateTo')
    await inFront(page)
      .getByRole('heading', { name: `试验 ${name}` })
      .waitFor()
  }
  await button(page, '返回').dblclick()
  await inFront(page).getByRole('heading', { name: '试验 2' }).waitFor()
  await tap(page, 'dialogs')
  // The first dialog may already cover the button, so this click comes from a script, which
  // doesn't need a free spot on the screen.
  await button(page, 'dialogs').evaluate((button: HTMLElement) => button.click())
  const question = page.getByRole('alertdialog')
  await question.getByRole('button', { name: '取消' }).dblclick()
  // This click needs a dialog that is still open. If the double tap had answered both, it would
  // find no button and time out.
  await question.getByRole('button', { name: '取消' }).click()
  await question.waitFor({ state: 'detached' })
  expect(await page.locator('.page').count()).toBe(2)
})

test('a double tap on a place in the search results chooses it, and does not tap or zoom the map beneath', async () => {
  const page = await openOnIphone('/pagesScenario/vicinityEnterprise/vicinityEnterpriseApp?device=ios')
  await tap(page, '搜索地点')
  await inFront(page).getByPlaceholder('请输入企业名称或地址').fill('上海')
  // The pattern contains the characters of a tag, so the name has to appear as plain text and not
  // as bold type.
  const place = button(page, /^上海\s?<b>创意园/)
  await place.waitFor()
  const reached = await page.evaluateHandle(() => {
    const taps: string[] = []
    for (const kind of ['click', 'dblclick']) addEventListener(kind, () => taps.push(kind))
    return taps
  })
  await place.dblclick()
  await inFront(page)
    .getByText(/距您.*上海市/)
    .first()
    .waitFor()
  // The first click reaches the window. The second click and the `dblclick` event must be stopped
  // on the way, or they would be in this list too.
  expect(await reached.jsonValue()).toEqual(['click'])
})

test('a row that appears between two quick taps opens at the second tap, and a third tap does nothing on the new page', async () => {
  const page = await blankPage()
  // The rows are held back, so the first tap falls on the loading page, at a point where a row
  // appears later.
  const release = await holdBack(page, '**/searchBrowsePage')
  await openApp('/pagesUser/myFooter/myFooter', { token: 'sample' })
  const { x, y } = await placeOf(inFront(page).getByRole('status', { name: '加载中' }))
  const reached = await page.evaluateHandle(() => {
    // However slow the machine is, these taps follow each other at once.
    Object.defineProperty(Event.prototype, 'timeStamp', { get: () => 0 })
    const places: string[] = []
    addEventListener('click', () => places.push(location.pathname))
    return places
  })
  // The mouse moves once, before the first tap. Another movement would make `spaceTaps` put a
  // distant press between the taps, and they would no longer count as quick.
  await page.mouse.move(x + 150, y + 60)
  const tapHere = async () => {
    await page.mouse.down()
    await page.mouse.up()
  }
  await tapHere()
  release()
  await rows(page).first().waitFor()
  await tapHere()
  await page.waitForURL('**/pagesFilter/detail/detail?*')
  await tapHere()
  // The third tap adds no entry because its click never gets to the window. The array can still be
  // read, as the app changes the page without loading a new document.
  expect(await reached.jsonValue()).toEqual(Array(2).fill('/pagesUser/myFooter/myFooter'))
})

test.each([
  ['beside an open menu', '/pagesUser/notify/notify', (page: Page) => tap(page, '编辑')],
  ['on a row that is swiped open', '/pagesUser/cardHolder/cardHolder', (page: Page) => swipeLeft(rows(page).first())],
])('a double tap %s closes it and opens nothing', async (_, address, open) => {
  const page = await openApp(address, { token: 'sample' })
  await rows(page).first().waitFor()
  await open(page)
  await button(page, '收起').waitFor()
  const { y, height } = await placeOf(rows(page).first())
  const reached = await page.evaluateHandle(() => {
    // The app recognises a double tap by the time between two taps. Here this time is always 0, even on a slow machine.
    Object.defineProperty(Event.prototype, 'timeStamp', { get: () => 0 })
    const names: (string | null)[] = []
    const note = (tap: Event) => {
      const name = (tap.target as Element).closest('button')?.ariaLabel ?? 'the row'
      // `note` runs before the app's listeners, so it waits for a timeout to see whether one of
      // them has prevented the click.
      setTimeout(() => names.push(tap.defaultPrevented ? 'nothing' : name))
    }
    addEventListener('click', note, true)
    return names
  })
  // The taps are 1 pixel apart, as a finger rarely hits the same point twice. The first lands on
  // the "收起" button, the second on what is there afterwards.
  for (const x of [100, 101]) await page.touchscreen.tap(x, y + height / 2)
  await expect.poll(() => reached.jsonValue()).toEqual(['收起', 'nothing'])
  await button(page, '收起').waitFor({ state: 'detached' })
})

test('a swipe that begins beside an open menu closes the menu', async () => {
  const page = await openApp('/pagesUser/notify/notify', { token: 'sample' })
  await rows(page).nth(3).waitFor()
  await tap(page, '编辑')
  // The swipe starts on the fourth row, outside the menu, so a plain tap isn't the only way to
  // close it.
  await swipeLeft(rows(page).nth(3))
  await inFront(page).getByRole('menu').waitFor({ state: 'detached' })
})
