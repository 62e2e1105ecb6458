/*
 * Checks the tabs for operating risks: totals, filters, disclaimers, folded texts and the menu of
 * all lists. `openTab` starts the app on a tab given by `sel`, with `selIndex` for a sub-tab, and
 * `counted` then waits until the list shows its total. Many expected numbers are computed from the
 * same records that the server data provides, through `recordsOf`, and others are written out.
 * Several tests add a route only after the first load, so that it affects later requests alone.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable, type Enterprise } from '../server/data/enterprises'
import { representativeOf } from '../server/data/parties'
import { recordsOf } from '../server/data/risks/riskRecords'
import { blankPage, button, drawnText, inFront, openApp, placeOf, rows, tap } from './browser'

const { full, debtor } = notable()

/**
 * The enterprise reaches the app through the stored `lifeData`, not through the address. Tests
 * that need the richer records pass `full` instead of `debtor`.
 */
const openTab = (query: string, { pid, name }: Enterprise = debtor) =>
  openApp(`/pagesOperate/operateRisk/operateRisk?${query}`, {
    token: 'sample',
    lifeData: { vuex_pid: pid, vuex_entName: name, vuex_selName: '经营风险' },
  })

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
/**
 * The anchor matters: without it, a wait for 3 records would also accept 共13条.
 */
const counted = (page: Page, total: number) => text(page, new RegExp(`^共${total}条`)).waitFor()
const sum = (page: Page) => inFront(page).getByRole('region', { name: '金额汇总' })
/**
 * `allInnerTexts` doesn't wait, so the list must have loaded before this is called, or the result
 * is empty too early.
 */
const notes = (page: Page) => text(page, /不代表Veqora/).allInnerTexts()

async function choose(page: Page, menu: string, option: RegExp) {
  await tap(page, menu)
  await button(page, option).first().click()
}

test('filtering the penalties by result updates their total, and expanding a long text does not open the record', async () => {
  const penalties = recordsOf(full, 'administrativePenalty')
  const page = await openTab('sel=3', full)
  await button(page, `行政处罚 ${penalties.length}`).waitFor()
  await counted(page, penalties.length)
  const whole = await sum(page).innerText()
  // The parenthesis belongs to the pattern because an option shows its count after its name.
  await choose(page, '结果不限', /^罚款\s*\(/)
  await counted(page, penalties.filter(({ result }) => result === 2).length)
  expect(await sum(page).innerText()).not.toBe(whole)

  const row = rows(page).filter({ hasText: '现场检查' }).first()
  // A tap near the start of the text itself must change nothing: the next step still needs 展开 in
  // this row.
  await row
    .getByRole('definition')
    .first()
    .click({ position: { x: 20, y: 8 } })
  await row.getByText('展开').click()
  await row.getByText('收起').waitFor()
  // Read before the row is left, to recognise the same record on the page that opens.
  const number = await drawnText(row.getByRole('heading'))
  // A point 8 pixels from the corner lies beside the text, where a tap does open the record.
  await row.click({ position: { x: 8, y: 8 } })
  await text(page, '处罚依据').waitFor()
  expect(await text(page, number).count()).toBe(1)
})

test('collapsing a long text scrolls back to its start, below the sticky header of the list', async () => {
  const page = await openTab('sel=3', full)
  const row = rows(page).filter({ hasText: '现场检查' }).first()
  await row.getByText('展开').click()
  const fold = row.getByText('收起')
  const head = inFront(page).locator('header', { hasText: '历史行政处罚' })
  // The lower edge of the sticky header, measured anew at each call because scrolling may move it.
  const end = async () => {
    const { y, height } = (await head.boundingBox())!
    return y + height
  }
  // Scrolls until the button lies 5 pixels below the header. With the button at 900 and the header
  // ending at 150, it scrolls by 900 - 155 = 745.
  await fold.evaluate(
    (button, top) => button.closest('.page-scroller')!.scrollBy(0, button.getBoundingClientRect().top - top),
    (await end()) + 5,
  )
  const fact = row.getByRole('definition').first()
  // The start of the text must be hidden behind the header first, or collapsing would have nothing
  // to scroll back to.
  expect((await fact.boundingBox())!.y).toBeLessThan(await end())
  await fold.click()
  // The limit of -1 instead of 0 forgives a fraction of a pixel from rounding.
  await expect.poll(async () => (await fact.boundingBox())!.y - (await end())).toBeGreaterThan(-1)
})

test.each([
  ['sel=3', []],
  ['sel=3&selIndex=1', [/承诺及保证.*承担。$/]],
  ['sel=5&selIndex=1', [/基于公开信息/]],
  ['sel=6&selIndex=1', [/承诺或保证/]],
  ['sel=8&selIndex=1', [/基于公开信息/]],
  ['sel=9', [/基于公开信息/]],
  ['sel=10&selIndex=1', [/承担。。$/]],
])('the tab %s shows the disclaimers %s', async (query, expected) => {
  const page = await openTab(query)
  // Waits for a total that isn't zero, since `notes` reads the page at once.
  await text(page, /^共[1-9]/).waitFor()
  // The lengths must agree as well, so an empty list of patterns demands that no disclaimer is
  // shown.
  expect(await notes(page)).toEqual(expected.map(note => expect.stringMatching(note)))
})

test('a filter by reason keeps all options in its menu, and a tap on the current sub-tab clears the filter', async () => {
  const page = await openTab('sel=4')
  const unreachable = recordsOf(debtor, 'businessAnomaly').filter(({ reason }) => reason === 4).length
  await counted(page, 13)
  // Lets the request through, then removes the reasons from the answer if a filter was set. The
  // menu can then offer the other reasons only if the app kept them from the unfiltered answer.
  await page.route('**/getEpEntIndbusList', async route => {
    const json = await (await route.fetch()).json()
    if (route.request().postDataJSON().reasonType) json.data.groupItems.reasonTypes = []
    await route.fulfill({ json })
  })
  await choose(page, '原因不限', /^登记住所无法联系/)
  await counted(page, unreachable)
  // The menu button now bears the chosen reason, so this opens the menu again.
  await tap(page, '登记住所无法联系')
  await button(page, /^未按期公示年报\s*\(\d+\)/).waitFor()
  await tap(page, '经营异常 13')
  await counted(page, 13)
  await button(page, '原因不限').waitFor()
})

test('the pledges can be filtered by role and status together, and a tap on the current sub-tab clears both', async () => {
  const pledges = recordsOf(full, 'equityPledge')
  const page = await openTab('sel=9', full)
  await counted(page, pledges.length)
  const counts: object[] = []
  // The comma expression records the body, then returns the promise of `fallback`. The counts of
  // the first load came before this route and aren't included.
  await page.route('**/getStockAlterStarList', route => (counts.push(route.request().postDataJSON()), route.fallback()))
  await choose(page, '身份不限', /^出质人\s*\(/)
  await choose(page, '状态不限', /^无效\s*\(/)
  // Records refer to the very enterprise objects of the sample data, so `===` finds those where
  // this enterprise is the pledgor.
  await counted(page, pledges.filter(({ pledgor, status }) => pledgor === full && status === 2).length)
  // Neither of the two choices may ask for the counts again.
  expect(counts).toEqual([])

  await tap(page, `股权出质 ${pledges.length}`)
  await choose(page, '身份不限', /^标的企业/)
  await counted(page, pledges.filter(({ owner }) => owner === full).length)
  const common = { pid: full.pid, isHistory: 0, status: '' }
  // Choosing the target enterprise asks for two sets of counts. They may arrive in either order,
  // so each is looked for anywhere in the array.
  await expect.poll(() => counts).toHaveLength(2)
  expect(counts).toContainEqual({ ...common, selectType: 1, type: 'pledgor' })
  expect(counts).toContainEqual({ ...common, selectType: 2, type: '' })
})

test('a tap on a pledgor who is a person opens the profile of the person', async () => {
  const { name, personId } = representativeOf(debtor)!
  const page = await openTab('sel=9')
  await button(page, name).first().click()
  await page.waitForURL(`**/pagesCheckPersonnel/pagesDetail/detail/detail?personId=${personId}`)
})

test('tax arrears without amounts have an unknown total, and only current ones have an explanation of their kind', async () => {
  const page = await openTab('sel=10')
  const tips = inFront(page)
    .locator('header')
    .getByRole('button', { name: /欠税.*说明/ })
  await counted(page, 15)
  expect(await tips.count()).toBe(2)
  // Added after the current list has loaded, so only the history list gets this record without an
  // amount.
  await page.route('**/getTxTaxArrearAnnoList', route =>
    route.fulfill({ json: { code: '0000', success: true, data: { list: [{ taxType: '房产税' }], totalCount: 1 } } }),
  )
  await tap(page, '历史欠税公告 6')
  await counted(page, 1)
  // An unknown sum shows a dash, not 0, which would claim that nothing is owed.
  expect((await sum(page).innerText()).trim()).toBe('-')
  expect(await tips.count()).toBe(1)
})

test('a liquidation group leaves out members without a name', async () => {
  const page = await blankPage()
  // The first entry has an empty leader, and its names use two kinds of separators with one left
  // over at the end. The second has a leader but no names at all.
  const list = [{ memLeader: '', memName: '张三、李四，王五，' }, { memLeader: '赵六' }]
  await page.route('**/getClearenceList', route =>
    route.fulfill({ json: { code: '0000', success: true, data: { list } } }),
  )
  await openTab('sel=7')
  await button(page, /^清算组成员\s*2$/).waitFor()
  expect(await text(page, '清算组负责人').count()).toBe(0)
})

test('the menu of all record lists opens scrolled to the current list', async () => {
  const page = await openTab('sel=3')
  await tap(page, '经营风险')
  await tap(page, '简易注销')
  await counted(page, 12)
  await inFront(page).getByRole('heading', { name: '简易注销' }).click()
  const marked = inFront(page).locator('[aria-current=true]', { hasText: '简易注销' })
  const [cell, mask] = [await placeOf(marked), await placeOf(button(page, '关闭'))]
  // The marked cell must end above the mask that closes the menu, so it is fully in view without
  // scrolling by hand.
  expect(cell.y + cell.height).toBeLessThan(mask.y)
})
