import { hasInjectionContext, inject } from 'vue'
import { findRoute, type RouteEntry } from '@/config/routes'
import { readAddress, type PageUrl } from './address'
import { toBackground } from './device/app'
import { cancelModal } from './dialogs'
import { dropSecondTaps } from './doubleTaps'
import { guardDialogs } from './focus'
import { askedAddress, showAddress, watchHistory } from './history'
import { pageKey, type BackSource } from './hooks'
import { giveUp, holdContext, open, setUp, type Setting } from './opening'
import { isComing, isMoving, isOpenOrComing, move, movesMade, queue } from './queue'
import { front, homeUrl, isTab, keepsPage, living, runHooks, stack, uncover, type Page } from './stack'

export type { Route } from '@/config/routes'
export { pageUrl, type PageUrl } from './address'
export * from './hooks'
export { afterMove, beforeMove, isOpenOrComing } from './queue'
export { front, homeUrl, type Page } from './stack'

const notTab = (route: RouteEntry) => !route.meta.isTabBar
const onlyTab = (route: RouteEntry) => !notTab(route)
const without = (pages: Page[], ...gone: (Page | undefined)[]) => pages.filter(page => !gone.includes(page))
const alone = () => ({ beneath: [], kept: [] })

/** The page finds the context in which it was asked for, also when the user has tapped on or its code comes by a retry. */
function openAbove(
  kind: 'navigateTo' | 'redirectTo',
  url: PageUrl,
  arrange: () => { beneath: Page[]; kept: Page[] },
): Promise<boolean> {
  const giveContext = holdContext()
  const again = () => {
    giveContext()
    return openAbove(kind, url, arrange)
  }
  const arrangeInContext = () => {
    giveContext()
    return arrange()
  }
  return move(kind, url, () => open(url, again, arrangeInContext, notTab))
}

/** Opens a page on top; the one beneath lives on. */
export function navigateTo(url: PageUrl): Promise<boolean> {
  if (isComing(url)) return Promise.resolve(false)
  return openAbove('navigateTo', url, () => ({ beneath: stack.value, kept: living.value }))
}

/** Puts a page in the place of the one in front. */
export function redirectTo(url: PageUrl): Promise<boolean> {
  return openAbove('redirectTo', url, () => ({
    beneath: stack.value.slice(0, -1),
    kept: without(living.value, front.value),
  }))
}

/** Unloads every page, kept tab pages too; the new page is alone. */
export function reLaunch(url: PageUrl): Promise<boolean> {
  return move('reLaunch', url, () => open(url, () => reLaunch(url), alone))
}

/** Shows a tab page, kept or new, and unloads what lies above it. */
export function switchTab(url: PageUrl): Promise<boolean> {
  return move('switchTab', url, async () => {
    const { path } = readAddress(url, front.value?.path)
    const tab = living.value.find(page => isTab(page) && page.path === path)
    if (!tab)
      return open(
        url,
        () => switchTab(url),
        () => ({ beneath: [], kept: living.value.filter(isTab) }),
        onlyTab,
      )
    if (tab !== front.value) await uncover([tab])
    return true
  })
}

async function goBack(steps: number, from: BackSource) {
  if (keepsPage(front.value, from)) return false
  if (stack.value.length > 1) {
    await uncover(stack.value.slice(0, Math.max(1, stack.value.length - steps)))
    return true
  }
  if (!isTab(front.value)) return open(homeUrl, () => reLaunch(homeUrl), alone)
  if (from === 'phone') void toBackground()
  return false
}

/** Closes up to `steps` pages, never the first. From a lone page that is no tab page it leads home. */
export function navigateBack(steps = 1) {
  giveUp.value?.()
  return move('navigateBack', undefined, () => goBack(steps, 'app'))
}

/** The phone's back key, its back gesture and the browser's back. A question or a page that is still awaited goes first. */
export function phoneBack(steps = 1) {
  if (steps < 1 || cancelModal() || giveUp.value?.()) return queue(async () => false)
  return move('navigateBack', undefined, () => goBack(steps, 'phone'))
}

/**
 * Closes the page in front and puts a fresh copy of the one beneath in its place, a tab page too.
 * With nothing beneath it opens `otherwise`.
 */
export function renewBeneath(otherwise: PageUrl): Promise<boolean> {
  const asking = front.value
  return move('redirectTo', undefined, async () => {
    if (front.value !== asking) return false
    const [beneath, closing] = stack.value.slice(-2)
    const url = closing ? beneath.url : otherwise
    return open(
      url,
      () => reLaunch(url),
      () => ({ beneath: stack.value.slice(0, -2), kept: without(living.value, beneath, closing) }),
    )
  })
}

/**
 * The moves and timers for what follows an `await`: they do nothing unless their page is still in front.
 * Take it before the wait: in a component's setup it is that component's page, elsewhere the page in front.
 */
export function thisPage() {
  const page = (hasInjectionContext() && inject(pageKey, null)) || front.value
  const isInFront = () => front.value === page

  function bound<Values extends unknown[]>(makeMove: (...values: Values) => Promise<boolean>) {
    return async (...values: Values) => {
      // The user may be on the way to a page whose code hasn't come yet.
      while (isMoving()) await movesMade()
      return isInFront() && makeMove(...values)
    }
  }

  /** A timer; settles once `run` is over or was left out. */
  async function after(ms: number, run: () => unknown) {
    await new Promise(resolve => setTimeout(resolve, ms))
    if (isInFront()) await run()
  }

  return {
    isInFront,
    after,
    navigateTo: bound(navigateTo),
    redirectTo: bound(redirectTo),
    reLaunch: bound(reLaunch),
    switchTab: bound(switchTab),
    navigateBack: bound(navigateBack),
  }
}

export type ThisPage = ReturnType<typeof thisPage>

/** Opens the address that the app was started with, alone. */
export async function startPages(setting: Setting) {
  setUp(setting)
  watchHistory(
    steps => void phoneBack(steps),
    () => void queue(async () => false),
  )
  dropSecondTaps()
  guardDialogs(() => void phoneBack())
  document.addEventListener('visibilitychange', () => runHooks(front.value, document.hidden ? 'hide' : 'show'))
  const asked = askedAddress()
  if (findRoute(location.pathname)?.meta.hidesQuery) showAddress(location.pathname)
  const opened = location.pathname !== '/' && (await reLaunch(asked as PageUrl))
  if (!opened && !isOpenOrComing('/')) await reLaunch(homeUrl)
}
