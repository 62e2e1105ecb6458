import { hasInjectionContext, inject } from 'vue'
import { askAgain } from '@/common/api/networkPages'
import { onPageRetry, pageKey } from '@/kit/pages'

/** The page that the calling component belongs to. Undefined outside a page. */
const pageAround = () => (hasInjectionContext() ? inject(pageKey, undefined) : undefined)

/**
 * Runs `askIfFailed` whenever the page sends its failed requests again, for example after a tap on any retry button or
 * when a menu opens. So `askIfFailed` must not ask again for what has already loaded.
 */
export function onRetry(askIfFailed: () => unknown) {
  if (pageAround()) onPageRetry(askIfFailed)
}

/** Returns a function that sends all failed requests of the page again. */
export function useRetry() {
  const page = pageAround()
  return () => askAgain(page)
}
