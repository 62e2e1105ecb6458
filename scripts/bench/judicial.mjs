// Measures two waits in the judicial search: from a tap on "诉讼查询" to the first court record, and from a tap on a
// province to its tick.
import { tapAfter } from './taps.mjs'

/** Runs in the page: the time from the next tap to the frame that shows the tick. */
function watchMark(mark) {
  window.waited = new Promise(resolve => {
    const onTap = ({ timeStamp }) => {
      const look = () => {
        if (mark.ariaChecked === 'true') setTimeout(() => resolve(performance.now() - timeStamp))
        else requestAnimationFrame(look)
      }
      requestAnimationFrame(look)
    }
    addEventListener('click', onTap, { capture: true, once: true })
  })
}

export async function judicialFigures(page, app) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  // At the first search the sample API makes its index. That time isn't the app's, so it isn't measured.
  await page.goto(`${app}pagesJudicial/judicialData/list/index`)
  await page.getByRole('article').first().waitFor({ timeout: 90_000 })
  await page.goto(`${app}pagesIndex/allServe/allServe`)
  const wait = await tapAfter(page, 2000, '诉讼查询', 'article')

  await page.getByRole('button', { name: '法院地区' }).click()
  const mark = page.getByRole('checkbox', { name: '浙江', exact: true })
  await mark.evaluate(watchMark)
  await mark.click()
  return {
    'tap to the first court record, ms': Math.round(wait),
    "a province's mark to its tick, ms (limit 100)": Math.round(await page.evaluate(() => window.waited)),
  }
}
