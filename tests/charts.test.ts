/*
 * Drives the chart pages in a browser and checks what a user sees and touches: readable names,
 * nodes that stay in place, late or failed responses, gestures and saved pictures. The expected
 * names and counts come from the same server data that the app displays, so the tests hold few
 * fixed values. A typical test opens a chart, measures a node with `middleOf`, acts, waits by
 * polling and then measures again. Responses are often held back or replaced by routes, which have
 * to be in place before the step that sends the request. Locators look up their element anew at
 * each use, so one locator can follow a button through redraws.
 */
import { buffer } from 'node:stream/consumers'
import type { Locator, Page } from 'playwright-core'
import { describe, expect, test } from 'vitest'
import { companies, notable, type Enterprise } from '../server/data/enterprises'
import { legalRepresentative, type Person } from '../server/data/people'
import { beneficiariesOf, sharesHeldBy, sharesOf } from '../server/data/shares'
import { blankPage, button, holdBack, inFront, openApp, openOnNewPhone, placeOf, rows, tap, toast } from './browser'

const { full, bank, debtor, signs } = notable()
const signedIn = { token: 'sample copy charts' }
/**
 * Without a second argument the chart is about `signs`. Tests that need several shareholders or
 * long loading paths pass `full.pid` instead.
 */
const chartOf = (code: string, pid = signs.pid) => `/pagesFilter/charts/index?code=${code}&pid=${pid}`
/**
 * A highlighted part of a chart has nodes of its own inside `[data-bright]`. They are left out
 * here, so that selecting a node doesn't change the counts and the order that the tests compare.
 */
const nodes = (page: Page) => inFront(page).locator('[data-node]:not([data-bright] *)')
/**
 * Rounds to whole pixels, so that positions can be compared with `toEqual` despite small
 * fractions. For example, x = 10.4 and width = 21 give 20.9, which becomes 21.
 */
const middleOf = async (node: Locator) => {
  const { x, y, width, height } = await placeOf(node)
  return { x: Math.round(x + width / 2), y: Math.round(y + height / 2) }
}

/**
 * Moves with the mouse in four steps, so that the chart gets several move events, as in a real
 * drag, and not a single jump.
 */
async function drag(page: Page, from: { x: number; y: number }, right: number, down: number) {
  await page.mouse.move(from.x, from.y)
  await page.mouse.down()
  await page.mouse.move(from.x + right, from.y + down, { steps: 4 })
  await page.mouse.up()
}

/**
 * Playwright's `touchscreen` can only tap, so this sends touch events through the DevTools
 * protocol. The offsets are relative to `from`: with `right` = 60, the finger is at +20, +40 and
 * +60 after the three moves.
 */
async function swipe(page: Page, from: { x: number; y: number }, right: number, down: number) {
  const screen = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', part: number) =>
    screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: from.x + right * part, y: from.y + down * part }],
    })
  await touch('touchStart', 0)
  for (const part of [1 / 3, 2 / 3, 1]) await touch('touchMove', part)
  // The protocol wants an empty list of points for `touchEnd`, as no finger is left on the screen.
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await screen.detach()
}

/**
 * Runs in the page. Finds the names in the chart that can be read. Such a name is at least 8.4 px high, isn't dimmed or
 * covered, and at least its beginning is on the screen.
 */
function readNames([subject, first]: string[]) {
  // Playwright sends the source of this function to the browser. It therefore can't use helpers,
  // constants or imports of this module, and its argument and result have to be plain data.
  const chart = document.querySelector('.page:not([inert]) [aria-label=图谱]')!
  const { left, right, top, bottom } = chart.closest('.touch-none')!.getBoundingClientRect()
  // While a selection is highlighted, the names are read from the bright nodes, as the ordinary
  // ones lie dimmed behind them.
  const lit = chart.querySelectorAll<SVGGElement>('[data-bright] [data-node]')
  const drawn = lit.length ? lit : chart.querySelectorAll<SVGGElement>('[data-node]')
  // Only nodes for enterprises and persons count. The other nodes are categories, buttons such as "展开" (show more), and
  // labels above a node.
  const nodes = [...drawn].filter(node => !/^\d+$|more$|^tip/.test(node.dataset.node!))
  const nameOf = (node: Element) => node.querySelector('[role=button]')!.getAttribute('aria-label')!
  const isRead = (node: SVGGElement) => {
    // A name may be spread over several `text` elements. Its first two characters are enough to
    // find the line with which it begins.
    const start = nameOf(node).slice(0, 2)
    const line = [...node.querySelectorAll('text')].find(text => text.textContent.startsWith(start))!
    // The font size is given in the chart's own units. The matrix entry `a` is the horizontal
    // scale from there to the screen, so a size of 14 at a scale of 0.5 counts as 7 px. This holds
    // as long as the chart isn't rotated.
    const size = Number(line.getAttribute('font-size')) * line.getScreenCTM()!.a
    const box = line.getBoundingClientRect()
    const end = Math.min(right, box.right)
    // The share of the line that has to be visible: three characters, or the whole line if it is
    // shorter. A line of ten characters needs 0.3 of its width, a line of two needs 1. The
    // comparison below allows one pixel less.
    const least = Math.min(3, line.textContent.length) / line.textContent.length
    const isSubject = nameOf(node) === subject
    // The line of the subject may begin left of the chart's edge, other lines may not. Vertically
    // the line has to fit completely in both cases.
    const isInSight = (isSubject || box.left >= left) && box.top >= top && box.bottom <= bottom
    // The test for covering takes the middle of the visible part, because `elementFromPoint` finds
    // nothing outside the window. If another node or a toolbar lies on top there, the ids differ
    // and the name doesn't count as read.
    const middle = (Math.max(left, box.left) + end) / 2
    const above = document.elementFromPoint(middle, (box.top + box.bottom) / 2)
    const isUncovered = above?.closest<SVGGElement>('[data-node]')?.dataset.node === node.dataset.node
    return size > 8.39 && isInSight && end - box.left >= box.width * least - 1 && isUncovered
  }
  const read = nodes.filter(isRead).map(nameOf)
  // An empty `first` means that the chart has no particular neighbour to check. Otherwise the
  // beginning is compared, as the label of a node can go on after the name.
  const readsFirst = !first || read.some(name => name.startsWith(first))
  // Both numbers leave out the subject itself, hence the two subtractions.
  return { subject: read.includes(subject), first: readsFirst, others: read.length - 1, all: nodes.length - 1 }
}

describe('on every screen size, the names of the subject and its nearest nodes can be read as soon as a chart opens', () => {
  const fiveHolders = companies().find(({ name }) => name === '霁野文化传媒（宁波）有限公司')!
  const ofFiveHoldings = sharesOf(full)[0].holder as Enterprise
  // The outer call fixes the chart and the neighbour to look for, the inner one applies them to an
  // enterprise. Without `firstOf` the second name is empty, which `readNames` accepts as
  // fulfilled.
  const enterprise = (query: string, firstOf?: (about: Enterprise) => { name: string }) => (about: Enterprise) => ({
    names: [about.name, firstOf?.(about).name ?? ''],
    address: `/pagesFilter/charts/index?${query}&pid=${about.pid}`,
  })
  // Takes an enterprise like the function above, but leads to the chart of its legal
  // representative. The cast requires that this representative is a person, which the enterprises
  // in `represented` have to fulfil.
  const person = (code: string, firstOf?: (about: Person) => { name: string }) => (about: Enterprise) => {
    const representative = legalRepresentative(about) as Person
    return {
      names: [representative.name, firstOf?.(representative).name ?? ''],
      address: `/pagesFilter/charts/userCharts?code=${code}&pid=${representative.personId}`,
    }
  }
  const holder = (about: Enterprise) => sharesOf(about)[0].holder
  const owner = (about: Enterprise) => beneficiariesOf(about)[0].person
  // Throws if the person holds no shares, so a new entry in `represented` needs a representative
  // with at least one holding.
  const holding = (about: Person) => sharesHeldBy(about)[0].enterprise
  const enterprises = [full, bank, debtor, signs, fiveHolders]
  const represented = [full, bank, debtor, signs, ofFiveHoldings]

  test.each([
    ['企业图谱', enterprises, enterprise('code=entGraph')],
    ['股权穿透图', enterprises, enterprise('code=equityPenetrate', holder)],
    ['实际控制人', enterprises, enterprise('code=actualController', owner)],
    ['企业收益股东', enterprises, enterprise('code=beneficiary', owner)],
    ['企业股权分布', enterprises, enterprise('code=equityDistribution', owner)],
    ['关系图 of a group', [full, bank, signs], enterprise('type=relationShip')],
    ['股权穿透图 of a person', represented, person('userEquity', holding)],
    ['关系图 of a person', represented, person('relationship')],
  ])('%s', async (chart, subjects, pageOf) => {
    const page = await openOnNewPhone('/dev/trial', signedIn)
    for (const { names, address } of subjects.map(pageOf)) {
      // The previous subject ended in landscape, so the portrait size has to be restored before
      // the next chart opens.
      await page.setViewportSize({ width: 390, height: 844 })
      await page.goto(new URL(address, page.url()).href)
      await nodes(page).first().waitFor()
      for (const [width, height] of [
        [390, 844],
        [360, 740],
        [320, 640],
        [844, 390],
      ]) {
        // prettier-ignore
        if (width > height) await tap(page, '横屏')
        await page.setViewportSize({ width, height })
        // Narrow screens have to show two neighbours of an equity chart, in the other cases three
        // are required.
        const most = chart.startsWith('股权穿透图') && width < 390 ? 2 : 3
        const missing = async () => {
          const { subject, first, others, all } = await page.evaluate(readNames, names)
          // Counts only a shortage, so extra readable names don't matter. If 2 of 5 neighbours are
          // read and 3 are required, the result is -1. If the chart has a single neighbour, that
          // one is enough.
          return { subject, first, others: Math.min(0, others - Math.min(all, most)) }
        }
        // The chart may still be moving or adapting to the new size, so the names are read
        // repeatedly until they fit.
        await expect
          .poll(missing, { message: `${names} at ${width} px` })
          .toEqual({ subject: true, first: true, others: 0 })
      }
    }
  })
})

test('the tapped expand button of a chart stays under the finger while new nodes appear around it', async () => {
  const page = await openApp(chartOf('equityPenetrate', full.pid), signedIn)
  const frame = (await inFront(page).locator('.touch-none').boundingBox())!
  const release = await holdBack(page, '**/getOwnershipStructure')
  // Keeps to holders with at most three shareholders of their own, so that few nodes appear per
  // step.
  const withFewOwners = sharesOf(full).filter(({ holder }) => sharesOf(holder as Enterprise).length < 4)
  for (const { holder } of withFewOwners.slice(0, 5)) {
    const sign = button(page, `展开${holder.name}`)
    // Both locators stand for one button, whose label changes from "展开" to "收起" when its level is
    // open. That is why their positions can be compared.
    const opened = button(page, `收起${holder.name}`)
    // A tap at coordinates doesn't scroll, unlike a tap on a locator. A button beyond the right
    // edge, or within 20 px of it, is therefore pulled in by 250 px first. The position is
    // measured after that.
    if ((await middleOf(sign)).x > frame.width - 20) await swipe(page, { x: 300, y: 700 }, -250, 0)
    const before = await middleOf(sign)
    await page.touchscreen.tap(before.x, before.y)
    release()
    await opened.waitFor()
    expect(await middleOf(opened)).toEqual(before)
  }

  await page.goto(new URL(chartOf('entGraph', full.pid), page.url()).href)
  // The pattern covers both states of the button, so the locator still finds it when the label has
  // changed.
  const marker = button(page, /^(展开|收起)股东/).last()
  const before = await middleOf(marker)
  // Taps the same point again and again without measuring anew. If the button slipped away, the
  // tap would miss it, the number of nodes would stay the same and the poll would fail.
  while ((await marker.getAttribute('aria-label'))!.startsWith('展开')) {
    const count = await nodes(page).count()
    await page.touchscreen.tap(before.x, before.y)
    await expect.poll(() => nodes(page).count()).not.toBe(count)
  }
  await button(page, '收起股东').waitFor()
})

test('a quick second tap on a chart node hits the same node, not one that is just expanding out of it', async () => {
  const page = await openApp(chartOf('equityPenetrate', full.pid), signedIn)
  const [{ holder }] = sharesOf(full)
  // Runs as one script in the page, since calls from outside would be too slow to catch the first
  // frame of the expansion.
  const hit = await button(page, `展开${holder.name}`).evaluate(async sign => {
    const { x, y, width, height } = sign.previousElementSibling!.getBoundingClientRect()
    // `dispatchEvent` runs the click handlers before it returns. The box was measured before, so
    // it shows where the first tap of the user landed.
    sign.dispatchEvent(new MouseEvent('click', { bubbles: true }))
    const count = document.querySelectorAll('[data-node]').length
    // Stops at the first frame in which the number of nodes differs, when the new nodes are just
    // starting to move out of their parent.
    while (document.querySelectorAll('[data-node]').length === count) await new Promise(requestAnimationFrame)
    const found = document.elementFromPoint(x + width / 2, y + height / 2)
    return found?.closest('[data-node]') === sign.closest('[data-node]')
  })
  expect(hit).toBe(true)
})

test('when the shareholders of a node off the screen load late, the visible part of the chart does not move', async () => {
  const page = await openApp(chartOf('equityPenetrate', full.pid), signedIn)
  const [unfolded, awaited] = sharesOf(full)
    .slice(1, 3)
    .map(({ holder }) => holder.name)
  await tap(page, `展开${unfolded}`)
  // Held back only after the first level was requested, so that the request of the second one is
  // the late one.
  const release = await holdBack(page, '**/getOwnershipStructure')
  await tap(page, `展开${awaited}`)
  await page.mouse.move(100, 700)
  // The button stays pressed until after the first comparison. The response thus arrives in the
  // middle of a drag.
  await page.mouse.down()
  await page.mouse.move(260, 700, { steps: 4 })
  const root = button(page, full.name)
  const before = await middleOf(root)
  release()
  await button(page, `收起${awaited}`).waitFor()
  // Nodes carry an `opacity` attribute while they fade in or out. Measuring before the last one is
  // gone could miss a movement that comes with the animation.
  await expect.poll(() => nodes(page).and(page.locator('[opacity]')).count()).toBe(0)
  expect(await middleOf(root)).toEqual(before)
  await page.mouse.up()
  // A correction that was merely postponed to the end of the drag would show up here.
  expect(await middleOf(root)).toEqual(before)
})

test('in landscape, an expanded level moves into view, but nothing moves while a finger is on the chart', async () => {
  const page = await openOnNewPhone(chartOf('equityPenetrate', full.pid), signedIn)
  await tap(page, '横屏')
  await page.setViewportSize({ width: 844, height: 390 })
  const [{ holder }] = sharesOf(full)
  const [unfold, fold] = ['展开', '收起'].map(sign => button(page, sign + holder.name))
  const isAtRest = () => expect.poll(() => nodes(page).and(page.locator('[opacity]')).count()).toBe(0)
  const release = await holdBack(page, '**/getOwnershipStructure')
  await unfold.click()
  const before = await middleOf(unfold)
  // Puts the pointer down on the chart before the response is released, so the level expands under
  // a resting finger.
  await page.mouse.move(600, 200)
  await page.mouse.down()
  release()
  await fold.waitFor()
  await isAtRest()
  expect(await middleOf(fold)).toEqual(before)
  await page.mouse.up()

  // Closes and opens the level once more, now without a finger on the chart, so that the chart is
  // free to move it into view.
  await fold.click()
  await unfold.click()
  await fold.waitFor()
  await isAtRest()
  const { y: top } = (await inFront(page).locator('.touch-none').boundingBox())!
  const { name } = sharesOf(holder as Enterprise)[0].holder
  // The label ends with the enterprise in which the shares are held. This tells the node from
  // others of the same owner. The box of the name alone is measured, not that of the whole node.
  const owner = button(page, new RegExp(`^${name} .*${holder.name}的股东$`)).getByText(name)
  expect((await owner.boundingBox())!.y).toBeGreaterThan(top)
  // The chart may move up or down to show the new level, but not sideways.
  expect((await middleOf(fold)).x).toBe(before.x)
})

test('a swipe that starts on a node of a relation graph pans the graph and selects nothing', async () => {
  const page = await openApp(`/pagesFilter/charts/index?type=relationShip&pid=${full.pid}`, signedIn)
  const subject = button(page, full.name)
  const start = await middleOf(subject)
  const lit = () => inFront(page).locator('[data-bright] [data-node]').count()
  const count = await lit()
  await swipe(page, start, 60, 60)
  // The finger moves 60 px, but the browser may use up the first few to recognise the gesture.
  // Half of the way is enough to prove that the graph was panned.
  await expect.poll(async () => (await middleOf(subject)).x).toBeGreaterThan(start.x + 30)
  expect([await lit(), await rows(page).count()]).toEqual([count, 0])
})

test('a chart keeps its expanded levels and its position after a visit to a profile, and "刷新" resets both without a request', async () => {
  const page = await openApp(chartOf('equityPenetrate', full.pid), signedIn)
  const root = button(page, full.name)
  const start = await middleOf(root)
  const first = await nodes(page).count()
  const [{ holder }] = sharesOf(full)
  // The event goes straight to the button, without the scrolling and the checks of a real click,
  // so `start` stays valid as the position before the drag.
  await button(page, `展开${holder.name}`).dispatchEvent('click')
  await expect.poll(() => nodes(page).count()).toBeGreaterThan(first)
  await drag(page, { x: 100, y: 120 }, 30, 50)
  const moved = { x: start.x + 30, y: start.y + 50 }
  await expect.poll(() => middleOf(root)).toEqual(moved)

  await root.tap()
  await rows(page).getByText(full.name).click()
  await page.waitForURL(`**/pagesFilter/detail/detail?pid=${full.pid}`)
  await page.goBack()
  await button(page, `收起${holder.name}`).waitFor()
  // Taps beside the card to close it, so that the chart is free again when it is measured.
  await page.touchscreen.tap(20, 720)
  await rows(page).waitFor({ state: 'detached' })
  expect(await middleOf(root)).toEqual(moved)

  // From here on, requests for graphs fail. The reset can therefore succeed only with data that
  // the app already has.
  await page.route('**/graph/**', route => route.abort())
  await tap(page, '展开工具')
  await tap(page, '刷新')
  await expect.poll(() => nodes(page).count()).toBe(first)
  expect(await middleOf(root)).toEqual(start)
})

test('in the equity structure, late rows do not move the visible ones, and the last row can be scrolled above the toolbar', async () => {
  const page = await openApp(chartOf('equityStructure', full.pid), signedIn)
  const sign = button(page, `展开${sharesOf(full)[0].holder.name}`)
  await sign.waitFor()
  const release = await holdBack(page, '**/getHolders')
  await sign.click()
  const last = nodes(page).last()
  const count = await nodes(page).count()
  // The browser limits the value to the largest possible scroll position, so this reaches the end
  // at whatever height the list has.
  await last.evaluate(row => row.closest('.overflow-y-auto')!.scrollTo(0, 99_999))
  const before = (await last.boundingBox())!
  expect(before.y + before.height).toBeLessThan((await inFront(page).getByRole('toolbar').boundingBox())!.y)
  release()
  await expect.poll(() => nodes(page).count()).toBeGreaterThan(count)
  await expect.poll(() => nodes(page).and(page.locator('[opacity]')).count()).toBe(0)
  // The new rows are inserted further up, so `last` still means the same row. Its box may not
  // change even though the content above it has grown.
  expect(await last.boundingBox()).toEqual(before)
})

test('the equity structure can open without the other charts, and colours only the newly expanded rows by kind', async () => {
  const page = await openApp(`${chartOf('equityStructure')}&type=gd`, signedIn)
  const borders = () =>
    nodes(page).evaluateAll(all => all.map(row => row.querySelector('rect')!.getAttribute('stroke')))
  const [{ holder }] = sharesOf(signs)
  await tap(page, `展开${holder.name}`)
  // One red border is expected for each shareholder of the expanded holder. The new rows follow
  // the second row, and the three rows that were there before remain grey.
  const fresh = sharesOf(holder as Enterprise).map(() => '#FF4040')
  await expect.poll(borders).toEqual(['#E5E5E5', '#E5E5E5', ...fresh, '#E5E5E5'])
  expect(await button(page, '切换').count()).toBe(0)
})

test('"切换" requests the list of charts again after a failure, but does not open it once the user has left the page', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await page.route('**/getGraphTab*', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙', data: null } }))
  await inFront(page).getByLabel('地址').fill(chartOf('actualController'))
  await tap(page, 'navigateTo')
  await button(page, '切换').waitFor()
  await page.unroute('**/getGraphTab*')
  const release = await holdBack(page, '**/getGraphTab*')
  // The wait for the request starts together with the tap, as a request sent before the wait would
  // be missed.
  const [asked] = await Promise.all([page.waitForRequest('**/getGraphTab*'), tap(page, '切换')])
  await button(page, signs.name).tap()
  await rows(page).click()
  await page.waitForURL('**/pagesFilter/detail/detail*')
  release()
  await (await asked.response())!.finished()
  // The browser has received the list of charts. One more request gives the app time to read it.
  await page.evaluate(() => fetch('/static/icon.svg', { cache: 'reload' }).then(icon => icon.text()))
  await page.goBack()
  await button(page, '切换').waitFor()
  // The list has arrived while the profile was open. The absence of a dialog shows that the old
  // tap has no effect after the return.
  expect(await inFront(page).getByRole('dialog').count()).toBe(0)
  await tap(page, '切换')
  await inFront(page).getByRole('dialog').getByRole('button', { name: '企业受益股东' }).waitFor()
})

test('late responses replace neither the chart chosen since nor the card of the node tapped since', async () => {
  const page = await openApp(chartOf('entGraph'), signedIn)
  // The first chart chosen in the loop waits for this response, while the second one is loaded and
  // displayed.
  const releaseChart = await holdBack(page, '**/getBeneficiary')
  for (const name of ['企业受益股东', '实际控制人']) {
    await tap(page, '切换')
    await inFront(page).getByRole('dialog').getByRole('button', { name }).click()
    await inFront(page).getByRole('heading', { name }).waitFor()
    await inFront(page).getByRole('dialog').waitFor({ state: 'hidden' })
  }
  const releaseCard = await holdBack(page, '**/getEntOverview')
  await button(page, signs.name).tap()
  const controller = nodes(page).nth(1)
  await controller.tap()
  await rows(page).waitFor()
  // The waits have to exist before the responses are released, or these could arrive unnoticed.
  const late = ['**/getBeneficiary', '**/getEntOverview'].map(address => page.waitForResponse(address))
  releaseChart()
  releaseCard()
  await Promise.all(late)
  expect(await rows(page).innerText()).toContain(await controller.textContent())
  // The chart of the actual controller has two nodes here. A different number would mean that the
  // late chart had replaced it.
  expect(await nodes(page).count()).toBe(2)
})

test('if the card of a chart node failed to load, another tap on the node loads it again', async () => {
  const page = await openApp(chartOf('equityPenetrate'), signedIn)
  const refusal = { code: '9000', msg: '系统繁忙', data: null }
  await page.route('**/getEntOverview', route => route.fulfill({ json: refusal }))
  await button(page, signs.name).tap()
  // The message shows that the refused response has been handled. Only then is the route removed,
  // so the second tap is the one that reaches the server.
  await toast(page, refusal.msg)
  await page.unroute('**/getEntOverview')
  await button(page, signs.name).tap()
  await rows(page).getByText(signs.name).waitFor()
})

test('preview pictures that failed to load in the list of charts are requested again when the list reopens', async () => {
  const page = await openApp(chartOf('entGraph'), signedIn)
  const sheet = inFront(page).getByRole('dialog')
  await page.route('**/chart1.png', route => route.abort())
  await Promise.all([
    page.waitForEvent('requestfailed', request => request.url().endsWith('chart1.png')),
    tap(page, '切换'),
  ])
  await sheet.getByRole('button', { name: '企业图谱' }).click()
  await sheet.waitFor({ state: 'hidden' })
  await page.unrouteAll()
  // A picture taken from the failed attempt would cause no response, so the wait itself proves the
  // new request.
  const [picture] = await Promise.all([page.waitForResponse('**/chart1.png'), tap(page, '切换')])
  expect(picture.status()).toBeLessThan(400)
})

test('a chart that the server refuses with a success code shows the reason and a retry', async () => {
  const page = await blankPage()
  const refusal = { code: '0000', success: false, msg: '图谱生成中', data: null }
  // Registered before the app opens, because the chart is requested at once. With `times: 1` the
  // route answers the first request, and the retry gets through to the server.
  await page.route('**/relationGraph', route => route.fulfill({ json: refusal }), { times: 1 })
  const { personId, name } = legalRepresentative(full) as Person
  await openApp(`/pagesFilter/charts/userCharts?code=relationship&pid=${personId}`, signedIn)
  await toast(page, '图谱生成中')
  await tap(page, '加载失败，点击重试')
  await button(page, name).waitFor()
})

test('a chart whose layout code fails to load offers a retry, and a dragged shareholder takes its label along', async () => {
  const page = await blankPage()
  await page.context().route('**/ranks.worker*', route => route.abort())
  await openApp(chartOf('equityDistribution'), signedIn)
  await button(page, '加载失败，点击重试').waitFor()
  await page.context().unrouteAll()
  await tap(page, '加载失败，点击重试')
  const tip = nodes(page).filter({ hasText: '最终收益股份' }).first()
  // In the document, a label directly follows the node to which it belongs, so the shareholder is
  // found without its name.
  const holder = tip.locator('xpath=preceding-sibling::*[1]')
  const before = await middleOf(tip)
  await drag(page, await middleOf(holder), 20, -40)
  await expect.poll(() => middleOf(tip)).toEqual({ x: before.x + 20, y: before.y - 40 })
  // A drag must not count as a tap. The tap below then shows that selecting the same node does
  // highlight its connection to the subject.
  expect(await inFront(page).locator('[data-bright]').count()).toBe(0)
  await holder.tap()
  await inFront(page).locator('[data-bright]').getByText(signs.name).waitFor()
})

test('pinching zooms a chart around the middle of the two fingers, and a dragged node follows only the finger on it', async () => {
  const page = await openApp(chartOf('actualController'), signedIn)
  const subject = button(page, signs.name)
  const { x, y } = await middleOf(subject)
  const { width } = await placeOf(subject)
  const screen = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...offsets: [right: number, down: number][]) => {
    // The position in the list serves as the id of the finger, so the same finger has to keep its
    // place from one event to the next.
    const touchPoints = offsets.map(([right, down], id) => ({ id, x: x + right, y: y + down }))
    return screen.send('Input.dispatchTouchEvent', { type, touchPoints })
  }
  await touch('touchStart', [-100, 0])
  await touch('touchStart', [-100, 0], [100, 0])
  // The distance between the fingers shrinks from 200 px to 160 and then 100, which halves the
  // chart. Their middle stays on the subject, so the subject may not move.
  for (const spread of [80, 50]) await touch('touchMove', [-spread, 0], [spread, 0])
  await touch('touchEnd')
  // A precision of -1 allows a difference of less than 5 px.
  await expect.poll(async () => (await subject.boundingBox())!.width).toBeCloseTo(width / 2, -1)
  expect(await middleOf(subject)).toEqual({ x, y })

  await touch('touchStart', [0, 0])
  await touch('touchMove', [20, 0])
  // Added to `y`, this offset gives the height 20 on the screen, so the second finger touches the
  // title and not the chart.
  const onTitle = 20 - y
  await touch('touchStart', [20, 0], [0, onTitle])
  // The first finger rests while the second one moves 30 px. The node has to stay at the 20 px
  // that its own finger has covered.
  await touch('touchMove', [20, 0], [30, onTitle])
  await touch('touchEnd')
  expect(await middleOf(subject)).toEqual({ x: x + 20, y })
})

test('the saved picture contains the whole of a very wide chart', async () => {
  const page = await openApp(chartOf('equityPenetrate', full.pid), signedIn)
  const before = await middleOf(button(page, full.name))
  await tap(page, '展开工具')
  const saved = page.waitForEvent('download')
  await tap(page, '保存')
  const png = await buffer(await (await saved).createReadStream())
  await toast(page, '图片保存成功')
  const chart = (await inFront(page).getByRole('group', { name: '图谱' }).locator('> g').boundingBox())!
  // A PNG file stores its width in the four bytes from 16 and its height in those from 20, both
  // with the highest byte first.
  expect(png.readUInt32BE(16)).toBeGreaterThan(16_380)
  // Compares proportions, as the scale of the picture needn't be that of the screen. A picture cut
  // off at the top or bottom would be too flat. The 100 px leave room for a margin at the sides.
  expect(png.readUInt32BE(20) / png.readUInt32BE(16)).toBeGreaterThan(chart.height / (chart.width + 100))
  expect(await middleOf(button(page, full.name))).toEqual(before)
})

/** Starts to save a chart, but holds the picture back until the returned function is called. */
async function saveSlowly(page: Page) {
  await nodes(page).first().waitFor()
  await tap(page, '展开工具')
  // Not awaited yet: the promise is fulfilled only when a picture is being made, which takes the
  // tap on "保存" below. Awaiting it here would block the test.
  const held = page.evaluateHandle(
    () =>
      new Promise<{ release: () => void }>(resolve => {
        const { createImageBitmap } = window
        window.createImageBitmap = async (canvas: ImageBitmapSource) => {
          // Puts the original function back at the first call, so that just one picture is held
          // and later ones are made normally.
          window.createImageBitmap = createImageBitmap
          const picture = await createImageBitmap(canvas)
          await new Promise<void>(release => resolve({ release }))
          return picture
        }
      }),
  )
  await tap(page, '保存')
  // From here on, the picture exists but the app is still waiting for it.
  const picture = await held
  return () => picture.evaluate(({ release }) => release())
}

test('while the picture of one chart is still being made, the next chart can be saved', async () => {
  const page = await openApp(chartOf('equityPenetrate'), signedIn)
  // The returned function isn't used, so the first picture stays unfinished for the rest of the
  // test.
  await saveSlowly(page)
  await tap(page, '切换')
  await inFront(page).getByRole('dialog').getByRole('button', { name: '实际控制人' }).click()
  await inFront(page).getByRole('dialog').waitFor({ state: 'hidden' })
  await nodes(page).nth(1).waitFor()
  await Promise.all([page.waitForEvent('download'), tap(page, '保存')])
  await toast(page, '图片保存成功')
})

test('a chart picture that is finished late does not keep the long image in the preview from being saved', async () => {
  const page = await openApp(`/pagesFilter/detail/detail?pid=${signs.pid}`, signedIn)
  await tap(page, '股权穿透图')
  const release = await saveSlowly(page)
  await page.goBack()
  await tap(page, '工具')
  await tap(page, '生成长图')
  await page.waitForURL('**/imgPreview/imgPreview?**', { timeout: 90_000 })
  // The chart picture is finished while the preview is open. Its message has to appear first, so
  // that the tap on "保存" really comes after it.
  await release()
  await toast(page, '图片保存成功')
  await tap(page, '保存')
  await toast(page, '保存成功！')
})

test("in landscape a person's relation graph fills the window, but the profile opened from it has the normal width", async () => {
  const { personId, name } = legalRepresentative(full) as Person
  const page = await openOnNewPhone(`/pagesFilter/charts/userCharts?code=relationship&pid=${personId}`, signedIn)
  const appWidth = async () => (await page.locator('#app').boundingBox())!.width
  await tap(page, '横屏')
  await page.setViewportSize({ width: 844, height: 390 })
  const subject = button(page, name)
  // Half of the window's 844 px: the subject stands in the middle once the graph uses the full
  // width.
  await expect.poll(async () => (await middleOf(subject)).x).toBe(422)
  expect(await appWidth()).toBe(844)
  await subject.tap()
  await rows(page).click()
  await page.waitForURL(`**/pagesDetail/detail/detail?personId=${personId}`)
  // The window is still 844 px wide, so the 480 px show that the profile doesn't take over the
  // width of the graph.
  await expect.poll(appWidth).toBe(480)
})
