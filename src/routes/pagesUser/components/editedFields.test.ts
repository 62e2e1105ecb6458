/*
 * Runs texts through the checks of the email field.
 */
import { expect, test } from 'vitest'
import { firstFault } from './checks'
import { editedFields } from './editedFields'

const malformed = '邮箱格式有误，请重新输入'

// The part before "@" may contain an underscore, but the domain may not.
test.each([
  ['', '请输入邮箱'],
  ['a@b.c', malformed],
  ['a b@c.cn', malformed],
  ['a@b.cn\n', malformed],
  ['a@b_c.cn', malformed],
  ['a_.%+-1@b-c.d.cn', undefined],
])('the email address %j gets the error message %j', (text, fault) =>
  expect(firstFault(editedFields[2]!.checks, text)).toBe(fault),
)
