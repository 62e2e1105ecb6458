import { computed, nextTick, shallowRef, type Component } from 'vue'
import { AppConfiguration } from '@/config/app'
import type { RouteEntry } from '@/config/routes'
import type { Address, PageUrl } from './address'
import { newHooks, type BackSource, type HookTable, type PageHooks } from './hooks'

/** What is needed to open a page, for the first time or again after a reload. */
export interface Opening {
  /** Path and query as the address bar shows them. */
  url: PageUrl
  /** What the page is about, such as an enterprise. It is written to the store when the page opens. */
  subject?: object
}

export interface Page extends Address, Opening {
  id: number
  route: RouteEntry
  /**
   * The page's component. After a reload, it is missing for the pages beneath the one in front, until the user goes
   * back to them.
   */
  view?: Component
  hooks: HookTable
  /** The page's scrolling element. It is set when the page is mounted. */
  scroller?: HTMLElement
  /** The error that the page has thrown while it opened. */
  failure?: unknown
}

/** The open pages, from the bottom to the top. The last one is in front. */
export const stack = shallowRef<Page[]>([])
/** All mounted pages, in the order in which they opened. Tab pages stay mounted when the user leaves them. */
export const living = shallowRef<Page[]>([])
export const front = computed(() => stack.value.at(-1))

export const homeUrl = `/${AppConfiguration.entryPagePath}` as const
export const isTab = (page?: Page) => Boolean(page?.route.meta.isTabBar)

/** Calls a page's handlers for a hook. If one handler throws, the others still run. */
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
 * Whether an `onBackPress` handler keeps the page open when the user goes back. The newest handler is called first.
 * Example: a popup is open above a menu. Going back once closes only the popup.
 */
export const keepsPage = (page: Page | undefined, from: BackSource) =>
  Array.from(page?.hooks.back ?? [])
    .reverse()
    .some(handler => run(handler as (from: unknown) => unknown, from) === true)

/**
 * Opens `page` on top of the pages in `beneath`, and closes all mounted pages that aren't in `kept`. If `page` throws
 * while it opens, the closed pages are loaded again, and the result is false.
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

/**
 * Goes back to pages that are already open: `pages` becomes the page stack. Pages that aren't in `pages` are closed,
 * but tab pages stay mounted.
 */
export async function uncover(pages: Page[]) {
  if (isTab(front.value)) runHooks(front.value, 'hide')
  const gone = stack.value.filter(page => !pages.includes(page) && !isTab(page)).reverse()
  for (const page of gone) runHooks(page, 'unload')
  living.value = living.value.filter(page => !gone.includes(page))
  stack.value = pages
  await nextTick()
  runHooks(front.value, 'show')
}
