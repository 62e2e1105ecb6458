/*
 * Checks the message for a typed capital bound, and the request fields built from an option's code
 * or the typed bounds.
 */
import { expect, test } from 'vitest'
import { capitalFields, refuseCapital } from './capital'

// prettier-ignore
test.each([
  ['007', '', 'min', ''],
  ['100', '100', 'max', ''],
  ['9', '10', 'min', ''],
  ['', '', 'min', '请输入正确数字'],
  ['0', '', 'min', '请输入正确数字'],
  ['', '12.5', 'max', '请输入正确数字'],
  ['-3', '', 'min', '请输入正确数字'],
  ['500', '100', 'min', '最低资本应小于最高资本'],
  ['500', '100', 'max', '最高资本应大于最低资本'],
] as const)('with a capital from "%s" to "%s", leaving the field "%s" shows "%s"', (min, max, bound, text) => {
  // "007" passes because it is read as 7, while an empty field that is being left counts as 0 and
  // is refused.
  expect(refuseCapital({ min, max }, bound)).toBe(text)
})

test.each([
  ['100,499', '100', '499'],
  ['5000,', '5000', ''],
  ['5000', '5000', ''],
  ['', '7', '80'],
])('the option "%s" filters by a capital from "%s" to "%s"', (code, regCapFrom, regCapTo) => {
  // Only the empty code falls back to the typed 7 and 80.
  expect(capitalFields(code, { min: '7', max: '80' })).toEqual({ regCapFrom, regCapTo })
})
