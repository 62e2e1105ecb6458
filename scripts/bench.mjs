// npm run bench: measures how long a user waits on a slow phone, and the same for an empty Vue page as a reference.
// With names (npm run bench -- start charts) it makes only those measurements.
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import compression from 'compression'
import { chromium } from 'playwright-core'
import { build, preview } from 'vite'
import { centreFigures } from './bench/centre.mjs'
import { chartFigures } from './bench/charts.mjs'
import { creditFigures } from './bench/credit.mjs'
import { documentFigures } from './bench/documents.mjs'
import { dynamicsFigures } from './bench/dynamics.mjs'
import { judgmentFigures } from './bench/judgments.mjs'
import { memoryFigures } from './bench/memory.mjs'
import { nearbyFigures } from './bench/nearby.mjs'
import { judicialFigures } from './bench/judicial.mjs'
import { posterFigures } from './bench/poster.mjs'
import { searchFigures } from './bench/search.mjs'
import { limits, tapWaits } from './bench/taps.mjs'
import { tenderFigures } from './bench/tenders.mjs'
import { findChromium } from './chromium.mjs'

/**
 * The keys are the names accepted on the command line, and their order is the order in which the
 * measurements run. Each function gets a fresh page and the app's address, and resolves to an
 * object that is printed as a table.
 */
const measures = {
  search: searchFigures,
  dynamics: dynamicsFigures,
  charts: chartFigures,
  centre: centreFigures,
  credit: creditFigures,
  judgments: judgmentFigures,
  memory: memoryFigures,
  nearby: nearbyFigures,
  judicial: judicialFigures,
  poster: posterFigures,
  documents: documentFigures,
  tenders: tenderFigures,
}

/**
 * "start" stands apart from `measures` because it needs both addresses and several rounds. The
 * names are checked before the build, so a typing error ends the run at once with exit code 1.
 */
const known = ['start', ...Object.keys(measures)]
const names = process.argv.slice(2)
if (!names.every(name => known.includes(name))) {
  console.error(`The bench measures ${known.join(', ')}.`)
  process.exit(1)
}

const ROUNDS = 5
/**
 * Chromium expects bytes per second here, hence the division of bits by 8: 1.6e6 / 8 gives 200,000
 * bytes per second. The latency is in ms.
 */
const slow4G = { offline: false, latency: 150, downloadThroughput: 1.6e6 / 8, uploadThroughput: 0.75e6 / 8 }

/**
 * Sorts a copy, so the caller's order stays. Of five values it takes the one at index 2; of an
 * even number it would take the upper of the two in the middle.
 */
const median = values => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]

/**
 * Each call makes a new context, so no cache or storage carries over from an earlier measurement.
 * The caller has to close the context.
 */
async function slowPhone(browser) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Network.enable')
  await session.send('Network.emulateNetworkConditions', slow4G)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await session.send('Performance.enable')
  // The event for a finished request doesn't tell its type, so the type is kept from the response
  // under the same request id.
  const types = new Map()
  const received = { app: 0, all: 0 }
  session.on('Network.responseReceived', ({ requestId, type }) => {
    types.set(requestId, type)
  })
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    received.all += encodedDataLength
    if (['Document', 'Script', 'Stylesheet'].includes(types.get(requestId))) received.app += encodedDataLength
  })
  // `received` is the live counter, which goes on growing while the page loads more.
  return { context, page, session, received }
}

const time = async work => {
  const start = performance.now()
  await work()
  return performance.now() - start
}

/**
 * Waits until an element shows. It checks in every frame; a locator checks less and less often, which adds up to half a
 * second.
 */
const shown = (page, selector) =>
  page.waitForFunction(selector => document.querySelector(selector)?.offsetHeight, selector)

/** The time from a cold start to the first row, and the amount of data loaded until then. */
async function coldStart(browser, url, row) {
  const { context, page, session, received } = await slowPhone(browser)
  const start = await time(async () => {
    await page.goto(url, { waitUntil: 'commit' })
    await shown(page, row)
  })
  // Copies the counters as soon as the row shows, before anything else is awaited. Otherwise files
  // fetched later would count as part of the start.
  const { app, all } = received
  // Without a collection first, the heap figure would include garbage that happens to be still
  // around.
  await session.send('HeapProfiler.collectGarbage')
  const { metrics } = await session.send('Performance.getMetrics')
  const heap = metrics.find(({ name }) => name === 'JSHeapUsedSize').value
  return {
    context,
    page,
    figures: {
      'first row, ms': start,
      'code and styles, KB': app / 1024,
      'with pictures and answers, KB': all / 1024,
      'memory, MB': heap / 1048576,
    },
  }
}

/** The time to open a page by a tap, when the app has fetched the page ahead. */
async function openPage(page) {
  // Without this wait, the time could include the download of the page's code.
  await page.waitForLoadState('networkidle')
  return time(async () => {
    await page.getByRole('button', { name: '我的' }).click()
    await page.waitForURL('**/pages/mine/mine')
    await shown(page, '.page:not([inert]) button')
  })
}

/**
 * Returns the app's figures, the empty page's figures and the tap times, in this order;
 * `printStart` picks them by index. Each context is closed before the next one opens, so that two
 * pages don't compete for the processor.
 */
async function measure(browser, app, empty) {
  const home = await coldStart(browser, app, '.page article')
  home.figures['open a page, ms'] = await openPage(home.page)
  await home.context.close()
  const bare = await coldStart(browser, empty, 'article')
  await bare.context.close()
  return [home.figures, bare.figures, await tapWaits(() => slowPhone(browser), app)]
}

async function printStart(browser, urls) {
  const rounds = []
  for (let round = 0; round < ROUNDS; round++) {
    rounds.push(await measure(browser, ...urls))
  }
  // Makes two functions that return the median of a figure over the rounds, one for the app and
  // one for the empty page. The empty page has no "open a page, ms", so it shows 0 there.
  const [app, empty] = [0, 1].map(which => name => median(rounds.map(round => round[which][name] ?? 0)))
  console.table(
    Object.fromEntries(
      Object.keys(rounds[0][0]).map(name => [
        name,
        { Veqora: Math.round(app(name) * 10) / 10, 'empty page': Math.round(empty(name) * 10) / 10 },
      ]),
    ),
  )
  console.table(
    Object.fromEntries(
      Object.entries(limits).map(([name, limit], index) => {
        // The tap times have no names; they match `limits` only by their position.
        const wait = median(rounds.map(([, , waits]) => waits[index]))
        // Dividing by the start of the empty page makes the result depend less on the speed of the
        // machine. The limit applies to the rounded value: with an empty start of 1000 ms, a wait
        // of 1404 ms gives 1.4 and holds a limit of 1.4, while 1406 ms gives 1.41 and doesn't.
        const multiple = Math.round((wait / empty('first row, ms')) * 100) / 100
        return [`tap to ${name}`, { ms: Math.round(wait), 'empty starts': multiple, limit, holds: multiple <= limit }]
      }),
    ),
  )
}

const folder = mkdtempSync(join(tmpdir(), 'bench-'))
const root = fileURLToPath(new URL('bench/empty', import.meta.url))
// The folder lies outside the root, where Vite empties it only when told to. `configFile: false`
// keeps the app's own configuration out of the reference page.
await build({ configFile: false, root, logLevel: 'warn', build: { outDir: folder, emptyOutDir: true } })
/**
 * The first server serves the app's existing build, which this script doesn't make. Port 0 lets
 * the system choose free ports. The order matters: index 0 is the app, index 1 the empty page.
 */
const servers = await Promise.all([
  preview({ preview: { port: 0 }, logLevel: 'warn' }),
  preview({
    configFile: false,
    root,
    build: { outDir: folder },
    preview: { port: 0 },
    logLevel: 'warn',
    plugins: [
      {
        name: 'compressed',
        // Added directly in the hook, the compression comes before Vite's own middleware and so
        // applies to the files it serves.
        configurePreviewServer: server => {
          server.middlewares.use(compression())
        },
      },
    ],
  }),
])
const browser = await chromium.launch({ executablePath: findChromium() })
/**
 * The addresses end with a slash, and the measurements append their paths directly to it.
 */
const urls = servers.map(server => server.resolvedUrls.local[0])
const isWanted = name => !names.length || names.includes(name)
if (isWanted('start')) await printStart(browser, urls)
for (const [name, figures] of Object.entries(measures)) {
  if (!isWanted(name)) continue
  // A new phone for each measurement, as init scripts, permissions and cached files would
  // otherwise affect the next one.
  const phone = await slowPhone(browser)
  console.table(await figures(phone.page, urls[0]))
  await phone.context.close()
}
// The folder goes last, because the second server serves its files from there.
await browser.close()
await Promise.all(servers.map(server => server.close()))
rmSync(folder, { recursive: true })
