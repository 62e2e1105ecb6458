/*
 * Checks the grouping and filtering of `citiesLike` against the app's own region data, so a change
 * to that data can change the expected numbers.
 */
import { expect, test } from 'vitest'
import { citiesLike } from './cities'

test('every city and municipality is listed under its letter, after the popular cities', () => {
  const [hot, ...groups] = citiesLike('')
  expect(hot.data).toHaveLength(13)
  expect(groups.flatMap(({ data }) => data)).toHaveLength(337)
  // No group exists for I, O, U and V, as groups arise only from cities found.
  expect(groups.map(({ letter }) => letter).join('')).toBe('ABCDEFGHJKLMNPQRSTWXYZ')
  expect(groups.find(({ letter }) => letter === 'C')!.data).toContain('重庆市')
})

test('a part of a name filters the list', () => {
  expect(citiesLike('安庆')).toEqual([{ letter: 'A', data: ['安庆市'] }])
  expect(citiesLike('伊犁')).toEqual([{ letter: 'Y', data: ['伊犁哈萨克自治州'] }])
  expect(citiesLike('没有')).toEqual([])
})
