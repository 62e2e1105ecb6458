/*
 * Tests the highlighting of keyword characters and the formatting of publication dates.
 */
import { expect, test, vi } from 'vitest'
import { dayOf, markCharacters } from './debtor'

vi.mock('@/kit/pages', () => ({}))
vi.mock('@/components/records/useAnswer', () => ({}))

test('a keyword is highlighted in a former name without changing the highlight tags themselves', () => {
  expect(markCharacters('me(甲)乙', 'em甲(.')).toBe('<em>m</em><em>e</em><em>(</em><em>甲</em>)乙')
})

/**
 * Months count from 0, so 2 is March. The time is local, as is the day that dayOf formats.
 */
const noon = new Date(2024, 2, 9, 12).getTime()

// prettier-ignore
test.each([
  [noon, '2024-03-09'], [String(noon), '2024-03-09'], ['2024-03-09 00:00:00', '2024-03-09'], [null, ''], ['不详', ''],
])('the publication date %s is shown as "%s"', (moment, day) => {
  expect(dayOf(moment)).toBe(day)
})
