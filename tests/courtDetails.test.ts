/*
 * Tests the detail pages of court records and cases, the monitoring of a case, and the pages on
 * the relation between two parties. The sample functions choose a case or record, the `open…`
 * helpers build its address, and the tests then follow the links between the pages. `listen` and
 * `answerWith` stand between page and server: the first records requests, the second replaces a
 * response. Both affect only later requests, so they are called before the step under test. Each
 * call of `open` has a new token, so monitoring started in one test can't show in another.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { recordKinds } from '@/config/recordKinds'
import { notable } from '../server/data/enterprises'
import { casesOwnedBy, numberOf, type CourtKind } from '../server/data/risks/cases'
import { courtRecord } from '../server/data/risks/courtRecords'
import { recordId, recordsOf } from '../server/data/risks/riskRecords'
import { blankPage, button, drawnText, holdBack, inFront, openApp, rows, tap, toast } from './browser'

const { full, debtor } = notable()
/** A case with four stages, all kinds of records and many plaintiffs. */
const [longCase] = casesOwnedBy(debtor)

const open = (path: string, query: Record<string, string>) =>
  openApp(`/${path}?${new URLSearchParams(query)}`, { token: `sample copy ${crypto.randomUUID()}` })
const openRecord = (kind: CourtKind, id: string, more = {}) => open(recordKinds[kind].page!, { id, ...more })
/**
 * A case is found by a party and a case number. A case has one number for each stage, and this
 * uses the first.
 */
const openCase = (suit = longCase) =>
  open('pagesLaw/caseDetail/caseDetail', { pid: debtor.pid, referenceNo: numberOf(suit, suit.stages[0]) })
const openRelation = () =>
  open('pagesLaw/relationshipDetail/relationshipDetail', { pid: full.pid, riskPid: debtor.pid })

/**
 * Without `first()`, waiting for words that appear more than once is an error, so such places have
 * to choose a match themselves.
 */
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
/**
 * The exact name matters: the title for a historical record contains the one for a current record.
 */
const titled = (page: Page, name: string) =>
  inFront(page).getByRole('heading', { level: 1, name, exact: true }).waitFor()
const queryOf = (page: Page) => Object.fromEntries(new URL(page.url()).searchParams)
/**
 * The row is found by its exact heading, because a name can also occur in the text of other steps.
 */
const step = (page: Page, name: string) =>
  rows(page)
    .filter({ has: page.getByRole('heading', { name, exact: true }) })
    .getByRole('button', { name: '查看详情' })

/** Records the fields of all requests to a service from now on. */
function listen(page: Page, service: string) {
  // The caller gets this array at once, and it fills up as requests are made. A request without a
  // body is recorded with the parameters in its address.
  const asked: any[] = []
  page.on('request', request => {
    const { pathname, searchParams } = new URL(request.url())
    if (pathname.endsWith(`/${service}`)) asked.push(request.postDataJSON() ?? Object.fromEntries(searchParams))
  })
  return asked
}

/**
 * The star at the end also covers requests with parameters after the name of the service.
 */
const answerWith = (page: Page, service: string, data: unknown) =>
  page.route(`**/${service}*`, route => route.fulfill({ json: { code: '0000', success: true, data } }))

// prettier-ignore
test.each<[CourtKind, string, Record<string, string>, string, object]>([
  ['courtAnnouncement', 'getGongGaoDetails', { pid: 'p', isHis: '1', pageType: '1' }, '历史法院公告详情', { pageType: '1' }],
  ['executor', 'getEnforceDetails', { isHis: '1', pageType: '' }, '被执行人详情', { pageType: '2', pid: '' }],
  ['finalCase', 'getEndExecutionDetails', { pid: 'p', isHis: '0' }, '终本案件详情', { pageType: '2', pid: 'p' }],
  ['restrictHighconsumption', 'getLimitHighDetails', {}, '限制高消费详情', { pageType: '2', pid: '', isCompany: '1' }],
  ['restrictHighconsumption', 'getLimitHighDetails', { pid: 'p', isCompany: '2', isHis: '1' }, '历史限制高消费详情', { pageType: '2', pid: 'p', isCompany: '2' }],
])('the page %s requests %s with the values in its address, and with defaults for the missing ones: %j', async (kind, service, query, title, fields) => {
  const id = recordId(courtRecord(longCase, kind))
  const page = await blankPage()
  // Both listeners have to be there before the record is opened, as the page sends these requests
  // while loading.
  const [record, suit] = [listen(page, service), listen(page, 'getCaseDetails')]
  await openRecord(kind, id, query)
  await titled(page, title)
  await text(page, '所属司法案件').waitFor()
  // `toEqual` allows no further fields, so `isHis` affects at most the title and isn't sent. An
  // empty `pageType` counts as missing and becomes 2.
  expect(record.at(-1)).toEqual({ id, ...fields })
  expect(suit.at(-1)).toEqual({ pid: query.pid ?? '', referenceNo: expect.stringContaining('号') })
})

test('each step of a court case opens its record, and the case number there leads back to the case', async () => {
  const page = await openCase()
  // The auction is left out because its step has no button, which is checked after the loop.
  for (const kind of longCase.kinds.filter(kind => kind !== 'judicialAuction')) {
    const record = courtRecord(longCase, kind)
    const { name } = recordKinds[kind]
    // The step of an announcement has the name of the court as its heading, and the others have
    // the name of their kind.
    await step(page, kind === 'courtAnnouncement' ? record.stage.court.name : name).click()
    await titled(page, `${name}详情`)
    expect(queryOf(page)).toMatchObject({
      id: recordId(record),
      ...(kind !== 'judgmentDocuments' && { pid: debtor.pid }),
    })
    // On the page of a frozen share, the case number has "之一" added to it, so the button can't be
    // found by the plain number.
    await tap(page, numberOf(longCase, record.stage) + (kind === 'equityfreeze' ? '之一' : ''))
    await text(page, '恢复执行').waitFor()
    // The first step back leads to the record and the second to the case, where the next round of
    // the loop needs to start.
    await page.goBack()
    await titled(page, `${name}详情`)
    await page.goBack()
    await titled(page, '案件详情')
  }
  await text(page, '司法拍卖').last().waitFor()
  expect(await step(page, '司法拍卖').count()).toBe(0)
})

test('on the page of a court hearing, only a long list of parties can be expanded', async () => {
  const page = await openRecord('opencourt', recordId(courtRecord(longCase, 'opencourt')))
  await tap(page, '展开')
  await button(page, '收起').waitFor()
  expect(await button(page, '展开').count()).toBe(0)
  // The pattern begins with the separator and ends with the name, so it fits the last party of a
  // list and not a party on its own.
  await button(page, /、合肥负重建材有限公司$/).click()
  await expect.poll(() => queryOf(page)).toEqual({ pid: debtor.pid })
})

test.each(['judgmentDocuments', 'restrictHighconsumption'] as const)(
  'the text of %s contains no scripts',
  async kind => {
    const page = await openRecord(kind, recordId(recordsOf(debtor, kind)[0]))
    const html = inFront(page).locator('.html-text')
    // The text has arrived once its image is in the document, even if the image can't be seen. An
    // empty text would pass the check below without showing anything.
    await html.locator('img').waitFor({ state: 'attached' })
    expect(await html.innerHTML()).not.toMatch(/script|onerror/)
  },
)

test('the source of a court auction is a link only if it is a web address, and not a script', async () => {
  const [first, second] = recordsOf(debtor, 'judicialAuction').map(recordId)
  const page = await openRecord('judicialAuction', first)
  // The link opens a new tab. The wait has to start together with the tap, or the tab could open
  // unnoticed.
  const [tab] = await Promise.all([page.context().waitForEvent('page'), tap(page, /\/web\/files\//)])
  await tab.close()
  await openRecord('judicialAuction', second)
  // The address is still shown, but as plain text and not as a button.
  await text(page, 'javascript:alert(1)').waitFor()
  expect(await button(page, /javascript/).count()).toBe(0)
})

test('a double tap starts monitoring a case only once, and stopping it under another case number updates the first page', async () => {
  const page = await openCase()
  const changes = listen(page, 'addOrDelJudicialSupervisory')
  // The response is held back so that the second tap comes while the first request is still open.
  const release = await holdBack(page, '**/addOrDelJudicialSupervisory')
  await button(page, '+ 案件监控').dblclick()
  release()
  await text(page, '添加监控成功！').waitFor()
  expect(changes).toEqual([{ ids: [expect.any(String)], supType: 1 }])
  await tap(page, '关闭')

  await step(page, '终本案件').click()
  await titled(page, '终本案件详情')
  // Opens the case again from the record, this time under the number of another stage. Both pages
  // must agree on the monitoring although their addresses differ.
  await tap(page, '查看详情')
  await tap(page, '监控中')
  await button(page, '取消监控').waitFor()
  // One step back closes just the menu. The test is still on the second page and opens the menu
  // again.
  await page.goBack()
  await button(page, '取消监控').waitFor({ state: 'detached' })
  await tap(page, '监控中')
  await tap(page, '取消监控')
  await toast(page, '已取消监控')
  await page.goBack()
  await titled(page, '终本案件详情')
  await page.goBack()
  await titled(page, '案件详情')
  // Monitoring was stopped on the second page, so the first one must have learnt of it without
  // being opened anew.
  await button(page, '+ 案件监控').waitFor()
})

test('the monitoring of a case can be started even if the server returns no monitoring status', async () => {
  const page = await blankPage()
  await answerWith(page, 'getJudicialSupervisoryStatus', null)
  await openCase()
  await tap(page, '+ 案件监控')
  await text(page, '添加监控成功！').waitFor()
})

test('if the response to starting the monitoring has no data, the button does not change and can be tapped again', async () => {
  const page = await openCase()
  await answerWith(page, 'addOrDelJudicialSupervisory', null)
  await Promise.all([page.waitForResponse('**/addOrDelJudicialSupervisory'), tap(page, '+ 案件监控')])
  // Removes the replaced response, so the second tap reaches the server. That tap looks for the
  // old label, and so also shows that the button hasn't changed.
  await page.unrouteAll()
  await tap(page, '+ 案件监控')
  await text(page, '添加监控成功！').waitFor()
})

test('two parties of a case lead to the list of all cases between them, which combines cause, year and order', async () => {
  // If no case had this plaintiff, `undefined` would make `openCase` use its default, the long
  // case.
  const page = await openCase(casesOwnedBy(debtor).find(({ plaintiffs }) => plaintiffs.includes(full)))
  const pair = rows(page).filter({ hasText: full.name }).filter({ hasText: '之间的全部案件' })
  const count = Number(await pair.locator('b').innerText())
  const lists = listen(page, 'getPartyCaseList')
  await pair.getByRole('button', { name: '查看详情' }).click()
  await text(page, `关联案件：${count}`).waitFor()
  // Each attempt scrolls to the last row, which loads the next ones, until there are as many rows
  // as the number shown on the case page.
  await expect
    .poll(async () => {
      await rows(page).last().scrollIntoViewIfNeeded()
      return rows(page).count()
    })
    .toBe(count)

  await tap(page, '案由筛选')
  await tap(page, /^服务合同纠纷/)
  await tap(page, '默认排序')
  await tap(page, '时间正序')
  // Takes the year from the heading of a row that is in the list, so the filter by year leaves at
  // least one row.
  const year = (await drawnText(rows(page).first().getByRole('heading'))).slice(0, 4)
  await tap(page, year)
  // The three choices were made one after the other, so the last request must contain them all. It
  // starts again with page 1.
  await expect
    .poll(() => lists.at(-1))
    .toMatchObject({
      pid: debtor.pid,
      riskPid: full.pid,
      brief: '服务合同纠纷',
      courtYear: year,
      sort: 'asc',
      pageCurrent: 1,
    })
  await rows(page).first().getByRole('button', { name: full.name }).click()
  await expect.poll(() => queryOf(page)).toEqual({ pid: full.pid })
})

test.each([
  ['allCase', 'getPartyEntInfo', 'getPartyCaseList'],
  ['allCase', 'getPartyCaseAnalysis', 'getPartyCaseList'],
  ['relationshipDetail', 'getRelationRiskEntInfo', 'getRelationRiskDetailAllList'],
])(
  'the records of %s show only after the response of %s, because its long names could push them down',
  async (name, above, list) => {
    const page = await blankPage()
    const release = await holdBack(page, `**/${above}*`)
    // The other party is given under both names, so that one address works for both pages.
    const query = { pid: full.pid, riskId: debtor.pid, riskPid: debtor.pid }
    // The rows have arrived by now, while the part above them is still waiting. They must stay
    // hidden until `release()`.
    await Promise.all([page.waitForResponse(`**/${list}`), open(`pagesLaw/${name}/${name}`, query)])
    await inFront(page).getByRole('status', { name: '加载中' }).waitFor()
    expect(await rows(page).count()).toBe(0)
    release()
    await rows(page).first().waitFor()
  },
)

test('"查看更多" loads more rows only for its own group of relations, and the type filter leaves a single group', async () => {
  const page = await openRelation()
  const pages = listen(page, 'getRelationRiskDetailList')
  await button(page, '查看更多').first().waitFor()
  const [before, offers] = [await rows(page).count(), await button(page, '查看更多').count()]
  await button(page, '查看更多').first().click()
  // The second page completes the first group, so its button goes and the others stay. The two
  // added rows are the rest of this group.
  await expect.poll(() => button(page, '查看更多').count()).toBe(offers - 1)
  await expect.poll(() => rows(page).count()).toBe(before + 2)
  // The array must have exactly one element, so a request for another group would make this fail.
  expect(pages).toMatchObject([{ pid: full.pid, riskPid: debtor.pid, pageCurrent: 2, relationType: 1 }])

  await tap(page, '关系类型')
  await tap(page, '限制高消费')
  // There is one heading for each group, so a single text means that the other groups are gone.
  await expect.poll(() => text(page, /^共\d+个/).allInnerTexts()).toEqual(['共12个限制高消费信息'])
  // The menu now has the name of the chosen type, so it is opened by that name.
  await tap(page, '限制高消费')
  await tap(page, '不限')
  await text(page, '个诉讼关系信息').waitFor()
  await button(page, '不限').first().waitFor()
})

// prettier-ignore
test.each([
  [5, { id: 'r', enfObject: '约1000' }, '该企业申请对方关联限制高消费1次', '约1000', '/pagesLaw/restrictHighconsumption/restrictHighconsumption'],
  [6, { id: 'r', penaltyNo: '罚字1号' }, '对方对该企业行政处罚1次', '罚字1号', '/pagesOperate/punishDetails/punishDetails'],
  [7, { id: 'r', equityNo: '质1', status: 2 }, '对方接受该企业出质股权1次', '无效', '/pagesOperate/stockDetails/stockDetails'],
  [10, { tradeAmount: '88.5' }, '对方向该企业提供服务1次', '88.5', undefined],
  [12, { invName: '对方' }, '对方被该企业投资，持股-%', '首次持股日期', undefined],
])('a relation of kind %i has the right title and row, and opens the right page', async (relationPartyType, row, sentence, shows, leadsTo) => {
  // The rows of the table contain just the fields that the title and the row need. A missing share
  // is shown as "-%", and an `undefined` target means that this kind of relation has no page to
  // open.
  const page = await blankPage()
  const subList = { relationPartyType, riskName: '对方', relationRiskNum: 1, relationPartyTypeList: { list: [row] } }
  await answerWith(page, 'getRelationRiskDetailAllList', [{ relationTypeName: '某', relationTypeNum: 1, relationTypeList: [subList] }])
  await openRelation()
  await rows(page).getByText(shows).waitFor()
  // Spaces and line breaks are removed, because the title can consist of several elements and may
  // wrap.
  expect((await inFront(page).getByRole('heading', { level: 2 }).first().innerText()).replaceAll(/\s/g, '')).toBe(sentence)
  expect(await button(page, '查看详情').count()).toBe(leadsTo ? 1 : 0)
  if (!leadsTo) return
  await tap(page, '查看详情')
  // The id of the row must be passed on in the address of the page that opens.
  await page.waitForURL(({ pathname, searchParams }) => pathname === leadsTo && searchParams.get('id') === 'r')
})
