// Measures the tab "动态": the time from the tap to the first card, and how smooth 1,000 cards scroll.
import { slowFrames } from './frames.mjs'
import { tapAfter } from './taps.mjs'

export async function dynamicsFigures(page, app) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(app, { waitUntil: 'commit' })
  // Waits until the app has loaded the tab's code in advance. Waiting for an idle network isn't enough: on a busy
  // machine, the network can be idle before the app begins to load this code.
  await page.locator('link[href*="/pages-"]').waitFor({ state: 'attached', timeout: 120_000 })
  const wait = await tapAfter(page, 5000, /^动态$/, 'article time')
  return {
    'tap to the first dynamic, ms': Math.round(wait),
    'slow frames in 1,000 dynamics, %': await slowFrames(page),
  }
}
