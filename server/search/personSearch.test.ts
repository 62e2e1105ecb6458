/*
 * Checks the two person searches against each other, then the filters, the stored keywords and the
 * visited mark, and finally the list of popular persons for signed-out users.
 */
import { expect, test } from 'vitest'
import { ask } from '../testing.ts'

const middle = '/search/api/v1/middle'

test('the person search finds the same persons as the enterprise search, filters them, and marks those visited', async () => {
  const caller = { token: 'sample 13900003601' }
  const search = async (path: string, filter = {}) =>
    (
      await ask(
        'POST',
        `${middle}/${path}`,
        { keyword: '欧阳', pageCurrent: 1, filter: JSON.stringify(filter) },
        caller,
      )
    ).data
  const words = async () => (await ask('GET', '/user/api/v1/user/personHistory', {}, caller)).data.searchList

  const strip = await search('entPersonSearch')
  // The short search must not store its keyword, even for page 1. This has to be checked before
  // the full search, which does store it.
  expect(await words()).toEqual([])
  const all = await search('personSearch')
  // The full search adds fields to each row, so its answer only has to contain that of the short
  // one.
  expect(all).toMatchObject(strip)
  expect(await words()).toMatchObject([{ key: '欧阳' }])

  const inCity = await search('personSearch', { pc: ['3301'] })
  const inIndustry = await search('personSearch', { pc: ['3301'], inc: ['C'] })
  expect(inCity.totalCount).toBeLessThan(all.totalCount)
  expect(inIndustry.totalCount).toBeLessThan(inCity.totalCount)
  expect(inIndustry.totalCount).toBeGreaterThan(0)

  // Opening a person's page counts as a visit, so the second row changes to 2 while the first
  // stays at 0.
  await ask('GET', '/vqr/person/baseInfo/selectPersonBaseInfo', { personId: all.list[1].personId }, caller)
  expect((await search('personSearch')).list.slice(0, 2)).toMatchObject([{ status: 0 }, { status: 2 }])
})

test('signed-out users get the list of popular persons', async () => {
  const { data } = await ask('GET', '/user/api/v1/user/hotPersonRankingsHour', {}, { token: '' })
  expect([data.length, data[0].name]).toEqual([12, '万文琪'])
})
