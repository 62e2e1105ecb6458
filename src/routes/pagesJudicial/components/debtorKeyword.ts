// Functions for the keyword that the search page and the result page of a debtor lookup pass to each other.
import { showToast } from '@/kit/dialogs'
import { pageEvents } from '@/kit/events'
import { navigateBack, onUnload } from '@/kit/pages'

export const keywordBox = { placeholder: '请输入企业名称、人名、证件号', maxlength: 50 }

/** Whether a keyword is too short. If it is, a toast says so. */
export function isRefused(keyword: string) {
  if (keyword.length < 2) showToast(keyword ? '请至少输入2个字' : '请输入关键词', { duration: 2000 })
  return keyword.length < 2
}

/** Goes back to the search page, which then empties its search box. */
export function leaveResults(value = 1) {
  pageEvents.$emit('isRefresh', value)
  void navigateBack()
}

export function onResultsLeft(listener: (value: unknown) => void) {
  pageEvents.$on('isRefresh', listener)
  onUnload(() => pageEvents.$off('isRefresh', listener))
}
