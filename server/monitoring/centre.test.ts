/*
 * Tests the monitoring centre through its routes: the overview and trend counts, the list of
 * monitored parties, the quota and the switches for types of dynamics. The feed's `totalCount` is
 * the yardstick that the other figures must match. Tests that change something sign in with a
 * token of their own, so the tests that share `sample` can rely on its data.
 */
import { expect, test } from 'vitest'
import { daysAgo } from '../data/dates.ts'
import { sumOf } from '../data/dice.ts'
import { dynamicTypes } from '../data/dynamics.ts'
import { companies, notable } from '../data/enterprises.ts'
import { everybody } from '../data/people.ts'
import { ask } from '../testing.ts'

function signedInAs(token: string) {
  const get = (path: string, fields?: object) => ask('GET', `/user/api/v1/${path}`, fields, { token })
  const post = (path: string, fields: object) => ask('POST', `/user/api/v1/${path}`, fields, { token })
  return {
    get,
    post,
    add: (rows: unknown[]) => post('supervisory/addSupervisoryEntOrPerson', rows),
    total: async (fields?: object) => (await post('pageList/searchDynamicState', { ...fields })).data.totalCount,
    listed: async (fields?: object): Promise<any[]> =>
      (await post('pageList/searchMonitorList', { pageSize: 99, ...fields })).data.list,
  }
}

/**
 * This account is only read from. The tests below that add parties or turn switches use other
 * tokens.
 */
const sample = signedInAs('sample copy centre')
/**
 * Both ends count, so this range covers 31 days.
 */
const month = { startTime: daysAgo(30), endTime: daysAgo(0) }

test.each(['0', '1', '2'])('the counts and trends for `isCompany` %s add up to the feed', async isCompany => {
  const asked = { ...month, groupId: null, isCompany }
  // The feed calls the kind of party `supervisoryStatus`, while the overview and the trend call it
  // `isCompany`. The value 0 stands for both kinds.
  const total = await sample.total({ ...month, supervisoryStatus: isCompany })
  const { riskMap, gradeMap, dimensionalityMap } = (await sample.post('pageList/searchMonitoringOverview', asked)).data
  // Each of the three maps splits the same events in a different way, so each must add up to the
  // same total.
  for (const counts of [riskMap, gradeMap, dimensionalityMap]) expect(sumOf<any>(counts, ({ num }) => num)).toBe(total)
  if (isCompany === '0') expect(dimensionalityMap.length).toBeGreaterThan(12)

  const riskTypeList = dimensionalityMap.map(({ code }: any) => code)
  // The second chart is asked for all types found in the overview. If one were left out, its
  // events would be missing from the sum.
  for (const chart of [{ chartType: 1 }, { chartType: 2, riskTypeList }]) {
    const points: any[] = (await sample.post('pageList/searchRiskTrend', { ...asked, ...chart })).data
    // Index 30 is the last of the 31 points, so the trend runs from the oldest day to today
    // without a gap in number.
    expect([points.length, points[0].riskTime, points[30].riskTime]).toEqual([31, month.startTime, month.endTime])
    expect(
      sumOf(
        points.flatMap(({ riskMap }) => Object.values(riskMap)),
        Number,
      ),
    ).toBe(total)
  }
})

test('a monitored party has as many dynamics of each grade as the feed', async () => {
  // A person's row has an empty `pid` and an enterprise's row has no `personId`, so passing both
  // narrows the feed to the one party.
  for (const { pid, personId, riskMap } of await sample.listed())
    for (const { code, num } of riskMap) expect(await sample.total({ pid, personId, riskGrade: code })).toBe(num)
})

test('the monitored parties can be filtered and sorted', async () => {
  const all = await sample.listed({ sortType: 6 })
  const enterprises = all.filter(({ isCompany }) => isCompany === 1)
  const meeting = (conditions: object) => sample.listed({ sortType: 6, filter: JSON.stringify(conditions) })
  expect(all.length).toBeGreaterThan(10)
  // Sort type 6 keeps the order in which the parties were added and 5 reverses it.
  expect(await sample.listed({ sortType: 5 })).toEqual(all.toReversed())
  // Of the sample's parties only the one added last has today's date.
  expect(await sample.listed({ startTime: daysAgo(0), endTime: daysAgo(0) })).toEqual(all.slice(-1))
  expect(await sample.listed({ keyword: '云屿' })).toMatchObject([{ pid: notable().full.pid }])
  // Blank values count as no condition, so the persons stay in the list as well.
  expect(await meeting({ entstatus: '', regList: [{ start: '', end: '' }], inc: [] })).toEqual(all)
  // Even a range this wide is a real condition about enterprises, which no person can meet.
  expect(await meeting({ regList: [{ start: 0, end: 1e9 }] })).toEqual(enterprises)
  const byState = await Promise.all([1, 2, 3, 4, 8, 9].map(entstatus => meeting({ entstatus })))
  // Each enterprise has exactly one of the six states if the lists together are as long as the
  // list of enterprises.
  expect(byState.flat()).toHaveLength(enterprises.length)
})

test('either all of the chosen parties are added or none, and only within the quota', async () => {
  // This account may monitor two enterprises and one person, as the counts below show.
  const { add, get, listed } = signedInAs('sample 13800000002')
  const [first, second, third] = companies()
    .slice(300)
    .map(({ pid }) => pid)
  const [person, another] = everybody().map(({ personId }) => personId)
  const full = { success: false, msg: '监控数量已达上限' }
  // Three enterprises are one too many. The next request fits the quota but contains an enterprise
  // that can't be monitored. The empty list afterwards proves that `first` wasn't added by either.
  expect(await add([first, second, third])).toMatchObject(full)
  expect(await add([first, notable().unwatched.pid])).toMatchObject({ success: false })
  expect(await listed()).toEqual([])

  await add([first])
  // `first` is monitored already and takes no second place, so 1 + 1 enterprises and 1 person fill
  // the quota exactly. Ids and rows may also be mixed in one request.
  expect((await add([{ pid: first }, { pid: second }, { pid: person }])).data).toMatchObject({
    monitoredNum: 2,
    residualMonitoringNum: 0,
    monitoredPersonNum: 1,
    residualMonitoringPersonNum: 0,
  })
  expect(await get('supervisory/addOrDeleteSupervisory', { pid: third, supType: 1 })).toMatchObject(full)
  expect(await get('personSupervisory/addOrDeletePersonSupervisory', { personId: another, supType: 1 })).toMatchObject(
    full,
  )
})

test('dynamics of a type that is switched off disappear from the feed and the counts, but stay collected', async () => {
  const { get, post, total } = signedInAs('sample copy switches')
  const switches: any[] = (await get('setting/searchSettingInfo')).data
  const codes = switches.map(({ dimensionalityType }) => dimensionalityType)
  // The sample has no events of 18 types, but these can be switched off too.
  expect(new Set(codes).size).toBe(dynamicTypes.length + 18)
  // Both totals are taken while the type is still switched on, since its events can't be counted
  // in the feed afterwards.
  const [before, hearings] = [await total(), await total({ riskType: [1013] })]
  await get('setting/settingSwitchInfo', { type: 1013, switchType: 0 })
  expect(await total()).toBe(before - hearings)

  await post('setting/batchSettingSwitch', { switchType: 0, childTypes: codes })
  expect((await get('pageList/getTodayRiskNum')).data).toBe(0)
  // The collection doesn't look at the switches, so its 25 events remain although the feed is
  // empty.
  expect((await post('supervisory/searchCollectList', {})).data.totalCount).toBe(25)
})
