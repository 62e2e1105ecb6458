import { watch, type WatchSource } from 'vue'
import { usePage } from './hooks'
import { controls } from './taps'

/**
 * How long an element can't be tapped after it has moved, in ms. By then, a finger that was already on its way to the
 * screen has landed.
 */
const REST = 400
/** `partsIn` checks rows of points on the screen. This is the distance between two rows, in px. */
const STEP = 40
/** Whether the browser has scroll anchoring: it keeps the visible content in place when content above it changes. */
const holdsPlace = CSS.supports('overflow-anchor', 'auto')

/** A loaded section stays hidden while a section above it is still loading, but at most this long, in ms. */
export const patience = () =>
  parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--patience')) * 1000

/** The elements at a grid of points on the scroller, from top to bottom. Each element is followed by its parents. */
function partsIn(scroller: HTMLElement) {
  const { left, width, top, bottom } = scroller.getBoundingClientRect()
  const parts = new Set<Element>()
  for (let y = top + STEP / 2; y < bottom; y += STEP)
    for (const column of [0.06, 0.28, 0.5, 0.72, 0.94]) {
      let part = document.elementFromPoint(left + width * column, y)
      if (!scroller.contains(part)) continue
      for (; part && part !== scroller && !parts.has(part); part = part.parentElement) parts.add(part)
    }
  return [...parts]
}

const isTarget = (part: Element) => part.matches(`article, ${controls}`)

function scrolls(part: Element | null, scroller: HTMLElement): boolean {
  if (!part || part === scroller) return Boolean(part)
  return !['sticky', 'fixed'].includes(getComputedStyle(part).position) && scrolls(part.parentElement, scroller)
}

/**
 * Elements that have just appeared or moved. They can't be tapped for a moment, because the user may have aimed at
 * another element. The animation sets their `pointer-events` to "none".
 */
const resting = new Map<Element, Animation>()

/**
 * Prevents taps on the wrong element. Example: the user is about to tap a button when an answer arrives and moves
 * another button under the finger. So all elements that are new or have moved can't be tapped for a moment. Scrolling
 * still works. Call this before the change is drawn.
 */
async function restIfPushed(scroller: HTMLElement) {
  // `partsIn` only finds elements that can be tapped. The elements in `resting` can't be tapped at the moment, so they
  // are added here.
  const parts = () => new Set([...partsIn(scroller), ...resting.keys()])
  const scrolled = scroller.scrollTop
  const places = new Map(Array.from(parts(), part => [part, part.getBoundingClientRect()]))
  // Vue updates the page before the next animation frame. The code below finds the elements that this update has moved.
  await new Promise(requestAnimationFrame)
  const byFinger = scrolled - scroller.scrollTop
  function isElsewhere(part: Element) {
    const [before, now] = [places.get(part), part.getBoundingClientRect()]
    if (!before || Math.abs(now.left - before.left) > 1) return true
    return [0, byFinger].every(way => Math.abs(now.top - before.top - way) > 1)
  }
  const isPushed = [...places.keys()].some(part => (part.isConnected || isTarget(part)) && isElsewhere(part))
  if (!isPushed) return
  for (const part of [...parts()].filter(isElsewhere)) {
    const rest = part.animate({ pointerEvents: ['none', 'none'] }, REST)
    resting.set(part, rest)
    rest.onfinish = () => resting.get(part) === rest && resting.delete(part)
  }
}

/**
 * Keeps the visible content in place in browsers without scroll anchoring, such as those on an iPhone. Call this before
 * an answer changes the page.
 */
function hold(scroller: HTMLElement) {
  const part = partsIn(scroller).find(part => isTarget(part) && scrolls(part, scroller))
  if (!part) return
  const { top } = part.getBoundingClientRect()
  // The observer keeps `part` in place on the screen when the answer changes the page. After this change, the observer
  // is disconnected, because it would also undo the user's own scrolling.
  const changes = new MutationObserver(() => {
    const pushed = part.isConnected && part.getBoundingClientRect().top - top
    if (pushed) scroller.scrollBy(0, pushed)
  })
  changes.observe(scroller, { subtree: true, childList: true, characterData: true, attributes: true })
  setTimeout(() => changes.disconnect())
}

/**
 * Call this when an answer is about to change a page. The visible content stays in place as far as possible. If the
 * answer has taken longer than `patience`, elements that have moved can't be tapped for a moment.
 */
export function settle(scroller: HTMLElement, askedAt: number) {
  if (!holdsPlace && scroller.scrollTop > 0) hold(scroller)
  if (performance.now() - askedAt > patience()) void restIfPushed(scroller)
}

/**
 * When `source` changes, elements that have moved on the screen can't be tapped for a moment. Use this for a list that
 * is loaded again while the user sees it: otherwise the user could tap the wrong row.
 */
export function restOnChange(source: WatchSource) {
  const page = usePage()
  watch(source, () => page.scroller && void restIfPushed(page.scroller))
}
