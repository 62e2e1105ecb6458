// Measures a PDF document with 200 pages: from the tap that opens it to its last page.
import { get } from 'node:http'
import { tapAfter } from './taps.mjs'

const gazette = /商标公告全刊/

/** Runs in the page: jumps to a page of the document, and returns the ms until it is drawn. */
async function jumpTo(number) {
  const start = performance.now()
  const place = document.querySelector(`[aria-label="第${number}页"]`)
  place.scrollIntoView()
  while (!place.querySelector('canvas')) await new Promise(requestAnimationFrame)
  return performance.now() - start
}

/** Fetches a file again to measure its compressed size. The browser doesn't report this size for a worker's script. */
async function bytesOnTheWire(url) {
  const answer = await new Promise(resolve => get(url, { headers: { 'Accept-Encoding': 'gzip, br' } }, resolve))
  return Buffer.concat(await answer.toArray()).length
}

export async function documentFigures(page, app) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(`${app}pagesIntelle/appbrand/detail?id=1000300000`) // The first trademark of 云屿.
  await page.waitForLoadState('networkidle')

  const fetched = new Set()
  page.context().on('request', request => fetched.add(request.url()))
  const first = await tapAfter(page, 1000, gazette, 'canvas')
  const files = [...fetched].filter(url => !url.includes('/api/'))
  const bytes = (await Promise.all(files.map(bytesOnTheWire))).reduce((sum, size) => sum + size, 0)
  await page.goBack()
  const second = await tapAfter(page, 1000, gazette, 'canvas')

  const jump = await page.evaluate(jumpTo, 150)
  for (let number = 1; number <= 200; number++) await page.evaluate(jumpTo, number)
  return {
    'fetched for the first page of a PDF, KB (at most 600)': Math.round(bytes / 1024),
    'tap to that page, ms (6000)': Math.round(first),
    'the second time, ms (2500)': Math.round(second),
    'a jump to page 150, ms (1000)': Math.round(jump),
    'canvases after all 200 pages (6)': await page.locator('canvas').count(),
  }
}
