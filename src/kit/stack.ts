import { computed, nextTick, shallowRef, type Component } from 'vue'
import { AppConfiguration } from '@/config/app'
import type { RouteEntry } from '@/config/routes'
import type { Address, PageUrl } from './address'
import { newHooks, type BackSource, type HookTable, type PageHooks } from './hooks'

/** What is needed to open a page, at first and again after a reload. */
export interface Opening {
  /** Path and query as the address bar shows them. */
  url: PageUrl
  /** What the page is about, such as an enterprise: it is written to the store when the page opens. */
  subject?: object
}

export interface Page extends Address, Opening {
  id: number
  route: RouteEntry
  /** The page's component. After a reload, a page beneath the one in front has none until the user goes back to it. */
  view?: Component
  hooks: HookTable
  /** The element that scrolls; set when the page is mounted. */
  scroller?: HTMLElement
  /** The error that the page has thrown while it opened. */
  failure?: unknown
}

/** The pages on top of each other; the last one is in front. */
export const stack = shallowRef<Page[]>([])
/** All mounted pages, in the order in which they opened: those of the stack, and tab pages that the user has left. */
export const living = shallowRef<Page[]>([])
export const front = computed(() => stack.value.at(-1))

export const homeUrl = `/${AppConfiguration.entryPagePath}` as const
export const isTab = (page?: Page) => Boolean(page?.route.meta.isTabBar)

/** Runs a page's handlers for a hook. One that throws doesn't stop the others. */
export function runHooks<Name extends keyof PageHooks>(
  page: Page | undefined,
  name: Name,
  ...values: Parameters<PageHooks[Name]>
) {
  return Array.from(page?.hooks[name] ?? [], handler => run(handler as (...values: unknown[]) => unknown, ...values))
}

function run(handler: (...values: unknown[]) => unknown, ...values: unknown[]) {
  try {
    return handler(...values)
  } catch (error) {
    console.error(error)
  }
}

/**
 * Whether an `onBackPress` handler of the page prevents the step back. The newest handler is asked first: one step back
 * closes a popup and leaves the menu beneath it open.
 */
export const keepsPage = (page: Page | undefined, from: BackSource) =>
  Array.from(page?.hooks.back ?? [])
    .reverse()
    .some(handler => run(handler as (from: unknown) => unknown, from) === true)

/**
 * Puts `page` on top of the pages in `beneath` and closes all mounted pages that aren't in `kept`.
 * When the page throws while it opens, gives false and brings the closed pages back, which load afresh.
 */
export async function place(page: Page, beneath: Page[], kept: Page[]) {
  const before = { stack: stack.value, living: living.value }
  const gone = before.living.filter(other => !kept.includes(other)).reverse()
  const covered = gone.includes(front.value!) ? undefined : front.value
  runHooks(covered, 'hide')
  for (const other of gone) runHooks(other, 'unload')
  living.value = [...kept, page]
  stack.value = [...beneath, page]
  await nextTick()
  if (!page.failure) return true

  for (const other of gone) other.hooks = newHooks()
  living.value = before.living
  stack.value = before.stack
  await nextTick()
  runHooks(covered, 'show')
  return false
}

/** Leaves only `pages` in the stack, unloads the other ones (tab pages are kept) and shows the last. */
export async function uncover(pages: Page[]) {
  if (isTab(front.value)) runHooks(front.value, 'hide')
  const gone = stack.value.filter(page => !pages.includes(page) && !isTab(page)).reverse()
  for (const page of gone) runHooks(page, 'unload')
  living.value = living.value.filter(page => !gone.includes(page))
  stack.value = pages
  await nextTick()
  runHooks(front.value, 'show')
}
