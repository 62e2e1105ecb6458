/*
 * Checks the date arithmetic behind time filters and the messages for refused days. The preset
 * tests pass in their own `today`. `refuseDay` reads the clock itself, so its tests depend on the
 * fake time that is set before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { datePresets, refuseDay } from './dateChoices'

// One month before 31 March 2023 is first cut to 28 February. The lost 31 - 28 = 3 days are then
// added, which gives 3 March, unless `lastDay` is set. Steps in days skip this correction, or "6d"
// from 3 March would go wrong.
test.each([
  ['2024-05-07', '1M', '2024-04-07', '2024-04-07'],
  ['2023-03-31', '1M', '2023-03-03', '2023-02-28'],
  ['2024-03-31', '1M', '2024-03-02', '2024-02-29'],
  ['2023-05-31', '3M', '2023-03-03', '2023-02-28'],
  ['2024-02-29', '1y', '2023-03-01', '2023-02-28'],
  ['2024-02-29', '4y', '2020-02-29', '2020-02-29'],
  ['2024-01-15', '3M', '2023-10-15', '2023-10-15'],
  ['2024-05-07', 'year', '2024-01-01', '2024-01-01'],
  ['2024-03-03', '6d', '2024-02-26', '2024-02-26'],
])('on %s, a preset that goes back "%s" begins on %s, or on %s with `lastDay`', (today, from, runOn, last) => {
  const start = (lastDay: boolean) => datePresets([['', from]], { today, lastDay })[0].stratDate
  expect([start(false), start(true)]).toEqual([runOn, last])
})

test('a date preset can lack a start or an end, and can end before today', () => {
  // Only a `to` that is left out becomes today. An empty one stays empty, so "不限" has no end.
  expect(
    datePresets(
      [
        ['不限', '', ''],
        ['今天', '0d'],
        ['1-3年', '3y', '1y'],
        ['10年以上', '', '10y'],
      ],
      { today: '2024-05-07' },
    ),
  ).toEqual([
    { label: '不限', stratDate: '', endDate: '' },
    { label: '今天', stratDate: '2024-05-07', endDate: '2024-05-07' },
    { label: '1-3年', stratDate: '2021-05-07', endDate: '2023-05-07' },
    { label: '10年以上', stratDate: '', endDate: '2014-05-07' },
  ])
})

beforeEach(() => {
  // Months count from 0 here, so this is 7 May 2024.
  vi.useFakeTimers({ now: new Date(2024, 4, 7, 9, 30) })
})
afterEach(() => {
  vi.useRealTimers()
})

// Days without leading zeros must be compared as dates: as text, "2023-10-1" would come before
// "2023-9-30". The same wrong order gives a different message depending on which end was picked.
test.each([
  ['2024-5-7', '', 'start', ''],
  ['2024-5-8', '', 'start', '不能超过当前日期'],
  ['', '2024-05-08', 'end', '不能超过当前日期'],
  ['2024-5-3', '2024-05-03', 'end', ''],
  ['2023-10-1', '2023-9-30', 'end', '不能小于开始日期'],
  ['2023-10-1', '2023-9-30', 'start', '不能大于结束日期'],
  ['2023-9-30', '2023-10-1', 'start', ''],
] as const)('in the period from %s to %s, picking the %s shows "%s"', (start, end, picked, text) => {
  expect(refuseDay({ start, end }, picked)).toBe(text)
})

test('a page can have its own message for a refused day', () => {
  expect(refuseDay({ start: '2024-05-03', end: '2024-05-02' }, 'end', { end: '结束时间需大于开始时间' })).toBe(
    '结束时间需大于开始时间',
  )
})
