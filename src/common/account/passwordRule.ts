import { showToast } from '@/kit/dialogs'

export const hasPasswordLength = ({ length }: string) => length >= 8 && length <= 18

export const mixesKinds = (password: string) =>
  [/[a-z]/, /[A-Z]/, /\d/, /[^a-zA-Z\d]/].filter(kind => kind.test(password)).length >= 2

/**
 * A form validator for a new password: returns "1" if the password is allowed. If not, it shows the reason as a toast
 * and returns "".
 */
export function passwordRule(_rule: unknown, password?: string, _done?: unknown) {
  if (!password || !hasPasswordLength(password)) {
    showToast('请输入8-18位密码')
    return ''
  }
  if (mixesKinds(password)) return '1'
  showToast('8-18个字符由字母、数字、符号中的2种组合！')
  return ''
}
