/*
 * Checks the list of property clues for one party, and how parties start and stop being monitored.
 * The first tests compare the list's totals, filters and amounts with the clues in the data or
 * with other answers. The later ones send monitoring requests as separate users and read the
 * result back through each party's main party, so the order of their steps matters.
 */
import { expect, test } from 'vitest'
import { cluesAround, cluesOf } from '../data/clues/clues.ts'
import { clueTypes } from '../data/clues/codes.ts'
import { relationsOf } from '../data/clues/related.ts'
import { daysAgo } from '../data/dates.ts'
import { sumOf } from '../data/dice.ts'
import { companies, notable } from '../data/enterprises.ts'
import { idOf, representativeOf, type Party } from '../data/parties.ts'
import type { Bucket } from '../lists.ts'
import { ask } from '../testing.ts'

const { full, debtor, bare, unwatched } = notable()
/**
 * This person stands for both sides in the tests: he has clues of his own, and those of the
 * enterprise that he represents.
 */
const owing = representativeOf(debtor)!
const paths = '/vqr/estate/clue'

const list = async (party: Party, fields = {}) =>
  (await ask('POST', `${paths}/selectEstateClueContentList`, { pid: idOf(party), ...fields })).data
/**
 * The total covers all pages, so the tests can count clues without asking for a larger page.
 */
const totalOf = async (party: Party, fields = {}): Promise<number> => (await list(party, fields)).pageDate.totalCount

test('a profile counts as many clues as the list has', async () => {
  const enterprise = await ask('GET', '/vqr/api/v1/business/header', { pid: full.pid })
  const person = await ask('GET', '/vqr/person/baseInfo/selectPersonBaseInfo', { personId: owing.personId })
  expect(enterprise.data.estateClueBaseInfoBo.estateClueCount).toBe(await totalOf(full))
  expect(person.data.estateClueBaseInfoBo.estateClueCount).toBe(await totalOf(owing))
  // An enterprise without clues still gets a full answer: a zero total and three empty groups of
  // filter options, not missing fields.
  expect(await list(bare)).toMatchObject({ pageDate: { totalCount: 0 }, totalAmount: 0, groupStatData: [[], [], []] })
})

test('two sample enterprises together have clues of every type, and no clue has a date in the future', () => {
  const clues = [...cluesOf(full), ...cluesOf(debtor)]
  expect(new Set(clues.map(({ code }) => String(code)))).toEqual(new Set(Object.keys(clueTypes)))
  // Only the first date is compared, which relies on `cluesAround` giving the newest clue first.
  expect(cluesAround(full)[0].date <= daysAgo(0)).toBe(true)
})

test("an enterprise's own clues and those of related enterprises add up to the total", async () => {
  const total = (fields: object) => totalOf(full, fields)
  const [own, related] = await Promise.all([1, 2].map(relevanceObjectType => total({ relevanceObjectType })))
  // A relation can have several types, and a clue matches if one of them is of the requested
  // sub-type. The sum would count a clue twice if its relation's types fell under two sub-types.
  const kinds = await Promise.all([1, 2, 3].map(relevanceEntSubType => total({ relevanceEntSubType })))
  expect(own + related).toBe(await total({}))
  expect(sumOf(kinds, Number)).toBe(related)
  // A sub-type without clues would add up correctly but test nothing.
  expect(kinds).not.toContain(0)
})

test('each filter option finds as many clues as its count says, together with the other filters', async () => {
  // One filter at a time is replaced by an option from its own group, while the others stay. A
  // group must therefore be counted without its own filter. Otherwise the first group would offer
  // only 11, and the check for more than one option would fail.
  const asked = { estateFlowType: '11', estateType: '04', startTime: daysAgo(400) }
  const { groupStatData } = await list(debtor, asked)
  for (const [index, field] of ['estateFlowType', 'estateType', 'clueType'].entries()) {
    expect(groupStatData[index].length).toBeGreaterThan(1)
    for (const { statisticValue, statisticCount } of groupStatData[index] as Bucket[])
      expect(await totalOf(debtor, { ...asked, [field]: statisticValue })).toBe(statisticCount)
  }
})

test('a date range includes its first and last day, and the total value is that of the clues found', async () => {
  // The range starts and ends on the same day, so it would be empty if either end were left out.
  const day = cluesOf(debtor)[0].date
  const found = cluesAround(debtor).filter(({ date }) => date === day)
  // With one row per page, the amount matches only if it is summed over all clues found, not just
  // those on the page.
  const { pageDate, totalAmount } = await list(debtor, { startTime: day, endTime: day, pageSize: 1 })
  expect(pageDate.totalCount).toBe(found.length)
  expect(totalAmount).toBeCloseTo(sumOf(found, ({ amount }) => amount))
})

test("a representative's clues include his own restriction on spending and one of his enterprise", async () => {
  const restrictions = async (fields: object) => (await list(owing, { clueType: '110402', ...fields })).pageDate.list
  // The first clue is about the person himself, so it has no `entPid`.
  const [own] = await restrictions({ relevanceObjectType: 1 })
  expect([own.jumpParams.pid, own.relevanceObject.entPid]).toEqual([owing.personId, undefined])
  // The name of the relation depends on the requested sub-type, since the person can be tied to
  // the enterprise in several ways.
  expect(await restrictions({ relevanceEntSubType: 2 })).toContainEqual(
    expect.objectContaining({
      relevanceObject: expect.objectContaining({ entPid: debtor.pid, displayName: '担任法定代表人' }),
    }),
  )
})

function user(name: string) {
  const as = { token: `sample copy clues ${name}` }
  // Type 0 starts and 1 stops. With `selectedType` 1 the request applies to the listed parties,
  // and with 2 to all related parties except them. Null leaves out the list.
  const send = (main: Party, type: number, selectedType: number, parties: Party[] | null) => {
    const monitorList = parties?.map(party => ({ relatePid: idOf(party), relateType: 1, monitoringSource: 2 }))
    return ask('POST', `${paths}/estateMonitoring`, { mainPid: idOf(main), type, selectedType, monitorList }, as)
  }
  return {
    start: (main: Party, ...parties: Party[]) => send(main, 0, 1, parties),
    startAllBut: (main: Party, ...parties: Party[]) => send(main, 0, 2, parties.length ? parties : null),
    stop: (main: Party, party: Party) => send(main, 1, 1, [party]),
    /**
     * Returns the id of each party's main party. Example: the user monitors a company and, together with it, a
     * subsidiary. The company is the main party of both. For a party that isn't monitored, the result is null.
     */
    mains: (...parties: Party[]) =>
      Promise.all(
        parties.map(
          async party => (await ask('GET', `${paths}/selectEntMonitorStatus`, { pid: idOf(party) }, as)).data.mainPid,
        ),
      ),
    recommended: async (main: Party) =>
      (await ask('POST', `${paths}/selectRecommendMonitoringEntList`, { pid: idOf(main) }, as)).data.list,
  }
}

test('related parties are monitored under their main party, and stopping the main party stops them too', async () => {
  const { start, startAllBut, stop, mains, recommended } = user('related')
  // The tests take the first three related enterprises in the order of the recommended list, so
  // its first two rows are `a` and `b`.
  const [a, b, c] = relationsOf(full).map(({ enterprise }) => enterprise)
  const main = full.pid
  expect(await mains(full, a, debtor)).toEqual([null, null, debtor.pid])

  await start(full, a)
  expect(await mains(full, a, b)).toEqual([main, main, null])
  expect((await recommended(full)).slice(0, 2)).toMatchObject([{ isMonitor: 1 }, { isMonitor: 0 }])

  // Leaving `a` out of this request doesn't stop it, because it was started before. `b` is left
  // out and stays unmonitored, while `c` is started with the rest.
  await startAllBut(full, a, b)
  expect(await mains(a, b, c)).toEqual([main, null, main])

  await stop(full, c)
  // Monitoring `a` directly makes it its own main party, so it outlives the stop of `full` below.
  await start(a)
  expect(await mains(full, a, c)).toEqual([main, a.pid, null])

  await stop(full, full)
  // The last related enterprise was started by `startAllBut`, so it shows that stopping the main
  // party reaches parties that were never listed by name.
  expect(await mains(full, a, relationsOf(full).at(-1)!.enterprise)).toEqual([null, a.pid, null])
})

test('a refused request to monitor returns the reason and changes nothing', async () => {
  const { start, mains } = user('refused')
  // The list has at most 190 companies, fewer than the 200 named in the message, so the refusal
  // doesn't come from the length of this list alone.
  const tooMany = companies().slice(1000, 1190)
  const refusal = { code: '0000', success: false }
  expect(await start(unwatched)).toMatchObject({ ...refusal, data: expect.stringContaining('不支持') })
  expect(await start(full, ...tooMany)).toMatchObject({ ...refusal, data: expect.stringContaining('200') })
  // A refusal applies to the whole request: neither the main party nor the first listed company
  // has been added.
  expect(await mains(unwatched, full, tooMany[0])).toEqual([null, null, null])
})
