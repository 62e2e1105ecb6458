import { hasInjectionContext, inject, onScopeDispose } from 'vue'
import { pageKey, type Page } from '@/kit/pages'

const askers = new WeakMap<Page, Set<() => unknown>>()

/** Undefined outside a page. */
function pageAskers() {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  if (page && !askers.has(page)) askers.set(page, new Set())
  return page && askers.get(page)
}

/** Joins the retry of the page: `askIfFailed` runs whenever the user tries again anywhere on it. */
export function onRetry(askIfFailed: () => unknown) {
  const all = pageAskers()
  if (!all) return
  all.add(askIfFailed)
  onScopeDispose(() => all.delete(askIfFailed))
}

/** Gives the function that asks again for everything of the page that has failed. */
export function useRetry() {
  const all = pageAskers()
  return () => all?.forEach(askIfFailed => askIfFailed())
}
