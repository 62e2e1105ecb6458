import { expect, test } from 'vitest'
import { inRows } from './rowFold'

const rows = (...ends: number[][]) => ends.flatMap((row, top) => row.map(end => ({ top, end })))

test.each([
  ['two rows are left whole', rows([40, 90], [50, 99]), 4],
  ['of three rows the button takes the place of the last chip', rows([40, 90], [30, 60, 95], [20]), 4],
  ['a button wider than that chip takes the place of two', rows([40, 90], [30, 85, 99], [20]), 3],
  ['the only chip of the last row stays where the button fits beside it', rows([60], [60], [60]), 2],
  ['beside a chip as wide as the row there is only the first row', rows([99], [99], [99]), 1],
])('%s', (_, chips, count) => {
  expect(inRows(chips, 100, 20)).toBe(count)
})

test.each([
  [5, 10],
  [6, 9],
])('of %i rows of two chips, five rows show %i', (count, shown) => {
  expect(inRows(rows(...Array.from({ length: count }, () => [40, 90])), 100, 20, 5)).toBe(shown)
})
