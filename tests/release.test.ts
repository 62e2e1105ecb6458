import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, inFront, openApp, rows, tap, toast } from './browser'

const signedIn = { token: 'sample' }
const forgotten = '/pagesLogin/forget/forget?from=before'

async function openFromTrial(page: Page, address: string) {
  await inFront(page).getByLabel('地址').fill(address)
  await tap(page, 'navigateTo')
}

/** A newer release takes the place of the one that runs: a file is gone, and the start has another. */
async function replaceRelease(page: Page, gone: string) {
  let isNewer = false
  await page.route(gone, route => (isNewer ? route.continue() : route.fulfill({ status: 404 })))
  const isStart = ({ pathname }: URL) => /^\/(pages|dev)/.test(pathname)
  await page.route(isStart, route => {
    isNewer ||= route.request().isNavigationRequest()
    if (isNewer) return route.continue()
    // Some hosts answer an unknown path by the app, but with the status 404.
    const body = '<script type="module" src="/assets/index-newer.js"></script>'
    return route.fulfill({ status: 404, contentType: 'text/html', body })
  })
}

test('a page that is gone with an older release opens in the newer one once the user agrees, with the way back', async () => {
  const page = await openApp('/dev/trial?name=1', signedIn)
  await tap(page, 'navigateTo')
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  await inFront(page).getByLabel('文字').fill('草稿')
  await replaceRelease(page, '**/pagesLogin-*.js')
  await openFromTrial(page, forgotten)
  await page.getByText('新版本已经准备好，是否重启应用？').waitFor()
  await page.getByRole('button', { name: '取消' }).click()
  expect(await inFront(page).getByLabel('文字').inputValue()).toBe('草稿')

  await tap(page, 'navigateTo')
  await page.getByRole('button', { name: '确定' }).click()
  await inFront(page).getByRole('heading', { name: '忘记密码' }).waitFor()
  for (const name of ['试验 second', '试验 1']) {
    await page.goBack()
    await inFront(page).getByRole('heading', { name }).waitFor()
  }
})

test('a scanner that is gone with an older release opens in the newer one, from the same page', async () => {
  const page = await openApp('/', signedIn)
  await rows(page).first().waitFor()
  await replaceRelease(page, '**/browserScanner-*.js')
  await tap(page, '扫一扫')
  const loaded = page.waitForEvent('load')
  await page.getByRole('button', { name: '确定' }).click()
  await loaded
  await button(page, '扫一扫').waitFor()
  const fetched = page.waitForResponse('**/browserScanner-*.js')
  await tap(page, '扫一扫')
  expect((await fetched).ok()).toBe(true)
})

test('a feedback that cannot be opened from the error page leaves the interrupted move to the retry', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await page.route(/\/(pagesLogin|pagesUser)-[^/]*\.js/, route => route.abort())
  await openFromTrial(page, forgotten)
  await tap(page, '提交反馈')
  await toast(page, '请检查网络连接后重试')
  await page.unrouteAll()
  await tap(page, '重新尝试')
  await inFront(page).getByRole('heading', { name: '忘记密码' }).waitFor()
})
