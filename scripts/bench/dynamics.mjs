// What the tab "动态" costs the sample account: from the tap to the first card, and scrolling through 1,000 cards.
import { slowFrames } from './frames.mjs'
import { tapAfter } from './taps.mjs'

export async function dynamicsFigures(page, app) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(app, { waitUntil: 'commit' })
  // The rest begins once the tab's code was fetched ahead. On a busy machine the network falls silent long before that.
  await page.locator('link[href*="/pages-"]').waitFor({ state: 'attached', timeout: 120_000 })
  const wait = await tapAfter(page, 5000, /^动态$/, 'article time')
  return {
    'tap to the first dynamic, ms': Math.round(wait),
    'slow frames in 1,000 dynamics, %': await slowFrames(page),
  }
}
