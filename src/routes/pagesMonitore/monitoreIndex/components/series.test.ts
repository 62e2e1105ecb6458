/*
 * Checks the step from the server's counts to the tiles, trends, pages and axis marks of the
 * monitoring overview. The cases concentrate on input that is incomplete or unknown, such as
 * missing days, null counts and unfamiliar names.
 */
import { expect, test } from 'vitest'
import { axisTo, categoryTiles, dimensionTrend, gradeTiles, gradeTrend, inPages, type Trend } from './series'

const counts = (byName: Record<string, number>) => Object.entries(byName).map(([name, num]) => ({ name, num }))
/**
 * Drops the days and keys each series by its name, so a test can compare all numbers at once.
 */
const table = ({ series }: Trend) => Object.fromEntries(series.map(({ name, data }) => [name, data]))

test('tiles of categories have a fixed order, and only known categories in the response have a tile', () => {
  const tiles = categoryTiles({ riskMap: counts({ 经营风险: 1, 其他: 2, 司法风险: 3 }) })
  expect(tiles).toMatchObject(counts({ 司法风险: 3, 经营风险: 1 }))
})

// The 7 events of the unknown grade land in the last tile but in the fourth series, because the
// two functions name different grades for the rest.
test('an unknown grade counts as "利好" in the tiles and as "提示" in the trend, and a missing grade as 0', () => {
  const day = { 警示: 2, 未知: 7 }
  expect(gradeTiles({ gradeMap: counts(day) }).map(({ num }) => num)).toEqual([0, 0, 2, 0, 7])
  const trend = gradeTrend([{ riskTime: '2024-03-01', riskMap: day }, { riskTime: '2024-03-02' }])
  expect(table(trend)).toEqual({ 高风险: [0, 0], 中风险: [0, 0], 警示: [2, 0], 提示: [7, 0], 利好: [0, 0] })
})

// "终本案件" belongs to set 0, so its 9 events are left out here. Null and missing counts both become
// 0.
test('the trend for a set of dimensions contains only the dimensions of this set', () => {
  const trend = dimensionTrend([{ riskMap: { 企业公告: 4, 终本案件: 9, 司法拍卖: null } }], 1)
  expect(table(trend)).toEqual({ 企业公告: [4], 企业名称变更: [0], 企业地址变更: [0], 司法拍卖: [0] })
})

// prettier-ignore
test.each([[13, 6, [6, 6, 1]], [7, 7, [7]], [8, 7, [7, 1]], [0, 6, []]])('%i entries in pages of %i are split into pages of the lengths %j', (length, size, pages) => {
  expect(inPages(Array.from({ length }), size).map(page => page.length)).toEqual(pages)
})

// prettier-ignore
test.each([
  [0, [0, 1]],
  [3, [0, 1, 2, 3]],
  [5, [0, 2, 4, 6]],
  [21, [0, 10, 20, 30]],
  [2000, [0, 500, 1000, 1500, 2000]],
])('the axis up to %i has whole numbers', (most, marks) => expect(axisTo(most)).toEqual(marks))
