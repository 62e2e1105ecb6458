/*
 * Checks the numerals in category headings at their boundaries, and the status line of a licence
 * item.
 */
import { expect, test } from 'vitest'
import { categoryHeading, itemLines } from './telecom'

test.each([
  [1, '01 第一类'],
  [9, '09 第九类'],
  [10, '10 第十类'],
  [12, '12 第十二类'],
  [20, '20 第二十类'],
  [21, '21 第二十一类'],
  [99, '99 第九十九类'],
  [100, '100 第100类'],
])('the heading of telecom category %i is "%s"', (position, heading) => {
  expect(categoryHeading(position)).toBe(heading)
})

test.each([
  [0, '无效'],
  ['0', '无效'],
  [2, '有效'],
  [null, '-'],
])('the status %j is shown as "%s"', (validStatusType, text) => {
  // The status is the third line that `itemLines` returns.
  expect(itemLines({ validStatusType })[2].text).toBe(text)
})
