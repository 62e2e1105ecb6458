// What a search costs on the page it is given: from the last letter to the first result, and scrolling through 1,000 of them.
const WAIT_FOR_TYPING = 500
/** Finds more than 1,000 enterprises. */
const word = '安澜'
const pages = 100

/** Runs in the page: the time between the last letter and the frame with the first result. */
function firstResult() {
  return new Promise(resolve => {
    let typed = 0
    addEventListener('input', () => {
      typed = performance.now()
    })
    const look = now => (document.querySelector('[data-page]') ? resolve(now - typed) : requestAnimationFrame(look))
    requestAnimationFrame(look)
  })
}

/** Runs in the page: the lengths of the frames until `stop()`. */
function recordFrames() {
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

export async function searchFigures(page, app) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(`${app}pagesQuery/queryList/queryList`, { waitUntil: 'networkidle' })
  const shown = page.evaluate(firstResult)
  await page.getByRole('searchbox').pressSequentially(word)
  const wait = (await shown) - WAIT_FOR_TYPING

  const scroller = page.locator('.page-scroller')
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
  return {
    'typing to first result, ms': Math.round(wait),
    'slow frames in 1,000 results, %':
      Math.round((frames.filter(length => length > 34).length / frames.length) * 1000) / 10,
  }
}
