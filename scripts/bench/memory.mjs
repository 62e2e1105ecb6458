// The memory in use after fifty pages were opened from a profile and closed again.
import { openProfile } from './judgments.mjs'

/** Runs in the page itself: if Playwright tapped the buttons, its references would keep them in memory. */
async function openAndClose(count) {
  const all = selector => [...document.querySelectorAll(selector)]
  async function until(holds) {
    do await new Promise(resolve => setTimeout(resolve, 50))
    while (!holds())
  }
  const depth = all('.page').length
  const cells = all('.page:not([inert]) section > .grid-cols-4 > button').filter(cell => /[1-9]/.test(cell.textContent))
  for (let index = 0; index < count; index++) {
    cells[index].click()
    await until(() => all('.page').length > depth && !all('.page:not([inert]) [role=status]').length)
    history.back()
    await until(() => all('.page').length === depth)
  }
}

export async function memoryFigures(page, app) {
  const session = await page.context().newCDPSession(page)
  async function heap() {
    await page.waitForTimeout(5000)
    await session.send('HeapProfiler.collectGarbage')
    const { usedSize } = await session.send('Runtime.getHeapUsage')
    const { nodes } = await session.send('Memory.getDOMCounters')
    return { MB: Math.round((usedSize / 1048576) * 10) / 10, nodes }
  }
  const round = () => page.evaluate(openAndClose, 50).then(heap)

  await openProfile(page, app, '杭州云屿科技集团股份有限公司')
  await page.locator('link[href*="/pagesDevelop-"]').waitFor({ state: 'attached', timeout: 120_000 })
  // The first round also compiles the code of the pages, which stays in memory. So the second round is what counts.
  return { 'a profile at rest': await heap(), 'after 50 pages': await round(), 'after 50 more': await round() }
}
