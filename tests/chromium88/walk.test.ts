import { chromium, type BrowserContextOptions, type ElementHandle, type Page } from 'playwright-core'
import { inject, onTestFinished, test } from 'vitest'
import { keepOnline } from '../alone'
import { keepPictures } from '../failedPictures'
import { waitForever } from '../patience'
import { controls, find, walkMainRoad, type Phone } from '../road'
import { findChromium88 } from './fetch'

const executablePath = await findChromium88()

/** The functions by which `walkMainRoad` drives this browser. It is too old for Playwright's locators. */
function phoneOf(page: Page): Phone {
  const elementOf = async (script: string) =>
    (await page.evaluateHandle(script)).asElement() as ElementHandle<HTMLElement> | null

  async function tap(name: string, kinds = controls) {
    const { x, y, width, height } = (await (await find(elementOf, name, kinds)).boundingBox())!
    await page.touchscreen.tap(x + width / 2, y + height / 2)
  }

  return {
    tap,
    async type(field, text) {
      await tap(field, 'input')
      await page.keyboard.insertText(text)
    },
    see: (text, kinds = '*') => find(elementOf, text, kinds),
    back: () => page.goBack(),
    path: async () => new URL(page.url()).pathname,
  }
}

async function openBrowser(options?: BrowserContextOptions) {
  // Without `--disable-gpu` some pages never open. `aspect-ratio` is enabled because this build is some weeks older than
  // the release.
  const args = ['--disable-gpu', '--enable-blink-features=CSSAspectRatioProperty']
  const browser = await chromium.launch({ executablePath, args, timeout: 60_000 })
  onTestFinished(() => browser.close())
  const page = await browser.newPage(options)
  page.setDefaultTimeout(45_000)
  return page
}

test.runIf(executablePath)(
  'Chromium 88, the oldest supported browser, runs the main user journey from sign-in to a PDF document',
  async () => {
    const page = await openBrowser({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })
    onTestFinished(context => keepPictures(context, [page]))
    await keepOnline(page.context())
    await page.addInitScript(waitForever)
    await page.goto(inject('app'))
    await walkMainRoad(phoneOf(page), '13744440088')
  },
)

// Since Chromium 115, a framed website has a storage of its own. In older versions, the user would be signed in there.
test.runIf(executablePath)("another website can't show the app in a frame", async () => {
  const page = await openBrowser()
  const body = `<iframe src="${inject('app')}"></iframe>`
  await page.route('http://site.example/', route => route.fulfill({ contentType: 'text/html', body }))
  const refusal = page.waitForEvent('console', message => message.text().startsWith('Refused to frame'))
  await Promise.all([refusal, page.goto('http://site.example/')])
})
