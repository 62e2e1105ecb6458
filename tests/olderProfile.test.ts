/*
 * Follows the older profile page through its first load, two links that only bring up a notice, a
 * visit to the risk page and back, and the monitoring switch. The names of the API requests
 * collect in `asked`, which is emptied before going back, so that what remains shows what the
 * return alone has loaded.
 */
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { blankPage, inFront, openApp, toast } from './browser'

const { full } = notable()

test("the older profile page does not load again after going back, and says which of its links can't be opened", async () => {
  const page = await blankPage()
  const asked: string[] = []
  page.on('request', request => {
    const { pathname } = new URL(request.url())
    // Keeps the last part of the path. Calls to `accessLog` are left out, as they would upset the
    // exact count below.
    if (pathname.startsWith('/api/') && !pathname.endsWith('accessLog')) asked.push(pathname.split('/').at(-1)!)
  })
  await openApp(`/pagesDetail/detail/detail?pid=${full.pid}`, { token: 'sample', monitorGroup: true })
  await inFront(page).getByRole('heading', { name: full.name }).waitFor()
  await expect.poll(() => asked.length).toBe(16)
  expect(asked).not.toContain('getGraphTab')

  for (const [button, notice] of [
    ['郑海轩 董事长', '【查人员】'],
    ['企业股权分布', '【rozo】'],
  ]) {
    await inFront(page).getByRole('button', { name: button }).click()
    await inFront(page).getByRole('dialog').getByText(notice).waitFor()
    await inFront(page).getByRole('button', { name: '我知道了' }).click()
  }

  // `nth` counts from zero, so this is the fourth button, which matches `activeKey=4`.
  await inFront(page)
    .getByRole('button', { name: /自身风险|关联风险|历史风险|敏感舆情|提示信息/ })
    .nth(3)
    .click()
  await page.waitForURL('**/pagesScan/scan/scan?activeKey=4')
  await inFront(page).getByRole('article').first().waitFor()
  asked.length = 0
  await page.goBack()
  // Only the monitoring state is asked for again, not the 16 requests of the first load.
  await expect.poll(() => asked).toEqual(['searchEntSupervisory'])

  await inFront(page).getByRole('button', { name: '监控中' }).click()
  await inFront(page).getByRole('button', { name: '取消监控' }).click()
  await inFront(page).getByRole('button', { name: '监控企业' }).click()
  await toast(page, '监控成功')
})
