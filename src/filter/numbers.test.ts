/*
 * Checks the two helpers for typed numbers: `refuseWhole`, which answers with a message or an
 * empty text, and `crossed`, which compares two bounds.
 */
import { expect, test } from 'vitest'
import { crossed, refuseWhole } from './numbers'

test.each([
  ['', ''],
  ['0', ''],
  ['1000000', ''],
  [12, ''],
  ['1000001', '人数最多100万'],
  ['-1', '请输入正确的数值'],
  ['1.5', '请输入正确的数值'],
  ['1e3', '请输入正确的数值'],
  ['十', '请输入正确的数值'],
])('the number of persons "%s" shows the message "%s"', (text, answer) => {
  expect(refuseWhole(text, 1000000, '人数最多100万')).toBe(answer)
})

// The bounds are compared as numbers; as texts, "5" would be above "10". An empty or unfinished
// bound parses to NaN, and a comparison with NaN is false.
test.each([
  ['5', '10', false],
  ['60', '50', true],
  ['50', '50', false],
  ['', '50', false],
  ['60', '', false],
  ['-', '50', false],
])('the bounds "%s" and "%s" are crossed: %s', (low, high, wrong) => {
  expect(crossed(low, high)).toBe(wrong)
})
