import { chromium } from 'playwright-core'
import { preview } from 'vite'
import type { TestProject } from 'vitest/node'
import { findChromium } from '../scripts/chromium.mjs'

declare module 'vitest' {
  interface ProvidedContext {
    app: string
    browser: string
  }
}

/** Serves the debug build with the sample API, and one browser, for all browser tests. */
export default async function serve(project: TestProject) {
  const server = await preview({ preview: { port: 0 }, logLevel: 'warn' })
  // Each window would make two pages for the list under its address bar, which cost as much as the app.
  const args = ['--disable-gpu', '--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup']
  const browser = await chromium.launchServer({ executablePath: findChromium(), args })
  project.provide('app', server.resolvedUrls!.local[0].replace(/\/$/, ''))
  project.provide('browser', browser.wsEndpoint())
  return () => Promise.all([server.close(), browser.close()])
}
