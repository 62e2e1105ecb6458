/*
 * Follows the items of a risk scan to the lists and records behind them, and checks the lists of
 * changes and of past risks that can be opened by address. The tests compare the cards with the
 * sample records or with a number read from the card, tap different parts of a card, and read the
 * address to see where each tap leads. Going back to a list is part of many checks, so the steps
 * rely on the history built up before them.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable, type Enterprise } from '../server/data/enterprises'
import { changesOf } from '../server/data/registers/changes'
import { recordsOf } from '../server/data/risks/riskRecords'
import { button, drawnText, inFront, openApp, rows, tap } from './browser'

const { full, debtor, bank, signs, script } = notable()

/**
 * The enterprise goes into the address as well as into the storage. `URLSearchParams` encodes the
 * name, which matters for the enterprise with special characters, and entries of `query` replace
 * `pid` or `entName` if they have the same key.
 */
const open = (route: string, { pid, name }: Enterprise, query: Record<string, string> = {}) =>
  openApp(`/pagesScan/${route}?${new URLSearchParams({ pid, entName: name, ...query })}`, {
    token: 'sample',
    lifeData: { vuex_pid: pid, vuex_entName: name },
  })

const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
/**
 * Taps near the top left corner, beside the title and the links, so that the card itself receives
 * the tap.
 */
const tapCard = (page: Page) =>
  rows(page)
    .first()
    .click({ position: { x: 8, y: 8 } })
/**
 * Scrolls to the end as it is now. Rows that load afterwards move the end, so a longer list needs
 * repeated calls.
 */
const toEnd = (page: Page) =>
  inFront(page)
    .locator('.page-scroller')
    .evaluate(scroller => scroller.scrollTo(0, scroller.scrollHeight))

async function arrivesAt(page: Page, path: string) {
  await page.waitForURL(url => url.pathname.endsWith(path))
  return Object.fromEntries(new URL(page.url()).searchParams)
}

async function backTo(page: Page, path: string) {
  await page.goBack()
  await arrivesAt(page, path)
}

test('an item of a risk scan lists its penalties, and expanding a long text in a card does not open the penalty', async () => {
  const page = await open('scan/scan', full)
  await text(page, /^受到.*的行政处罚$/)
    .first()
    .click()
  const { riskScanningItem } = await arrivesAt(page, 'changeList/administrativePenalty')
  // The item marks the authority with `<em>`, and the list must hold exactly the penalties by that
  // authority. The expected count is worked out here from the sample records.
  const penalties = recordsOf(full, 'administrativePenalty').filter(({ authority }) =>
    riskScanningItem.includes(`<em>${authority.name}</em>`),
  )
  await text(page, `共${penalties.length}条行政处罚信息`).waitFor()

  const row = rows(page).filter({ hasText: '现场检查' }).first()
  await row.getByText('展开').click()
  await row.getByText('收起').waitFor()
  // Read before leaving the list, to recognise the same penalty on its own page.
  const number = await drawnText(row.getByRole('heading'))
  await row
    .getByRole('definition')
    .first()
    .click({ position: { x: 20, y: 8 } })
  await row.getByText('违法事实：').click()
  await arrivesAt(page, 'punishDetails')
  await text(page, number).first().waitFor()
  await backTo(page, 'changeList/administrativePenalty')
  // The text that was expanded before the visit must still be expanded afterwards.
  await row.getByText('收起').waitFor()
})

test('an item about court cases lists the cases with the same cause, and a tap on a card opens the case', async () => {
  const page = await open('scan/scan', debtor)
  await text(page, /^因.*被起诉$/)
    .first()
    .click()
  const { riskScanningItem } = await arrivesAt(page, 'changeList/judicialCases')
  await rows(page).first().waitFor()
  // Splitting at the tags puts the marked words second: "因<em>合同纠纷</em>被起诉" gives "因", "合同纠纷" and
  // "被起诉", so the cause is at index 1.
  const cause = riskScanningItem.split(/<\/?em>/)[1]
  // `allTextContents()` doesn't wait, and with no rows the loop would check nothing; hence the
  // wait for the first row above.
  for (const row of await rows(page).allTextContents()) expect(row).toContain(`案由：${cause}`)
  await tap(page, '司法案件说明')
  await tap(page, '我知道了')
  await tapCard(page)
  expect(await arrivesAt(page, 'caseDetail')).toMatchObject({ pid: debtor.pid })
})

test('on the card of a spending restriction, the title opens the case, the name the profile, and the rest the restriction', async () => {
  const page = await open('changeList/restrictHighconsumption', debtor, { riskType: '1003' })
  const title = rows(page).first().getByRole('heading')
  const referenceNo = await drawnText(title)
  await title.getByRole('button').click()
  // Compared exactly: from this list, the case is opened by its number alone, without a `pid`.
  expect(await arrivesAt(page, 'caseDetail')).toEqual({ referenceNo })
  await backTo(page, 'changeList/restrictHighconsumption')
  await button(page, debtor.name).first().click()
  expect(await arrivesAt(page, 'detail/detail')).toEqual({ pid: debtor.pid })
  await backTo(page, 'changeList/restrictHighconsumption')
  await tapCard(page)
  const query = await arrivesAt(page, 'restrictHighconsumption/restrictHighconsumption')
  expect(query).toMatchObject({ pid: debtor.pid, isCompany: '1' })
  await text(page, referenceNo).first().waitFor()
})

test('after a visit to a related enterprise, the risk scan still belongs to the first enterprise', async () => {
  const page = await open('scan/scan', full, { activeKey: '1' })
  await text(page, /列为.*被执行人$/)
    .first()
    .click()
  await text(page, '关联提醒').waitFor()
  const { pid, entName } = await arrivesAt(page, '')
  // The list belongs to the related enterprise, not to the one being scanned, so the following
  // steps really visit a different one.
  expect(pid).not.toBe(full.pid)
  await rows(page).first().waitFor()
  await inFront(page).getByRole('heading', { level: 2 }).getByRole('button', { name: entName }).click()
  expect(await arrivesAt(page, 'detail/detail')).toEqual({ pid })
  await page.goBack()
  await text(page, '关联提醒').waitFor()
  await backTo(page, 'scan/scan')
  // Reads the current enterprise from the storage of the app. Visiting the other profile could
  // leave that one behind, and the scan would then continue with the wrong enterprise. It is
  // polled because it may be restored only after the page is back.
  const stored = () => page.evaluate(() => JSON.parse(localStorage.lifeData).vuex_pid)
  await expect.poll(stored).toBe(full.pid)
})

test('a name and a logo address with special characters show correctly in the header of a scan item', async () => {
  const page = await open('scan/scan', signs)
  await inFront(page).locator('em').first().click()
  await page.waitForURL(/changeList/)
  await inFront(page).getByRole('heading', { name: signs.name, level: 2 }).waitFor()
  await rows(page).first().waitFor()
  expect(await inFront(page).locator('header img').getAttribute('src')).toContain(signs.logo)
})

test('changes are numbered continuously when more load, even after a failed request', async () => {
  const page = await open('changeDetail/keyPersonChange', bank, { riskType: '1107', type: '3' })
  await text(page, '历史主要人员变更').waitFor()
  // Index 9 is the tenth row, so the first part of the list has arrived before requests begin to
  // fail.
  await rows(page).nth(9).waitFor()
  await page.route('**/getOneSelfScanningList', route => route.fulfill({ status: 502 }))
  // The listener has to start together with the scrolling that causes the request, or the failed
  // response could go by unnoticed.
  await Promise.all([page.waitForResponse(response => response.status() === 502), toEnd(page)])
  await button(page, '加载更多').waitFor()
  // The failing route has to go before the retry, which would otherwise get a 502 again.
  await page.unrouteAll()
  await button(page, '加载更多').dispatchEvent('click')
  await expect.poll(() => toEnd(page).then(() => rows(page).count())).toBeGreaterThan(20)
  const shown = await rows(page).getByRole('heading').allTextContents()
  // The expected numbers run on across the loads: index 0 gives "01", index 9 "10" and index 20
  // "21". A number that restarted or was skipped after the failure would show up in the
  // comparison.
  const changes = changesOf(bank).filter(({ type }) => type === 2)
  expect(shown.slice(0, 21)).toEqual(
    changes.slice(0, 21).map(({ typeName, date }, index) => String(index + 1).padStart(2, '0') + typeName + date),
  )
})

test('a script in a changed business scope shows as text', async () => {
  const page = await open('changeDetail/businessScopeChange', script, { riskType: '1110' })
  await text(page, '<script>').first().waitFor()
  // The markup has to be visible as text, and the global variable must not have been set by
  // running it.
  expect(await page.evaluate('window.changeScript')).toBeUndefined()
})

test('a past share freeze opens its case and its record, and a past penalty opens its record', async () => {
  let page = await open('past/equityfreeze', debtor)
  // The third argument selects the past records instead of the current ones.
  await text(page, `共${recordsOf(debtor, 'equityfreeze', true).length}条股权冻结信息`).waitFor()
  const title = rows(page).first().getByRole('heading')
  const referenceNo = await drawnText(title)
  await title.getByRole('button').click()
  expect(await arrivesAt(page, 'caseDetail')).toEqual({ pid: debtor.pid, referenceNo })
  await backTo(page, 'past/equityfreeze')
  await tapCard(page)
  await arrivesAt(page, 'equityfreeze/equityfreeze')
  // The number of the record is that of the case with a suffix, which ties the opened record to
  // the tapped card.
  await text(page, `${referenceNo}之一`).waitFor()

  page = await open('past/administrativePenalty', debtor)
  await tapCard(page)
  await text(page, '处罚依据').waitFor()
})
