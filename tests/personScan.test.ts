/*
 * Checks the risk scan of a person: the fields its filters send, the lists behind its tabs, and
 * the monitoring button. `openScan` puts the person into the stored state and the tab or level
 * into the query. `sentBy` performs an action and returns what the named services were asked,
 * which the table of filters compares with objects built up from shared parts. One test makes the
 * counts fail by a route, which has to be set before the scan opens.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { daysAgo } from '../server/data/dates'
import { notable } from '../server/data/enterprises'
import { representativeOf } from '../server/data/parties'
import { everybody } from '../server/data/people'
import { blankPage, button, inFront, openApp, rows, tap } from './browser'

const [busy] = everybody()
const owing = representativeOf(notable().debtor)!

/**
 * Without a person it opens the scan of `busy`. Entries of `storage` come last and so replace the
 * defaults, such as the token.
 */
const openScan = (query: string, { personId, name } = busy, storage = {}) =>
  openApp(`/pagesCheckPersonnel/pagesRiskScan/scanInfo/scanInfo?${query}`, {
    token: 'sample',
    lifeData: { vuex_personId: personId, vuex_personName: name },
    ...storage,
  })

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
/**
 * Several groups can offer the same name, such as "不限", and the first one is taken.
 */
const option = (page: Page, name: string) =>
  inFront(page).getByRole('group').getByRole('button', { name, exact: true }).first()

/** The fields of the requests that an action sends to some services. */
async function sentBy(page: Page, services: string[], action: () => Promise<unknown>) {
  // The waits begin before the action. The `\b` keeps a service from matching another whose name
  // merely starts with the same letters.
  const requests = services.map(service => page.waitForRequest(new RegExp(`/personRiskScanning/${service}\\b`)))
  await action()
  // The result follows the order of `services`, whichever request goes out first. A request
  // without a body is read from its query, where each value is a text.
  return (await Promise.all(requests)).map(
    request => request.postDataJSON() ?? Object.fromEntries(new URL(request.url()).searchParams),
  )
}

const { personId } = busy
/**
 * The start date is checked only for its form, such as 2024-01-31, while the end has to be today.
 */
const lastYear = { personId, startTime: expect.stringMatching(/^\d{4}-\d\d-\d\d$/), endTime: daysAgo(0) }
/**
 * These objects build on each other, so a change here also reaches `related`, `tips` and the rows
 * that spread them.
 */
const asked = { ...lastYear, pageType: 2 }
const related = { ...asked, scanningObjectsSecondType: 3, riskLevel: null, firstRiskType: '10', secondRiskType: '1005' }
const tips = { ...asked, scanningObjectsFirstType: 2, scanningObjectsSecondType: 2 }

// prettier-ignore
test.each<[string, number, string[], Record<string, object>]>([
  ['own risks', 0, ['中风险', '司法风险', '司法案件'], {
    oneSelfScanningInfo: { ...asked, riskLevel: 2, oneRiskType: '10', twoRiskType: '10001' },
    getPersonSelfRiskNumInfo: { ...asked, riskLevel: 2, oneRiskType: '10', secondRiskType: '10001', enterpriseType: '0', relevanceType: '0', status: '1' },
  }],
  ['related risks', 1, ['对外投资（持股5％以上）', '司法风险', '被执行人'], {
    getPersonRelevanceRiskInfo: { ...related, status: 2 },
    getPersonSelfRiskNumInfo: { ...related, status: '2' },
  }],
  ['tips', 3, ['在外任职', '工商变更'], {
    relationCompanyPromptMessage: { ...tips, firstRiskType: '11', secondRiskType: '' },
    promptMessageFilter: tips,
  }],
  ['news', 4, ['担任法定代表人', '不限', '消极'], {
    newsInfoSelf: { ...lastYear, scanningObjectsType: 0, emotion: '3', pageCurrent: 1, pageSize: 10, startRow: 0 },
  }],
])('the filter of %s is sent with the field names that its services expect', async (_, aspect, choices, sent) => {
  const page = await openScan(`activeKey=${aspect}`)
  if (aspect === 3) await tap(page, '关联企业')
  await tap(page, '筛选')
  // The order counts: a narrower type such as "被执行人" is chosen after the type it belongs to.
  for (const choice of choices) await option(page, choice).click()
  // The earlier choices have to be answered before listening begins, or one of their requests
  // could be taken for the one that "近一年" sends.
  await text(page, /已帮您过滤出\d+条/).waitFor()
  // Keys and values of one object come in the same order, so each body is compared with the fields
  // of its own service.
  expect(await sentBy(page, Object.keys(sent), () => tap(page, '近一年'))).toEqual(Object.values(sent))
})

test('a chosen risk type stays selected even if the risk level chosen next does not offer it', async () => {
  const page = await openScan('activeKey=1')
  await tap(page, '筛选')
  for (const choice of ['司法风险', '被执行人']) await option(page, choice).click()
  await option(page, '终本案件').waitFor()
  expect(await sentBy(page, ['getPersonRelevanceRiskFilter'], () => option(page, '高风险').click())).toEqual([
    { personId, riskLevel: '1', scanningObjectsSecondType: '0' },
  ])
  // Its disappearance shows that the options for the new level have arrived, so the pressed
  // buttons can be read.
  await option(page, '终本案件').waitFor({ state: 'detached' })
  await text(page, '已帮您过滤出0条数据').waitFor()
  const ticked = await inFront(page).getByRole('button', { pressed: true }).allInnerTexts()
  // The list is in page order, with one pressed button for each group. "被执行人" stays in it although
  // the filter now finds nothing.
  expect(ticked).toEqual(['不限', '高风险', '司法风险', '被执行人', '不限'])
})

test('a risk scan opened for one level still offers the types of all levels, and a past risk opens the past records', async () => {
  const page = await openScan('risk=1', owing)
  await tap(page, '筛选 已筛选')
  await option(page, '司法风险').click()
  // This option has to appear although the scan was opened for a single level.
  await option(page, '司法拍卖').waitFor()
  await tap(page, /^历史风险/)
  for (const name of ['被执行人', '司法案件']) {
    const entry = rows(page)
      .filter({ hasText: new RegExp(`^${name}`) })
      .first()
    // The row ends with its number of records, and the page that it opens has to state the same
    // number.
    const [count] = /\d+$/.exec((await entry.innerText()).trim())!
    await entry.click()
    await inFront(page)
      .getByRole('heading', { name: `历史${name}` })
      .waitFor()
    await text(page, `共${count}条${name}信息`).waitFor()
    await page.goBack()
  }
})

test.each([
  [2, /^共\d+条历史风险信息/],
  [4, '筛选'],
])(
  'tab %i of a risk scan shows its list even if the counts fail to load, and a tap on the tab loads them again',
  async (aspect, head) => {
    const page = await blankPage()
    await page.route('**/getRiskNumInfo?*', route => route.fulfill({ json: { code: '9999', msg: '系统繁忙' } }))
    await openScan(`activeKey=${aspect}`)
    await rows(page).first().waitFor()
    await text(page, head).waitFor()
    // Lets the next request reach the sample API. Errors of handlers that are still running are
    // ignored, as they would otherwise fail the test.
    await page.unrouteAll({ behavior: 'ignoreErrors' })
    // Turns the tab number into an index: 2 gives 0 for "历史风险", and 4 gives 1 for "敏感舆情".
    await tap(page, ['历史风险', '敏感舆情'][aspect / 2 - 1])
    await button(page, /^自身风险 \d/).waitFor()
  },
)

test('monitoring of a person can start with the choice of a group, shows at the next visit, and can be stopped', async () => {
  const storage = { token: 'sample copy personScan', monitorGroup: true }
  let page = await openScan('', busy, storage)
  await tap(page, '+ 风险监控')
  await inFront(page).getByRole('radio', { checked: true }).waitFor()
  await tap(page, '确定')
  await button(page, '监控中').waitFor()

  // Opens the scan afresh with the same token, so the state of the button has to come from the
  // earlier monitoring.
  page = await openScan('', busy, storage)
  await tap(page, '监控中')
  await inFront(page).getByRole('menuitem', { name: '查看监控动态' }).click()
  await inFront(page).getByRole('heading', { name: '风险监控' }).waitFor()
  await page.goBack()
  // The menu is not opened again here, so it has to be still open after the return.
  await inFront(page).getByRole('menuitem', { name: '取消监控' }).click()
  await button(page, '+ 风险监控').waitFor()
  expect(await inFront(page).getByRole('menu').count()).toBe(0)
})
