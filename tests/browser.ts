import { chromium, type Browser, type BrowserContext, type Locator, type Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, expect, inject } from 'vitest'
import { keepOnline } from './alone'
import { shiftClock } from './clock.mjs'
import { keepPictures } from './failedPictures'
import { waitForever } from './patience'
import { spaceTaps } from './taps'

declare global {
  interface Window {
    /** The texts of the toasts that the test hasn't waited for yet. */
    toasts: string[]
  }
}

let browser: Browser
/**
 * The browser page that simulates a phone. All tests of a file use the same page, because opening a new page takes
 * longer than most tests.
 */
let phone: Page | undefined
const others: BrowserContext[] = []
/** The browser has one clipboard for all tests, which run side by side. A phone that needs one gets its own. */
const clipboards = new WeakMap<Page, { text: string }>()

beforeAll(async () => {
  browser = await chromium.connect(inject('browser'))
})
afterEach(async context => {
  const open = [...(phone ? [phone.context()] : []), ...others]
  await keepPictures(
    context,
    open.flatMap(phone => phone.pages()),
  )
  // The tests of a file share a phone. After a failed test, the next test gets a new phone, because something may be
  // wrong with the old phone.
  if (phone && context.task.result?.state === 'fail') {
    others.push(phone.context())
    phone = undefined
  }
  await Promise.all(others.splice(0).map(context => context.close()))
  if (phone) await forgetTest(phone)
})
afterAll(() => browser?.close())

/** Runs in the page and records the texts of toasts. A toast may disappear before a slow test looks for it. */
function noteToasts() {
  window.toasts = []
  let shown: string[] = []
  new MutationObserver(() => {
    const now = [...document.querySelectorAll('[role="status"]:not(.page *)')].map(toast => toast.textContent.trim())
    window.toasts.push(...now.filter(text => text && !shown.includes(text)))
    shown = now
  }).observe(document, { subtree: true, childList: true, characterData: true })
}

async function newPhone() {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })
  await keepOnline(context)
  await context.addInitScript(shiftClock, inject('shift'))
  await context.addInitScript(noteToasts)
  await context.addInitScript(spaceTaps)
  await context.addInitScript(waitForever)
  context.setDefaultTimeout(45_000)
  return context.newPage()
}

export async function giveClipboard(page: Page) {
  if (clipboards.has(page)) return
  const clipboard = { text: '' }
  clipboards.set(page, clipboard)
  await page.exposeFunction('clipboardText', (copied = clipboard.text) => (clipboard.text = copied))
  const replace = () => {
    const { clipboardText } = window as unknown as { clipboardText: (copied?: string) => Promise<string> }
    Object.assign(navigator.clipboard ?? {}, { writeText: clipboardText, readText: () => clipboardText() })
  }
  await page.addInitScript(replace)
  await page.evaluate(replace)
}

async function forgetTest(page: Page) {
  const context = page.context()
  const clipboard = clipboards.get(page)
  if (clipboard) clipboard.text = ''
  await Promise.all([page, context].map(routed => routed.unrouteAll({ behavior: 'ignoreErrors' })))
  await Promise.all([
    context.setOffline(false),
    context.clearPermissions(),
    ...context
      .pages()
      .filter(other => other !== page)
      .map(other => other.close()),
  ])
}

async function start(page: Page, address: string, storage: Record<string, unknown>) {
  await page.goto(`${inject('app')}/static/icon.svg`)
  await page.evaluate(values => {
    localStorage.clear()
    sessionStorage.clear()
    for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value))
  }, storage)
  await page.goto(inject('app') + address)
  return page
}

/** Opens the app as after its installation, with nothing stored but `storage`. */
export const openApp = async (address = '/', storage: Record<string, unknown> = {}) =>
  start((phone ??= await newPhone()), address, storage)

/**
 * The phone's page before the app starts. A test that records or replaces requests of the first page does so here, and
 * then calls `openApp`, which uses the same page.
 */
export const blankPage = () => openApp('/static/icon.svg')

/** Opens the app on a phone that no other test uses, for example to change the phone's clock. */
export async function openOnNewPhone(address = '/', storage: Record<string, unknown> = {}) {
  const page = await newPhone()
  others.push(page.context())
  return start(page, address, storage)
}

/**
 * Sets the position that a phone reports. With `null`, the phone reports that it can't find its position. Chromium's
 * own simulation isn't used, because it can answer too late for the app.
 */
export async function standAt(page: Page, coords: { latitude: number; longitude: number } | null) {
  await page.context().grantPermissions(['geolocation'])
  await page.addInitScript(coords => {
    navigator.geolocation.getCurrentPosition = (tell, fail) =>
      coords ? tell({ coords } as GeolocationPosition) : fail!({ code: 2 } as GeolocationPositionError)
  }, coords)
}

/** The page in front, without the covered ones. */
export const inFront = (page: Page) => page.locator('.page:not([inert])')

export const button = (page: Page, name: string | RegExp) => inFront(page).getByRole('button', { name, exact: true })
export const tap = (page: Page, name: string | RegExp) => button(page, name).click()
/** Skips the ten seconds after which a loading app shows the link "点击重试", and taps this link. */
export async function loadAnew(page: Page) {
  await page.evaluate(() => {
    const late = document.getAnimations().filter(({ effect }) => effect!.getComputedTiming().delay === 10_000)
    for (const animation of late) animation.finish()
  })
  await page.getByRole('link', { name: '点击重试' }).click()
}
/** Taps a heading, which opens nothing. Browsers go back only to pages on which the user has tapped something. */
export const touch = (page: Page) => inFront(page).getByRole('heading').first().click()
export const hasFocus = (part: Locator) =>
  expect.poll(() => part.evaluate(element => element === document.activeElement)).toBe(true)
export const rows = (page: Page) => inFront(page).getByRole('article')

/**
 * Waits until a toast with this text has appeared. A toast that has already disappeared counts too. The next call finds
 * only later toasts.
 */
export const toast = (page: Page, text: string | RegExp) =>
  expect
    .poll(
      () =>
        page.evaluate(text => {
          const index = window.toasts.findIndex(toast =>
            typeof text === 'string' ? toast.includes(text) : text.test(toast),
          )
          return window.toasts.splice(0, index + 1).length > 0
        }, text),
      { message: `the toast ${text}` },
    )
    .toBe(true)

/**
 * Waits until the browser has drawn an element, and returns its text. In a row that isn't drawn yet, the text is empty.
 */
export async function drawnText(part: Locator) {
  await expect.poll(() => part.innerText()).not.toBe('')
  return part.innerText()
}

/** Where something stands, once it is in sight and has come to rest. */
export async function placeOf(part: Locator) {
  await part.scrollIntoViewIfNeeded()
  return (await part.boundingBox())!
}

/**
 * How far the page still has to scroll until the section is right below the bar, in px. 0 if the page can't scroll any
 * further.
 */
export async function wayUp(section: Locator, bar: Locator) {
  const [{ y: top }, { y, height }] = await Promise.all([section, bar].map(async part => (await part.boundingBox())!))
  const rest = await section.evaluate(element => {
    const { scrollHeight, scrollTop, clientHeight } = element.closest('.page-scroller')!
    return scrollHeight - scrollTop - clientHeight
  })
  const gap = top - y - height
  return gap < 0 ? -gap : Math.min(gap, rest)
}

export async function swipeLeft(target: Locator) {
  const { y, height } = await placeOf(target)
  const session = await target.page().context().newCDPSession(target.page())
  for (const x of [330, 290, 200, 60])
    await session.send('Input.dispatchTouchEvent', {
      type: x === 330 ? 'touchStart' : 'touchMove',
      touchPoints: [{ x, y: y + height / 2 }],
    })
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await session.detach()
}

/** One section of the page that shows the widgets, and a way to tap its buttons. */
export async function openWidget(name: string) {
  const page = await openApp('/dev/widgets')
  const section = inFront(page).getByRole('region', { name, exact: true })
  await section.waitFor()
  const tap = (button: string) => section.getByRole('button', { name: button, exact: true }).first().click()
  return { page, section, tap }
}

/** Delays all requests to `address` until the returned function is called. */
export async function holdBack(page: Page, address: string) {
  let release!: () => void
  const released = new Promise<void>(resolve => (release = resolve))
  await page.route(address, route => released.then(() => route.fallback()))
  return release
}

export async function sentBy(page: Page, service: string, action: () => Promise<unknown>) {
  const [request] = await Promise.all([page.waitForRequest(`**/${service}`), action()])
  return request.postDataJSON()
}
