import type { PageUrl } from './address'
import type { Opening } from './stack'
import { readStorage, writeStorage } from './storage'

/**
 * The browser's history follows the page stack: one entry for each page. A lone page that is no tab page
 * has one more beneath it, so that the browser's back leads to the home page instead of out of the app.
 *
 * The browser's back button skips what was left without a tap. So an entry is added only soon after one;
 * a page that opened by itself gets its entry with the next tap.
 */
interface Entry {
  at: number
  /** The entry's page, after those beneath it. */
  pages?: Opening[]
  /** Whose they are. */
  session?: number
}

/** ms. Safari's engine forgets a tap after ten seconds; the others remember it until the next step back. */
const TAP_COUNTS = navigator.userAgent.includes('AppleWebKit/605') ? 9000 : Infinity
/** A server refuses a long address when the page is loaded anew. */
const LONGEST_SHOWN = 4000

let at = 0
/** The addresses of the entries that are known, those ahead too. */
const written: string[] = []
let tappedAt = -Infinity
let isBehind = false
let arrived: (() => void) | undefined

/** The number of entries after the last one was added, and the place among them that the first page's has. */
let length = 0
let first = 0

const entry = () => history.state as Entry | null
const place = () => entry()?.at ?? 0
const hasTap = () => performance.now() - tappedAt < TAP_COUNTS

const session = () => readStorage<number>('session')

/** Whether the app was started by a link, which anybody may have written. The user's own entries outlive a reload. */
export const isLinked = () => !entry() || entry()!.session !== session()

/** Nobody who uses the app from now on finds the pages that were open, in no browser tab. */
export const forgetPages = () => writeStorage('session', Math.random())

/** The page that the browser asks for, after those that lay beneath it before a reload. */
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

/** How far an entry lies from the present one. A site inside a page adds entries of its own for the links followed. */
function distanceTo(position: number) {
  if (history.length === length || !hasTap()) return position - at
  // One more entry ends those ahead: then it is the last, and its place known.
  history.pushState(history.state, '')
  length = history.length
  return first + position - (length - 1)
}

async function goTo(position: number) {
  const done = new Promise<void>(resolve => {
    arrived = resolve
  })
  history.go(distanceTo(position))
  // A browser that has dropped the entry says nothing; the app must not wait for it.
  await Promise.race([done, new Promise(resolve => setTimeout(resolve, 1000))])
  arrived = undefined
  at = position
}

/** Brings the entries in line with the pages of the stack, whatever happened to either. */
export async function followStack(pages: Opening[], home: PageUrl | undefined) {
  // The first page's code has not come: its address stays for a reload.
  if (!pages.length) return
  const isLone = home !== undefined
  const ways = pages.map((_, place) => pages.slice(0, place + 1))
  const entries = isLone && (written.length > 1 || hasTap()) ? [[{ url: home }], ...ways] : ways
  const last = entries.length - 1
  let target = Math.min(at, last)
  // Whoever went back and was kept on the page has left its entry ahead.
  while (target < last && !hasTap() && written[target + 1] === entries[target + 1].at(-1)!.url) target++
  if (target !== at) await goTo(target)
  write('replaceState', entries[at])
  while (at < last && hasTap()) add(entries[at + 1])
  isBehind = at < pages.length - (isLone ? 0 : 1)
}

/** Brings the entries in line with the pages that a reload is to open. */
export async function startWith(pages: Opening[], home: PageUrl | undefined) {
  await followStack(pages, home)
  // The last page has no entry of its own yet.
  if (isBehind) write('replaceState', pages)
}

/** `onBack` is told how many pages the user went back with the browser, `onTap` of a tap; both then call `followStack`. */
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
