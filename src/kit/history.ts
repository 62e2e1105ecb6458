import type { PageUrl } from './address'
import type { Opening } from './stack'
import { readStorage, writeStorage } from './storage'

/**
 * The browser's history follows the page stack: one entry for each page. If the first page isn't a tab page, the home
 * page gets an entry before it, so that the browser's back button leads there instead of out of the app.
 *
 * The browser's back button skips an entry on which the user has tapped nothing. So a new entry is added only
 * after a tap; a page that opened by itself gets its entry with the next tap.
 */
interface Entry {
  /** The number of the entry among the app's own, from 0. */
  at: number
  /** The page stack that a reload brings back. Its last page is the one in the address bar. */
  pages?: Opening[]
  /** The session number when the entry was written. It is a new one after a change of user: see `forgetPages`. */
  session?: number
}

/**
 * How long after a tap the app may add entries, in ms. Safari's engine forgets the tap after ten seconds, other
 * browsers only when the user goes back.
 */
const TAP_COUNTS = navigator.userAgent.includes('AppleWebKit/605') ? 9000 : Infinity
/** An address with more characters is shown without its query: a server could refuse it at a reload. */
const LONGEST_SHOWN = 4000

/** The number of the current entry. */
let at = 0
/** The addresses of the known entries by their number, forward entries included. */
const written: string[] = []
let tappedAt = -Infinity
let isBehind = false
let arrived: (() => void) | undefined

/** `history.length` after the app last added an entry. It differs if a framed site has added some since. */
let length = 0
/** The place of the app's entry 0 in the whole history of the browser tab. */
let first = 0

const entry = () => history.state as Entry | null
const place = () => entry()?.at ?? 0
const hasTap = () => performance.now() - tappedAt < TAP_COUNTS

const session = () => readStorage<number>('session')

/** Whether the app was started by a link, which anybody may have written, and not by a reload of the user's pages. */
export const isLinked = () => !entry() || entry()!.session !== session()

/** Called when the user changes: from then on a reload, in any browser tab, brings back only the page in front. */
export const forgetPages = () => writeStorage('session', Math.random())

/** The pages to open at the start. The last one is that of the address bar; after a reload, others lie beneath it. */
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

/** How many steps `history.go` needs to reach an entry. Links followed in a framed site add entries of their own. */
function distanceTo(position: number) {
  if (history.length === length || !hasTap()) return position - at
  // `pushState` drops the forward entries. The new entry is the last one, so `history.length` gives its place.
  history.pushState(history.state, '')
  length = history.length
  return first + position - (length - 1)
}

async function goTo(position: number) {
  const done = new Promise<void>(resolve => {
    arrived = resolve
  })
  history.go(distanceTo(position))
  // If the browser has dropped the entry, no `popstate` comes. Then the app goes on after a second.
  await Promise.race([done, new Promise(resolve => setTimeout(resolve, 1000))])
  arrived = undefined
  at = position
}

/** Updates the browser's entries to match the page stack. `home`, if given, gets an entry before the first page. */
export async function followStack(pages: Opening[], home: PageUrl | undefined) {
  // The first page is still loading. Its address stays in the address bar, so that a reload opens it.
  if (!pages.length) return
  const isLone = home !== undefined
  const ways = pages.map((_, place) => pages.slice(0, place + 1))
  const entries = isLone && (written.length > 1 || hasTap()) ? [[{ url: home }], ...ways] : ways
  const last = entries.length - 1
  let target = Math.min(at, last)
  // If a page has prevented the browser's step back, the page's own entry is now a forward entry: return to it.
  while (target < last && !hasTap() && written[target + 1] === entries[target + 1].at(-1)!.url) target++
  if (target !== at) await goTo(target)
  write('replaceState', entries[at])
  while (at < last && hasTap()) add(entries[at + 1])
  isBehind = at < pages.length - (isLone ? 0 : 1)
}

/** Prepares the browser's history for a reload that opens `pages`. */
export async function startWith(pages: Opening[], home: PageUrl | undefined) {
  await followStack(pages, home)
  // Without a tap the last page got no entry of its own, so the current entry stores that page too.
  if (isBehind) write('replaceState', pages)
}

/**
 * Calls `onBack` with the number of pages that the user went back in the browser, and `onTap` at a tap that allows a
 * missing entry to be added. Both must lead to `followStack`.
 */
export function watchHistory(onBack: (steps: number) => void, onTap: () => void) {
  history.scrollRestoration = 'manual'
  at = place()
  written[at] = askedPages().at(-1)!.url
  length = history.length
  first = length - 1 - at
  addEventListener('popstate', () => {
    const steps = at - place()
    at = place()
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
