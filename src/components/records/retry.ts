import { hasInjectionContext, inject } from 'vue'
import { askAgain } from '@/common/api/networkPages'
import { onPageRetry, pageKey } from '@/kit/pages'

/** Undefined outside a page. */
const pageAround = () => (hasInjectionContext() ? inject(pageKey, undefined) : undefined)

/** Runs `askIfFailed` whenever the user taps any retry button of the page. */
export function onRetry(askIfFailed: () => unknown) {
  if (pageAround()) onPageRetry(askIfFailed)
}

/** Returns the function that asks again for everything on the page that has failed. */
export function useRetry() {
  const page = pageAround()
  return () => askAgain(page)
}
