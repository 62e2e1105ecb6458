/*
 * Tests the pages on contract risks: defaults, competition disputes and business partners, with
 * the lists and cases behind them. `open` passes the enterprise in the stored app data and makes a
 * new token for each call, and `openTab` chooses the tab by its number. The expected rows come
 * from `listOf`, which asks the same services directly, so a test compares the page with what the
 * server returns for the same filters.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countOf } from '../server/data/dimensions'
import { notable, type Enterprise } from '../server/data/enterprises'
import { ask } from '../server/testing'
import { blankPage, button, holdBack, inFront, openApp, rows, tap, toast } from './browser'

const { full, bare, signs } = notable()

const open = (address: string, { pid, name }: Enterprise = full) =>
  openApp(`/pagesOperate/${address}`, {
    token: `sample copy contracts${Math.random()}`,
    lifeData: { vuex_pid: pid, vuex_entName: name, vuex_selName: '经营风险' },
  })
/**
 * The numbers used here are 0 for contract defaults, 1 for competition and 2 for partners.
 */
const openTab = (sel: number, enterprise?: Enterprise) => open(`operateRisk/operateRisk?sel=${sel}`, enterprise)

/**
 * Matches that are in the document but not visible are skipped, or the first one could be in a
 * part of the page that isn't shown.
 */
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words).filter({ visible: true }).first()
const section = (page: Page, name: string) => inFront(page).getByRole('region', { name, exact: true })
/**
 * Asks for up to 99 rows at once, so for lists within that limit the length is the total which the
 * page shows. `fields` comes last and can replace the defaults.
 */
const listOf = async (service: string, fields?: object) =>
  (await ask('POST', `/vqr/api/v1/datalist/getRisk${service}`, { pid: full.pid, pageSize: 99, ...fields })).data.list
/**
 * A click normally hits the middle of an element, where a row may have a link. This point near the
 * corner belongs to the row itself.
 */
const corner = { position: { x: 6, y: 6 } }

test('the contract defaults of an enterprise lead to their cases, and the monitoring can be stopped and started there', async () => {
  const count = countOf(full, '合同违约')
  const page = await openTab(0)
  await text(page, `违约次数：${count}`).waitFor()
  await tap(page, '已监控')
  await toast(page, '监控取消成功')
  await tap(page, '+ 监控')
  await toast(page, '监控成功')
  await tap(page, '违约案件说明')
  await text(page, '判决结果为败诉').waitFor()
  await tap(page, '我知道了')

  const cases = section(page, '违约案件')
  await expect.poll(() => cases.getByRole('article').count()).toBe(5)
  await cases.getByRole('button', { name: '收起' }).click()
  // Folded up, the section has no text but its title and the number of cases. The $ at the end
  // makes the check fail if a case is still shown.
  await expect.poll(() => cases.innerText()).toMatch(new RegExp(`^违约案件 ${count}\\s*$`))
  await cases.getByRole('button', { name: '展开' }).click()
  await tap(page, '查看更多违约案件')
  await text(page, `共${count}条违约案件信息`).waitFor()
  await page.goBack()

  await tap(page, '按合作方')
  await section(page, '合作方').getByRole('article').first().click()
  await text(page, '最新案件进展').click()
  await page.waitForURL(`**/caseDetail?pid=${full.pid}&referenceNo=*`)
})

test('the list of related parties in default loads more rows on scrolling, and a row opens the figures of that party', async () => {
  const [party] = await listOf('NoPromReleList')
  const page = await openTab(0)
  await tap(page, '关联方合同违约')
  await section(page, '违约概述').getByRole('button', { name: '展开' }).waitFor()
  // The button "展开" shows that the overview is folded up. The first row then has to start less
  // than 600 px from the top, and it may still be moving, so its position is read repeatedly.
  await expect.poll(async () => (await rows(page).first().boundingBox())!.y).toBeLessThan(600)
  await rows(page).nth(9).scrollIntoViewIfNeeded()
  // The eleventh row is there only after scrolling to the tenth has loaded more.
  await rows(page).nth(10).waitFor()
  await rows(page).first().getByText('涉案金额').click()
  await text(page, `违约次数：${party.promiseCount}`).waitFor()
  await text(page, `涉案金额：${party.involvedAmount}万元`).waitFor()
  await button(page, party.entName).waitFor()
  await page.goBack()
  // Going back must not start the list again with its first rows.
  await rows(page).nth(10).waitFor()
})

test('filtering competition disputes by cause keeps their total; a row opens the cases, and the name in it the profile', async () => {
  const [suit] = await listOf('CompeteList', { partyTypeCode: 1 })
  const narrowed = await listOf('CompeteList', { brief: suit.brief })
  const page = await openTab(1)
  await button(page, /个竞争对手$/).waitFor()
  await tap(page, '案由不限')
  // The bracket before the number is part of the pattern, so a longer cause that begins with the
  // same words doesn't match.
  await tap(page, new RegExp(`^${suit.brief}\\s*\\(`))
  await expect.poll(() => rows(page).count()).toBe(narrowed.length)
  // The rows are those of the chosen cause, but the total is still that of all disputes.
  await text(page, `共${countOf(full, '竞争风险')}条竞争风险信息`).waitFor()
  await rows(page).first().click(corner)
  await text(page, `共${suit.competeCount}条案件信息`).waitFor()
  await page.goBack()
  await rows(page).first().getByRole('link').click()
  await page.waitForURL(`**/detail?pid=${suit.competePid}`)
  await page.goBack()
  await tap(page, /个竞争对手$/)
  await text(page, `共${countOf(full, '竞争对手')}条竞争对手信息`).waitFor()
})

test('a supplier with special characters in its name opens its cases from the list of suppliers that sued', async () => {
  const page = await openTab(2)
  await tap(page, '查看更多被起诉供应商信息')
  await text(page, /条被供应商起诉信息$/).waitFor()
  const row = rows(page).filter({ hasText: signs.name }).first()
  // The row may be far down in a list that loads while scrolling. Each attempt turns the wheel by
  // 2000 px and counts, until the row exists.
  await expect.poll(() => page.mouse.wheel(0, 2000).then(() => row.count())).toBe(1)
  await row.getByText(signs.name).click()
  // The first digit can't be 0, so an empty list of cases doesn't pass. That is what a wrongly
  // encoded name could lead to.
  await text(page, /^共[1-9]\d*条案件信息$/).waitFor()
  await button(page, signs.name).waitFor()
})

test('the list of partners shows only after its filter menus have loaded, because they would push it down', async () => {
  const page = await blankPage()
  const release = await holdBack(page, '**/getRiskCooperaPartnerStat')
  // Waits until the list itself has arrived while the response for the menus is held back. If
  // there are no rows then, the page is keeping them back.
  await Promise.all([page.waitForResponse('**/getRiskCooperaPartnerList'), openTab(2)])
  await tap(page, /^合作方/)
  await inFront(page).getByRole('status', { name: '加载中' }).waitFor()
  expect(await rows(page).count()).toBe(0)
  release()
  await rows(page).first().waitFor()
})

test('two filters of the partners chosen in quick succession both apply, and the button in a row opens its disputes', async () => {
  // Asks for both filters at once. If the second choice on the page replaced the first, the total
  // would differ from this length.
  const left = await listOf('CooperaPartnerList', { cooperateType: 1, cooperateDispute: 1 })
  const page = await openTab(2)
  // Without its number, this tab has the same name as a filter menu.
  await button(page, /^合作纠纷 \d+/).waitFor()
  await tap(page, /^合作方 \d+/)
  // Holds back the list and the menus alike, so the second filter is chosen before the response to
  // the first one has arrived.
  const release = await holdBack(page, '**/getRiskCooperaPartner*')
  await tap(page, '合作类型')
  await tap(page, /^供应商\s*\(/)
  await tap(page, '合作纠纷')
  await tap(page, /^有合作纠纷\s*\(/)
  release()
  await text(page, `共${left.length}条合作方信息`).waitFor()
  for (const name of [`合作方 ${left.length}`, '供应商', '有合作纠纷']) await button(page, name).waitFor()

  await rows(page).first().getByText(left[0].industryFirstName).click()
  await text(page, 'Veqora行业详情').waitFor()
  await tap(page, '我知道了')
  await button(page, `共 ${left[0].cooperateDispute} 次合作纠纷`).first().click()
  await text(page, `共${left[0].cooperateDispute}条合作纠纷`).waitFor()
})

test('the long name of a case with a competitor is cut after two lines', async () => {
  const [item] = await listOf('CompeteList', { partyTypeCode: 1 })
  const page = await blankPage()
  // The name has 13 × 9 = 117 characters, far more than two lines can hold.
  const caseName = '与竞争对手的不正当竞争纠纷'.repeat(9)
  await page.route('**/getRiskCompeteCaseList', route =>
    route.fulfill({ json: { code: '0000', data: { totalCount: 1, list: [{ caseName }] } } }),
  )
  await open(`sueOther/sueOtherInfo?item=${encodeURIComponent(JSON.stringify(item))}`)
  const name = rows(page).getByRole('heading', { name: caseName })
  // Height divided by line height gives the number of visible lines, for example 44 / 22 = 2. The
  // heading is found by its full name, so the text is complete and only its display is cut.
  const [height, lineHeight] = await name.evaluate(heading => [
    heading.clientHeight,
    Number.parseFloat(getComputedStyle(heading).lineHeight),
  ])
  expect(Math.round(height / lineHeight)).toBe(2)
})

test('an enterprise without contract defaults shows zeros, and an unreadable link shows an empty list of cases', async () => {
  const page = await openTab(0, bare)
  await text(page, '违约次数：0').waitFor()
  await text(page, '涉案金额：0万元').waitFor()
  await tap(page, '按合作方')
  await section(page, '合作方').getByText('无').waitFor()
  // The parameter decodes to "{broken", which isn't valid JSON. The page has to show its empty
  // list all the same.
  await text(await open('sueOther/sueOtherInfo?item=%7Bbroken'), '暂无数据～').waitFor()
})
