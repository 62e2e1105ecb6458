/*
 * Checks that an open app copes when its code cannot be loaded, above all after the server has
 * switched to a newer release. replaceRelease or an aborting route changes the answers after the
 * app has started, so only code that is requested later is affected. The tests then open a page,
 * the scanner or a chart that needs such code, and follow the message, the restart or the retry.
 * The last test reads the licence notices that the app serves.
 */
import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { button, inFront, openApp, rows, tap, toast } from './browser'

const signedIn = { token: 'sample' }
const forgotten = '/pagesLogin/forget/forget?from=before'

async function openFromTrial(page: Page, address: string) {
  await inFront(page).getByLabel('地址').fill(address)
  await tap(page, 'navigateTo')
}

/** Simulates a new release on the server: the same app, but all its files have other addresses. */
async function replaceRelease(page: Page, { keepsOld = false } = {}) {
  // Covers the old and new asset folders, the addresses of pages, and ahead.json. Other requests,
  // such as those to the API, reach the server unchanged.
  await page.route(/\/(assets|newer|pages\w*|dev)\/|\/ahead\.json/, async route => {
    const url = route.request().url()
    // Files at old addresses are gone, unless keepsOld lets these requests through to the server.
    if (url.includes('/assets/')) return keepsOld ? route.continue() : route.fulfill({ status: 404 })
    // The new addresses exist only in this simulation. A request for /newer/a.js is answered with
    // the content of /assets/a.js.
    const response = await route.fetch({ url: url.replace('/newer/', '/assets/') })
    // Some hosts have no file for a page's address, such as "/dev/trial". They answer with the app's `index.html`, but
    // with the status 404.
    const status = url.includes('/newer/') ? 200 : 404
    // References inside the content are rewritten too, so whatever a file of the new release loads
    // also comes from the new addresses.
    await route.fulfill({ response, status, body: (await response.text()).replaceAll('assets/', 'newer/') })
  })
}

test('if the server has only a newer release, a page opens after a restart that the user confirms, and going back works', async () => {
  const page = await openApp('/dev/trial?name=1', signedIn)
  await tap(page, 'navigateTo')
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  await inFront(page).getByLabel('文字').fill('草稿')
  await replaceRelease(page)
  await openFromTrial(page, forgotten)
  await page.getByText('新版本已经准备好，是否重启应用？').waitFor()
  await page.getByRole('button', { name: '取消' }).click()
  // Declining the restart must keep the page as it was, including text that has not been sent.
  expect(await inFront(page).getByLabel('文字').inputValue()).toBe('草稿')

  await tap(page, 'navigateTo')
  await page.getByRole('button', { name: '确定' }).click()
  await inFront(page).getByRole('heading', { name: '忘记密码' }).waitFor()
  // The restart loads the app anew, yet both earlier trial pages must still be reachable, the
  // latest one first.
  for (const name of ['试验 second', '试验 1']) {
    await page.goBack()
    await inFront(page).getByRole('heading', { name }).waitFor()
  }
})

test('if the server keeps the files of the old release, an open app works on without a restart', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await replaceRelease(page, { keepsOld: true })
  await openFromTrial(page, forgotten)
  await inFront(page).getByRole('heading', { name: '忘记密码' }).waitFor()
  expect(await page.getByRole('alertdialog').count()).toBe(0)
})

/**
 * Names no folder, so it matches the scanner's code in the old and in the new release.
 */
const scannerFile = '**/browserScanner-*.js'

async function restartAndScan(page: Page) {
  // Registered before the tap, as the event could otherwise pass unnoticed. It also proves that
  // the document was really loaded again.
  const loaded = page.waitForEvent('load')
  await page.getByRole('button', { name: '确定' }).click()
  await loaded
  await button(page, '扫一扫').waitFor()
  // The scanner has to be tapped again after the restart, and its code must now arrive with a
  // successful status.
  const fetched = page.waitForResponse(scannerFile)
  await tap(page, '扫一扫')
  expect((await fetched).ok()).toBe(true)
}

test('if the server has only a newer release, the QR scanner offers a restart, and then opens from the same page', async () => {
  const page = await openApp('/', signedIn)
  await rows(page).first().waitFor()
  await replaceRelease(page)
  await tap(page, '扫一扫')
  await restartAndScan(page)
})

test('if the code of the QR scanner fails to load twice while the server is up, the scanner opens after a restart', async () => {
  const page = await openApp('/', signedIn)
  await page.route(scannerFile, route => route.abort())
  await tap(page, '扫一扫')
  await toast(page, '请检查网络连接后重试')
  // The first failure only advises checking the connection. The second one leads to the offer of a
  // restart.
  await tap(page, '扫一扫')
  await page.getByText('是否重启应用？').waitFor()
  await page.unroute(scannerFile)
  await restartAndScan(page)
})

test('if the server has only a newer release, the retry of a chart that failed to load offers a restart', async () => {
  const { pid, name } = notable().full
  const page = await openApp(`/pagesFilter/charts/index?code=equityPenetrate&pid=${pid}&key=${name}`, signedIn)
  await tap(page, '切换')
  // Comes after the chart page is open, so that only the code for the next chart is unavailable.
  await replaceRelease(page)
  await tap(page, '实际控制人')
  await tap(page, '加载失败，点击重试')
  await page.getByText('新版本已经准备好，是否重启应用？').waitFor()
})

test('if the feedback form fails to open from the error page, the retry still opens the page that had failed first', async () => {
  const page = await openApp('/dev/trial', signedIn)
  // Blocks the code of both the requested page and the feedback form, so the second failure
  // happens on top of the first.
  await page.route(/\/(pagesLogin|pagesUser)-[^/]*\.js/, route => route.abort())
  await openFromTrial(page, forgotten)
  await tap(page, '提交反馈')
  await toast(page, '请检查网络连接后重试')
  await page.unrouteAll()
  // The retry must remember the first address and not the feedback form that failed later.
  await tap(page, '重新尝试')
  await inFront(page).getByRole('heading', { name: '忘记密码' }).waitFor()
})

test('a release has the licence of every dependency that the app uses in browsers', async () => {
  const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'))
  const names = Object.keys(dependencies).filter(name => !name.includes('capacitor'))
  const notices = (await (await fetch(`${inject('app')}/licenses.txt`)).text()).split('\n## ')
  // The space after the name ends the comparison there, so the notice of "vue-router" does not
  // count for "vue".
  const hasLicence = (name: string) => notices.some(text => text.startsWith(`${name} `) && /copyright/i.test(text))
  // Comparing with an empty list makes a failure name the packages concerned.
  expect(names.filter(name => !hasLicence(name))).toEqual([])
})
