/*
 * Checks the helpers that prepare server values for display, mainly at their edges: missing
 * values, zeros, and characters that take two units in a string.
 */
import { expect, test } from 'vitest'
import { areAllValuesEmpty, cutText, maskPhone, moneySplit, noneToNull, removeEm, unescaped } from './values'

test.each([
  ['<em>星河</em>贸易<em>有限</em>公司', '星河贸易有限公司'],
  ['星河贸易', '星河贸易'],
])('%s without its <em> tags is %s', (marked, plain) => expect(removeEm(marked)).toBe(plain))

// Each entity is decoded once, so "&amp;lt;" becomes "&lt;" and not "<". "&copy" without a
// semicolon isn't matched, and an unknown name stays as it was.
test.each([
  ['A&amp;B&#39;s&nbsp;&ldquo;C&rdquo;', "A&B's\u00a0“C”"],
  ['&lt;script&gt;&amp;lt;', '<script>&lt;'],
  ['R&D; a=1&copy=2 &unknown;', 'R&D; a=1&copy=2 &unknown;'],
])('the HTML entities in %s are decoded to %s', (escaped, plain) => expect(unescaped(escaped)).toBe(plain))

// 0 and false have no `length`, so they count as values, and so does a single space.
test.each([
  [{}, true],
  [{ a: null, b: undefined, c: '', d: [] }, true],
  [{ a: '', b: 0 }, false],
  [{ a: false }, false],
  [{ a: ' ' }, false],
  [{ a: [], b: ['11'] }, false],
])('all values of %j are empty: %s', (record, empty) => expect(areAllValuesEmpty(record)).toBe(empty))

// Only the part before the first point gets commas, and a third part is dropped. An empty text
// stays empty, unlike null.
test.each([
  [1234567.891, '1,234,567.891'],
  [1234567, '1,234,567'],
  ['-1234', '-1,234'],
  ['12345万', '12,345万'],
  ['￥1234', '￥1,234'],
  ['1.2.3', '1.2'],
  ['1.2345', '1.2345'],
  [123, '123'],
  [0, '0'],
  ['', ''],
  [null, '-'],
  [undefined, '-'],
  [Number.NaN, '-'],
])('the amount %s is shown as "%s"', (amount, text) => expect(moneySplit(amount)).toBe(text))

// The number 0 means a missing value, but the text "0" is kept.
test.each([
  ['none', '-'],
  ['null', '-'],
  ['', '-'],
  [0, '-'],
  [null, '-'],
  [false, '-'],
  ['0', '0'],
  [12, 12],
])('the value %j is shown as %j', (value, shown) => {
  expect(noneToNull<unknown>(value)).toBe(shown)
})

// "王𬭎伟" has a `length` of 4 but only three characters, so it isn't cut. Without `kept`, as many
// characters stay as `most` allows.
test.each([
  ['王𬭎伟', '王𬭎伟', 3],
  ['𬭎𬭎伟业', '𬭎𬭎伟...', 3],
  ['王𬭎伟业', '王𬭎...', 3, 2],
  [null, null, 3],
])('%s is cut to %s', (text, shown, most, kept?) => expect(cutText(text, most, kept)).toBe(shown))

// The mask needs eleven digits in a row, so a number with a hyphen in it stays whole.
test.each([
  ['13812345678', '138****5678'],
  ['+86 13812345678', '+86 138****5678'],
  ['0571-1234567', '0571-1234567'],
  [null, ''],
])('the phone number %s is shown as %s', (number, masked) => expect(maskPhone(number)).toBe(masked))
