import { computed, nextTick, shallowRef, type Component } from 'vue'
import { AppConfiguration } from '@/config/app'
import { findRoute, type RouteEntry } from '@/config/routes'
import { readAddress, type Address } from './address'
import { toBackground } from './device/app'
import { cancelModal } from './dialogs'
import { followStack, watchHistory } from './history'
import { newHooks, type BackSource, type HookTable, type PageHooks } from './hooks'

export { pageUrl } from './address'
export * from './hooks'

export interface Page extends Address {
  id: number
  /** Path and query as the address bar shows them. */
  url: string
  route: RouteEntry
  view: Component
  hooks: HookTable
  /** What scrolls; there once the page is mounted. */
  scroller?: HTMLElement
  /** Why its opening failed. */
  failure?: unknown
}

export type MoveKind = 'navigateTo' | 'redirectTo' | 'switchTab' | 'reLaunch' | 'navigateBack'

interface Setting {
  /** Gives the component of a page. Rejects when its code can't be fetched. */
  load (path: string): Promise<Component>
  /** Told when a page's code could not be fetched; `retry` asks for the same move again. */
  onMissingCode (retry: () => Promise<boolean>): void
  /** Debug builds show this in place of a page that doesn't exist or breaks while it opens. */
  errorPage?: () => Promise<Component>
}

let setting: Setting
let nextId = 1

/** The pages on top of each other; the last one is in front. */
export const stack = shallowRef<Page[]>([])
/** Every page that lives: the stack and the tab pages kept beside it, in the order of their opening. */
export const living = shallowRef<Page[]>([])
export const front = computed(() => stack.value.at(-1))

const isTab = (page?: Page) => Boolean(page?.route.meta.isTabBar)
export const homeUrl = `/${AppConfiguration.entryPagePath}`

const shownUrl = ({ route, path, url }: Page) => route.meta.hidesQuery ? path : url

/** Runs a page's handlers; one that fails doesn't stop the others. */
export function runHooks<Name extends keyof PageHooks> (page: Page | undefined, name: Name, ...values: Parameters<PageHooks[Name]>) {
  return Array.from(page?.hooks[name] ?? [], handler => run(handler as (...values: unknown[]) => unknown, ...values))
}

function run (handler: (...values: unknown[]) => unknown, ...values: unknown[]) {
  try {
    return handler(...values)
  } catch (error) {
    console.error(error)
  }
}

/** What opened last is asked first: one step back closes a popup and leaves the menu beneath it open. */
const keepsPage = (page: Page | undefined, from: BackSource) =>
  Array.from(page?.hooks.back ?? []).reverse().some(handler => run(handler as (from: unknown) => unknown, from) === true)

// Moves run one by one, and never within the call that asks for them.

type Interceptor = (kind: MoveKind, url?: string) => void
const interceptors = { before: new Set<Interceptor>(), after: new Set<Interceptor>() }
export const beforeMove = (run: Interceptor) => interceptors.before.add(run)
export const afterMove = (run: Interceptor) => interceptors.after.add(run)

/** Addresses that are asked for and not yet open. */
const coming: string[] = []
let lastMove: Promise<unknown> = Promise.resolve()

function queue (run: () => Promise<boolean>) {
  const result = lastMove.then(run).catch(error => {
    console.error(error)
    return false
  })
  lastMove = result.then(() => followStack(stack.value.map(shownUrl), isTab(stack.value[0]) ? undefined : homeUrl))
  return result
}

function move (kind: MoveKind, url: string | undefined, run: () => Promise<boolean>) {
  if (url) coming.push(url)
  return queue(async () => {
    for (const intercept of interceptors.before) intercept(kind, url)
    try {
      return await run()
    } finally {
      if (url) coming.splice(coming.indexOf(url), 1)
      for (const intercept of interceptors.after) intercept(kind, url)
    }
  })
}

/** Whether the page in front, or one that is about to open, has a path that begins so. */
export const isOpenOrComing = (path: string) => [front.value?.path, ...coming].some(url => url?.startsWith(path))

// Opening

class MissingCode extends Error {}

/** The page of an address with its code fetched, or undefined when the move is refused. */
async function prepare (url: string, allowed: (route: RouteEntry) => boolean = () => true): Promise<Page | undefined> {
  const address = readAddress(url, front.value?.path)
  const route = findRoute(address.path)
  if (route && !allowed(route)) {
    console.error(`This move can't open ${address.path}`)
    return undefined
  }
  if (!route) return refused(address, `There is no page ${address.path}`)
  const view = await setting.load(address.path).catch(cause => { throw new MissingCode(address.path, { cause }) })
  return newPage(address, route, view)
}

const newPage = (address: Address, route: RouteEntry, view: Component): Page => ({
  ...address, route, view, id: nextId++, url: address.path + (address.search && `?${address.search}`), hooks: newHooks(),
})

async function refused (address: Address, reason: unknown) {
  console.error(reason)
  if (!setting.errorPage) return undefined
  return newPage(address, { path: address.path, meta: {}, window: { navigationBarTitleText: '页面错误' } }, await setting.errorPage())
}

/**
 * Puts `page` on top of the pages `beneath`; whoever is left out of `kept` is unloaded.
 * When the page breaks while it opens, everything is as before.
 */
async function place (page: Page, beneath: Page[], kept: Page[]): Promise<boolean> {
  const before = { stack: stack.value, living: living.value }
  const gone = before.living.filter(other => !kept.includes(other)).reverse()
  if (front.value && !gone.includes(front.value)) runHooks(front.value, 'hide')
  for (const other of gone) runHooks(other, 'unload')
  living.value = [...kept, page]
  stack.value = [...beneath, page]
  await nextTick()
  if (!page.failure) return true

  const instead = await refused(page, page.failure)
  if (instead) return place(instead, beneath, kept)
  for (const other of gone) other.hooks = newHooks()
  living.value = before.living
  stack.value = before.stack
  await nextTick()
  if (front.value && !gone.includes(front.value)) runHooks(front.value, 'show')
  return false
}

/** Opens an address in the place that `arrange` names, once its code is there. */
async function open (
  url: string,
  retry: () => Promise<boolean>,
  arrange: () => { beneath: Page[]; kept: Page[] },
  allowed?: (route: RouteEntry) => boolean,
) {
  try {
    const page = await prepare(url, allowed)
    if (!page) return false
    const { beneath, kept } = arrange()
    return await place(page, beneath, kept)
  } catch (error) {
    if (!(error instanceof MissingCode)) throw error
    console.error(error)
    setting.onMissingCode(retry)
    return false
  }
}

const notTab = (route: RouteEntry) => !route.meta.isTabBar
const onlyTab = (route: RouteEntry) => !notTab(route)
const without = (pages: Page[], gone?: Page) => pages.filter(page => page !== gone)

/** Opens a page on top; the one beneath lives on. */
export function navigateTo (url: string): Promise<boolean> {
  if (coming.includes(url)) return Promise.resolve(false)
  return move('navigateTo', url, () => open(url, () => navigateTo(url), () => ({ beneath: stack.value, kept: living.value }), notTab))
}

/** Puts a page in the place of the one in front. */
export function redirectTo (url: string): Promise<boolean> {
  return move('redirectTo', url, () => open(url, () => redirectTo(url),
    () => ({ beneath: stack.value.slice(0, -1), kept: without(living.value, front.value) }), notTab))
}

/** Unloads every page, kept tab pages too; the new page is alone. */
export function reLaunch (url: string): Promise<boolean> {
  return move('reLaunch', url, () => open(url, () => reLaunch(url), () => ({ beneath: [], kept: [] })))
}

/** Shows a tab page, kept or new, and unloads what lies above it. */
export function switchTab (url: string): Promise<boolean> {
  return move('switchTab', url, async () => {
    const { path } = readAddress(url, front.value?.path)
    const tab = living.value.find(page => isTab(page) && page.path === path)
    if (!tab) return open(url, () => switchTab(url), () => ({ beneath: [], kept: living.value.filter(isTab) }), onlyTab)
    if (tab === front.value) return true
    await uncover([tab])
    return true
  })
}

// Closing

/** Leaves only `pages` in the stack, unloads the other ones (tab pages are kept) and shows the last. */
async function uncover (pages: Page[]) {
  if (isTab(front.value)) runHooks(front.value, 'hide')
  const gone = stack.value.filter(page => !pages.includes(page) && !isTab(page)).reverse()
  for (const page of gone) runHooks(page, 'unload')
  living.value = living.value.filter(page => !gone.includes(page))
  stack.value = pages
  await nextTick()
  runHooks(front.value, 'show')
}

async function goBack (steps: number, from: BackSource) {
  if (keepsPage(front.value, from)) return false
  if (stack.value.length > 1) {
    await uncover(stack.value.slice(0, Math.max(1, stack.value.length - steps)))
    return true
  }
  if (!isTab(front.value)) return open(homeUrl, () => reLaunch(homeUrl), () => ({ beneath: [], kept: [] }))
  if (from === 'phone') toBackground()
  return false
}

/** Closes up to `steps` pages, never the first. From a lone page that is no tab page it leads home. */
export const navigateBack = (steps = 1) => move('navigateBack', undefined, () => goBack(steps, 'app'))

/** The phone's back key, its back gesture and the browser's back. */
export function phoneBack (steps = 1) {
  if (steps < 1 || cancelModal()) return queue(async () => false)
  return move('navigateBack', undefined, () => goBack(steps, 'phone'))
}

/**
 * Closes the page in front and puts a fresh copy of the one beneath in its place, a tab page too.
 * With nothing beneath it opens `otherwise`.
 */
export function renewBeneath (otherwise: string): Promise<boolean> {
  return move('redirectTo', undefined, async () => {
    const [beneath, closing] = stack.value.slice(-2)
    const url = closing ? beneath.url : otherwise
    return open(url, () => reLaunch(url), () => ({
      beneath: stack.value.slice(0, -2),
      kept: living.value.filter(page => page !== beneath && page !== closing),
    }))
  })
}

// Start

/** Opens the address that the app was started with, alone. */
export async function startPages (given: Setting) {
  setting = given
  watchHistory(steps => void phoneBack(steps))
  document.addEventListener('visibilitychange', () => runHooks(front.value, document.hidden ? 'hide' : 'show'))
  const asked = location.pathname + location.search
  if (findRoute(location.pathname)?.meta.hidesQuery) history.replaceState(history.state, '', location.pathname)
  const opened = location.pathname !== '/' && await reLaunch(asked)
  if (!opened && !coming.length) await reLaunch(homeUrl)
}
