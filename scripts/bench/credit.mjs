// The time to open the list of the credit search. A first visit isn't measured, as the sample API then makes its index.
import { tapAfter } from './taps.mjs'

export async function creditFigures(page, app) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(`${app}pagesJudicial/creditDigData/list`)
  await page.locator('article').first().waitFor()
  const session = await page.context().newCDPSession(page)
  await session.send('Network.clearBrowserCache')
  await page.goto(`${app}pagesIndex/allServe/allServe`)
  return { 'tap on "行政处罚" to the first card, ms': Math.round(await tapAfter(page, 2000, '行政处罚', 'article')) }
}
