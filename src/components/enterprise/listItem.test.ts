/*
 * Checks which text of a search result explains the match, how registered capital reads, and when
 * a result has a position for the map.
 */
import { expect, test } from 'vitest'
import { capital, matchedText, placeOf, type EnterpriseListItem } from './listItem'

/**
 * These 18 characters put the match at index 18. `matchedText` cuts at 18 - 8 = 10, so the last
 * eight characters stay before the tag.
 */
const scope = '计算机软硬件及外围设备的批发与零售；'

test.each<[EnterpriseListItem, string]>([
  [{ entName: '<em>星河</em>贸易' }, ''],
  [{ opScope: '<em>星河</em>', markNames: ['河', '<em>星河</em>'] }, '河，<em>星河</em>'],
  [{ historyName: ['天工公司', '<em>星河</em>公司'] }, '天工公司'],
  [{ opScope: `${scope}<EM>星河</EM>${scope}` }, `…备的批发与零售；<EM>星河</EM>${scope}`],
])('the search result %j shows the matching text "%s"', (row, text) => {
  expect(matchedText(row)).toBe(text)
})

// prettier-ignore
test.each([
  ['', '万人民币', '-'], [0, '万人民币', '-'], ['0.00', '万人民币', '-'], [undefined, undefined, '-'], ['1200', '万人民币', '1200万人民币'], [5, undefined, '5'],
])('a capital of %j %s is shown as %s', (regCap, regCapCur, text) => {
  expect(capital({ regCap, regCapCur })).toBe(text)
})

test('a place on the map needs an address and coordinates, and its address has no highlight tags', () => {
  const row = { entNameNormal: '星河', address: '<em>深圳</em>市1号', geoPointEntity: { lat: '22.5', lon: 114 } }
  expect(placeOf(row)).toEqual({ name: '星河', address: '深圳市1号', latitude: 22.5, longitude: 114 })
  expect(placeOf({ ...row, address: '' })).toBeUndefined()
  // `parseFloat('')` gives NaN, so an empty latitude counts as missing and not as 0 degrees.
  expect(placeOf({ ...row, geoPointEntity: { lat: '', lon: 114 } })).toBeUndefined()
})
