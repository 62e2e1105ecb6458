import { buffer } from 'node:stream/consumers'
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable, type Enterprise } from '../server/data/enterprises'
import { legalRepresentative, type Person } from '../server/data/people'
import { sharesOf } from '../server/data/shares'
import { button, holdBack, inFront, openApp, openOnNewPhone, placeOf, rows, tap, toast } from './browser'

const { full, signs } = notable()
const signedIn = { token: 'sample copy charts' }
const chartOf = (code: string, pid = signs.pid) => `/pagesFilter/charts/index?code=${code}&pid=${pid}`
const nodes = (page: Page) => inFront(page).locator('[data-node]:not([data-bright] *)')
const middleOf = async (node: Locator) => {
  const { x, y, width, height } = await placeOf(node)
  return { x: Math.round(x + width / 2), y: Math.round(y + height / 2) }
}

async function drag(page: Page, from: { x: number; y: number }, right: number, down: number) {
  await page.mouse.move(from.x, from.y)
  await page.mouse.down()
  await page.mouse.move(from.x + right, from.y + down, { steps: 4 })
  await page.mouse.up()
}

test('levels and pan outlast a visit to a profile, and a refresh shows the first level without asking', async () => {
  const page = await openApp(chartOf('equityPenetrate', full.pid), signedIn)
  const root = button(page, full.name)
  const start = await middleOf(root)
  const first = await nodes(page).count()
  const { holder } = sharesOf(full)[1]
  await button(page, `展开${holder.name}`).dispatchEvent('click')
  await expect.poll(() => nodes(page).count()).toBeGreaterThan(first)
  await drag(page, { x: 100, y: 120 }, 30, 50)
  const moved = { x: start.x + 30, y: start.y + 50 }
  await expect.poll(() => middleOf(root)).toEqual(moved)

  await root.tap()
  await rows(page).getByText(full.name).click()
  await page.waitForURL(`**/pagesFilter/detail/detail?pid=${full.pid}`)
  await page.goBack()
  await button(page, `收起${holder.name}`).waitFor()
  await page.touchscreen.tap(20, 720)
  await rows(page).waitFor({ state: 'detached' })
  expect(await middleOf(root)).toEqual(moved)

  await page.route('**/graph/**', route => route.abort())
  await tap(page, '展开工具')
  await tap(page, '刷新')
  await expect.poll(() => nodes(page).count()).toBe(first)
  expect(await middleOf(root)).toEqual(start)
})

test('the structure alone unfolds a row, and only the new rows keep the colour of their kind', async () => {
  const page = await openApp(`${chartOf('equityStructure')}&type=gd`, signedIn)
  const borders = () =>
    nodes(page).evaluateAll(all => all.map(row => row.querySelector('rect')!.getAttribute('stroke')))
  const [{ holder }] = sharesOf(signs)
  await tap(page, `展开${holder.name}`)
  const fresh = sharesOf(holder as Enterprise).map(() => '#FF4040')
  await expect.poll(borders).toEqual(['#E5E5E5', '#E5E5E5', ...fresh, '#E5E5E5'])
  expect(await button(page, '切换').count()).toBe(0)
})

test('the switch asks again for charts that did not come', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await page.route('**/getGraphTab*', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙', data: null } }))
  await inFront(page).getByLabel('地址').fill(chartOf('actualController'))
  await tap(page, 'navigateTo')
  await button(page, '切换').waitFor()
  await page.unroute('**/getGraphTab*')
  await tap(page, '切换')
  await inFront(page).getByRole('dialog').getByRole('button', { name: '企业受益股东' }).waitFor()
})

test('a late answer shows neither an earlier chart nor an earlier card', async () => {
  const page = await openApp(chartOf('entGraph'), signedIn)
  const releaseChart = await holdBack(page, '**/getBeneficiary')
  for (const name of ['企业受益股东', '实际控制人']) {
    await tap(page, '切换')
    await inFront(page).getByRole('dialog').getByRole('button', { name }).click()
    await inFront(page).getByRole('heading', { name }).waitFor()
    await inFront(page).getByRole('dialog').waitFor({ state: 'hidden' })
  }
  const releaseCard = await holdBack(page, '**/getEntOverview')
  await button(page, signs.name).tap()
  const controller = nodes(page).nth(1)
  await controller.tap()
  await rows(page).waitFor()
  const late = ['**/getBeneficiary', '**/getEntOverview'].map(address => page.waitForResponse(address))
  releaseChart()
  releaseCard()
  await Promise.all(late)
  expect(await rows(page).innerText()).toContain(await controller.textContent())
  expect(await nodes(page).count()).toBe(2)
})

test('a card that did not come opens at another tap on its node', async () => {
  const page = await openApp(chartOf('equityPenetrate'), signedIn)
  const refusal = { code: '9000', msg: '系统繁忙', data: null }
  await page.route('**/getEntOverview', route => route.fulfill({ json: refusal }))
  await button(page, signs.name).tap()
  await page.getByText(refusal.msg).waitFor()
  await page.unroute('**/getEntOverview')
  await button(page, signs.name).tap()
  await rows(page).getByText(signs.name).waitFor()
})

test('pictures that the list of charts could not load are asked for when it opens again', async () => {
  const page = await openApp(chartOf('entGraph'), signedIn)
  const sheet = inFront(page).getByRole('dialog')
  await page.route('**/chart1.png', route => route.abort())
  await Promise.all([
    page.waitForEvent('requestfailed', request => request.url().endsWith('chart1.png')),
    tap(page, '切换'),
  ])
  await sheet.getByRole('button', { name: '企业图谱' }).click()
  await sheet.waitFor({ state: 'hidden' })
  await page.unrouteAll()
  const [picture] = await Promise.all([page.waitForResponse('**/chart1.png'), tap(page, '切换')])
  expect(picture.status()).toBeLessThan(400)
})

test('a layout whose code did not come is tried again, and a dragged holder takes its tip along', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await page.context().route('**/ranks.worker*', route => route.abort())
  await page.goto(new URL(chartOf('equityDistribution'), page.url()).href)
  await button(page, '加载失败，点击重试').waitFor()
  await page.context().unrouteAll()
  await tap(page, '加载失败，点击重试')
  const tip = nodes(page).filter({ hasText: '最终收益股份' }).first()
  const holder = tip.locator('xpath=preceding-sibling::*[1]')
  const before = await middleOf(tip)
  await drag(page, await middleOf(holder), 20, -40)
  await expect.poll(() => middleOf(tip)).toEqual({ x: before.x + 20, y: before.y - 40 })
  expect(await inFront(page).locator('[data-bright]').count()).toBe(0)
  await holder.tap()
  await inFront(page).locator('[data-bright]').getByText(signs.name).waitFor()
})

test('two fingers zoom around their middle, also where one of them lies on a node', async () => {
  const page = await openApp(chartOf('actualController'), signedIn)
  const subject = button(page, signs.name)
  const { x, y } = await middleOf(subject)
  const { width } = await placeOf(subject)
  const screen = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...offsets: number[]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: offsets.map((by, id) => ({ id, x: x + by, y })) })
  await touch('touchStart', -100)
  await touch('touchStart', -100, 100)
  for (const spread of [80, 50]) await touch('touchMove', -spread, spread)
  await touch('touchEnd')
  await expect.poll(async () => (await subject.boundingBox())!.width).toBeCloseTo(width / 2, -1)
  expect(await middleOf(subject)).toEqual({ x, y })
})

test('the picture holds the whole of a very wide chart', async () => {
  const page = await openApp(chartOf('equityPenetrate', full.pid), signedIn)
  const before = await middleOf(button(page, full.name))
  await tap(page, '展开工具')
  const saved = page.waitForEvent('download')
  await tap(page, '保存')
  const png = await buffer(await (await saved).createReadStream())
  await toast(page, '图片保存成功')
  const chart = (await inFront(page).getByRole('group', { name: '图谱' }).locator('> g').boundingBox())!
  expect(png.readUInt32BE(16)).toBeGreaterThan(16_380)
  expect(png.readUInt32BE(20) / png.readUInt32BE(16)).toBeGreaterThan(chart.height / (chart.width + 100))
  expect(await middleOf(button(page, full.name))).toEqual(before)
})

test("in landscape a person's graph takes the whole window, until a card leads on", async () => {
  const { personId, name } = legalRepresentative(full) as Person
  const page = await openOnNewPhone(`/pagesFilter/charts/userCharts?code=relationship&pid=${personId}`, signedIn)
  const appWidth = async () => (await page.locator('#app').boundingBox())!.width
  await tap(page, '横屏')
  await page.setViewportSize({ width: 844, height: 390 })
  const subject = button(page, name)
  await expect.poll(async () => (await middleOf(subject)).x).toBe(422)
  expect(await appWidth()).toBe(844)
  await subject.tap()
  await rows(page).click()
  await page.waitForURL(`**/pagesDetail/detail/detail?personId=${personId}`)
  await expect.poll(appWidth).toBe(480)
})
