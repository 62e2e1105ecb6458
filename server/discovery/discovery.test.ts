/*
 * Checks the search on the map, the lists of new enterprises with their daily limit of regions,
 * and the place service. The tests send requests and compare the answers with each other, such as
 * the count of a region with the list that it opens. The limit is stored by account, so the test
 * of it uses its own token.
 */
import { expect, test } from 'vitest'
import { samplePlaceKey } from '../../src/config/sample.ts'
import { api } from '../api.ts'
import { ask } from '../testing.ts'

const own = '/search/api/v1/subApplications'
const shanghai = { lat: 31.2285, lon: 121.4782 }

/**
 * The filter is sent as JSON text inside the body. The large page makes it likely that all finds
 * fit on one page.
 */
async function nearby(point: object, distanceRange: number, filter = {}, keyword = '') {
  const fields = { geoPointList: [point], distanceRange, filter: JSON.stringify(filter), keyword, pageSize: 1000 }
  return (await ask('POST', '/search/api/v1/middle/nearbyEnterprisesRange', fields)).data.list as any[]
}

test.each([
  [{ lat: 31.782767, lon: 117.245965 }, 5000, 30],
  [{ lat: 30.2085, lon: 120.2119 }, 5000, 30],
  [shanghai, 10_000, 200],
])('the search around %j within %d m finds more than %d enterprises, nearest first', async (point, metres, least) => {
  const distances = (await nearby(point, metres)).map(({ distance }) => distance)
  expect(distances.length).toBeGreaterThan(least)
  expect(distances).toEqual([...distances].sort((a, b) => a - b))
  // The range is asked for in metres, but the answers are in kilometres: 5000 m allows at most 5.
  expect(distances.at(-1)).toBeLessThanOrEqual(metres / 1000)
})

test('two filter keys about telephone numbers mean something else on the map than in other searches', async () => {
  const branches = async (filter: object) => (await nearby(shanghai, 5000, filter, '支行')).length
  const all = await branches({})
  expect(all).toBeGreaterThan(0)
  // On the map, `zero` asks for accounting agents and `one` leaves them out. No bank branch is an
  // agent, so the first finds nothing and the second finds all.
  expect(await branches({ zero: ['isAccountingAgent'] })).toBe(0)
  expect(await branches({ one: ['isAccountingAgent'] })).toBe(all)
  // On the map, `isPhone` means any number in use. In other searches it means a mobile number, which none of these
  // branches has.
  expect(await branches({ one: ['isPhone'] })).toBeGreaterThan(0)
})

/**
 * Only `entrance` 1 counts towards the daily limit. The test of the regions sends 2 and can open
 * as many as it needs.
 */
const newly = (code: string, entrance: number, token: string) =>
  ask('POST', `${own}/newEnterprise`, { filter: JSON.stringify({ pc: [code] }), entrance }, { token })

test.each(['44', '11'])(
  'each region of the province %s has as many new enterprises as its count says',
  async regionCode => {
    // The last row is a city that doesn't exist, so it is cut off.
    const rows = (await ask('GET', `${own}/regionStatistics`, { regionCode })).data.slice(0, -1)
    expect(rows.length).toBeGreaterThan(2)
    // `name` holds the code of the city, which the list takes as its filter. The first count
    // arrives as text, hence `Number`.
    for (const { name, counts } of rows) expect((await newly(name, 2, 'sample')).data.totalCount).toBe(Number(counts))
  },
)

test('a user can open five regions a day, each as often as they like', async () => {
  const token = 'sample copy regions'
  // 杭州市 is already open in this account. The four different codes here bring it to five, since the
  // second 4401 doesn't count again, and 5 - 5 leaves 0. After that a new region is refused, but
  // 4401 still opens.
  for (const code of ['4401', '4401', '4403', '110105', '3201']) await newly(code, 1, token)
  const { queries, surplusNum } = (await ask('GET', `${own}/queried`, {}, { token })).data
  expect(queries.map(({ codeName }: any) => codeName).join()).toBe('杭州市,广州市,深圳市,朝阳区,南京市')
  expect(surplusNum).toBe(0)
  expect((await newly('3205', 1, token)).success).toBe(false)
  expect((await newly('4401', 1, token)).success).toBe(true)
})

test('the place service finds places only with a valid key', async () => {
  const pois = async (key: string) =>
    (await (await api.request(`/maps/v3/place/text?key=${key}&keywords=公园`)).json()).pois
  expect(await pois(samplePlaceKey)).toHaveLength(20)
  // With another key, the answer has no `pois` at all, not an empty list.
  expect(await pois('other')).toBeUndefined()
})
