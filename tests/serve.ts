import { fork } from 'node:child_process'
import { once } from 'node:events'
import { chromium } from 'playwright-core'
import type { TestProject } from 'vitest/node'
import { findChromium } from '../scripts/chromium.mjs'
import { shiftClock, shiftToStart } from './clock.mjs'

declare module 'vitest' {
  interface ProvidedContext {
    app: string
    browser: string
    /** How far the clock is moved, in ms: see clock.mjs. */
    shift: number
  }
}

/**
 * In a run of all tests, a browser test that has failed is tried once more. Tests that passed only then are named in the
 * last lines of the run, because each hides a fault of the test or of the app.
 */
function nameSecondTries({ vitest }: TestProject) {
  const tests = vitest.state.getTestModules().flatMap(({ children }) => [...children.allTests('passed')])
  const late = tests.filter(test => test.diagnostic()?.flaky)
  if (!late.length) return
  const lines = late.map(test => {
    const [error] = test.result().errors ?? []
    return `\n${test.module.relativeModuleId} > ${test.fullName}\n${error?.message.replace(/^/gm, '  ')}`
  })
  console.warn(['\nPassed only at the second try:', ...lines].join('\n'))
}

/** Starts what all browser tests share: a server with the debug build and the sample API, and a browser. */
export default async function serve(project: TestProject) {
  // The server gets a process of its own. While the sample API builds an index, it would otherwise block the connection
  // between the tests and the browser.
  const shift = shiftToStart()
  // `page.clock.install()` takes the time of this process.
  shiftClock(shift)
  const server = fork('tests/preview.mjs', [String(shift)], { execArgv: [] })
  const [address] = await Promise.race([once(server, 'message'), once(server, 'exit')])
  if (typeof address !== 'string') throw new Error('The server did not start')
  // Without these flags, Chromium would load two hidden pages for the address bar of each window, and start a spare
  // process for each page. That would be as much work as the app itself.
  const unwanted = ['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'SpareRendererForSitePerProcess']
  const args = ['--disable-gpu', `--disable-features=${unwanted.join()}`]
  const browser = await chromium.launchServer({
    executablePath: findChromium(),
    headless: !process.env.HEADED,
    args,
    timeout: 120_000,
  })
  project.provide('app', address.replace(/\/$/, ''))
  project.provide('browser', browser.wsEndpoint())
  project.provide('shift', shift)
  return async () => {
    await Promise.all([server.kill(), browser.close()])
    nameSecondTries(project)
  }
}
