import { hasInjectionContext, inject } from 'vue'
import { askAgain } from '@/common/api/networkPages'
import { onPageRetry, pageKey } from '@/kit/pages'

/** Undefined outside a page. */
const pageAround = () => (hasInjectionContext() ? inject(pageKey, undefined) : undefined)

/** Joins the retry of the page: `askIfFailed` runs whenever the user tries again anywhere on it. */
export function onRetry(askIfFailed: () => unknown) {
  if (pageAround()) onPageRetry(askIfFailed)
}

/** Gives the function that asks again for everything of the page that has failed. */
export function useRetry() {
  const page = pageAround()
  return () => askAgain(page)
}
