/*
 * Checks when stored JSON is accepted and when the fallback is returned.
 */
import { expect, test } from 'vitest'
import { readJson } from './json'

// Lists and objects have the same `typeof`, so "[1]" is refused for `{}` only by the separate list
// check.
test.each([
  ['[1]', [], [1]],
  ['{"a":1}', {}, { a: 1 }],
  ['{"a":1}', [], []],
  ['[1]', {}, {}],
  ['null', [], []],
  ['"text"', {}, {}],
  ['{"a":', {}, {}],
  ['', [], []],
  [null, [], []],
  [undefined, {}, {}],
])('the stored text %j with the fallback %j is read as %j', (text, fallback, value) =>
  expect(readJson<object>(text, fallback)).toEqual(value),
)
