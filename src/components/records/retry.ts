import { hasInjectionContext, inject } from 'vue'
import { askAgain } from '@/common/api/networkPages'
import { onPageRetry, pageKey } from '@/kit/pages'

/** The page that the calling component belongs to. Undefined outside a page. */
const pageAround = () => (hasInjectionContext() ? inject(pageKey, undefined) : undefined)

/** Runs `askIfFailed` whenever the user taps any retry button of the page. */
export function onRetry(askIfFailed: () => unknown) {
  if (pageAround()) onPageRetry(askIfFailed)
}

/** Returns a function that sends all failed requests of the page again. */
export function useRetry() {
  const page = pageAround()
  return () => askAgain(page)
}
