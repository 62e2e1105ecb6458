/*
 * Checks the previews of PDF files, pictures and videos, including what they show for broken or
 * hostile input. PDF tests start from a trademark's page and tap a document there, while the other
 * tests pass an item straight to the preview page through `preview`. Drawing is judged by the
 * canvas inside each page's `sheet`: its presence, its width as a measure of resolution, and its
 * dark pixels as a sign of text.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { trademarks } from '../server/data/intellect/trademarks'
import { button, inFront, openApp, openOnNewPhone, tap } from './browser'

const mark = `/pagesIntelle/appbrand/detail?id=${trademarks.of(notable().full)[0].id}`
const signedIn = { token: 'sample copy files' }
/**
 * A string goes into the address unchanged, so that malformed JSON such as `{"type":` can be
 * tested. Stringifying it again would turn it into a valid JSON string.
 */
const preview = (item: unknown) =>
  openApp(
    `/pagesIntelle/fileview/fileview?item=${encodeURIComponent(typeof item === 'string' ? item : JSON.stringify(item))}`,
    signedIn,
  )

const sheet = (page: Page, number: number) => inFront(page).getByRole('img', { name: `第${number}页` })
const widthOf = (place: Locator) => place.locator('canvas').evaluate((canvas: HTMLCanvasElement) => canvas.width)
const inkOn = (place: Locator) =>
  place.locator('canvas').evaluate((canvas: HTMLCanvasElement) => {
    // Pixel data holds four values per pixel, red first, so `index % 4 === 0` looks at red alone.
    // A white pixel followed by a black one gives red values 255 and 0 at indexes 0 and 4, which
    // counts as 1.
    const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height)
    return data.filter((value, index) => index % 4 === 0 && value < 128).length
  })

test('a Chinese PDF without embedded fonts shows its text, and is drawn again in higher resolution when zoomed', async () => {
  // Another address is opened first, so that the request listener is in place before the
  // trademark's page loads.
  const page = await openOnNewPhone('/static/icon.svg', signedIn)
  const fetched: string[] = []
  page.on('request', request => fetched.push(request.url()))
  await page.goto(inject('app') + mark, { waitUntil: 'networkidle' })
  // Nothing for PDFs may load before a document is opened.
  expect(fetched.filter(url => url.includes('pdf'))).toEqual([])

  await tap(page, /商标注册公告/)
  await inFront(page).getByText('1 / 12').waitFor()
  expect(await inkOn(sheet(page, 1))).toBeGreaterThan(300)
  // A font fetched from another host would show up here.
  expect(fetched.filter(url => !url.startsWith(inject('app')))).toEqual([])

  const width = await widthOf(sheet(page, 1))
  await sheet(page, 1).dblclick()
  await expect.poll(() => widthOf(sheet(page, 1))).toBe(width * 2)

  // Playwright's own touchscreen can only tap, so the pinch goes through the DevTools protocol.
  // The index serves as the finger's `id`, which keeps each finger the same from one move to the
  // next.
  const fingers = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', apart: number) =>
    fingers.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [-apart, apart].map((by, id) => ({ id, x: 195 + by, y: 300 })),
    })
  await touch('touchStart', 20)
  // The gap grows from 40 to 300 pixels, 7.5 times, on top of the double tap's 2. The canvas is
  // still expected at only 4 times its first width, so the zoom has a limit.
  for (const apart of [60, 100, 150]) await touch('touchMove', apart)
  await fingers.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await expect.poll(() => widthOf(sheet(page, 1))).toBe(width * 4)

  await page.goBack()
  // Leaving the preview has to end the PDF worker. This takes a moment, hence the poll.
  await expect.poll(() => page.workers().length).toBe(0)
})

test('a long PDF draws only the pages near the screen, and shows the current page number', async () => {
  const page = await openApp(mark, signedIn)
  await tap(page, /商标公告全刊/)
  for (const number of [1, 50, 150, 200]) {
    await sheet(page, number).evaluate(place => place.scrollIntoView())
    await inFront(page).getByText(`${number} / 200`).waitFor()
    await sheet(page, number).locator('canvas').waitFor()
    // Counted over the whole document, so pages drawn earlier must have given up their canvas
    // after each jump.
    expect(await page.locator('canvas').count()).toBeLessThanOrEqual(6)
  }
})

test.each(['**/web/files/*', '**/pdf.js*', '**/worker.js'])(
  'if %s fails to load, the PDF preview offers a retry, which then shows the document',
  async lost => {
    const page = await openOnNewPhone(mark, signedIn)
    await page.context().route(lost, route => route.abort())
    await tap(page, /商标注册公告/)
    await button(page, '加载失败，点击重试').waitFor()
    // The block has to be lifted before the tap, or the retry would be aborted as well.
    await page.context().unroute(lost)
    await tap(page, '加载失败，点击重试')
    await sheet(page, 1).locator('canvas').waitFor()
  },
)

test.each([
  ['a missing document', { type: '2', src: '<app>/web/missing/a.pdf' }, 'button:text("点击重试")'],
  ['a picture as a document', { type: '2', src: '<app>/web/mark/a.svg' }, 'button:text("点击重试")'],
  ['a script as a document', { type: '2', src: 'javascript:alert(1)' }, 'button:text("点击重试")'],
  [
    'a list of pictures with invalid entries',
    { type: '1', src: ['javascript:alert(1)', 7, '<app>/web/mark/a.svg'] },
    'img[alt="第1张图片"][src$="a.svg"]',
  ],
])('the preview of %s shows the valid pictures or a retry button', async (_, item, shown) => {
  // Replacing in the serialized text also reaches addresses nested in a list. In the list of
  // pictures, the two invalid entries are dropped, so the third becomes picture number 1.
  const page = await preview(JSON.stringify(item).replaceAll('<app>', inject('app')))
  await inFront(page).locator(shown).waitFor()
})

test.each(['{"type":', { type: '3', src: 'javascript:alert(1)' }, { type: '9' }])(
  'the file preview for %j shows only its title bar',
  async item => {
    const page = await preview(item)
    await inFront(page).getByRole('heading', { name: '预览' }).waitFor()
    // `count` doesn't wait, so the heading has to be there first.
    expect(await inFront(page).locator('header ~ *').count()).toBe(0)
  },
)

test('a video plays', async () => {
  const page = await preview({ type: '3', src: `${inject('app')}/web/video.webm` })
  const video = inFront(page).locator('video')
  // Browsers may refuse to play sound without a user's tap, so the player is muted first.
  await video.evaluate((player: HTMLVideoElement) => Object.assign(player, { muted: true }).play())
  await expect.poll(() => video.evaluate((player: HTMLVideoElement) => player.currentTime)).toBeGreaterThan(0)
})
