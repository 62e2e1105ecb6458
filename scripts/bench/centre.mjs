// The time to open the monitoring centre: loading its code, one round of requests, and drawing the charts.
import { tapAfter } from './taps.mjs'

export async function centreFigures(page, app) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(app, { waitUntil: 'commit' })
  await page.locator('article').first().waitFor()
  const wait = await tapAfter(page, 2000, '风险监控', '[aria-label="风险纬度分布"] figure')
  return { 'tap on "风险监控" to the ring, ms': Math.round(wait) }
}
