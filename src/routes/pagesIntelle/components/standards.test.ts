/*
 * Checks how `statesOf` merges the states of standards across levels, and how it picks a single
 * level.
 */
import { expect, test } from 'vitest'
import type { StatisticBucket } from '@/filter/options'
import { statesOf } from './standards'

const bucket = (name: string, code: number, count: string | number | null, subList?: StatisticBucket[]) => ({
  statisticName: name,
  statisticValue: code,
  statisticCount: count,
  subList,
})

/**
 * The codes differ on purpose: 即将实施 is 2 in one level and 7 in another. Counts come as numbers,
 * strings or null.
 */
const levels = [
  bucket('国家标准', 1, 5, [bucket('现行', 1, 3), bucket('即将实施', 2, '2'), bucket('废止', 3, 0)]),
  bucket('行业标准', 2, 4, [bucket('即将实施', 7, '4'), bucket('现行', 1, null)]),
  bucket('地方标准', 5, 0, [bucket('废止', 3, 1)]),
  bucket('企业标准', 3, 1),
]

// Without a level, 即将实施 adds up to 2 + 4 = 6 and keeps the code 2 that came first.
test.each([
  ['', '现行 1 3, 即将实施 2 6, 废止 3 1'],
  [1, '现行 1 3, 即将实施 2 2'],
  ['2', '即将实施 7 4'],
  [3, ''],
])('for standards of the level "%s" the menu has the states "%s"', (level, offered) => {
  const states = statesOf(levels, level).map(state =>
    [state.statisticName, state.statisticValue, state.statisticCount].join(' '),
  )
  expect(states.join(', ')).toBe(offered)
})
