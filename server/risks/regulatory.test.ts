/*
 * Checks the lists, statistics and detail pages of regulatory records against the data behind
 * them. Many of the tests send requests through `post` and compare the answer with the counts of
 * the profile, or with a second answer that must agree with it. Others look at the generated
 * records directly, for rules that must hold between parties, such as who can pledge what. The
 * table `kinds` drives the first test, which adds `List` or `Details` to the service name of each
 * entry.
 */
import { expect, test } from 'vitest'
import { recordKinds } from '../../src/config/recordKinds.ts'
import { countOf, dimension, dimensionGroups } from '../data/dimensions.ts'
import { companies, enterprises, notable } from '../data/enterprises.ts'
import { idOf, isEnterprise, representativeOf, type Party } from '../data/parties.ts'
import { allOf, recordsOf } from '../data/risks/riskRecords.ts'
import { sharesOf } from '../data/shares.ts'
import { ask } from '../testing.ts'

/**
 * Each party serves a different purpose: `debtor` has many records of each kind in the table,
 * `bare` has none, `bank` has very high counts, and `full` is used to try the filters.
 */
const { bank, bare, debtor, full } = notable()

/**
 * The page size of 500 is meant to fit a whole list on one page, because some tests add up or
 * count its rows. Since `fields` comes last, a test can override it.
 */
const post = async (service: string, party: Party, fields = {}) =>
  (await ask('POST', `/vqr/api/v1/datalist/${service}`, { pid: idOf(party), pageSize: 500, ...fields })).data

// prettier-ignore
const kinds = [
  ['administrativePenalty', 'getEntPenalty', 'history', 'page'],
  ['businessAnomaly', 'getEpEntIndbus', 'history', ''],
  ['seriousLllegality', 'getSeverityIllegal', 'history', ''],
  ['taxViolations', 'getTxTaxIllegal', '', 'page'],
  ['taxArrears', 'getTxTaxArrearAnno', 'history', 'page'],
  ['chattelMortgage', 'getEntMort', 'history', 'page'],
  ['equityPledge', 'getStockAlter', 'history', 'page'],
  ['simpleNotice', 'getSimpleCancel', '', 'page'],
] as const

// An empty third column means that the kind has no past records, and an empty fourth that it has
// no detail page.
test.each(kinds)(
  '%s: the list has as many records as the profile says, and a detail page agrees with its row',
  async (kind, service, history, page) => {
    const [current, past] = await Promise.all(
      ['0', '1'].map(isHistory => post(`${service}List`, debtor, { isHistory })),
    )
    expect(current.totalCount).toBe(countOf(debtor, recordKinds[kind].name))
    expect(current.totalCount).toBeGreaterThan(10)
    // The double negation turns `'history'` into true and an empty text into false, so kinds
    // without a history must return no past records at all.
    expect(past.totalCount > 0).toBe(!!history)
    expect(countOf(bank, recordKinds[kind].name)).toBe(kind === 'simpleNotice' ? 0 : 10_000)
    for (const clean of [bare, enterprises().at(-1)!]) expect((await post(`${service}List`, clean)).list).toEqual([])
    // Abnormal listings and serious violations stop here, as they have no detail endpoint to ask.
    if (!page) return
    const details = async (id: string) => (await ask('GET', `/vqr/api/v1/datalist/${service}Details`, { id })).data
    // `toMatchObject` lets the page have more fields than the row, but each field of the row must
    // be there with an equal value. Past records have pages too.
    for (const row of [...current.list, ...past.list]) expect(await details(row.id)).toMatchObject(row)
    expect(await details('0-30-0')).toBeNull()
  },
)

test('choosing a result filters the penalties and their sum, and a keyword finds a penalty by its number', async () => {
  const results = await post('getEntPenaltyStatList', full, { selectType: 1 })
  expect(results.length).toBe(4)
  for (const { statisticName, statisticValue, statisticCount } of results) {
    const { list, groupItems } = await post('getEntPenaltyList', full, { resultType: statisticValue })
    // `forfeit` is a text, or null for a penalty without a fine. `Number(null)` is 0, so such a
    // row adds nothing to the sum.
    const fines = list.reduce((sum: number, { forfeit }: any) => sum + Number(forfeit), 0)
    expect(list.length).toBe(statisticCount)
    // The group item is in units of 10,000 while the rows are not: fines of 25,000 in total must
    // appear as 2.5. The comparison is approximate because of the division.
    expect(groupItems.amounts.statisticCount).toBeCloseTo(fines / 10_000)
    // This works in both directions: warnings must have no fines, and each of the other results
    // must have some.
    expect(fines === 0).toBe(statisticName === '警告')
  }
  const [{ penaltyNo, id }] = (await post('getEntPenaltyList', full)).list
  // Matching against an array also checks its length, so the number must find this one penalty and
  // no other.
  expect((await post('getEntPenaltyList', full, { keyword: penaltyNo })).list).toMatchObject([{ id }])
})

test('an abnormal listing ends after it began, and choosing a reason leaves the counts of all reasons unchanged', async () => {
  const all = await post('getEpEntIndbusList', full, { isHistory: 1 })
  // A past listing without a removal date fails as well, because comparing null with a date text
  // gives false.
  for (const row of all.list) expect(row.removeAbnormalDate > row.abnormalDate).toBe(true)
  const [reason] = all.groupItems.reasonTypes
  const some = await post('getEpEntIndbusList', full, { isHistory: 1, reasonType: reason.statisticValue })
  // The total follows the chosen reason, but the group items must equal those of the unfiltered
  // answer, so that the user can still switch to another reason.
  expect([some.totalCount, some.groupItems]).toEqual([reason.statisticCount, all.groupItems])
})

test('a shareholder pledges no more than he holds, and all parties of the pledge list it', async () => {
  for (const pledge of recordsOf(full, 'equityPledge')) {
    const { owner, pledgor, pledgee, amount } = pledge
    expect(amount).toBeLessThanOrEqual(sharesOf(owner).find(({ holder }) => holder === pledgor)!.amount)
    // A pledgee that isn't an enterprise is left out, so the check covers the owner, the pledgor
    // and enterprise pledgees.
    for (const side of [owner, pledgor, ...(isEnterprise(pledgee) ? [pledgee] : [])])
      expect(recordsOf(side, 'equityPledge').includes(pledge)).toBe(true)
  }
  // The request already chooses `pledgor`, yet `target` must be among the buckets too: a menu
  // isn't narrowed by its own choice.
  const identities = await post('getStockAlterStarList', full, { selectType: 1, type: 'pledgor' })
  expect(identities.map(({ statisticValue }: any) => statisticValue).sort()).toEqual(['pledgor', 'target'])
  const { list } = await post('getStockAlterList', full, { type: 'pledgor', status: 2 })
  // The set reduces the rows to their distinct pairs of pledgor and status. Just one may remain,
  // so an empty list fails too.
  expect(new Set(list.map((row: any) => `${row.pledgorPid} ${row.status}`))).toEqual(new Set([`${full.pid} 2`]))
})

test("the debtor's representative has penalties, tax violations and pledges", () => {
  for (const kind of ['administrativePenalty', 'taxViolations', 'equityPledge'] as const)
    expect(recordsOf(representativeOf(debtor)!, kind).length).toBeGreaterThan(10)
})

test('apart from the debtor, only closed enterprises have a liquidation or a simple deregistration, and none has both', () => {
  // The debtor is taken out first, since it has these records whatever its status.
  const [liquidated, cancelled] = (['liquidation', 'simpleNotice'] as const).map(kind =>
    allOf(kind).flatMap(({ owner }) => (owner === debtor ? [] : [owner])),
  )
  // Comparing sets demands that both statuses occur, not merely that no other does.
  expect(new Set(liquidated.map(({ status }) => status))).toEqual(new Set([2, 3]))
  expect(new Set(cancelled.map(({ status }) => status))).toEqual(new Set([3]))
  expect(liquidated.filter(owner => cancelled.includes(owner))).toEqual([])
  // The order counts here, so the three must come from `companies` in this sequence.
  expect(companies().filter(company => countOf(company, '经营异常') > 3)).toEqual([full, bank, debtor])
})

// Type 3 must lead to penalties and type 4 to pledges, recognised by a field that the row of the
// other kind lacks.
test.each([3, 4])('the details of a relation of type %i list its records', async relationType => {
  const [{ riskPid }] = (await post('getRelationRiskList', full, { relationType })).list
  const [row] = (await post('getRelationRiskDetailList', full, { riskPid, relationType })).list
  expect(riskPid).toMatch(/^[\da-f]{32}$/)
  expect(row).toHaveProperty(relationType === 3 ? 'penaltyNo' : 'equityNo')
})

test('no two dimensions share an id', () => {
  const ids = dimensionGroups.flatMap(({ children }) => children.map(({ id }) => id))
  expect(new Set(ids).size).toBe(ids.length)
  // Two ids are fixed by value, so that a change in the order or number of dimensions doesn't
  // shift them unnoticed.
  expect([dimension('fengxian', '严重违法').id, dimension('run', '竞争对手').id]).toEqual([305, 404])
})
