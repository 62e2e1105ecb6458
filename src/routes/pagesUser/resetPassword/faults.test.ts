/*
 * Checks which message `faultsOf` puts under each field when the confirmation was typed last.
 */
import { expect, test } from 'vitest'
import { faultsOf } from './faults'

// prettier-ignore
test.each([
  ['abcdefgh', 'abcdEFGH', '1234', { password: '密码格式不正确', confirmPassword: '两次密码不相同' }],
  ['abcdEFG', 'abcdEFG1234567890ab', '1234', { password: '密码为8-18位字符', confirmPassword: '密码为8-18位字符' }],
  ['abcdEFGH', '', '', { confirmPassword: '新密码不能为空', code: '验证码不能为空' }],
  ['!!!!????', '!!!!????', '123', { password: '密码格式不正确', confirmPassword: '密码格式不正确', code: '验证码为4位数字' }],
  ['abcdEFGH', 'abcdEFGH', '1234', {}],
])('the passwords "%s" and "%s" with the SMS code "%s" get the error messages %j', (password, confirmPassword, code, faults) => {
  // `toEqual` ignores undefined fields, so a row lists only real faults. In the second row the
  // passwords differ, but `??=` keeps the message about the length.
  expect(faultsOf({ password, confirmPassword, code }, 'confirmPassword')).toEqual(faults)
})
