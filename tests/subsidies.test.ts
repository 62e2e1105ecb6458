/*
 * Checks in a browser which subsidies and enterprises the lists show, and which filters the page
 * sends to the API. Two tests begin on an enterprise's profile, the third on a subsidy project.
 * Each opens its page with the sample token and then works through the helpers of `./browser`.
 * Where a test needs a request or response, it starts to listen before the step that causes it,
 * because an earlier one would be missed.
 */
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { employmentProject } from '../server/data/business/policyProjects'
import { button, inFront, openApp, rows, tap, toast } from './browser'

const openProfile = (pid: string) => openApp(`/pagesFilter/detail/detail?pid=${pid}`, { token: 'sample' })

test('a subsidy project that was collected is still collected when its list reopens, and a list of ten shows its end', async () => {
  const { pid, name } = notable().signs
  const page = await openProfile(pid)
  const open = () => tap(page, /^可申领补贴/)
  await open()
  await rows(page).nth(9).scrollIntoViewIfNeeded()
  await button(page, '没有更多了').waitFor()
  await inFront(page).getByText(name, { exact: true }).waitFor()
  // The text for the end of the list is already there, so a count of 10 also proves that no second
  // page was appended.
  expect(await rows(page).count()).toBe(10)

  // Without `exact`, "收藏" would also match "已收藏", since Playwright looks for a part of the name by
  // default.
  await rows(page).first().getByRole('button', { name: '收藏', exact: true }).click()
  await toast(page, /^收藏成功$/)
  await page.goBack()
  await open()
  await rows(page).first().getByRole('button', { name: '已收藏' }).click()
  await toast(page, '取消收藏成功')
  await button(page, '已收藏').waitFor({ state: 'detached' })
})

test('after quick typing the list has the subsidies for the whole keyword, whichever response comes last', async () => {
  const page = await openProfile(notable().full.pid)
  await tap(page, /^已获补贴/)
  await rows(page).first().waitFor()
  let letGo = () => {}
  const late = new Promise<void>(resolve => {
    letGo = resolve
  })
  // Holds the requests for "浙" and "浙江" until `letGo` is called, but lets "浙江省" through, so the
  // oldest answers come last.
  await page.route('**/selectHaveApplyPolicyListInfo', async route => {
    if (route.request().postDataJSON().projectName !== '浙江省') await late
    await route.continue()
  })
  const answers = ['浙', '浙江'].map(word =>
    page.waitForResponse(answer => answer.request().postDataJSON()?.projectName === word),
  )
  const box = inFront(page).getByRole('searchbox')
  await box.pressSequentially('浙')
  await page.evaluate(() => new Promise(requestAnimationFrame))
  expect(await rows(page).count()).toBeGreaterThan(0) // The old rows stay while the answer is loading.
  await box.pressSequentially('江省')
  const isFound = async () => (await rows(page).allTextContents()).every(row => row.startsWith('浙江省'))
  await expect.poll(isFound).toBe(true)
  const found = await rows(page).allTextContents()
  letGo()
  // The late answers must have arrived in full, and the page must have had a frame to draw them,
  // or the comparison would prove nothing.
  await Promise.all(answers.map(async answer => (await answer).finished()))
  await page.evaluate(() => new Promise(requestAnimationFrame))
  expect(await rows(page).allTextContents()).toEqual(found)
  // `every` is true for an empty list, so `isFound` alone would accept a page without rows.
  expect(found).not.toEqual([])
})

test('a province that was only expanded does not filter, and a chosen region still applies when the industry changes', async () => {
  const page = await openApp(`/pagesDetail/projectDetail/projectDetail?projectId=${employmentProject().projectId}`, {
    token: 'sample',
  })
  const asked = async (act: () => Promise<unknown>) => {
    const [request] = await Promise.all([page.waitForRequest('**/selectProjectHavGetEntInfo'), act()])
    const { pageCurrent, provinceCode, cityCode, firstIndustryCode, secondIndustryCode } = request.postDataJSON()
    return [pageCurrent, provinceCode, cityCode, firstIndustryCode, secondIndustryCode]
  }
  await rows(page).first().waitFor()
  await tap(page, '所属地区')
  await tap(page, /^广东省/)
  await tap(page, '收起')
  // The last row loads page 2. Its empty codes show that expanding 广东省 chose nothing.
  expect(await asked(() => rows(page).last().scrollIntoViewIfNeeded())).toEqual([2, '', '', '', undefined])

  await tap(page, '所属地区')
  await tap(page, /^广东省/)
  expect(await asked(() => tap(page, /^东莞市/))).toEqual([1, '44', '4419', '', undefined])
  await button(page, '东莞市').waitFor()

  await tap(page, '所属行业')
  await tap(page, /^金融业 /)
  // A chosen branch sends its own code 66 and leaves the first code empty. "不限" below then sends J
  // and an empty second code.
  expect(await asked(() => tap(page, /^货币金融服务/))).toEqual([1, '44', '4419', '', '66'])
  await tap(page, '货币金融服务')
  expect(await asked(() => button(page, '不限').last().click())).toEqual([1, '44', '4419', 'J', ''])
  await tap(page, '金融业')
  await tap(page, /^制造业 /)
  await button(page, '制造业').waitFor()
})
