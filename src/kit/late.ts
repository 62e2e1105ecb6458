import { watch, type WatchSource } from 'vue'
import { usePage } from './hooks'
import { controls } from './taps'

/** How long elements that have moved take no taps, in ms. A finger on its way has landed or stopped by then. */
const REST = 400
/** `partsIn` looks for elements at points that lie this far below each other, in px. */
const STEP = 40
/** Whether the browser has scroll anchoring: the visible content stays put when content above it changes. */
const holdsPlace = CSS.supports('overflow-anchor', 'auto')

/** How long a loaded section stays hidden at most while a section above it is still loading, in ms. */
export const patience = () =>
  parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--patience')) * 1000

/** The elements that a tap on the scroller can hit, from the top down, each followed by its parents. */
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

/** The elements that take no taps at the moment, each with the animation that switches its taps off. */
const resting = new Map<Element, Animation>()

/**
 * Prevents taps on the wrong element when an answer moves the page under a finger: everything that has moved or is new
 * takes no taps for a moment. The page still scrolls. Call it before the change is drawn.
 */
async function restIfPushed(scroller: HTMLElement) {
  // `elementFromPoint` skips elements with `pointer-events: none`, so the resting ones are added.
  const parts = () => new Set([...partsIn(scroller), ...resting.keys()])
  const scrolled = scroller.scrollTop
  const places = new Map(Array.from(parts(), part => [part, part.getBoundingClientRect()]))
  // The code below runs in the frame that draws the change, just before the screen shows it.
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

/** Does the scroll anchoring where the browser has none, as on an iPhone. Call it before an answer changes the page. */
function hold(scroller: HTMLElement) {
  const part = partsIn(scroller).find(part => isTarget(part) && scrolls(part, scroller))
  if (!part) return
  const { top } = part.getBoundingClientRect()
  // The observer runs right after the change, before the user can scroll on. Then it is disconnected, as it would undo
  // the user's scrolling too.
  const changes = new MutationObserver(() => {
    const pushed = part.isConnected && part.getBoundingClientRect().top - top
    if (pushed) scroller.scrollBy(0, pushed)
  })
  changes.observe(scroller, { subtree: true, childList: true, characterData: true, attributes: true })
  setTimeout(() => changes.disconnect())
}

/**
 * Call it when an answer is about to change a page: the visible content stays put. If the answer is late, elements that
 * move all the same take no taps for a moment.
 */
export function settle(scroller: HTMLElement, askedAt: number) {
  if (!holdsPlace && scroller.scrollTop > 0) hold(scroller)
  if (performance.now() - askedAt > patience()) void restIfPushed(scroller)
}

/** For content that is loaded again while it shows: what moves when `source` changes takes no taps for a moment. */
export function restOnChange(source: WatchSource) {
  const page = usePage()
  watch(source, () => page.scroller && void restIfPushed(page.scroller))
}
