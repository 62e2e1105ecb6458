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
  const browser = await chromium.launchServer({ executablePath: findChromium(), headless: !process.env.HEADED, args })
  project.provide('app', address.replace(/\/$/, ''))
  project.provide('browser', browser.wsEndpoint())
  project.provide('shift', shift)
  return () => Promise.all([server.kill(), browser.close()])
}
