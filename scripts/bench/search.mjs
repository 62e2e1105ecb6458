// Measures searches: the time from the last typed letter to the first result, and how smooth 1,000 results scroll.
import { slowFrames } from './frames.mjs'

const WAIT_FOR_TYPING = 500
/** A word that finds more than 1,000 enterprises. */
const manyEnterprises = '安澜'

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

async function typingToResult(page, address, word) {
  await page.goto(address, { waitUntil: 'networkidle' })
  const shown = page.evaluate(firstResult)
  await page.getByRole('searchbox').pressSequentially(word)
  return Math.round((await shown) - WAIT_FOR_TYPING)
}

/** At the first search the sample API makes its index of risks. So only the second search is measured. */
async function typingToRisk(page, address) {
  await typingToResult(page, address, '杜鹏')
  return typingToResult(page, address, '负重')
}

export async function searchFigures(page, app) {
  const hub = `${app}pagesQuery/queryList/queryList`
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  return {
    'typing to first result, ms': await typingToResult(page, hub, manyEnterprises),
    'slow frames in 1,000 results, %': await slowFrames(page),
    'typing to first risk card, ms': await typingToRisk(page, `${hub}?active=2`),
  }
}
