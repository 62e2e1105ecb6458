/*
 * Measures in a real browser when the built app loads its code: how much the home page needs, what
 * is prefetched when the browser is idle, and which files the server lets browsers cache. Resource
 * timings list the assets a page has loaded, while link elements show that a prefetch has begun.
 * Tests that must prepare the page before the app runs open a static icon first and go to the app
 * afterwards.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { inFront, openOnNewPhone, rows } from './browser'

const profile = `/pagesFilter/detail/detail?pid=${notable().full.pid}`

const codeSoFar = (page: Page) =>
  page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .map(({ name }) => name)
      .filter(name => name.includes('/assets/')),
  )
const isLoading = (page: Page, file: string) =>
  page.locator(`link[href*="/${file}-"]`).first().waitFor({ state: 'attached' })

test('the home page needs at most 110 KB of code and styles', async () => {
  const page = await openOnNewPhone('/static/icon.svg', { token: 'sample' })
  // A phone that is never idle prefetches nothing.
  await page.addInitScript(() => (window.requestIdleCallback = () => 0))
  await page.goto(inject('app'), { waitUntil: 'networkidle' })
  await inFront(page).getByText('最新政策通知').waitFor()
  const sizes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => name.includes('/assets/'))
      .map(({ encodedBodySize }) => encodedBodySize),
  )
  const kilobytes = sizes.reduce((sum, size) => sum + size, 0) / 1024
  // Without a lower bound, a filter that matches no file would give 0 KB and pass.
  expect(kilobytes).toBeGreaterThan(50)
  expect(kilobytes).toBeLessThanOrEqual(110)
})

test('the idle home page prefetches the code of the most likely next pages, but no big library', async () => {
  const page = await openOnNewPhone()
  await isLoading(page, 'pagesQuery')
  const files = (await codeSoFar(page)).join(' ')
  // Timing entries are sorted by start time, so the pattern also checks the order of the
  // prefetches.
  expect(files).toMatch(/search-.*profile-.*pagesLogin-.*pagesDetail-/)
  expect(files).not.toMatch(/MapView|regionTree|browserScanner|allServe/)
})

test('a profile prefetches the code of its lists only once its own requests are answered; the lists then open without loading any', async () => {
  const page = await openOnNewPhone('/static/icon.svg', { token: 'sample' })
  let answer = () => {}
  const held = new Promise<void>(resolve => (answer = resolve))
  await page.route('**/getGroupStatistic', route => held.then(() => route.continue()))
  await page.goto(inject('app') + profile)
  const cell = inFront(page)
    .getByRole('button', { name: /股东信息/ })
    .last()
  await cell.waitFor()
  // Each turn waits for one idle callback, which gives a prefetch that starts too early ten
  // chances to show up.
  for (let turn = 0; turn < 10; turn++) await page.evaluate(() => new Promise(resolve => requestIdleCallback(resolve)))
  expect((await codeSoFar(page)).join(' ')).not.toContain('pagesBasic')

  answer()
  await isLoading(page, 'pagesBasic')
  // A link only shows that loading has begun. Importing each file waits for its end, before the
  // next route blocks all assets. The code is a string so that Vitest doesn't transform `import`.
  await page.evaluate(
    `Promise.all([...document.querySelectorAll('link[rel=modulepreload]')].map(link => import(link.href)))`,
  )
  await page.route('**/assets/*', route => route.abort())
  await cell.click()
  await rows(page).first().waitFor()
})

test('the server lets browsers cache files with a hash in their name, but not index.html or a missing file', async () => {
  const kept = async (path: string) => (await fetch(inject('app') + path)).headers.get('Cache-Control') ?? ''
  const [script] = /\/assets\/[^"]+/.exec(await (await fetch(inject('app'))).text())!
  expect(await kept(script)).toContain('immutable')
  expect(await kept('/static/icon.svg')).toContain('max-age')
  // A response without the header counts as '' and passes too.
  for (const path of ['/', '/ahead.json', '/assets/gone-12345678.js']) expect(await kept(path)).not.toContain('max-age')
})
