import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { inFront, openApp, tap } from './browser'

const title = (page: Page, text: string) => inFront(page).getByRole('heading', { name: text, exact: true }).waitFor()
const events = async (page: Page) => (await inFront(page).getByLabel('事件').innerText()).split('\n')

async function move(page: Page, kind: string, address: string) {
  await inFront(page).getByLabel('地址').fill(address)
  await tap(page, kind)
}

test('a tab visited before comes back as it was left', async () => {
  const page = await openApp('/dev/trial')
  await move(page, 'switchTab', '/pages/trends/trends')
  await title(page, '监控动态')
  await tap(page, '我的')
  await inFront(page).getByText('常用功能').waitFor()
  await tap(page, '首页')
  await title(page, 'Veqora')
  expect(await page.locator('.page').count()).toBe(3)
})

test('a covered page keeps its place, its text and its events in order', async () => {
  const page = await openApp('/dev/trial?name=a')
  await inFront(page).getByLabel('文字').fill('尚未发送')
  await inFront(page)
    .locator('.page-scroller')
    .evaluate(element => element.scrollTo(0, 1500))
  await inFront(page).getByText('1500 px').waitFor()
  await inFront(page)
    .getByText('navigateTo', { exact: true })
    .evaluate((button: HTMLElement) => button.click())
  await title(page, '试验 second')
  expect(await events(page)).toEqual([
    'a load',
    'a show',
    'a mounted',
    'a ready',
    'a hide',
    'second load',
    'second show',
    'second mounted',
    'second ready',
  ])
  await page.goBack()
  await title(page, '试验 a')
  expect((await events(page)).slice(-2)).toEqual(['second unload', 'a show'])
  expect(
    await inFront(page)
      .locator('.page-scroller')
      .evaluate(element => element.scrollTop),
  ).toBe(1500)
  expect(await inFront(page).getByLabel('文字').inputValue()).toBe('尚未发送')
})

test('the browser goes back page by page, then home from a lone page', async () => {
  const page = await openApp('/dev/trial?name=1')
  for (const name of ['2', '3']) {
    await move(page, 'navigateTo', `/dev/trial?name=${name}`)
    await title(page, `试验 ${name}`)
  }
  await page.reload()
  await title(page, '试验 3')
  await move(page, 'navigateTo', '/dev/trial?name=4')
  await title(page, '试验 4')
  for (const name of ['试验 3', 'Veqora']) {
    await page.goBack()
    await title(page, name)
  }
  expect(new URL(page.url()).pathname).toBe('/pages/index/index')
})

test('going back too far stops at the first page, and a guarded page stays', async () => {
  const page = await openApp('/dev/trial?name=1')
  await move(page, 'navigateTo', '/dev/trial?name=2')
  await title(page, '试验 2')
  await inFront(page).getByLabel('拦截返回').check()
  await inFront(page).getByLabel('返回', { exact: true }).click()
  await inFront(page).getByText('2 kept against app').waitFor()
  await page.goBack()
  await inFront(page).getByText('2 kept against phone').waitFor()
  expect(page.url()).toContain('name=2')
  await inFront(page).getByLabel('拦截返回').uncheck()
  await inFront(page).getByLabel('步数').fill('5')
  await tap(page, 'navigateBack')
  await title(page, '试验 1')
})

test('a relaunch leaves one page and no way back to the others; its toast stays', async () => {
  const page = await openApp('/dev/trial?name=1')
  await move(page, 'navigateTo', '/dev/trial?name=2')
  await title(page, '试验 2')
  await tap(page, 'toast + reLaunch')
  await title(page, 'Veqora')
  expect(await page.getByText('仍然可读').isVisible()).toBe(true)
  expect(await page.locator('.page').count()).toBe(1)
})

test('a double tap opens one page', async () => {
  const page = await openApp('/dev/trial?name=1')
  await inFront(page).getByRole('button', { name: 'navigateTo' }).dblclick()
  await title(page, '试验 second')
  expect(await page.locator('.page').count()).toBe(2)
})

test('an unknown address says so', async () => {
  const page = await openApp('/pages/nowhere/nowhere')
  await page.getByText('/pages/nowhere/nowhere').waitFor()
})
