/*
 * Checks which passwords the validator accepts, and that only a refusal shows a toast.
 */
import { afterEach, expect, test } from 'vitest'
import { passwordRule } from './passwordRule'
import { toast } from '@/kit/dialogs'

const length = '请输入8-18位密码'
const kinds = '8-18个字符由字母、数字、符号中的2种组合！'

// The toast is shared state: without this reset, an accepted password would still find the
// previous message.
afterEach(() => {
  toast.value = null
})

// Length is checked before kinds, and a space or 密 counts as a symbol.
test.each([
  ['', length],
  ['abc1234', length],
  ['abcdefgh12345678901', length],
  ['abcdefgh', kinds],
  ['12345678', kinds],
  ['密码密码密码密码', kinds],
  ['abcdEFGH', ''],
  ['1234567 ', ''],
  ['abcdefg密', ''],
  ['abcdefgh1234567890', ''],
])('the password "%s" shows the message "%s"', (password, text) => {
  expect(passwordRule(null, password) === '1').toBe(!text)
  expect(toast.value?.text ?? '').toBe(text)
})
