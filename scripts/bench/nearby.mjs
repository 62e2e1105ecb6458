// Measures the map of nearby enterprises: how fast it opens, and how smooth gestures and its sheet with 200 rows are.
import { recordFrames } from './frames.mjs'
import { tapAfter } from './taps.mjs'

/** Moves fingers from one place to another and back, three times. Returns the share of slow frames in percent. */
async function slowShare(page, fingers) {
  const session = await page.context().newCDPSession(page)
  // `way` is the share of the path covered, from 0 to 1. A finger with [100, 500, 300, 300] is at
  // (200, 400) when `way` is 0.5.
  const touch = (type, way) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: fingers.map(([x, y, toX, toY]) => ({ x: x + (toX - x) * way, y: y + (toY - y) * way })),
    })
  await page.evaluate(recordFrames)
  await touch('touchStart', 0)
  for (let step = 1; step <= 120; step++) {
    // The sine's absolute value moves the fingers there and back: 0 at the start, 1 at step 20, 0
    // again at step 40. So 120 steps make three trips.
    await touch('touchMove', Math.abs(Math.sin((step / 40) * Math.PI)))
    await page.waitForTimeout(16)
  }
  // A touch end must have no points, so `touch` can't send it.
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  const frames = await page.evaluate(() => window.stop())
  // Keeps one decimal: 3 slow frames of 130 give 2.3.
  return Math.round((frames.filter(length => length > 50).length / frames.length) * 1000) / 10
}

/** Runs in the page: taps the button with this name, and returns the ms until `selector` is drawn. */
async function timeTap([name, selector]) {
  // The clock runs in the page, so the messages between Playwright and the browser aren't counted.
  // The name must equal the button's whole text.
  const start = performance.now()
  ;[...document.querySelectorAll('.page:not([inert]) button')].find(button => button.innerText === name).click()
  // The timeout set within the frame callback runs after that callback, which leaves the browser
  // the chance to draw the frame before the time is taken.
  do await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
  while (!document.querySelector(selector))
  return performance.now() - start
}

export async function nearbyFigures(page, app) {
  // Permission and position are set before the app loads, so that its request for the location is
  // answered without a prompt.
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ latitude: 31.26, longitude: 121.51 })
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(app, { waitUntil: 'commit' })
  await page.locator('article').first().waitFor()
  // The selector needs the circle's path and a row in the same scroller, so the time ends when the
  // later of the two is there.
  const opening = await tapAfter(page, 2000, '附近企业', '.page-scroller:has(.leaflet-overlay-pane path) article')
  const tap = name => page.getByRole('button', { name, exact: true }).click()

  await page.waitForLoadState('networkidle')
  const panel = await page.evaluate(timeTap, ['更多筛选', '[role=group] button'])
  await tap('确定')

  await tap('5km以内')
  await tap('10km内')
  await tap('调整列表高度')
  const content = page.locator('.van-floating-panel__content')
  // Each call scrolls to the end, which makes the list load more, and returns the number of rows
  // so far. The loop below ends only at 200 rows, so the chosen area must have that many.
  const loaded = () =>
    content.evaluate(element => {
      element.scrollTo(0, element.scrollHeight)
      return element.querySelectorAll('article').length
    })
  while ((await loaded()) < 200) await page.waitForTimeout(20)
  const sheet = await slowShare(page, [[200, 110, 200, 700]])

  await tap('调整列表高度')
  // The pauses keep frames from the previous movement out of the next share.
  await page.waitForTimeout(1000)
  const pan = await slowShare(page, [[100, 500, 300, 300]])
  await page.waitForTimeout(1000)
  // The fingers start 70 px apart and spread to 310 px, then close again.
  const pinch = await slowShare(page, [
    [160, 400, 40, 400],
    [230, 400, 350, 400],
  ])

  return {
    'tap on "附近企业" to circle and first row, ms (limit 3000)': Math.round(opening),
    'tap on "更多筛选" to its first chips, ms (limit 300)': Math.round(panel),
    'pan, % of frames over 50 ms (limit 5)': pan,
    'pinch, % of frames over 50 ms (limit 5)': pinch,
    'dragging the sheet with 200 rows, % of frames over 50 ms (limit 5)': sheet,
  }
}
