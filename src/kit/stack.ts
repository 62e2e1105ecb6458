import { computed, nextTick, shallowRef, type Component } from 'vue'
import { AppConfiguration } from '@/config/app'
import type { RouteEntry } from '@/config/routes'
import type { Address, PageUrl } from './address'
import { newHooks, type BackSource, type HookTable, type PageHooks } from './hooks'

/** What a page is opened with, also anew after a reload. */
export interface Opening {
  /** Path and query as the address bar shows them. */
  url: PageUrl
  /** What it finds in the store. */
  subject?: object
}

export interface Page extends Address, Opening {
  id: number
  route: RouteEntry
  /** Missing where a reload has closed the page, until the user comes back to it. */
  view?: Component
  hooks: HookTable
  /** What scrolls; there once the page is mounted. */
  scroller?: HTMLElement
  /** Why its opening failed. */
  failure?: unknown
}

/** The pages on top of each other; the last one is in front. After a reload those beneath it don't live. */
export const stack = shallowRef<Page[]>([])
/** Every page that lives: those of the stack and the tab pages kept beside it, in the order of their opening. */
export const living = shallowRef<Page[]>([])
export const front = computed(() => stack.value.at(-1))

export const homeUrl = `/${AppConfiguration.entryPagePath}` as const
export const isTab = (page?: Page) => Boolean(page?.route.meta.isTabBar)

/** Runs a page's handlers; one that fails doesn't stop the others. */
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

/** What opened last is asked first: one step back closes a popup and leaves the menu beneath it open. */
export const keepsPage = (page: Page | undefined, from: BackSource) =>
  Array.from(page?.hooks.back ?? [])
    .reverse()
    .some(handler => run(handler as (from: unknown) => unknown, from) === true)

/**
 * Puts `page` on top of the pages `beneath`; whoever is left out of `kept` is unloaded.
 * When the page breaks while it opens, gives false and everything is as before.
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
