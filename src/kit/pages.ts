import { useThrottleFn } from '@vueuse/core'
import { hasInjectionContext, inject, watch } from 'vue'
import { findRoute, type RouteEntry } from '@/config/routes'
import { readAddress, type PageUrl } from './address'
import { toBackground } from './device/app'
import { cancelModal } from './dialogs'
import { dropSecondTaps } from './doubleTaps'
import { guardDialogs } from './focus'
import { askedPages, isLinked, watchHistory } from './history'
import { pageKey, usePage, type BackSource } from './hooks'
import { closedPage, giveUp, open, setUp, toOpen, type Arrange, type Setting } from './opening'
import { alignHistory, isComing, isMoving, isOpenOrComing, move, movesMade, type MoveKind } from './queue'
import { front, homeUrl, isTab, keepsPage, living, runHooks, stack, uncover, type Opening, type Page } from './stack'

export type { Route } from '@/config/routes'
export { pageUrl, type PageUrl } from './address'
export * from './hooks'
export { afterMove, beforeMove, isOpenOrComing } from './queue'
export { front, homeUrl, type Page } from './stack'

const notTab = (route: RouteEntry) => !route.meta.isTabBar
const onlyTab = (route: RouteEntry) => !notTab(route)
const without = (pages: Page[], ...gone: (Page | undefined)[]) => pages.filter(page => !gone.includes(page))
const alone = () => ({ beneath: [], kept: [] })

function openPage(kind: MoveKind, page: Opening, arrange: Arrange, allowed?: (route: RouteEntry) => boolean) {
  const again = (): Promise<boolean> => openPage(kind, page, arrange, allowed)
  return move(kind, page.url, () => open(page, again, arrange, allowed))
}

/** Opens a page on top of the page in front, which stays open. */
export function navigateTo(url: PageUrl): Promise<boolean> {
  if (isComing(url)) return Promise.resolve(false)
  return openPage('navigateTo', toOpen(url), () => ({ beneath: stack.value, kept: living.value }), notTab)
}

/** Opens a page in place of the page in front, which is closed. */
export function redirectTo(url: PageUrl): Promise<boolean> {
  const arrange = () => ({ beneath: stack.value.slice(0, -1), kept: without(living.value, front.value) })
  return openPage('redirectTo', toOpen(url), arrange, notTab)
}

/** Closes all pages, including tab pages that the user has left, and opens a new one. */
export function reLaunch(url: PageUrl): Promise<boolean> {
  return openPage('reLaunch', toOpen(url), alone)
}

/** Shows a tab page: the one that is still mounted, or a new one. Closes all pages that aren't tab pages. */
export function switchTab(url: PageUrl): Promise<boolean> {
  return move('switchTab', url, async () => {
    const { path } = readAddress(url, front.value?.path)
    const tab = living.value.find(page => isTab(page) && page.path === path)
    if (!tab)
      return open(
        toOpen(url),
        () => switchTab(url),
        () => ({ beneath: [], kept: living.value.filter(isTab) }),
        onlyTab,
      )
    if (tab !== front.value) await uncover([tab])
    return true
  })
}

/**
 * After a reload, the code of the earlier pages is loaded only when the user goes back to them. While it loads, this is
 * the number of pages that the user has gone back. Otherwise it is 0.
 */
let stepsAwaited = 0
/**
 * Cancels what is still loading after a tap. Returns the number of pages that the user was going back, 0 if the user
 * was opening something, and undefined if nothing was loading.
 */
const dropAwaited = () => giveUp.value?.() && stepsAwaited

/** Closes the top `steps` pages, but never the first page. After a reload, the page beneath them has to load first. */
async function close(steps: number): Promise<boolean> {
  const pages = stack.value.slice(0, Math.max(1, stack.value.length - steps))
  const gone = stack.value.slice(pages.length)
  const page = pages.at(-1)!
  if (page.view) {
    await uncover(pages)
    return true
  }
  stepsAwaited = steps
  const opened = await open(
    page,
    () => navigateBack(steps),
    () => ({ beneath: pages.slice(0, -1), kept: without(living.value, ...gone) }),
  )
  stepsAwaited = 0
  return opened
}

async function goBack(steps: number, from: BackSource): Promise<boolean> {
  if (keepsPage(front.value, from)) return false
  if (stack.value.length > 1) return close(steps)
  if (!isTab(front.value)) return open(toOpen(homeUrl), () => reLaunch(homeUrl), alone)
  if (from === 'phone') void toBackground()
  return false
}

/**
 * Closes the top `steps` pages, but never the first. If the only open page isn't a tab page, the home page replaces it.
 */
export function navigateBack(steps = 1) {
  const further = dropAwaited() ?? 0
  return move('navigateBack', undefined, () => goBack(steps + further, 'app'))
}

/**
 * Handles the phone's back key and back gesture, and the browser's back button. If a modal is open, this only closes
 * the modal. If a new page is loading, this only stops the loading. Negative `steps` mean the browser's forward button:
 * the app undoes the step forward.
 */
export function phoneBack(steps = 1) {
  const further = steps < 1 || cancelModal() ? 0 : dropAwaited()
  return further === 0 ? alignHistory() : move('navigateBack', undefined, () => goBack(steps + (further ?? 0), 'phone'))
}

/** Keeps the page's address up to date with the page's content, so that a reload shows the same content. */
export function useAddress(address: () => PageUrl) {
  const page = usePage()
  // Browsers refuse too many changes of the address in a short time: fast typing would come to that limit.
  const show = useThrottleFn(alignHistory, 300, true)
  watch(address, url => {
    page.url = url
    void show()
  })
}

/**
 * Closes the page in front and reloads the page beneath it, even a tab page. If there is no page beneath, opens
 * `otherwise`.
 */
export function renewBeneath(otherwise: PageUrl): Promise<boolean> {
  const asking = front.value
  return move('redirectTo', undefined, async () => {
    if (front.value !== asking) return false
    const [beneath, closing] = stack.value.slice(-2)
    const page = closing ? beneath : toOpen(otherwise)
    return open(
      page,
      () => reLaunch(page.url),
      () => ({ beneath: stack.value.slice(0, -2), kept: without(living.value, beneath, closing) }),
    )
  })
}

/**
 * Navigation and timers for use after an `await`. They do nothing if the user has left the page in the meantime. Call
 * `thisPage` before the `await`. In a component's setup, it refers to the page that contains the component. Anywhere
 * else, it refers to the page in front.
 */
export function thisPage() {
  const page = (hasInjectionContext() && inject(pageKey, null)) || front.value
  const isInFront = () => front.value === page

  function bound<Values extends unknown[]>(makeMove: (...values: Values) => Promise<boolean>) {
    return async (...values: Values) => {
      // Another page may be opening. Once it is open, this page is no longer in front, so `makeMove` isn't called.
      while (isMoving()) await movesMade()
      return isInFront() && makeMove(...values)
    }
  }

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

/** Opens the page in the address bar. After a reload, the pages beneath open only when the user goes back to them. */
async function openAsked(): Promise<unknown> {
  const pages = askedPages()
  const asked = { ...toOpen(homeUrl), ...pages.at(-1) }
  const beneath = pages.slice(0, -1).flatMap(closedPage)
  const { path } = readAddress(asked.url)
  if (findRoute(path)?.meta.ownQuery && isLinked()) asked.url = path as PageUrl
  const opened = location.pathname !== '/' && (await openPage('reLaunch', asked, () => ({ beneath, kept: [] })))
  if (opened || isOpenOrComing('/')) return undefined
  // If the user has gone back while the page was loading, the address bar now shows the page beneath. Open that page.
  return askedPages().length < pages.length ? openAsked() : reLaunch(homeUrl)
}

/** Sets up the page stack and opens the page in the address bar. */
export async function startPages(setting: Setting) {
  setUp(setting)
  watchHistory(
    steps => void phoneBack(steps),
    () => void alignHistory(),
  )
  dropSecondTaps()
  guardDialogs(() => void phoneBack())
  document.addEventListener('visibilitychange', () => runHooks(front.value, document.hidden ? 'hide' : 'show'))
  await openAsked()
}
