/*
 * Sends requests through `ask` and compares the answers with the sample data, or with the answers
 * of related services. The first tests start from records and cases of `debtor` and expect to find
 * them again in the detail pages. The next ones take a count from one service and check that the
 * lists of another service have just as many rows. Tests that depend on stored state, the browse
 * history and the monitored cases, use tokens of their own and need their requests in the given
 * order.
 */
import { expect, test } from 'vitest'
import { recordKinds } from '../../src/config/recordKinds.ts'
import { notable } from '../data/enterprises.ts'
import { caseIdOf, casesOwnedBy, numberOf } from '../data/risks/cases.ts'
import { recordId, recordsOf } from '../data/risks/riskRecords.ts'
import { ask } from '../testing.ts'
import { listRow } from './riskRows.ts'

/**
 * The tests rely on these two: `debtor` needs a record of each kind in `services`, and at least
 * one of its cases must have `full` among the plaintiffs.
 */
const { full, debtor } = notable()
/**
 * Returns only `data`. A test that needs `success`, such as the last one, calls `ask` itself.
 */
const get = async (service: string, fields: object, token = 'sample copy details') =>
  (await ask('GET', `/vqr/api/v1/datalist/${service}`, fields, { token })).data
const post = async (service: string, fields: object) =>
  (await ask('POST', `/vqr/api/v1/datalist/${service}`, fields)).data

// prettier-ignore
const services = [
  ['courtAnnouncement', 'getGongGaoDetails'], ['deliveryAnnouncement', 'getDeliverDetails'], ['opencourt', 'getOpenDetails'],
  ['filingInformation', 'getInitiateAnnoDetails'], ['judgmentDocuments', 'getRefereeDocDetails'], ['executor', 'getEnforceDetails'],
  ['dishonestExecutor', 'getDishonestDetails'], ['finalCase', 'getEndExecutionDetails'], ['restrictHighconsumption', 'getLimitHighDetails'],
  ['equityfreeze', 'getEntAssistDetails'], ['judicialAuction', 'getAuctionAnnoDetails'],
] as const

test.each(services)(
  'the page of a record of %s agrees with its row and its case, and enters the browse history',
  async (kind, service) => {
    // One token per kind keeps the browse histories apart, so that the newest visit below can only
    // come from this run of the test.
    const token = `sample copy ${kind}`
    const [record] = recordsOf(debtor, kind)
    const id = recordId(record)
    const page = await get(service, { id }, token)
    // The page may have more fields than the row, but those of the row must all be there with
    // equal values.
    expect(page).toMatchObject(listRow(record))

    // If a page has a `froDocNo`, the case is looked up by it, otherwise by `referenceNo`. The
    // stage is then found by `referenceNo` in both cases. This request goes out under the default
    // token, not under the one whose history is checked.
    const suit = await get('getCaseDetails', { pid: '', referenceNo: page.froDocNo ?? page.referenceNo })
    const stage = suit.laCaseProcedureBOList.find((stage: any) => stage.referenceNo === page.referenceNo)
    expect(stage.laCaseProcedureTypeBOList).toContainEqual(
      expect.objectContaining({ businessId: id, type: recordKinds[kind].flow }),
    )

    // No request reports the visit: opening the page above must have entered it, at the top of the
    // list.
    const visits = await ask('POST', '/user/api/v1/browse/searchBrowsePage', { browseType: 3 }, { token })
    expect(visits.data.list[0]).toMatchObject({ keyId: id, contentTypeCode: recordKinds[kind].browse })

    // An id that exists but belongs to another kind must give null, just like an unknown id.
    // Enforcements borrow an id from `finalCase`, the other kinds borrow one from `executor`.
    const otherKind = recordId(recordsOf(debtor, kind === 'executor' ? 'finalCase' : 'executor')[0])
    expect([await get(service, { id: otherKind }), await get(service, { id: 'none' })]).toEqual([null, null])
  },
)

test('a case is found by each of its numbers, with its steps in the order of time', async () => {
  const [suit] = casesOwnedBy(debtor)
  // Whichever stage's number is asked for, the answer must be the same whole case, with one step
  // for each entry in `suit.kinds`.
  for (const stage of suit.stages) {
    const found = await get('getCaseDetails', { referenceNo: numberOf(suit, stage) })
    const days = found.laCaseProcedureBOList.flatMap((stage: any) =>
      stage.laCaseProcedureTypeBOList.map((step: any) => step.flowDate),
    )
    expect([found.id, days.length]).toEqual([caseIdOf(suit), suit.kinds.length])
    // Sorts a copy, because `sort` works in place and would otherwise change the list that is
    // being checked. The order is that of text, so dates must begin with the year.
    expect(days).toEqual([...days].sort())
  }
  // An empty number must not match some case by accident.
  expect(await get('getCaseDetails', { referenceNo: '' })).toBeNull()
})

test('all services about the cases between two parties count the same cases', async () => {
  // Looks from the side of `debtor`, so in the pair below `pid` is `debtor` and `riskPid` is
  // `full`.
  const suit = casesOwnedBy(debtor).find(({ plaintiffs }) => plaintiffs.includes(full))!
  const found = await get('getCaseDetails', { pid: debtor.pid, referenceNo: numberOf(suit, suit.stages[0]) })
  const { pid, riskPid, num } = found.laCasePartyInfo[0]
  const pair = { pid, riskPid }
  expect(pair).toEqual({ pid: debtor.pid, riskPid: full.pid })
  expect((await get('getPartyEntInfo', pair)).caseNum).toBe(num)
  expect((await get('getPartyCaseAnalysis', pair)).caseNum).toBe(num)
  for (const [selectType, field] of [
    [1, 'brief'],
    [2, 'courtYear'],
  ]) {
    // The counts must add up to `num`, so a case that is missing from a menu or counted twice
    // shows up. Example: for 7 cases, 4 + 2 + 1 passes and 4 + 2 does not.
    const buckets = await post('getPartyCaseListStat', { ...pair, selectType })
    expect(buckets.reduce((sum: number, bucket: any) => sum + bucket.statisticCount, 0)).toBe(num)
    // Sends the value of the first option back as a filter. The list must then have as many cases
    // as the option promised.
    const filtered = await post('getPartyCaseList', { ...pair, [field]: buckets[0].statisticValue })
    expect(filtered.totalCount).toBe(buckets[0].statisticCount)
  }
  const days = async (sort: string) =>
    (await post('getPartyCaseList', { ...pair, sort, pageSize: 100 })).list.map((row: any) => row.startTime)
  const oldestFirst = await days('asc')
  // Also proves that a page of 100 holds all the cases. Otherwise the two orders would be compared
  // on different parts of the list.
  expect(oldestFirst).toHaveLength(num)
  expect(oldestFirst).toEqual([...oldestFirst].sort())
  // An empty `sort` means newest first. `reverse` changes `oldestFirst` itself, so this check has
  // to come last.
  expect(await days('')).toEqual(oldestFirst.reverse())
})

test('each related party has as many rows of each kind as its chips say', async () => {
  const { list } = await post('getRelationRiskList', { pid: full.pid, pageSize: 500 })
  for (const { pid, riskPid, relationTypeNumList } of list) {
    const groups = await post('getRelationRiskDetailAllList', { pid, riskPid, relationType: '' })
    const subLists = groups.flatMap((group: any) => group.relationTypeList)
    expect(subLists).toHaveLength(relationTypeNumList.length)
    for (const { relationPartyType, relationRiskNum } of relationTypeNumList) {
      const all = await post('getRelationRiskDetailList', { pid, riskPid, relationPartyType, pageSize: 500 })
      const subList = subLists.find((one: any) => one.relationPartyType === relationPartyType)
      // The list can contain empty entries, which don't count towards the number on the chip.
      expect(all.list.filter(Boolean)).toHaveLength(relationRiskNum)
      // The preview is the start of the full list, at most ten entries, with empty ones included.
      expect(subList.relationPartyTypeList.list).toEqual(all.list.slice(0, 10))
    }
  }
})

test('no more than 100 cases can be monitored, and removing one makes room for another', async () => {
  const options = { token: 'sample copy places' }
  // Leaves out the first ten cases. More than `residueNum` ids must remain, or the request that
  // should fail would not be over the limit.
  const ids = casesOwnedBy(full).map(caseIdOf).slice(10)
  const change = (ids: string[], supType: number) =>
    ask('POST', '/user/api/v1/supervisory/addOrDelJudicialSupervisory', { ids, supType }, options)
  const status = async (caseId: string) =>
    (await ask('GET', '/user/api/v1/supervisory/getJudicialSupervisoryStatus', { caseId }, options)).data
      .supervisoryStatus
  // `supType` 2 removes and 1 adds. Removing the first case beforehand makes sure that it isn't
  // monitored yet, and the answer tells how many places are free.
  const { residueNum } = (await change([ids[0]], 2)).data
  // One case too many makes the whole request fail, and none of its cases is added. Example: with
  // 90 free places, 91 ids change nothing, while 90 ids bring the number to 100.
  expect((await change(ids.slice(0, residueNum + 1), 1)).success).toBe(false)
  expect(await status(ids[0])).toBe(0)
  expect((await change(ids.slice(0, residueNum), 1)).data).toEqual({ alreadyNum: 100, residueNum: 0 })
  expect(await status(ids[0])).toBe(1)
  expect((await change([ids[0]], 2)).data).toEqual({ alreadyNum: 99, residueNum: 1 })
})
