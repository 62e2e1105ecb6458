// Measures how fast charts open, and how smoothly a chart with 500 nodes pans and zooms.
import { recordFrames } from './frames.mjs'
import { openBank, openProfile } from './judgments.mjs'

async function time(work) {
  const start = performance.now()
  await work()
  return Math.round(performance.now() - start)
}

const row = (value, limit) => ({ value, limit, holds: value <= limit })

/** Runs in the page: the time from a tap on an element to the next frame. */
const tapToFrame = element =>
  new Promise(resolve => {
    const start = performance.now()
    element.dispatchEvent(new MouseEvent('click', { bubbles: true }))
    requestAnimationFrame(() => setTimeout(() => resolve(Math.round(performance.now() - start))))
  })

/**
 * Runs in the page. Returns the size of the JavaScript and CSS files that the app requests after the tap on a chart and
 * before the chart's data has arrived. Files that are requested later aren't counted, because they are for other pages.
 */
function chartCode() {
  const all = performance.getEntriesByType('resource').filter(({ startTime }) => startTime > window.tappedAt)
  const answer = all.find(({ name }) => name.includes('/graph/'))
  const files = all.filter(({ name, startTime }) => startTime < answer.responseEnd && /\.(js|css)$/.test(name))
  const sizes = new Map(files.reverse().map(({ name, encodedBodySize }) => [name, encodedBodySize]))
  return [...sizes.values()].reduce((sum, size) => sum + size, 0)
}

/** Waits until the page has stopped fetching files ahead. */
async function fetchedAhead(page) {
  const count = () => page.evaluate(() => performance.getEntriesByType('resource').length)
  await page.evaluate(() => performance.setResourceTimingBufferSize(5000))
  for (let before; before !== (before = await count());) await page.waitForTimeout(3000)
}

/**
 * Pans and zooms with two fingers. Returns the share of frames over 50 ms, and how long the chart takes to be sharp
 * afterwards.
 */
async function gesture(page) {
  const session = await page.context().newCDPSession(page)
  const touch = (type, touchPoints) => session.send('Input.dispatchTouchEvent', { type, touchPoints })
  const place = () => page.locator('[aria-label=图谱] > g').getAttribute('transform')
  const before = await place()
  const fingers = step => [-1, 1].map(side => ({ x: 195 + side * (40 + step), y: 400 + step }))
  await touch('touchStart', fingers(0))
  await page.evaluate(recordFrames)
  for (let step = 1; step <= 60; step++) await touch('touchMove', fingers(step))
  const frames = await page.evaluate(() => window.stop())
  const sharp = await time(async () => {
    await touch('touchEnd', [])
    await page.evaluate(() => new Promise(resolve => requestAnimationFrame(() => requestAnimationFrame(resolve))))
  })
  if ((await place()) === before) throw new Error('The chart did not follow the fingers')
  return { slow: Math.round((frames.filter(length => length > 50).length / frames.length) * 100), sharp }
}

export async function chartFigures(page, app) {
  const drawn = () => page.waitForFunction(() => document.querySelector('[data-node]'))
  const button = name => page.getByRole('button', { name, exact: true })

  async function open(query, path) {
    const answered = page.waitForResponse(`**/${path}`)
    await page.goto(`${app}pagesFilter/charts/index?pid=${pid}&${query}`, { waitUntil: 'commit' })
    await (await answered).finished()
    return time(drawn)
  }

  await openBank(page, app)
  const pid = new URL(page.url()).searchParams.get('pid')
  await openProfile(page, app, 'A&B#1设计100%（上海）有限公司')
  await fetchedAhead(page)
  await button('实际控制人').first().waitFor()
  await page.evaluate(() => (window.tappedAt = performance.now()))
  const small = await time(() => button('企业股权分布').dispatchEvent('click').then(drawn))
  const code = Math.round((await page.evaluate(chartCode)) / 1024)

  const ranks = await open('code=beneficiary', 'getBeneficiary')
  const tree = await open('code=equityPenetrate', 'getOwnershipStructure')
  const unfolding = await page.locator('[data-control]').first().evaluate(tapToFrame)
  const relations = await open('type=relationShip', 'getGroupRelationGraph')
  const highlight = await page.locator('[data-node]').nth(5).evaluate(tapToFrame)
  const { slow, sharp } = await gesture(page)
  await page.locator('[aria-label=展开工具]').dispatchEvent('click')
  const save = page.locator('[role=toolbar] button', { hasText: '保存' })
  const saving = await time(() => Promise.all([page.waitForEvent('download'), save.dispatchEvent('click')]))

  return {
    'code of the page and one chart, KB': row(code, 60),
    'tap to a small chart, ms': row(small, 1500),
    'answer to 200 nodes in ranks, ms': row(ranks, 3000),
    'answer to a tree of 500, ms': row(tree, 3000),
    'answer to a relation graph of 500, ms': row(relations, 3000),
    'pan and pinch, % of frames over 50 ms': row(slow, 5),
    'finger lifted to sharp, ms': row(sharp, 500),
    'tap to highlight, ms': row(highlight, 200),
    'tap to unfolding, ms': row(unfolding, 200),
    'saving 500 nodes, ms': row(saving, 4000),
  }
}
