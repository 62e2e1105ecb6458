import type { PageUrl } from './address'
import type { Opening } from './stack'
import { readStorage, writeStorage } from './storage'

/**
 * The browser's history has one entry for each page of the page stack. If the first page isn't a tab page, an entry for
 * the home page comes before it. So the browser's back button opens the home page instead of leaving the app.
 *
 * The browser's back button skips entries on which the user has tapped nothing. So the app adds an entry only after a
 * tap. A page that has opened without a tap gets its entry at the next tap.
 */
interface Entry {
  /** The entry's index in the app's part of the history, from 0. */
  at: number
  /** The page stack that a reload brings back. Its last page is the one in the address bar. */
  pages?: Opening[]
  /** The session number when the entry was written. It changes when somebody signs in or out: see `forgetPages`. */
  session?: number
}

/**
 * How long after a tap the app may add entries to the browser's history, in ms. Safari and all browsers on an iPhone
 * have a limit of ten seconds, and 9000 leaves a margin of one second. Other browsers have no limit.
 */
const TAP_COUNTS = navigator.userAgent.includes('AppleWebKit/605') ? 9000 : Infinity
/**
 * The most characters that an address may have in the address bar. A longer address is shown without its query, because
 * a server could refuse the long address at a reload.
 */
const LONGEST_SHOWN = 4000

/** The index of the current entry. */
let at = 0
/** The addresses of the app's history entries, by index. Forward entries are included. */
const written: string[] = []
let tappedAt = -Infinity
let isBehind = false
let arrived: (() => void) | undefined

/**
 * `history.length` after the app last added an entry. If it has changed, a website in an `<iframe>` has added entries.
 */
let length = 0
/** The index of the app's first entry in the whole history of the browser tab. */
let first = 0

const entry = () => history.state as Entry | null
const entryIndex = () => entry()?.at ?? 0
const hasTap = () => performance.now() - tappedAt < TAP_COUNTS

/**
 * Call this before opening a page that should get its history entry only at the user's next tap. On the app's first
 * entry, this does nothing: without an entry for the new page, the browser's back button would leave the app there.
 */
export function forgetTap() {
  if (at === 0) return
  tappedAt = -Infinity
  // An error page that the user has closed leaves its entry ahead. `followStack` must not go forward to that entry.
  written.length = at + 1
}

const session = () => readStorage<number>('session')

/**
 * Whether a link has opened the app, and not a reload. A reload counts as a link, too, if somebody has signed in or out
 * since the last move between pages. Anybody can write a link, so its parameters can't be trusted.
 */
export const isLinked = () => !entry() || entry()!.session !== session()

/**
 * Called when somebody signs in or out. Until the next move between pages in a browser tab, a reload there opens only
 * the page in the address bar, without the pages beneath it.
 */
export const forgetPages = () => writeStorage('session', Math.random())

/**
 * The pages to open when the app starts. The last one is the page in the address bar. After a reload, the pages that
 * were beneath it come before it.
 */
export function askedPages(): Opening[] {
  const { pages, session: owner } = entry() ?? {}
  if (!pages) return [{ url: (location.pathname + location.search) as PageUrl }]
  return owner === session() ? pages : pages.slice(-1)
}

function write(how: 'pushState' | 'replaceState', pages: Opening[], position = at) {
  const { url } = pages.at(-1)!
  const state: Entry = { at: position, pages, session: session() }
  history[how](state, '', url.length > LONGEST_SHOWN ? url.split('?')[0] : url)
  at = position
  written[at] = url
}

function add(pages: Opening[]) {
  write('pushState', pages, at + 1)
  written.length = at + 1
  length = history.length
  first = length - 1 - at
}

/** How many steps `history.go` needs to reach an entry. Entries that a website in an `<iframe>` has added count too. */
function distanceTo(position: number) {
  if (history.length === length || !hasTap()) return position - at
  // `pushState` removes all forward entries. So the new entry is the last one, and `history.length` gives its index.
  history.pushState(history.state, '')
  length = history.length
  return first + position - (length - 1)
}

async function goTo(position: number) {
  const done = new Promise<void>(resolve => {
    arrived = resolve
  })
  history.go(distanceTo(position))
  // If the browser no longer has the entry, no `popstate` event comes. So the app waits for one second at most.
  await Promise.race([done, new Promise(resolve => setTimeout(resolve, 1000))])
  arrived = undefined
  at = position
}

/**
 * Makes the browser's history match the page stack. If `home` is given, an entry for the home page comes first, so that
 * the browser's back button opens the home page instead of leaving the app.
 */
export async function followStack(pages: Opening[], home: PageUrl | undefined) {
  // The first page is still loading. Its address stays in the address bar, so that a reload opens it.
  if (!pages.length) return
  const isLone = home !== undefined
  const ways = pages.map((_, index) => pages.slice(0, index + 1))
  const entries = isLone && (written.length > 1 || hasTap()) ? [[{ url: home }], ...ways] : ways
  const last = entries.length - 1
  let target = Math.min(at, last)
  // If the user went back in the browser but the page stays open (perhaps only a popup was closed), the browser has to
  // go forward to the page's entry again.
  while (target < last && !hasTap() && written[target + 1] === entries[target + 1].at(-1)!.url) target++
  if (target !== at) await goTo(target)
  write('replaceState', entries[at])
  while (at < last && hasTap()) add(entries[at + 1])
  isBehind = at < pages.length - (isLone ? 0 : 1)
}

/** Changes the browser's history so that a reload opens `pages`. */
export async function startWith(pages: Opening[], home: PageUrl | undefined) {
  await followStack(pages, home)
  // Some pages may have no history entry yet, because the app adds entries only after a tap (see `Entry`). So the
  // current entry stores the whole page stack, and a reload opens all pages.
  if (isBehind) write('replaceState', pages)
}

/**
 * Calls `onBack` with the number of pages when the user goes back in the browser.
 *
 * A page that has opened without a tap has no history entry yet, see `Entry`. When the user taps anything on this page,
 * `onTap` is called, so that the entry can be added.
 *
 * `onBack` and `onTap` have to call `followStack`, which makes the browser's history match the open pages.
 */
export function watchHistory(onBack: (steps: number) => void, onTap: () => void) {
  history.scrollRestoration = 'manual'
  at = entryIndex()
  written[at] = askedPages().at(-1)!.url
  length = history.length
  first = length - 1 - at
  addEventListener('popstate', () => {
    const steps = at - entryIndex()
    at = entryIndex()
    if (arrived) {
      arrived()
      arrived = undefined
    } else {
      tappedAt = -Infinity
      onBack(steps)
    }
  })
  const noteTap = () => {
    tappedAt = performance.now()
    if (isBehind) onTap()
  }
  for (const kind of ['click', 'keydown']) addEventListener(kind, noteTap, true)
}
