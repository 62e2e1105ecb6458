/**
 * The browser's history follows the page stack: one entry for each page. A lone page that is no tab page
 * has one more beneath it, so that the browser's back leads to the home page instead of out of the app.
 */
let at = 0
let arrived: (() => void) | undefined

const place = () => (history.state as { at?: number } | null)?.at ?? 0

function write(how: 'pushState' | 'replaceState', address: string, position = at) {
  history[how]({ at: position }, '', address)
  at = position
}

async function goTo(position: number) {
  const done = new Promise<void>(resolve => {
    arrived = resolve
  })
  history.go(position - at)
  // A browser that has dropped the entry says nothing; the app must not wait for it.
  await Promise.race([done, new Promise(resolve => setTimeout(resolve, 1000))])
  arrived = undefined
  at = position
}

/** Brings the entries in line with the pages of the stack, whatever happened to either. */
export async function followStack(addresses: string[], home: string | undefined) {
  const entries = home === undefined ? addresses : [home, ...addresses]
  const last = entries.length - 1
  if (at > last) await goTo(last)
  if (at < last) write('replaceState', entries[at])
  while (at < last) write('pushState', entries[at + 1], at + 1)
  write('replaceState', entries[last])
}

/** `onBack` is told how many pages the user went back with the browser, and then calls `followStack`. */
export function watchHistory(onBack: (steps: number) => void) {
  history.scrollRestoration = 'manual'
  at = place()
  addEventListener('popstate', () => {
    const steps = at - place()
    at = place()
    if (arrived) {
      arrived()
      arrived = undefined
    } else {
      onBack(steps)
    }
  })
}
