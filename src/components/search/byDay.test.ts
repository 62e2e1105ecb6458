/*
 * Checks the grouping with records of one day that aren't neighbours in the input.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { byDay } from './byDay'

test('all records of a day have one heading, and the heading of today is "今天"', () => {
  const times = [
    dayjs().format('YYYY-MM-DD 00:00:00'),
    '2024-03-03 09:00:00',
    '2024-03-02 23:59:00',
    '2024-03-03 08:00:00',
  ]
  const rows = byDay(times.map((browseTime, id) => ({ id, browseTime })))
  // Record 3 moves up behind record 1, and its `false` means that it gets no heading.
  expect(rows.map(({ id, day, isFirst }) => [id, isFirst && day])).toEqual([
    [0, '今天'],
    [1, '2024-03-03'],
    [3, false],
    [2, '2024-03-02'],
  ])
})
