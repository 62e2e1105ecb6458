import type { Page } from 'playwright-core'
import { inFront } from './browser'

export const phonePage = '/pagesLogin/phoneLogin/phoneLogin'

export const type = (page: Page, field: string, text: string) => inFront(page).getByPlaceholder(field).fill(text)
export const agree = (page: Page) => inFront(page).getByRole('checkbox').click()
export const stored = (page: Page, key: string) => page.evaluate(name => localStorage.getItem(name), key)

/** The sign-in has led home. */
export async function atHome(page: Page) {
  await page.waitForFunction(() => localStorage.getItem('token'))
  await page.waitForURL('**/pages/index/index')
}
