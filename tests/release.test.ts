import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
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
  await page.route(/\/(assets|newer|pages\w*|dev)\/|\/ahead\.json/, async route => {
    const url = route.request().url()
    if (url.includes('/assets/')) return keepsOld ? route.continue() : route.fulfill({ status: 404 })
    const response = await route.fetch({ url: url.replace('/newer/', '/assets/') })
    // Some hosts answer the address of a page with the app, but with the status 404.
    const status = url.includes('/newer/') ? 200 : 404
    await route.fulfill({ response, status, body: (await response.text()).replaceAll('assets/', 'newer/') })
  })
}

test('a page that is gone with an older release opens in the newer one once the user agrees, with the way back', async () => {
  const page = await openApp('/dev/trial?name=1', signedIn)
  await tap(page, 'navigateTo')
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  await inFront(page).getByLabel('文字').fill('草稿')
  await replaceRelease(page)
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

test('an open app simply goes on where the files of the last release stay beside the new ones', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await replaceRelease(page, { keepsOld: true })
  await openFromTrial(page, forgotten)
  await inFront(page).getByRole('heading', { name: '忘记密码' }).waitFor()
  expect(await page.getByRole('alertdialog').count()).toBe(0)
})

const scannerFile = '**/browserScanner-*.js'

async function restartAndScan(page: Page) {
  const loaded = page.waitForEvent('load')
  await page.getByRole('button', { name: '确定' }).click()
  await loaded
  await button(page, '扫一扫').waitFor()
  const fetched = page.waitForResponse(scannerFile)
  await tap(page, '扫一扫')
  expect((await fetched).ok()).toBe(true)
}

test('a scanner that is gone with an older release opens in the newer one, from the same page', async () => {
  const page = await openApp('/', signedIn)
  await rows(page).first().waitFor()
  await replaceRelease(page)
  await tap(page, '扫一扫')
  await restartAndScan(page)
})

test('a scanner whose code fails again though the server is there opens after a restart', async () => {
  const page = await openApp('/', signedIn)
  await page.route(scannerFile, route => route.abort())
  await tap(page, '扫一扫')
  await toast(page, '请检查网络连接后重试')
  await tap(page, '扫一扫')
  await page.getByText('是否重启应用？').waitFor()
  await page.unroute(scannerFile)
  await restartAndScan(page)
})

test('a chart whose layout is gone with an older release is offered the newer one by its retry', async () => {
  const { pid, name } = notable().full
  const page = await openApp(`/pagesFilter/charts/index?code=equityPenetrate&pid=${pid}&key=${name}`, signedIn)
  await tap(page, '切换')
  await replaceRelease(page)
  await tap(page, '实际控制人')
  await tap(page, '加载失败，点击重试')
  await page.getByText('新版本已经准备好，是否重启应用？').waitFor()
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
