/*
 * Checks the lists of a person's enterprises and risks, mainly by the requests that their filters
 * send. The pages are opened directly, with the person put into the stored state instead of the
 * address. `listen` collects request bodies in an object that keeps filling while the test taps,
 * and `among` reduces a body to the names of its fields, so that tables of expected fields can be
 * polled against it. `openBasic` shows the tabs of one person, and `openRisks` those of a debtor's
 * representative.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { representativeOf } from '../server/data/parties'
import { everybody, type Person } from '../server/data/people'
import { partnersOf, tiesOf } from '../server/data/ties'
import { button, inFront, openApp, rows, tap } from './browser'

const [busy] = everybody()
const owing = representativeOf(notable().debtor)!

/**
 * The address names only the page and the tab. The id and name of the person reach the app through
 * `lifeData`.
 */
const open = (address: string, { personId, name }: Person) =>
  openApp(`/pagesCheckPersonnel/${address}`, {
    token: 'sample',
    lifeData: { vuex_personId: personId, vuex_personName: name, vuex_pelName: '维度' },
  })
const openBasic = (sel: number) => open(`pagesBasic/basicInfo/basicInfo?sel=${sel}`, busy)
const openRisks = (sel: number) => open(`pagesRiskInfo/riskInfo/riskInfo?sel=${sel}`, owing)

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
const box = (page: Page) => inFront(page).getByRole('searchbox')
const options = (page: Page) => inFront(page).locator('button[aria-pressed]')

async function search(page: Page, word: string) {
  await box(page).fill(word)
  await box(page).press('Enter')
}

/**
 * Picks the first option that is a real choice, as "不限" would leave the list unfiltered.
 */
async function choose(page: Page, menu: string) {
  await tap(page, menu)
  await options(page).filter({ hasNotText: '不限' }).first().click()
}

/**
 * Records the bodies of requests. The key of a body is "list" for the list itself, and the `statType` or `selectType`
 * for a menu. Requests for further pages of the list are left out.
 */
async function listen(page: Page) {
  // The first row shows that the list has been answered, so its first request is over before
  // recording starts.
  await rows(page).first().waitFor()
  // A later body replaces an earlier one under the same key, so polling sees the latest state of
  // each list or menu.
  const sent: Record<string, any> = {}
  page.on('request', request => {
    const body = request.method() === 'POST' && request.url().endsWith('List') && request.postDataJSON()
    // `??` and the comparison with undefined below matter because 0 is a valid type. A test for
    // truth would lose the menu with `selectType` 0.
    const type = body && (body.statType ?? body.selectType)
    if (body && (type !== undefined || body.pageCurrent === 1)) sent[type ?? 'list'] = body
  })
  // The listener stays on the page and goes on writing into this object after the function has
  // returned.
  return sent
}

/**
 * Returns those names in `fields` that the body of a request contains. `fields` is a text such as "keyword entStatus".
 */
const among = (body: object | undefined, fields: string) =>
  fields
    .split(' ')
    .filter(field => field in (body ?? {}))
    .join(' ')

// prettier-ignore
test.each([
  [1, '', 'keyword provinceCode industryFirstCode startShareRatio', 'keyword entStatus provinceCode industryFirstCode startShareRatio'],
  [3, '', 'provinceCode industryFirstCode startShareRatio', 'entStatus provinceCode startShareRatio'],
  [5, 'districtCode', 'keyword provinceCode industryFirstCode startShareRatio districtCode', 'keyword entStatus provinceCode startShareRatio districtCode'],
  [6, 'type benefitType', 'keyword provinceCode industryFirstCode type', 'keyword entStatus provinceCode type'],
  [7, 'districtCode pageSize', 'keyword provinceCode industryFirstCode startShareRatio', 'keyword entStatus provinceCode startShareRatio districtCode pageSize'],
])('in basic tab %i each menu requests its counts when it opens, with the fields that its service expects', async (sel, more, status, industry) => {
  const page = await openBasic(sel)
  const sent = await listen(page)
  // Without extra fields the text ends in a space, and splitting it gives an empty name. No body
  // has such a field, so `among` drops it.
  const fields = `keyword entStatus provinceCode industryFirstCode startShareRatio ${more}`
  await button(page, '状态').waitFor()
  await tap(page, '状态')
  await tap(page, '行业')
  // Type 1 belongs to the status menu and type 3 to the industry menu. In each row of the table a
  // menu leaves out its own field: the status counts lack `entStatus`, and the industry counts
  // lack `industryFirstCode`. `among` keeps the order of `fields`, so the expected texts have to
  // list the names in that order too.
  await expect.poll(() => [1, 3].map(statType => among(sent[statType], fields))).toEqual([status, industry])
})

test.each([1, 5, 10])('in basic tab %i deleting the keyword brings back the records', async sel => {
  const page = await openBasic(sel)
  await search(page, '查无此名')
  await text(page, '暂无数据～').waitFor()
  // There is no Enter here, unlike in `search`: emptying the box has to be enough to load the
  // records again.
  await box(page).fill('')
  await rows(page).first().waitFor()
})

test("the filters of a person's investments combine, and the past investments start without them in the same order", async () => {
  const page = await openBasic(2)
  const sent = await listen(page)
  await search(page, '有限')
  await tap(page, '持股')
  await inFront(page).getByLabel('最低比例').fill('5')
  await tap(page, '确定')
  await choose(page, '省份')
  // `choose` has pressed one province already, so the first option that is not pressed adds a
  // second one. The expected `provinceCode` therefore has two entries.
  await options(page).and(page.locator('[aria-pressed=false]')).first().click()
  await tap(page, '确定')
  await choose(page, '状态')
  await tap(page, '排序')
  await tap(page, '按公司成立日期从早到晚')
  const sort = { sortField: 'esTime', sort: 'ASC' }
  const provinceCode = [expect.any(String), expect.any(String)]
  // Polls because each choice sends a request of its own, and only the last body holds all filters
  // together with the order.
  await expect
    .poll(() => sent.list)
    .toMatchObject({ keyword: '有限', startShareRatio: '5', entStatus: expect.any(Number), provinceCode, ...sort })

  // The other sub-tab has to start with blank filters, while the sort field and direction are
  // carried over.
  await tap(page, /^历史对外投资/)
  await expect
    .poll(() => sent.list)
    .toMatchObject({ isQueryHistory: 2, keyword: '', startShareRatio: '', entStatus: '', provinceCode: [], ...sort })
  // The body above shows what was sent. This shows that the box on screen was emptied as well.
  expect(await box(page).inputValue()).toBe('')
  await button(page, /^曾担任/)
    .first()
    .click()
  await inFront(page).getByRole('dialog').getByText('历史持股起止时间').waitFor()
})

test("the enterprises of a partner have the partner's counts, but the menu there opens the lists of the first person", async () => {
  const page = await openBasic(9)
  const [{ person: partner }] = partnersOf(busy)
  await button(page, /^关联\s*企业/)
    .first()
    .click()
  // The totals tell whose list is shown: here and in the next check they are computed for the
  // partner, and after the menu for the first person.
  await button(page, `当前关联 ${tiesOf(partner).length}`).waitFor()
  await tap(page, /^在外任职 \d/)
  await text(page, `共${tiesOf(partner, false, 9).length}家关联企业`).waitFor()

  await tap(page, '关联企业')
  await button(page, '对外投资').last().click()
  await text(page, `共${tiesOf(busy, true, 2).length}家历史关联企业`).waitFor()
  // One step back from the list that the menu opened has to show the partners again.
  await page.goBack()
  await text(page, '共20位合作伙伴').waitFor()
})

const notice = 'party brief courtYear'

// prettier-ignore
test.each<[number, string, string, Record<string, string>]>([
  [1, '案由', 'brief', { list: `keyword ${notice}`, 1: `keyword ${notice}`, 3: `keyword ${notice}` }],
  [3, '案由', 'brief', { list: `keyword ${notice}`, 1: 'keyword brief courtYear', 3: 'keyword party brief' }],
  [8, '案由', 'brief', { list: `keyword ${notice} deliveryType`, 1: `${notice} deliveryType`, 3: `${notice} deliveryType` }],
  [7, '案由', 'brief', { list: `keyword ${notice} courtLevel`, 0: 'keyword brief courtYear', 2: `keyword ${notice}` }],
  [0, '案由', 'brief', { list: `keyword ${notice} dataTag`, 0: 'keyword brief courtYear dataTag', 1: `keyword ${notice} dataTag`, 3: `keyword ${notice} dataTag` }],
  [9, '发布年份', 'courtYear', { list: 'keyword courtYear isCompany' }],
  [6, '状态不限', 'status', { list: 'keyword isCompany type' }],
])('in risk tab %i choosing an option in "%s" reloads the list and the counts of the other menus', async (sel, menu, field, expected) => {
  // The keys of `expected` are checked as well as the fields. In tab 1 only the list and the menus
  // 1 and 3 may send a request, so the test fails if the menu that was just used asks for its own
  // counts again. The fields differ between menus of one tab: in tab 3, menu 1 gets no `party` and
  // menu 3 no `courtYear`.
  const page = await openRisks(sel)
  const sent = await listen(page)
  const fields = `keyword ${notice} courtLevel deliveryType dataTag isCompany type`
  await choose(page, menu)
  await expect
    .poll(() => Object.fromEntries(Object.entries(sent).map(([name, body]) => [name, among(body, fields)])))
    .toEqual(expected)
  // The services take the id of the person in the field `pid`.
  expect(sent.list.pid).toBe(owing.personId)
  // `among` sees only that a field is there, and a field can be there with an empty text, so the
  // value is checked separately.
  expect(sent.list[field]).not.toBe('')
})

test('choosing a year updates the options of the type menu, and a menu with a choice keeps its own options', async () => {
  const page = await openRisks(2)
  // Opens the menu, reads its labels and closes it with a second tap, so that the next call finds
  // it closed. The wait for the second option makes sure that more than the first entry has
  // loaded.
  const labelsOf = async (menu: string | RegExp) => {
    await tap(page, menu)
    await options(page).nth(1).waitFor()
    const labels = await options(page).allInnerTexts()
    await tap(page, menu)
    return labels
  }
  // The calls run one after the other, as each has to close its menu before the next opens.
  const [types, years] = [await labelsOf('类型'), await labelsOf('年份')]
  await choose(page, '年份')
  const typesOfYear = await labelsOf('类型')
  expect(typesOfYear).not.toEqual(types)
  await choose(page, '类型')
  await rows(page).first().waitFor()
  // The menu now carries the chosen year as its name, hence the four digits. Its options must not
  // shrink to the choice made in it.
  expect(await labelsOf(/^\d{4}$/)).toEqual(years)
  // Index 1 is the type that `choose` picked, as "不限" comes first. The menu is named after it
  // without the count: "裁定 (12)" would become "裁定".
  expect(await labelsOf(typesOfYear[1].replace(/\s*\(.*/, ''))).toEqual(typesOfYear)
})

test("the keyword for a debtor's records stays after a change of the sub-tab, and deleting it brings back the records", async () => {
  const page = await openRisks(12)
  await search(page, '查无此案')
  await text(page, '暂无数据～').waitFor()
  await tap(page, /^历史被执行人/)
  // The keyword has no match in this sub-tab either, so the empty message shows that it was kept.
  await text(page, '暂无数据～').waitFor()
  expect(await text(page, /总金额|数据来源于/).count()).toBe(0)
  await box(page).fill('')
  await text(page, '被执行总金额').waitFor()
  await text(page, '数据来源于').waitFor()
})

test("a person's chain of holdings still belongs to the person after a visit to another subject and a reload", async () => {
  const page = await openBasic(5)
  await button(page, /投资链/)
    .first()
    .click()
  await page.waitForURL('**/inverChain?*')
  await button(page, /公司$/).first().click()
  await page.waitForURL('**/pagesFilter/detail/detail?*')
  // Web storage holds only text, so the state has to be serialised before it is assigned.
  const lifeData = JSON.stringify({ vuex_personName: owing.name })
  // Puts another person's name into the state of this browser tab, as a visit to another subject
  // would.
  await page.evaluate(lifeData => Object.assign(sessionStorage, { lifeData }), lifeData)
  await page.goBack()
  await page.waitForURL('**/inverChain?*')
  // The reload discards what the page had in memory, so the name in the request has to come from
  // something that belongs to this page and not from the overwritten state.
  const [question] = await Promise.all([page.waitForRequest('**/shareholderLink'), page.reload()])
  expect(question.postDataJSON().name).toBe(busy.name)
})
