import { hasPasswordLength, mixesKinds } from '@/common/account/passwordRule'
import { firstFault, type Checks } from '../components/checks'

interface PasswordForm {
  password: string
  confirmPassword: string
  code: string
}
export type Field = keyof PasswordForm

const passwordChecks: Checks<string> = [
  [text => !text, '新密码不能为空'],
  [text => !hasPasswordLength(text), '密码为8-18位字符'],
  [text => !mixesKinds(text), '密码格式不正确'],
]
const codeChecks: Checks<string> = [
  [text => !text, '验证码不能为空'],
  [text => text.length !== 4, '验证码为4位数字'],
]

/**
 * The error message under each field. If the two passwords differ, the message is under the password that was typed
 * last.
 */
export function faultsOf(form: PasswordForm, typedLast: 'password' | 'confirmPassword') {
  const { password, confirmPassword, code } = form
  const faults: Record<Field, string | undefined> = {
    password: firstFault(passwordChecks, password),
    confirmPassword: firstFault(passwordChecks, confirmPassword),
    code: firstFault(codeChecks, code),
  }
  if (password && confirmPassword && password !== confirmPassword) faults[typedLast] ??= '两次密码不相同'
  return faults
}
