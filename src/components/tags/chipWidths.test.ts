/*
 * Checks the count at the edge of the line: three chips of 100 and two gaps of 12 take exactly
 * 324.
 */
import { expect, test } from 'vitest'
import { inFirstLine } from './chipWidths'

test.each([
  ['all chips that fit exactly, gaps included', [100, 100, 100], 324, 3],
  ["the chips before the first one that doesn't fit", [100, 100, 100, 10], 323, 2],
  ['a first chip wider than the row', [900, 10], 300, 1],
  ['nothing if there are no chips', [], 300, 0],
])('the first line holds %s', (_, widths, room, count) => {
  expect(inFirstLine(widths, room)).toBe(count)
})
