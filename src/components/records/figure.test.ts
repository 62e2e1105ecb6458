import { expect, test } from 'vitest'
import { yesOrNo } from './figure'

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
