import { hasInjectionContext, inject, onScopeDispose } from 'vue'
import { pageKey } from '@/kit/pages'
import { runHooks } from '@/kit/stack'

/** Undefined outside a page. */
const pageAround = () => (hasInjectionContext() ? inject(pageKey, undefined) : undefined)

/** Joins the retry of the page: `askIfFailed` runs whenever the user tries again anywhere on it. */
export function onRetry(askIfFailed: () => unknown) {
  const all = pageAround()?.hooks.retry
  if (!all) return
  all.add(askIfFailed)
  onScopeDispose(() => all.delete(askIfFailed))
}

/** Gives the function that asks again for everything of the page that has failed. */
export function useRetry() {
  const page = pageAround()
  return () => void runHooks(page, 'retry')
}
