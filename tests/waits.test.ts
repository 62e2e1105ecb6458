/*
 * Checks what a page does while a response is late: what it shows meanwhile, what moves when the
 * response comes and which taps count then. Each test holds back one service, looks at the page,
 * calls `release` and looks again. So whatever describes the state before the response has to be
 * read before `release()`, and whatever watches its arrival has to be started before it too.
 */
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises.ts'
import { everybody } from '../server/data/people.ts'
import { button, holdBack, inFront, openApp, openOnNewPhone, placeOf } from './browser'

const { full, bank } = notable()
const arrive = (pid: string) => `**/pagesFilter/detail/detail?pid=${pid}`

/**
 * Opens a page and delays the response of `service`. Sections further down the page wait for this response for one
 * second at most, as in the real app. In all other browser tests they wait without limit.
 */
async function openWithout(service: string, address: string) {
  const page = await openOnNewPhone('/static/icon.svg', { token: 'sample copy waits' })
  // The script and the hold must both be in place before `goto`: an init script runs only in
  // documents loaded after it was added, and the page's first request would slip past a later
  // hold.
  await page.addInitScript(() => void (document.adoptedStyleSheets = []))
  const release = await holdBack(page, `**/${service}*`)
  await page.goto(new URL(address, page.url()).href)
  return { page, release }
}

test('a late response delays the content below it by a second at most, and only taps on content that it has moved are ignored', async () => {
  const { page, release } = await openWithout('searchBrowsePage', '/pagesQuery/queryList/queryList')
  await button(page, '高级搜索').waitFor()
  const { x, y, height } = await placeOf(button(page, new RegExp(full.name)))

  const motions = await page.context().newCDPSession(page)
  const play = (playbackRate: number) => motions.send('Animation.setPlaybackRate', { playbackRate })
  // At this rate a motion of 300 ms takes 30 seconds, so the next taps happen while the content is
  // still moving.
  await play(0.01)
  // Not awaited until after `release()`, because the loop ends only once the heading is there.
  const restsAtOnce = page.evaluate(async () => {
    const { port1, port2 } = new MessageChannel()
    const isDrawn = () => document.body.innerText.includes('浏览历史')
    const nextFrame = () =>
      new Promise<boolean>(resolve => {
        port1.onmessage = ({ data }) => resolve(data)
        requestAnimationFrame(() => port2.postMessage(isDrawn()))
      })
    while (!(await nextFrame()));
    return document.getAnimations().some(({ playState }) => playState === 'running')
  })
  release()
  expect(await restsAtOnce).toBe(true)
  // Aims at where the row of `full` stood before the release. If this tap opened that enterprise,
  // the next one couldn't lead to the filter page.
  await page.touchscreen.tap(x + 60, y + height / 2)
  const unmoved = await placeOf(button(page, '高级搜索'))
  await page.touchscreen.tap(unmoved.x + 60, unmoved.y + unmoved.height / 2)
  await page.waitForURL('**/pagesFilter/filter/filter')
  await play(1)
  await page.goBack()
  await button(page, new RegExp(`^${bank.name}`))
    .first()
    .click()
  await page.waitForURL(arrive(bank.pid))
})

test.each([
  ['getRiskNumInfo', `/pagesFilter/detail/detail?pid=${full.pid}`],
  ['getPersonHomeStatistics', `/pagesCheckPersonnel/pagesDetail/detail/detail?personId=${everybody()[0].personId}`],
])('the section "风险扫描" shows before its counts have loaded, but claims no "0": %s', async (service, address) => {
  const { page, release } = await openWithout(service, address)
  const strip = inFront(page).locator('section', { hasText: '风险扫描' })
  await strip.waitFor()
  expect(await strip.innerText()).not.toMatch(/0|暂无/)
  release()
  await strip.getByText('自身风险').waitFor()
})

test('an enterprise opened from the hot names comes first in the browse history as soon as the user goes back', async () => {
  const page = await openApp('/pagesQuery/queryList/queryList', { token: 'sample copy returns' })
  const hot = inFront(page).locator('ol').getByRole('button')
  // Strips the rank in front of the name: "5 甲" becomes "甲".
  const name = (await hot.nth(4).innerText()).replace(/^\d+\s*/, '')
  // The server records the visit when it answers this request.
  const visit = page.waitForResponse('**/business/header?*')
  await hot.nth(4).click()
  await visit
  await inFront(page).getByText(name).first().waitFor()

  const release = await holdBack(page, '**/searchBrowsePage')
  await page.goBack()
  const first = inFront(page).locator('section', { hasText: '浏览历史' }).getByRole('button', { name })
  const { y } = await placeOf(hot.nth(4))
  const before = await first.boundingBox()
  // Listening starts before the release, or a quick answer would be missed.
  const answer = page.waitForResponse('**/searchBrowsePage')
  release()
  await (await answer).finished()
  // The frame callback runs before the browser draws and the timeout after it, so a late shift
  // would show in the positions compared below.
  await page.evaluate(() => new Promise(drawn => requestAnimationFrame(() => setTimeout(drawn))))
  expect((await hot.nth(4).boundingBox())!.y).toBe(y)
  expect(await first.boundingBox()).toEqual(before)
})
