/**
 * The browser's history follows the page stack: one entry for each page. A lone page that is no tab page
 * has one more beneath it, so that the browser's back leads to the home page instead of out of the app.
 *
 * The browser's back button skips what was left without a tap. So an entry is added only soon after one;
 * a page that opened by itself gets its entry with the next tap.
 */
interface Entry {
  at: number
  /** The page's address where it's too long for the address bar. */
  url?: string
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

/** The address of the page that the browser asks for. */
export const askedAddress = () => entry()?.url ?? location.pathname + location.search

function write(how: 'pushState' | 'replaceState', address: string, position = at) {
  const isLong = address.length > LONGEST_SHOWN
  const state: Entry = isLong ? { at: position, url: address } : { at: position }
  history[how](state, '', isLong ? address.split('?')[0] : address)
  at = position
  written[at] = address
}

/** Gives the page in front another address. */
export const showAddress = (address: string) => write('replaceState', address)

function add(address: string) {
  write('pushState', address, at + 1)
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
export async function followStack(addresses: string[], home: string | undefined) {
  // The first page's code has not come: its address stays for a reload.
  if (!addresses.length) return
  const isLone = home !== undefined
  const entries = isLone && (written.length > 1 || hasTap()) ? [home, ...addresses] : addresses
  const last = entries.length - 1
  let target = Math.min(at, last)
  // Whoever went back and was kept on the page has left its entry ahead.
  while (target < last && !hasTap() && written[target + 1] === entries[target + 1]) target++
  if (target !== at) await goTo(target)
  write('replaceState', entries[at])
  while (at < last && hasTap()) add(entries[at + 1])
  isBehind = at < addresses.length - (isLone ? 0 : 1)
}

/** `onBack` is told how many pages the user went back with the browser, `onTap` of a tap; both then call `followStack`. */
export function watchHistory(onBack: (steps: number) => void, onTap: () => void) {
  history.scrollRestoration = 'manual'
  at = place()
  written[at] = askedAddress()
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
