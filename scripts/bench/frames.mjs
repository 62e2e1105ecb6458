const pages = 100

/** Runs in the page: records the lengths of the frames until `stop()` is called. */
export function recordFrames() {
  const frames = []
  let last = performance.now()
  let handle = requestAnimationFrame(function next(now) {
    frames.push(now - last)
    last = now
    handle = requestAnimationFrame(next)
  })
  window.stop = () => {
    cancelAnimationFrame(handle)
    return frames
  }
}

/** Loads 1,000 rows of the current list and scrolls through them. Returns the share of slow frames in percent. */
export async function slowFrames(page) {
  const scroller = page.locator('.page-scroller').last()
  const loaded = () =>
    scroller.evaluate(element => {
      element.scrollTo(0, element.scrollHeight)
      return element.querySelectorAll('[data-page]').length
    })
  while ((await loaded()) < pages) await page.waitForTimeout(20)
  await scroller.evaluate(element => element.scrollTo(0, 0))
  await page.mouse.move(200, 500)
  await page.evaluate(recordFrames)
  for (let turn = 0; turn < 200; turn++) {
    await page.mouse.wheel(0, 200)
    await page.waitForTimeout(16)
  }
  const frames = await page.evaluate(() => window.stop())
  if ((await scroller.evaluate(element => element.scrollTop)) < 10_000) throw new Error('The list did not scroll')
  return Math.round((frames.filter(length => length > 34).length / frames.length) * 1000) / 10
}
