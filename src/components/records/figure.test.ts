/*
 * Checks how flags and totals become text: a missing flag is "-" rather than "否", and a missing
 * total becomes 0 only if the record count is 0.
 */
import { expect, test } from 'vitest'
import { totalAmount, yesOrNo } from './figure'

test.each([
  [1, '是'],
  ['1', '是'],
  [true, '是'],
  [0, '否'],
  ['0', '否'],
  [false, '否'],
  ['', '-'],
  [null, '-'],
  [undefined, '-'],
])('%j is shown as "%s"', (value, text) => {
  expect(yesOrNo('', value).text).toBe(text)
})

test.each([
  [12.5, 3, '12.5万元'],
  [0, 3, '0万元'],
  [null, 3, '-'],
  ['', '3', '-'],
  [null, 0, '0万元'],
  ['', '0', '0万元'],
  [null, undefined, '-'],
])('the total amount %j of %j records is shown as "%s"', (amount, count, text) => {
  expect(totalAmount(amount, count, '万元')).toBe(text)
})
