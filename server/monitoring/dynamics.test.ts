/*
 * Tests the feed of dynamics, its filters, and the marks for reading and collecting. Most tests
 * only read and share one token, while the last one changes marks and uses another. Several check
 * rows against the data modules directly, so a row must lead back to the record, trademark, patent
 * or product it came from.
 */
import { expect, test } from 'vitest'
import { daysAgo, timeNow } from '../data/dates.ts'
import { dynamicTypes } from '../data/dynamics.ts'
import { notable } from '../data/enterprises.ts'
import { trademarks } from '../data/intellect/trademarks.ts'
import { patents } from '../data/intellect/patents.ts'
import { findProduct } from '../data/business/products.ts'
import { idOf, representativeOf } from '../data/parties.ts'
import { recordOf } from '../data/risks/riskRecords.ts'
import { findKind } from '../../src/config/recordKinds.ts'
import { ask } from '../testing.ts'

const { debtor, bank } = notable()
/**
 * The debtor's representative is a person whose own dynamics partly come from the debtor, which
 * makes the two a good pair for telling parties apart.
 */
const owing = representativeOf(debtor)!

function signedInAs(word: string) {
  const token = `sample copy ${word}`
  const get = (path: string, fields?: object) => ask('GET', `/user/api/v1/${path}`, fields, { token })
  const post = (path: string, fields: object) => ask('POST', `/user/api/v1/${path}`, fields, { token })
  // The large page size brings the whole list in one answer, so the tests can count rows instead
  // of turning pages.
  const rows = async (path: string, fields?: object): Promise<any[]> =>
    (await post(path, { pageSize: 9999, ...fields })).data.list
  return {
    get,
    post,
    feed: (fields?: object) => rows('pageList/searchDynamicState', fields),
    collection: (fields?: object) => rows('supervisory/searchCollectList', fields),
  }
}

const { get, feed } = signedInAs('reads')
/**
 * The id of a dynamic isn't enough, because one record can appear for two parties. The party's id
 * makes the key unique.
 */
const keyOf = (row: any) => `${row.pid || row.personId} ${row.detailId}`

test('the feed has dynamics of every type, newest first and each only once', async () => {
  const rows = await feed()
  const types = (await get('supervisory/searchRiskTypeMap')).data.flatMap((category: any) => category.children)
  expect(types).toHaveLength(dynamicTypes.length)
  expect(types.length).toBeGreaterThanOrEqual(36)
  // Type 10001 occurs in the feed but isn't among the types offered as filters, so it is added by
  // hand.
  expect(new Set(rows.map(row => row.riskType))).toEqual(new Set([10001, ...types.map((type: any) => type.code)]))
  expect(rows.length).toBeGreaterThan(1000)
  expect(new Set(rows.map(keyOf)).size).toBe(rows.length)
  const times = rows.map(row => row.updateDateTime)
  // The current time is put in front to show that no event lies in the future: such an event would
  // sort before it. The times are compared as text.
  expect([timeNow(), ...times]).toEqual([timeNow(), ...times].sort().reverse())
  expect(times[0]).toContain(daysAgo(0))
})

test("dynamics that concern only the debtor aren't repeated for its representative", async () => {
  const rows = await feed({ personId: idOf(owing) })
  // These types are expected for the enterprise only, so none may turn up among the
  // representative's rows.
  const ofEnterprises = [1102, 1103, 1109, 1110, 1111, 1201, 1202, 1206, 1302, 1304, 1312]
  expect(rows.filter(row => ofEnterprises.includes(row.riskType))).toEqual([])
  // A message in a person's row has to name that person. Rows without a message are passed over.
  expect(rows.filter(row => row.altMsg && !row.altMsg.includes(owing.name))).toEqual([])
  expect(rows.map(row => row.riskType)).toEqual(expect.arrayContaining([1003, 1101, 1104, 1108]))
})

test('the record, trademark, patent or product of every dynamic can be found', async () => {
  const rows = await feed()
  // Type 10001 is left out, since it has no kind of record to compare with.
  for (const { riskType, detailId } of rows.filter(row => row.riskType !== 10001))
    expect(recordOf(detailId)?.kind).toBe(findKind('scan', riskType))

  // Finds the first pledge of a trademark or a patent, whose `regOrgDesc` is then used as the
  // number to look up the right itself.
  const pledged = (kind: string) => rows.find(row => row.priClaSecType === kind)
  expect(trademarks.find(pledged('商标').regOrgDesc)?.name).toBe(pledged('商标').caseName)
  expect(patents.find(pledged('专利').regOrgDesc)?.name).toBe(pledged('专利').caseName)
  expect(rows.filter(row => row.riskType === 1312 && !findProduct(row.planNo))).toEqual([])
})

test('the options of each filter add up to the whole feed', async () => {
  const groups = (await get('supervisory/searchGroupMap')).data
  const categories = (await get('supervisory/searchRiskTypeMap')).data
  // Zero, "0", null and an empty list all mean that nothing is filtered, so this is the full feed.
  const whole = (await feed({ supervisoryStatus: '0', riskGrade: 0, groupId: null, riskType: [] })).length
  const sumOf = async (choices: object[]) => (await Promise.all(choices.map(feed))).flat().length
  // Every choice is asked for separately and the rows are added up. A row that matched two
  // options, or none, would make the sum differ from the whole.
  expect(await sumOf([1, 2, 3, 4, 5].map(riskGrade => ({ riskGrade })))).toBe(whole)
  // One value is text and the other a number, and both must work.
  expect(await sumOf(['1', 2].map(supervisoryStatus => ({ supervisoryStatus })))).toBe(whole)
  expect(await sumOf(groups.map(({ id }: any) => ({ groupId: id })))).toBe(whole)
  // The first range ends at 6 days ago and the second begins at 7, so no day is counted twice or
  // left out.
  expect(await sumOf([{ startTime: daysAgo(6), endTime: daysAgo(0) }, { endTime: daysAgo(7) }])).toBe(whole)
  const byCategory = categories.map(({ children }: any) => ({ riskType: children.map(({ code }: any) => code) }))
  // The one event of type 10001 belongs to no category, hence one less.
  expect(await sumOf(byCategory)).toBe(whole - 1)

  const yesterday = await feed({ startTime: daysAgo(1), endTime: daysAgo(1), personId: idOf(owing) })
  // With the same day as start and end, exactly that day remains.
  expect(new Set(yesterday.map(row => row.personName + row.updateDateTime.slice(0, 10)))).toEqual(
    new Set([owing.name + daysAgo(1)]),
  )
  expect(await feed({ pid: bank.pid })).toEqual([])
})

test('a record of two parties is marked as read and collected for one of them, and stays collected when monitoring stops', async () => {
  const { get, post, feed, collection } = signedInAs('marks')
  const [own] = await feed({ personId: idOf(owing), riskType: [1003] })
  // Reads the feed anew at each call, so the rows show the marks as they are at that moment. One
  // row belongs to the enterprise and one to the person.
  const both = async () => (await feed({ riskType: [1003] })).filter(row => row.detailId === own.detailId)
  const collecting = { collectType: 1, map: [{ id: own.detailId, pid: own.personId }] }
  await post('supervisory/settingRiskRead', [{ pid: '', personId: own.personId, id: own.detailId, isCompany: 2 }])
  // This route looks for an enterprise, so the id of a person finds nothing and is refused. The
  // route for persons takes the same body.
  expect(await post('supervisory/addRiskCollect', collecting)).toMatchObject({ success: false })
  await post('personSupervisory/addPersonRiskCollect', collecting)
  // The texts are sorted, so the enterprise's row, with `isCompany` 1, comes first. Its marks must
  // stay false although it shows the same record.
  expect((await both()).map(row => `${row.isCompany} ${row.read} ${row.collect}`).sort()).toEqual([
    '1 false false',
    '2 true true',
  ])

  await get('personSupervisory/addOrDeletePersonSupervisory', { personId: own.personId, supType: 2 })
  // The newest collected dynamic is listed first, and the collection doesn't ask whether its party
  // is still monitored.
  expect((await collection()).map(keyOf).indexOf(keyOf(own))).toBe(0)
  await post('personSupervisory/addPersonRiskCollect', { ...collecting, collectType: 2 })
  // The sample starts with 25 collected dynamics, so removing the added one leads back to that
  // number.
  expect(await collection()).toHaveLength(25)
})
