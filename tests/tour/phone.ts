import type { Browser, Request } from 'playwright-core'
import { inject } from 'vitest'
import { keepOnline } from '../alone'
import { shiftClock } from '../clock.mjs'
import { photograph } from '../failedPictures'
import { waitForever } from '../patience'
import { spaceTaps } from '../taps'
import { findBarriers, rules } from './barriers'
import { useOwnFont } from './font'
import type { Tap } from './line'
import { installPlaces } from './places'
import { installProbe, type Answers, type Opening, type Sight } from './probe'

const narrow = { width: 320, height: 640 }
const usual = { width: 390, height: 844 }
/** The longest time to wait until a page has loaded, in ms. */
const PATIENCE = 60_000
/** If a text is missing, the tour gives up after this many checks and this many ms without any request. */
const STILL = { looks: 60, time: 4000 }

export type Phone = Awaited<ReturnType<typeof newPhone>>

/** Emulates a phone in the browser, with a small touch screen. The tour opens one page after another on this phone. */
export async function newPhone(browser: Browser) {
  const context = await browser.newContext({ viewport: narrow, hasTouch: true, isMobile: true })
  await keepOnline(context)
  await context.addInitScript(shiftClock, inject('shift'))
  await context.addInitScript(installPlaces)
  await context.addInitScript(installProbe)
  await context.addInitScript(spaceTaps)
  await context.addInitScript(waitForever)
  await useOwnFont(context)
  const page = await context.newPage()
  page.setDefaultTimeout(30_000)
  const front = page.locator('.page:not([inert])')
  const code = new Set<Request>()
  page.on('request', request => ['script', 'stylesheet'].includes(request.resourceType()) && code.add(request))
  page.on('requestfinished', request => code.delete(request))
  page.on('requestfailed', request => code.delete(request))
  await page.goto(`${inject('app')}/static/icon.svg`)

  /** Starts the app. `installProbe`, which runs before the app's code, reads what is stored here under "opening". */
  async function load(opening: Opening) {
    await page.evaluate(text => sessionStorage.setItem('opening', text), JSON.stringify(opening))
    code.clear()
    await page.goto(inject('app') + opening.url)
  }

  /**
   * Returns what the page shows as soon as the page has loaded and is `ready`. If that doesn't happen, returns what the
   * page shows after a few seconds without requests (see `STILL`).
   */
  async function settled(ready: (sight: Sight) => boolean) {
    const end = Date.now() + PATIENCE
    let still = { looks: 0, since: Date.now() }
    for (;;) {
      const hadCode = code.size
      const sight = await page.evaluate(() => window.probe.look())
      if (sight.asked.length > 150 || Date.now() > end)
        throw new Error(`never comes to rest; its last questions: ${sight.asked.slice(-5).join(', ')}`)
      if (sight.busy || hadCode || code.size) still = { looks: 0, since: Date.now() }
      else if (ready(sight) || sight.errors.length) return sight
      else if (++still.looks > STILL.looks && Date.now() > still.since + STILL.time) return sight
    }
  }

  async function tap(target: Tap) {
    if (typeof target === 'function') return target(front)
    const exact = { exact: true }
    await front.getByText(target, exact).or(front.getByLabel(target, exact)).filter({ visible: true }).first().click()
  }

  async function takePicture(path: string) {
    await page.waitForFunction(() => [...document.images].every(image => image.complete || image.loading === 'lazy'))
    await page.screenshot({ path, animations: 'disabled' })
  }

  return {
    load,
    /** Resets the app and opens a page in it. This is much faster than `load`, which loads the whole app again. */
    reopen: (opening: Opening) => page.evaluate(given => window.probe.reopen(given), opening),
    comeBack: () => page.evaluate(() => window.probe.comeBack()),
    answer: (answers: Answers) => page.evaluate(kind => window.probe.answer(kind), answers),
    resize: (size: 'narrow' | 'usual') => page.setViewportSize({ narrow, usual }[size]),
    async barriers() {
      await page.addScriptTag({ url: '/axe.js' })
      return page.evaluate(findBarriers, rules)
    },
    /** The texts of the page, for the file that the tour keeps of them. */
    read: () => page.evaluate(() => window.probe.read()),
    close: () => context.close(),
    settled,
    tap,
    takePicture,
    /** Takes a picture at once, without waiting for the images of the page. */
    photograph: () => photograph(page),
  }
}
