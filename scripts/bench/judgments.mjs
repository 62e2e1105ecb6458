// Measures a list of 10,000 judgments: the time from the tap to the first card, and how smooth 1,000 cards scroll.
import { slowFrames } from './frames.mjs'
import { tapAfter } from './taps.mjs'

export async function openProfile(page, app, name) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(`${app}pagesQuery/queryList/queryList`)
  await page.getByRole('searchbox').fill(name)
  await page.getByRole('article').first().getByText(name).first().click()
  await page.waitForURL('**/detail?pid=*')
}

export const openBank = (page, app) => openProfile(page, app, '安澜银行股份有限公司')

export async function judgmentFigures(page, app) {
  await openBank(page, app)
  const wait = await tapAfter(page, 2000, /^(?!.*历史).*裁判文书/, 'article')
  return {
    'tap to the first judgment, ms': Math.round(wait),
    'slow frames in 1,000 judgments, %': await slowFrames(page),
  }
}
