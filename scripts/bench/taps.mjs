// What a user waits for after a tap, on the road from the home page to one record.

/** The most that each may take, as a multiple of the empty page's start. */
export const limits = {
  "a profile's name, 1.5 s after the start": 1.4,
  "a profile's name, after a rest": 0.85,
  "a dimension's first row, after 2 s": 0.7,
  "a record's page, after 2 s": 0.6,
}

const inFront = '.page:not([inert])'

/** Runs in the page: from the next tap to the first frame in which the page that it opens has laid `selector` out. */
function watchTap([inFront, selector]) {
  const before = document.querySelector(inFront)
  window.waited = new Promise(resolve => {
    const onTap = ({ timeStamp }) => {
      const look = () => {
        const page = document.querySelector(inFront)
        if (page !== before && page.querySelector(selector)?.offsetHeight) resolve(performance.now() - timeStamp)
        else requestAnimationFrame(look)
      }
      look()
    }
    addEventListener('click', onTap, { capture: true, once: true })
  })
}

/** Finding the button is part of the pause, and no part of the wait. */
export async function tapAfter(page, pause, name, selector) {
  const paused = page.waitForTimeout(pause)
  const button = await page.locator(`${inFront} button`, { hasText: name }).last().elementHandle()
  await button.scrollIntoViewIfNeeded()
  await page.evaluate(watchTap, [inFront, selector])
  await paused
  await button.dispatchEvent('click')
  return page.evaluate(() => window.waited)
}

async function openProfile({ page }, app, pause) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(app, { waitUntil: 'commit' })
  await page.locator('article').first().waitFor()
  return tapAfter(page, pause, /^杭州云屿科技集团/, 'h2')
}

/** The waits in the order of `limits`, in ms. */
export async function tapWaits(newPhone, app) {
  const hasty = await newPhone()
  const early = await openProfile(hasty, app, 1500)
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
  return [early, rested, dimension, record]
}
