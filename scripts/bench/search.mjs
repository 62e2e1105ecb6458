// What a search costs on the page it is given: from the last letter to the first result, and scrolling through 1,000 of them.
import { slowFrames } from './frames.mjs'

const WAIT_FOR_TYPING = 500
/** Finds more than 1,000 enterprises. */
const word = '安澜'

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

export async function searchFigures(page, app) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(`${app}pagesQuery/queryList/queryList`, { waitUntil: 'networkidle' })
  const shown = page.evaluate(firstResult)
  await page.getByRole('searchbox').pressSequentially(word)
  const wait = (await shown) - WAIT_FOR_TYPING

  return { 'typing to first result, ms': Math.round(wait), 'slow frames in 1,000 results, %': await slowFrames(page) }
}
