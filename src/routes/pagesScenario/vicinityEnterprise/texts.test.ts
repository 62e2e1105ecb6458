/*
 * Checks the texts of the map search and the reading of a place with tables of inputs and results.
 */
import { expect, test } from 'vitest'
import { readPlace } from './places'
import { distanceText, markerText, markWord } from './texts'

// An unknown total gives no text, unlike 0. 12345 / 10000 is 1.2345, shown as 1.2.
test.each([
  [undefined, ''],
  [0, '附近1km内暂无企业'],
  [9999, '附近1km内找到 9999 家企业'],
  [10_000, '附近1km内找到 1.0万 家企业'],
  [12_345, '附近1km内找到 1.2万 家企业'],
])('with %s enterprises the pin says "%s"', (total, text) => expect(markerText('1km内', total)).toBe(text))

test.each([
  [0.05, '50.0m'],
  [1, '1.0km'],
])('a distance of %s km is shown as %s', (km, text) => expect(distanceText(km)).toBe(text))

// Old marks go first, since they may split the keyword. The keyword is matched literally, not as a
// pattern.
test.each([
  ['杭州<em>云</em>屿(云屿)', '云屿', '杭州<em>云屿</em>(<em>云屿</em>)'],
  ['a.c(1) abc', '.c(', 'a<em>.c(</em>1) abc'],
  ['<em>云屿</em>', '', '云屿'],
])('in the name %s, the keyword "%s" is highlighted like this: %s', (name, word, marked) =>
  expect(markWord(name, word)).toBe(marked),
)

// `location` holds the longitude before the latitude, and needs exactly two numbers.
test.each([
  [{ name: '公园', address: '南路1号', location: '121.5,31.2' }, '南路1号'],
  [{ name: '公园', address: [], location: '121.5,31.2' }, '公园'],
  [{ name: '公园', location: '121.5,' }, undefined],
  [{ name: '公园', location: '121.5,31.2,3' }, undefined],
  [{ name: '公园', location: [] }, undefined],
])('the place %j becomes the centre %s', (record, label) => {
  expect(readPlace(record)?.centre).toEqual(label && { latitude: 31.2, longitude: 121.5, label })
})
