/*
 * Checks the tabs of an enterprise's legal records: their lists, filters, totals and the pages
 * that a row opens. Expected numbers and names come from the server's own sample data, so they
 * follow that data when it changes. `openTab` opens a tab for one enterprise, `search` and
 * `choose` act as the user, and `listen` collects the requests that result. Each call of the
 * function returned by `listen` empties its record, so a test has to call it after one step to see
 * only the requests of the next. Where timing matters, `holdBack` delays an answer until the test
 * releases it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable, type Enterprise } from '../server/data/enterprises'
import { representativeOf } from '../server/data/parties'
import { recordsOf } from '../server/data/risks/riskRecords'
import { blankPage, button, holdBack, inFront, openApp, placeOf, rows, tap } from './browser'

const { full, debtor, bare, signs } = notable()

/**
 * `sel` in the query picks the tab. `more` is spread last, so it can add stored values or replace
 * the ones above it.
 */
const openTab = (query: string, { pid, name }: Enterprise = debtor, more = {}) =>
  openApp(`/pagesLaw/lawIndex/lawIndex?${query}`, {
    token: 'sample',
    lifeData: { vuex_pid: pid, vuex_entName: name, vuex_selName: '法律诉讼', ...more },
  })

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
/**
 * Reads the number once, as soon as it is on the screen. After a filter changes, wait for the new
 * answer first, or this can return the old total.
 */
const total = async (page: Page) => Number(await inFront(page).locator('p > b.px-2').innerText())
const box = (page: Page) => inFront(page).getByRole('searchbox')
const group = (page: Page, name: string) => inFront(page).getByRole('group', { name })
const isLit = (page: Page, name: string) => button(page, name).evaluate(title => title.classList.contains('text-theme'))
const toEnd = (page: Page) =>
  inFront(page)
    .locator('.page-scroller')
    .evaluate(scroller => scroller.scrollTo(0, scroller.scrollHeight))

async function search(page: Page, word: string) {
  await box(page).fill(word)
  await box(page).press('Enter')
}

/**
 * Options are matched by the start or a part of their label, since a count can follow the name.
 * Several can match, and the first is taken.
 */
async function choose(page: Page, menu: string, option: RegExp) {
  await tap(page, menu)
  await button(page, option).first().click()
}

/**
 * Records the bodies of requests. The returned function waits for a new request for the list, and returns an object
 * with all new bodies. The key of a body is the service, followed by the `selectType` if there is one:
 * "getRefereeDocStatList 2".
 */
function listen(page: Page) {
  const asked: [string, any][] = []
  page.on('request', request => {
    // An address outside `datalist/` gives no match, and the empty array then leaves `service`
    // undefined, so the request is skipped.
    const [, service] = /datalist\/(\w+)/.exec(request.url()) ?? []
    if (service && request.method() === 'POST')
      asked.push([[service, request.postDataJSON().selectType].join(' ').trim(), request.postDataJSON()])
  })
  return async () => {
    // Only the list itself ends the wait. The key of a menu request ends in its type, as in
    // "getCaseStatList 0", so it doesn't end with "List".
    await expect.poll(() => asked.some(([name]) => name.endsWith('List'))).toBe(true)
    await text(page, /^共\d+/).waitFor()
    // `splice(0)` empties the record for the next call. Later pages of the list are dropped
    // because a short list loads its second page unasked, and that body would replace the first
    // under the same key.
    return Object.fromEntries(
      asked.splice(0).filter(([name, body]) => !(body.pageCurrent > 1 && name.endsWith('List'))),
    )
  }
}

test('the profile, the sub-tab and the list show the same number of records, and scrolling loads that many rows', async () => {
  const page = await openApp(`/pagesFilter/detail/detail?pid=${debtor.pid}`, { token: 'sample' })
  const count = recordsOf(debtor, 'finalCase').length
  // The label can start with the name or with the count, hence the two forms in the pattern. The
  // filter by count leaves out a button that shows another number.
  await inFront(page)
    .getByRole('button', { name: /^终本案件|^\d+\s*终本案件/ })
    .filter({ hasText: String(count) })
    .last()
    .click()
  await button(page, `终本案件 ${count}`).waitFor()
  expect(await total(page)).toBe(count)
  const sum = await inFront(page).getByRole('region', { name: '金额汇总' }).innerText()
  expect(sum.match(/万元/g)).toHaveLength(2)
  // Each attempt scrolls to the end again, because every page that loads makes the list longer and
  // moves its end.
  await expect.poll(async () => (await toEnd(page), text(page, '没有更多了').count())).toBe(1)
  expect(await rows(page).count()).toBe(count)
  // The sum covers the whole list, not the loaded rows, so it has to read the same after the last
  // page as after the first.
  expect(await inFront(page).getByRole('region', { name: '金额汇总' }).innerText()).toBe(sum)
})

/**
 * The expected bodies below are put together from these parts. `toEqual` also fails on a surplus
 * field, so a service must get these fields and no others.
 */
const paged = { pid: debtor.pid, pageCurrent: 1, pageSize: 10 }
const current = { pid: debtor.pid, isHistory: 0 }
const three = { party: '', brief: '', courtYear: '' }
const judged = {
  brief: '',
  province: '',
  litigationType: '',
  refereeDocType: '',
  judgeResult: '',
  caseProcedure: '',
  courtYear: '',
  keyword: '',
}
/**
 * Builds keys in the form that `listen` uses: for "getDeliver" and types 1 and 2,
 * "getDeliverStatList 1" and "getDeliverStatList 2", each with its own `selectType` in the body.
 */
const facets = (service: string, body: object, ...types: number[]) =>
  Object.fromEntries(types.map(selectType => [`${service}StatList ${selectType}`, { ...body, selectType }]))

// prettier-ignore
test.each([
  [0, { getEntAssistList: { ...paged, isHistory: 0, party: '' } }],
  [1, {
    getDeliverList: { ...paged, ...current, ...three, keyword: '', deliveryType: 1, sort: '', sortField: '', startRow: 0 },
    ...facets('getDeliver', { ...current, ...three, deliveryType: 1 }, 1, 2, 3),
  }],
  [2, {
    getGongGaoList: { ...paged, ...current, ...three, keyword: '', deliveryType: 1, sort: '', sortField: '', startRow: '' },
    ...facets('getGongGao', { ...current, ...three, keyword: '', deliveryType: 1 }, 1, 2, 3),
  }],
  [4, { getAuctionAnnoList: { ...paged, objectType: '' }, ...facets('getAuctionAnno', { pid: debtor.pid }, 1) }],
  [6, {
    getEndExecutionList: { ...paged, ...current, province: '' }, getEndExecutionAmountsStat: { ...paged, ...current, province: '' },
    ...facets('getEndExecution', current, 1),
  }],
  [7, { getRefereeDocList: { ...paged, ...current, ...judged }, ...facets('getRefereeDoc', { ...current, ...judged }, 1, 2) }],
])('tab %i sends the fields that its services expect', async (sel, expected) => {
  // The listener has to be attached before the tab opens, or the first requests would be missed.
  // That is why the test starts from a blank page.
  const page = await blankPage()
  const asked = listen(page)
  await openTab(`sel=${sel}`)
  const bodies = await asked()
  // The sum of the amounts is requested again with each page of the list. A short list loads its second page at once,
  // so the latest request can have `pageCurrent: 2`. The test doesn't check this number.
  if (bodies.getEndExecutionAmountsStat) bodies.getEndExecutionAmountsStat.pageCurrent = 1
  expect(bodies).toEqual(expected)
})

test('among the judgments, "重置" clears only the filters of its panel, and the past records keep only the keyword', async () => {
  const page = await openTab('sel=7', full)
  const all = await total(page)
  const asked = listen(page)
  await search(page, '云屿')
  await asked()
  await choose(page, '案由不限', /^劳动争议/)
  // A new cause reloads the list and the counts of type 2, but not those of type 1.
  expect(Object.keys(await asked())).toEqual(['getRefereeDocList', 'getRefereeDocStatList 2'])
  const ofCause = await total(page)
  expect(ofCause).toBeLessThan(all)

  await tap(page, '更多筛选')
  await group(page, '案件类型').getByText(`民事案件(${ofCause})`).waitFor()
  const year = group(page, '案件年份').getByRole('button', { name: /^20/ }).first()
  // Takes the count out of a label such as "2021(3)", here "3". The skipped first element is the
  // whole match.
  const [, ofYear] = /\((\d+)\)/.exec(await year.innerText())!
  await year.click()
  expect(Object.keys(await asked())).toHaveLength(3)
  await text(page, `已帮您过滤出${ofYear}条数据`).waitFor()
  await tap(page, '确定')
  expect(await isLit(page, '更多筛选 已筛选')).toBe(true)

  await tap(page, '更多筛选 已筛选')
  await tap(page, '重置')
  // The cause was chosen outside the panel and the keyword typed in the box, so both outlive "重置".
  // Only the year is cleared.
  expect((await asked()).getRefereeDocList).toMatchObject({ brief: '劳动争议', keyword: '云屿', courtYear: '' })
  // The year is chosen once more so that the past records have a panel filter to drop as well as
  // the cause.
  await year.click()
  await asked()
  await tap(page, '确定')

  await tap(page, /^历史裁判文书/)
  expect((await asked()).getRefereeDocList).toMatchObject({ isHistory: 1, brief: '', keyword: '云屿', courtYear: '' })
  expect([await isLit(page, '更多筛选'), await isLit(page, '案由不限')]).toEqual([false, false])
  await text(page, '数据来源于官网曾经公开的数据').waitFor()
})

test('new counts in an open filter panel do not move its options', async () => {
  const page = await openTab('sel=7', full)
  await tap(page, '更多筛选')
  const aimedAt = group(page, '文书类型').getByRole('button', { name: /^调解书/ })
  const shanghai = group(page, '地域不限').getByRole('button', { name: /^上海市/ })
  // New options ignore taps for a moment. Until the browser can tap this one, it scrolls the panel.
  await shanghai.click({ trial: true })
  // Measured after the trial click, since that click may have scrolled the panel.
  const place = await placeOf(aimedAt)
  const label = await aimedAt.innerText()
  await shanghai.click()
  // A changed label shows that the new counts have arrived. Comparing the places earlier would
  // prove nothing.
  await expect.poll(() => aimedAt.innerText()).not.toBe(label)
  expect(await placeOf(aimedAt)).toEqual(place)
})

test('in a row of judgments, the parties, the case number and the rest open different pages, and "展开" opens none', async () => {
  const page = await openTab('sel=7')
  // The full case number narrows the list to one record, so the buttons below can't belong to
  // another row.
  await search(page, `${debtor.number}00000号`)
  await expect.poll(() => total(page)).toBe(1)
  const row = rows(page).first()
  const height = async () => (await row.boundingBox())!.height
  await button(page, '展开').waitFor()
  const folded = await height()
  await tap(page, '展开')
  await expect.poll(height).toBeGreaterThan(folded)

  // The click is already running when this is called. That does no harm: `waitForURL` also
  // resolves if the address has changed by then. A string as `address` only has to occur somewhere
  // in the decoded address.
  const opens = async (click: Promise<void>, address: string | RegExp) => {
    await click
    await page.waitForURL(url => !url.pathname.includes('lawIndex'))
    expect(decodeURIComponent(page.url())).toMatch(address)
    await page.goBack()
    await page.waitForURL(/lawIndex/)
  }
  const representative = representativeOf(debtor)!
  await opens(tap(page, representative.name), `personId=${representative.personId}`)
  await opens(row.getByRole('button', { name: debtor.name }).click(), `detail?pid=${debtor.pid}`)
  await opens(tap(page, /号$/), new RegExp(`caseDetail\\?pid=${debtor.pid}&referenceNo=.*00000号$`))
  await opens(row.getByText('案号：').click(), new RegExp(`judgmentDocuments\\?id=0-${debtor.number}-0$`))
  // The row is still unfolded after four visits to other pages, so going back keeps its state.
  await tap(page, '收起')
  expect(await height()).toBe(folded)
})

test('two filters of the hearings chosen in quick succession both apply, and changing the sub-tab clears the keyword', async () => {
  const page = await openTab('sel=3')
  // Takes the year of a hearing where the debtor is a defendant at procedure 1, so that both
  // filters together leave at least one record.
  const year = String(
    recordsOf(debtor, 'opencourt').find(
      ({ stage, case: suit }) => stage.procedure === 1 && suit.defendants.includes(debtor),
    )!.year,
  )
  // The answers of the list are held back, so the second filter is chosen while the request of the
  // first is still open.
  const release = await holdBack(page, '**/getOpenInfoList')
  await choose(page, '身份不限', /^被告/)
  await choose(page, '年份不限', new RegExp(`^${year}`))
  release()
  await tap(page, '被告')
  // The count beside the pressed option must equal the total under both filters: with 4 records,
  // the label reads "被告 (4)".
  await inFront(page)
    .getByRole('button', { name: new RegExp(`^被告\\s*\\(${await total(page)}\\)`), pressed: true })
    .waitFor()
  await button(page, '不限').click()
  await choose(page, year, /^不限/)

  // The characters &, # and % have a meaning in addresses, so the keyword arrives whole only if it
  // is encoded.
  await search(page, '&B#1设计100%')
  await expect
    .poll(() =>
      rows(page)
        .allInnerTexts()
        .then(cards => cards.length > 0 && cards.every(card => card.includes(signs.name))),
    )
    .toBe(true)
  await tap(page, /^历史开庭公告/)
  // Unlike the judgments, which keep their keyword when the past records open, the hearings start
  // with an empty box.
  expect(await box(page).inputValue()).toBe('')
})

test('a year chosen for the cases still applies after a cause is chosen, and menus that failed to load load again', async () => {
  const page = await openTab('sel=12')
  await total(page)
  const asked = listen(page)
  // The answer has status 200 and reports its failure in `code`, so the page has to look into the
  // body to notice it.
  await page.route('**/getCaseStatList', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙' } }))
  await tap(page, '更多筛选')
  await group(page, '案件年份').getByRole('button', { name: /^20/ }).first().click()
  // Sets the list apart, so that `counts` holds the menu requests alone: the types 0 to 3, whose
  // answers all fail here.
  const { getCaseList, ...counts } = await asked()
  expect(Object.keys(counts)).toEqual([0, 1, 2, 3].map(type => `getCaseStatList ${type}`))
  await tap(page, '确定')
  // From here on the menus can load. The search makes the page ask for them again.
  await page.unroute('**/getCaseStatList')
  await search(page, '合同')
  await asked()

  await choose(page, '案由不限', /合同纠纷/)
  expect((await asked()).getCaseList.courtYear).toBe(getCaseList.courtYear)
  await tap(page, '更多筛选 已筛选')
  await group(page, '案件年份').getByRole('button', { name: getCaseList.courtYear, pressed: true }).waitFor()
})

test.each(['sel=7', 'sel=11'])('%s: deleting the keyword brings back the records', async query => {
  const page = await openTab(query)
  await search(page, '没有这个词')
  await text(page, '暂无数据～').waitFor()
  // Emptying the box has to be enough: Enter isn't pressed this time.
  await box(page).fill('')
  await rows(page).first().waitFor()
})

test('the total amount stays while more rows load, and disappears when a filter replaces the rows', async () => {
  const page = await openTab('sel=9')
  const sum = inFront(page).getByRole('region', { name: '金额汇总' })
  await sum.getByText('万元').waitFor()
  const before = await sum.innerText()
  const release = await holdBack(page, '**/getDishonestList')
  await toEnd(page)
  await text(page, '正在加载').waitFor()
  expect(await sum.innerText()).toBe(before)
  await choose(page, '年份不限', /^20/)
  // The new list is still held back, so the old amount has to go at once and not when the answer
  // comes.
  expect(await sum.innerText()).not.toContain('万元')
  release()
  await sum.getByText('万元').waitFor()
  expect(await sum.innerText()).not.toBe(before)
})

test('if only the total amount of a list fails to load, it has its own retry', async () => {
  const page = await blankPage()
  // Only the service of the amounts fails. The rows load as usual, so the retry button found below
  // belongs to the sum.
  await page.route('**/getEndExecutionAmountsStat*', route => route.fulfill({ status: 502 }))
  await openTab('sel=6')
  await rows(page).first().waitFor()
  await button(page, '加载失败，点击重试').waitFor()
  await page.unrouteAll()
  await tap(page, '加载失败，点击重试')
  await text(page, '未履行比例').waitFor()
})

test('the info icon in a row opens an explanation that covers the screen, and not the record', async () => {
  const page = await openTab('sel=8&selIndex=1')
  await button(page, '涉案金额说明').first().click()
  await inFront(page).getByRole('dialog', { name: '涉案金额' }).waitFor()
  expect(await inFront(page).locator('.van-overlay').boundingBox()).toMatchObject({ y: 0, height: 844 })
  await tap(page, '我知道了')
  await inFront(page).getByRole('dialog').waitFor({ state: 'hidden' })
  // The taps on the icon and on the button must not reach the row beneath, which would open its
  // record.
  expect(page.url()).toContain('lawIndex')
})

test('the relations can be filtered by type until "全部" is chosen, and a relation to a person opens with an empty id', async () => {
  const page = await openTab('sel=11', full)
  const all = await total(page)
  const asked = listen(page)
  await choose(page, '关系类型', /^任职关系/)
  await rows(page).getByText('任职 2种职务').click()
  // The address has to end right after `riskPid=`, which is how the empty id is checked.
  await page.waitForURL(`**/relationshipDetail?pid=${full.pid}&riskPid=`)
  await page.goBack()
  // Clears the requests made so far, so that the next call returns the one for "全部".
  await asked()
  await choose(page, '任职关系', /^全部/)
  expect((await asked()).getRelationRiskList.relationType).toBe(0)
  // With "全部", the menu gets its general title back in place of the chosen type.
  expect([await total(page), await button(page, '关系类型').count()]).toEqual([all, 1])
})

test('a list without records has no search box, and when opened from a group it shows the enterprise and the menu', async () => {
  const page = await openTab('sel=7', bare, { vuex_group: '1' })
  await text(page, '暂无数据～').waitFor()
  await button(page, '裁判文书').waitFor()
  // `count()` doesn't wait, so the message about missing data has to be on the screen first.
  expect(await box(page).count()).toBe(0)
  await button(page, bare.name).waitFor()
  await tap(page, '法律诉讼')
  await button(page, /工商信息/)
    .first()
    .waitFor()
})
