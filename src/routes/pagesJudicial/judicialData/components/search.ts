import { showToast } from '@/kit/dialogs'

export const placeholders = ['请输入案号、当事人、案由等关键词']

/** Whether a keyword is too short or too long. If it is, a toast says so. */
export function isRefused(keyword: string) {
  const problem = keyword.length === 1 ? '请至少输入2个字符' : keyword.length > 50 && '至多输入50个字符'
  if (problem) showToast(problem)
  return Boolean(problem)
}
