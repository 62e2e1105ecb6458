// Measures how long a user waits after each tap on the way from the home page to a record.

/** The limit for each time, as a multiple of the time that an empty Vue page needs to start. */
export const limits = {
  "a profile's facts, 1.5 s after the start": 1.4,
  "a profile's name, after a rest": 0.2,
  "a profile's facts, after a rest": 0.85,
  "a dimension's first row, after 2 s": 0.7,
  "a record's page, after 2 s": 0.6,
}

const inFront = '.page:not([inert])'

/**
 * Runs in the page before a tap. For each selector, measures the time from the tap until the opened page shows a
 * matching element.
 */
function watchTap([inFront, selectors]) {
  const before = document.querySelector(inFront)
  const waitFor = (selector, tapped) =>
    new Promise(resolve => {
      const look = () => {
        const page = document.querySelector(inFront)
        if (page !== before && page.querySelector(selector)?.offsetHeight) resolve(performance.now() - tapped)
        else requestAnimationFrame(look)
      }
      look()
    })
  window.waited = new Promise(resolve => {
    const onTap = ({ timeStamp }) => resolve(Promise.all(selectors.map(selector => waitFor(selector, timeStamp))))
    addEventListener('click', onTap, { capture: true, once: true })
  })
}

/**
 * Waits for `pause` ms and taps a button. Returns a time for each selector: how long after the tap such an element
 * shows.
 */
async function waitsAfter(page, pause, name, selectors) {
  const paused = page.waitForTimeout(pause)
  const button = await page.locator(`${inFront} button`, { hasText: name }).last().elementHandle()
  await button.scrollIntoViewIfNeeded()
  await page.evaluate(watchTap, [inFront, selectors])
  await paused
  await button.dispatchEvent('click')
  return page.evaluate(() => window.waited)
}

export async function tapAfter(page, pause, name, selector) {
  const [wait] = await waitsAfter(page, pause, name, [selector])
  return wait
}

async function openProfile({ page }, app, pause) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(app, { waitUntil: 'commit' })
  await page.locator('article').first().waitFor()
  return waitsAfter(page, pause, /^杭州云屿科技集团/, ['h2', 'dd'])
}

/** The measured times in ms, in the order of `limits`. */
export async function tapWaits(newPhone, app) {
  const hasty = await newPhone()
  const [, early] = await openProfile(hasty, app, 1500)
  await hasty.context.close()

  const phone = await newPhone()
  const { page } = phone
  const rested = await openProfile(phone, app, 5000)
  const dimension = await tapAfter(page, 2000, '股东信息', 'article')
  await page.goBack()
  await tapAfter(page, 500, '招聘', 'article')
  const job = await page.locator(`${inFront} article button`).first().innerText()
  const record = await tapAfter(page, 2000, job, 'h2 + p')
  await phone.context.close()
  return [early, ...rested, dimension, record]
}
