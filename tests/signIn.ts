/*
 * Steps shared by the sign-in tests: they fill in the phone page, ask for a code and wait until a
 * sign-in has reached the home page.
 */
import type { Page } from 'playwright-core'
import { inFront, tap } from './browser'

export const phonePage = '/pagesLogin/phoneLogin/phoneLogin'

export const type = (page: Page, field: string, text: string) => inFront(page).getByPlaceholder(field).fill(text)
/**
 * A click toggles the box, so a second call on the same page would withdraw the consent.
 */
export const agree = (page: Page) => inFront(page).getByRole('checkbox').click()
export const stored = (page: Page, key: string) => page.evaluate(name => localStorage.getItem(name), key)

/** Asks for an SMS code, and waits for the page where it is typed. */
export async function askForCode(page: Page, phone: string) {
  await type(page, '请输入手机号', phone)
  await agree(page)
  await tap(page, '获取验证码')
  await inFront(page).getByText(`验证码已发送至${phone}`).waitFor()
}

export async function atHome(page: Page) {
  // The home page also opens without a sign-in, so the address alone isn't enough.
  await page.waitForFunction(() => localStorage.getItem('token'))
  await page.waitForURL('**/pages/index/index')
}
