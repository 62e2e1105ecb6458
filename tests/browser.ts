import { chromium, type Browser, type BrowserContext, type Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, inject } from 'vitest'

let browser: Browser
const contexts: BrowserContext[] = []

beforeAll(async () => { browser = await chromium.connect(inject('browser')) })
afterEach(async () => { await Promise.all(contexts.splice(0).map(context => context.close())) })
afterAll(() => browser?.close())

/** Opens the app on a phone of its own, with `storage` written before the start. */
export async function openApp (address = '/', storage: Record<string, unknown> = {}): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })
  contexts.push(context)
  const page = await context.newPage()
  page.setDefaultTimeout(15_000)
  await page.addInitScript(values => {
    if (sessionStorage.getItem('prepared')) return
    sessionStorage.setItem('prepared', '1')
    for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value))
  }, storage)
  await page.goto(inject('app') + address)
  return page
}

/** The page in front, without the covered ones. */
export const inFront = (page: Page) => page.locator('.page:not([inert])')

/** One section of the page that shows the widgets, and a way to tap its buttons. */
export async function openWidget (name: string) {
  const page = await openApp('/dev/widgets')
  const section = inFront(page).getByRole('region', { name, exact: true })
  await section.waitFor()
  const tap = (button: string) => section.getByRole('button', { name: button, exact: true }).first().click()
  return { page, section, tap }
}
