/*
 * Drives the profile of a person in a browser, together with the pages and popups that it leads
 * to. The persons and enterprises come from the data modules under server/data, and are picked
 * once, when the module loads. Each test opens a page of its own with the helpers from ./browser,
 * taps by visible label, and then checks the address, the stored state, the requests sent or the
 * text on screen. A single read such as `count()` comes after a wait, because Playwright does not
 * retry it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { representativeOf } from '../server/data/parties'
import { everybody, type Person } from '../server/data/people'
import { blankPage, button, holdBack, inFront, openApp, openOnNewPhone, rows, tap } from './browser'

const signedIn = { token: 'sample copy person' }
const { debtor, full, quota, unknown, headless } = notable()
const [busy] = everybody()
/**
 * The `!` is a precondition: `profileOf` destructures the person, so a debtor without a
 * representative would make these tests throw.
 */
const owing = representativeOf(debtor)!
const profileOf = ({ personId }: Person) => `/pagesCheckPersonnel/pagesDetail/detail/detail?personId=${personId}`
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)

test("a person's profile shows one explanation at a time, and its long introduction and many tags can be expanded", async () => {
  const page = await openOnNewPhone(profileOf(owing), signedIn)
  // The window is high enough for the whole page, because scrolling would close the explanation that the test has
  // opened.
  await page.setViewportSize({ width: 390, height: 3200 })
  await tap(page, /^更多\d+/)
  await button(page, '商业履历').waitFor()
  await tap(page, '全部')
  await text(page, '特别提示').click()

  // A locator is evaluated again at each use, so this one follows the explanations as they open
  // and close.
  const bubbles = inFront(page).getByRole('status')
  await tap(page, '风险信息说明')
  await text(page, '风险信息仅包含').waitFor()
  await tap(page, '风险信息说明')
  // The second tap on the same button has to close its explanation.
  await expect.poll(() => bubbles.count()).toBe(0)
  await tap(page, '人员信息说明')
  await tap(page, '历史信息说明')
  // The array has one element, so the match fails if the explanation opened before is still there
  // beside the new one.
  await expect.poll(() => bubbles.allInnerTexts()).toEqual([expect.stringContaining('历史信息表示')])
})

test.each([
  ['限制高消费', 'pagesRiskInfo/riskInfo/riskInfo?sel=9&selIndex=0'],
  [/^历史风险/, 'pagesRiskScan/scanInfo/scanInfo?hasLvli=*&activeKey=2'],
  ['查看更多合作伙伴', 'pagesBasic/basicInfo/basicInfo?sel=9'],
  [/^\d+ 在外任职 历史/, 'pagesBasic/basicInfo/basicInfo?sel=3&selIndex=0'],
])('%s on a profile opens %s for that person', async (name, address) => {
  const page = await openApp(profileOf(owing), signedIn)
  await tap(page, name)
  // The level depends on the data, so its digits become a star: "hasLvli=3&activeKey=2" is
  // compared as "hasLvli=*&activeKey=2". The other addresses pass unchanged.
  await expect.poll(() => page.url().replace(/(?<=hasLvli=)\d+/, '*')).toContain(address)
  // The expected addresses do not name the person. The stored state has to carry the id to the
  // next page.
  expect(await page.evaluate(() => JSON.parse(localStorage.lifeData).vuex_personId)).toBe(owing.personId)
})

test('a person whose risk counts are null still has the button for the risk scan', async () => {
  const noCounts = { oneSelfRisk: null, riskTotalList: null, historyRisk: null }
  // The route has to be in place before the app opens, or the first request for the counts would
  // get past it. The test relies on `openApp` using this same page.
  const page = await blankPage()
  await page.route('**/getPersonHomeStatistics*', route => route.fulfill({ json: { code: '0000', data: noCounts } }))
  await openApp(profileOf(owing), signedIn)
  await tap(page, /^自身风险\s*0/)
  await page.waitForURL('**/pagesRiskScan/scanInfo/scanInfo?*')
})

test.each([
  [quota, '查询次数已达上限'],
  [unknown, '人员详情加载失败'],
  [headless, '人员详情加载失败'],
])("a person's profile that has no details disables its monitoring button: %#", async (enterprise, words) => {
  const page = await openApp(profileOf(representativeOf(enterprise)!), signedIn)
  // `isDisabled` below reads the state once, so the message has to be there first.
  await inFront(page).getByText(words, { exact: true }).waitFor()
  expect(await inFront(page).locator('nav button', { hasText: '监控人员' }).isDisabled()).toBe(true)
})

test('when a person is monitored, the popup for the group has the first group selected, also after another was deleted', async () => {
  const page = await openApp(profileOf(busy), { ...signedIn, monitorGroup: true })
  const marked = inFront(page).getByRole('radio', { checked: true })
  const group = inFront(page).getByRole('radio', { name: /重点客户/ })
  await tap(page, '监控人员')
  await marked.getByText('默认分组').waitFor()
  // Moves the choice away from the default group, so that the check after the deletion shows that
  // the choice went back.
  await group.click()
  await tap(page, '删除供应商')
  await marked.getByText('默认分组').waitFor()

  await group.click()
  // Starts listening before the tap, because a request that was sent earlier would be missed.
  const moved = page.waitForRequest('**/batchGroupInfo*')
  await tap(page, '确定')
  expect((await moved).url()).toMatch(new RegExp(`pids=${busy.personId}.*isCompany=2`))
  await marked.waitFor({ state: 'detached' })
  // After a reload the button can't rely on what the page had in memory.
  await page.reload()
  await tap(page, '监控中')
  await text(page, '取消监控').click()
  await button(page, '监控人员').waitFor()

  await page.goto(new URL(`/pagesFilter/detail/detail?pid=${notable().signs.pid}`, page.url()).href)
  await tap(page, '监控企业')
  // Shows that the popup is open. Without this wait, a count of 0 below could just mean that it
  // has not appeared yet.
  await group.waitFor()
  expect(await marked.count()).toBe(0)
})

test("the filters of a person's career combine, and opening a menu again changes neither its choice nor the totals", async () => {
  const page = await openApp(profileOf(busy), signedIn)
  await tap(page, /^\d+ 商业履历/)
  const summary = text(page, /TA的所有企业共\d+家，存在连带风险的企业\d+家/)
  // Takes the number from the label of the option and expects it as the new total: "当前在任（12）" has
  // to lead to "共12家". For the second menu, this holds only if its counts respect the first
  // choice.
  async function choose(menu: string, name: string) {
    await tap(page, menu)
    const option = button(page, new RegExp(`^${name}（`))
    const [count] = /\d+/.exec(await option.innerText())!
    await option.click()
    await summary.filter({ hasText: `共${count}家` }).waitFor()
  }
  await choose('全部历程', '当前在任')
  await choose('风险信息', '无连带风险')
  const before = await summary.innerText()
  expect(before).toContain('企业0家')

  // Waits for the response and not just the request, so that the new counts have arrived before
  // the totals are compared.
  const counted = page.waitForResponse('**/getResumeHeadInfo')
  await tap(page, '无连带风险')
  // The menu asks for its counts with the other filter kept (`isOut` 0) but its own left blank, so
  // the answer covers more than the current choice and must not replace the totals.
  expect((await counted).request().postDataJSON()).toMatchObject({ selectType: 4, isOut: 0, hasRelateRisk: '' })
  expect(await button(page, /^无连带风险（/).getAttribute('aria-pressed')).toBe('true')
  expect(await summary.innerText()).toBe(before)
})

test('the risk analysis of a post opens records and their cases, and a late response does not replace the tab tapped last', async () => {
  const address = `/pagesCheckPersonnel/resume/jobAnalysis?riskCategory=3&pid=${debtor.pid}&personId=${owing.personId}`
  const page = await openApp(address, signedIn)
  await tap(page, '查看更多')
  await expect.poll(() => rows(page).count()).toBe(20)

  await rows(page).first().getByLabel('查看详情').click()
  // The `$` makes `isCompany=2` the end of the address, so nothing may follow it.
  await page.waitForURL(new RegExp(`restrictHighconsumption\\?id=[^&]+&pid=${debtor.pid}&isCompany=2$`))
  await page.goBack()
  await rows(page).first().getByRole('heading').getByRole('button').click()
  await page.waitForURL(/caseDetail\?pid=/)
  await page.goBack()

  // Keeps the responses waiting, so that both tabs are tapped before either has its data.
  const release = await holdBack(page, '**/getJointRiskDimensionNumList')
  await tap(page, '连带风险')
  await tap(page, '关联风险')
  // While the data is on its way, the page must not claim that there is none.
  expect(await text(page, '暂未找到相关数据').count()).toBe(0)
  release()
  await text(page, /^知识产权出质\d+次/).waitFor()
  // These records would show if the response for the tab tapped first had won.
  expect(await text(page, /^限制高消费\d+次/).count()).toBe(0)
})

test('the legal representative on the profile of an enterprise opens the profile of the person', async () => {
  const page = await openApp(`/pagesFilter/detail/detail?pid=${full.pid}`, signedIn)
  const { name } = representativeOf(full)!
  await inFront(page).getByLabel('企业名片').getByRole('button', { name }).click()
  await inFront(page).getByLabel('人员名片').getByRole('heading', { name }).waitFor()
})
