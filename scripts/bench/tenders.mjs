// Measures the search box over a list of 10,000 tenders: the time from the last typed character to the found rows.
import { openBank } from './judgments.mjs'
import { tapAfter } from './taps.mjs'

const word = '轨道交通'

export async function tenderFigures(page, app) {
  await openBank(page, app)
  await tapAfter(page, 2000, '招投标', 'article')
  const box = page.locator('.page:not([inert])').getByRole('searchbox')
  await box.pressSequentially(word.slice(0, -1), { delay: 150 })
  const answered = page.waitForResponse(
    answer => answer.url().endsWith('selectBuddingList') && answer.request().postDataJSON().keyword === word,
  )
  const typedAt = performance.now()
  await box.pressSequentially(word.at(-1))
  await (await answered).finished()
  await page.waitForFunction(word => {
    const titles = [...document.querySelectorAll('.page:not([inert]) article h2')]
    return titles.length && titles.every(title => title.textContent.includes(word))
  }, word)
  return { 'last character to its tenders, ms (limit 1000)': Math.round(performance.now() - typedAt) }
}
