/*
 * Checks where the chips are cut off so that the button still fits, with positions written by hand
 * instead of measured in a page.
 */
import { expect, test } from 'vitest'
import { inRows } from './rowFold'

/**
 * Each argument is a row of right ends, and its index serves as `top`.
 */
const rows = (...ends: number[][]) => ends.flatMap((row, top) => row.map(end => ({ top, end })))

test.each([
  ['two rows are shown whole', rows([40, 90], [50, 99]), 4],
  ['with three rows, the button replaces the last chip of the second row', rows([40, 90], [30, 60, 95], [20]), 4],
  ['a button that is wider than this chip replaces two chips', rows([40, 90], [30, 85, 99], [20]), 3],
  ['the only chip of the second row stays if the button fits beside it', rows([60], [60], [60]), 2],
  [
    'if the only chip of the second row leaves no room for the button, only the first row shows',
    rows([99], [99], [99]),
    1,
  ],
])('%s', (_, chips, count) => {
  // In the third case the chip ending at 99 is dropped first, then the one at 85, as 85 + 20 >
  // 100. The one at 30 stays, which makes 2 + 1 = 3.
  expect(inRows(chips, 100, 20)).toBe(count)
})

test.each([
  [5, 10],
  [6, 9],
])('with %i rows of two chips and a limit of five rows, %i chips show', (count, shown) => {
  expect(inRows(rows(...Array.from({ length: count }, () => [40, 90])), 100, 20, 5)).toBe(shown)
})
