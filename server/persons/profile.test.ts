/*
 * Checks a person's profile and resume against the lists behind them, and the place of a person in
 * a monitoring group. The first tests only read and compare counts, shares and partners between
 * answers. The last one changes what an account monitors, so its steps depend on their order. The
 * persons come from the sample's notable enterprises, from the start of the list of people and, in
 * one case, from a search by name.
 */
import { expect, test } from 'vitest'
import { notable } from '../data/enterprises.ts'
import { representativeOf } from '../data/parties.ts'
import { everybody, type Person } from '../data/people.ts'
import { ask } from '../testing.ts'

const { debtor, full, bare } = notable()
const [busy] = everybody()
const owing = representativeOf(debtor)!
const blank = everybody().find(({ name }) => name === '江永军')!

const get = async (path: string, fields: object) => (await ask('GET', path, fields)).data
const post = async (path: string, fields: object) => (await ask('POST', path, fields)).data
const resume = (name: string, fields: object) => post(`/vqr/api/v1/person/resume/${name}`, fields)
const headOf = ({ personId }: Person) => get('/vqr/person/baseInfo/selectPersonBaseInfo', { personId })

test.each([busy, owing, blank])('the counts in the profile of $name are those of the lists', async ({ personId }) => {
  const groups = await get('/vqr/api/v1/person/statistic/tab', { personId })
  const cells: { id: number; name: string; count: number }[] = groups.flatMap((group: any) => group.children)
  // The ids must be unique over all groups of tabs and not just within one, which is why the
  // groups are flattened first.
  expect(new Set(cells.map(({ id }) => id)).size).toBe(cells.length)
  // prettier-ignore
  for (const [name, id, path, queryType] of [
    ['担任法人等', 101, 'selectPersonRelateEntList', 1], ['对外投资', 102, 'selectPersonRelateEntList', 2], ['在外任职', 103, 'selectPersonRelateEntList', 9],
    ['全部关联企业', 104, 'selectPersonRelateEntList'], ['合作伙伴', 110, 'selectPartnerList'],
  ]) {
    // Two of the lists have no `queryType`, which is then undefined here.
    const total = async (isQueryHistory: number) => (await post(`/vqr/person/baseInfo/${path}`, { personId, queryType, isQueryHistory })).totalCount
    // The past count appears twice: as `relCount` in the cell of the present records, and as
    // `count` in a separate cell whose name starts with 历史.
    expect(cells).toContainEqual(expect.objectContaining({ id, name, count: await total(1), relCount: await total(2) }))
    expect(cells).toContainEqual(expect.objectContaining({ name: `历史${name}`, count: await total(2) }))
  }
})

test('a share is the same in the lists of the person and of the enterprise, and partners list each other', async () => {
  const ties = await post('/vqr/person/baseInfo/selectPersonRelateEntList', { personId: owing.personId, pageSize: 100 })
  const holders = await post('/vqr/api/v1/business/personList', { pid: debtor.pid })
  // Expects the representative to be the first in the enterprise's list of persons. If the debtor
  // were not among the person's ties, `find` would give undefined and the test would fail here.
  expect(ties.list.find(({ pid }: any) => pid === debtor.pid).shareRatio).toBe(holders.list[0].invInsto)

  const partnersOf = async (personId: string) =>
    (await post('/vqr/person/baseInfo/selectPartnerList', { personId, pageSize: 1000 })).list
  const [first] = await partnersOf(owing.personId)
  // Partnership works both ways, so the partner must list this person with the same number of
  // shared enterprises. The large page keeps the person from falling on a later one.
  expect(await partnersOf(first.personId)).toContainEqual(
    expect.objectContaining({ personId: owing.personId, partnerNum: first.partnerNum }),
  )
})

test('the resume has the counts of the profile, and each option in its menus finds as many rows as its count says', async () => {
  const { personId, totalNum, relateRiskNum } = await headOf(busy)
  expect((await resume('getResumePageList', { personId })).totalCount).toBe(totalNum)
  expect((await resume('getResumePageList', { personId, hasRelateRisk: 1 })).totalCount).toBe(relateRiskNum)
  // The position gives the `selectType`, so these fields must stay in the order of the menus: 1 is
  // `isOut` and 4 is `hasRelateRisk`.
  for (const [index, field] of ['isOut', 'roleType', 'entStatus', 'hasRelateRisk'].entries()) {
    const { list } = await resume('getResumeHeadInfo', { personId, selectType: index + 1 })
    expect(list.length).toBeGreaterThan(1)
    for (const { statisticValue, statisticCount } of list) {
      expect((await resume('getResumePageList', { personId, [field]: statisticValue })).totalCount).toBe(statisticCount)
    }
  }
})

test("the debtor's representative has every type of risk with the debtor, and the resume counts all of them", async () => {
  const { personId } = owing
  const { pid } = debtor
  const { riskList } = (await resume('getResumePageList', { personId, pageSize: 100 })).list.find(
    (row: any) => row.pid === pid,
  )
  // Each row has the risk category, the expected number of types, the list to ask and its fields.
  // The first list needs both the person and the enterprise, with the person as `pid`, whereas the
  // second takes the enterprise alone.
  const lists = [
    [1, 7, 'getJointRiskPageList', { pid: personId, personEntPid: pid }],
    [2, 10, 'getAssociatedRiskPageList', { pid }],
  ] as const
  for (const [riskCategory, typeCount, name, fields] of lists) {
    const types = await resume('getJointRiskDimensionNumList', { riskCategory, personId, pid })
    // The number of types is fixed here, because a type missing from both the menu and the total
    // would not show up in the sum.
    expect(types).toHaveLength(typeCount)
    let sum = 0
    for (const { riskType } of types) sum += (await resume(name, { ...fields, riskType })).totalCount
    // `riskList` is in the order of the categories, so category 1 is at index 0. Its `riskNum`
    // must be the sum of the lists of all its types.
    expect(sum).toBe(riskList[riskCategory - 1].riskNum)
  }
  // Calls `ask` directly, because `get` returns just the data and would hide `success`.
  expect((await ask('GET', '/vqr/api/v1/person/resume/getPersonResumeInfo', { personId, pid: bare.pid })).success).toBe(
    false,
  )
})

test('a group counts a monitored person until monitoring stops', async () => {
  // Every call in this test passes the same token, since each step builds on what the previous one
  // left behind.
  const call = async (path: string, fields?: object) =>
    (await ask('GET', `/user/api/v1/${path}`, fields, { token: 'sample copy persons' })).data
  const { personId } = representativeOf(full)!
  const change = (supType: number) => call('personSupervisory/addOrDeletePersonSupervisory', { personId, supType })
  // Fetches the second group of the list anew each time, because its counts change between the
  // steps.
  const group = async () => (await call('supervisory/searchGroupList'))[1]

  await change(1)
  await call('supervisory/batchGroupInfo', { pids: personId, groupId: (await group()).id })
  // The total is the sum of both kinds: 2 enterprises and 2 persons make 4.
  expect(await group()).toMatchObject({ allNum: 4, entNum: 2, personNum: 2 })
  await change(2)
  expect(await call('supervisory/searchPersonSupervisory', { personId })).toEqual({ supType: 0 })
  await change(1)
  // Monitoring the person again doesn't bring back the membership, so the group has 2 + 1 = 3.
  // This shows that stopping really removed the person and didn't merely hide them.
  expect(await group()).toMatchObject({ allNum: 3, personNum: 1 })
})
