import { watch, type WatchSource } from 'vue'
import { usePage } from './hooks'
import { controls } from './taps'

/** ms that a finger on its way needs to land, or to stop. */
const REST = 400
/** px between the points at which a page is probed. */
const STEP = 40
/** An iPhone's browser doesn't keep what is in sight where it is when something above the screen changes. */
const holdsPlace = CSS.supports('overflow-anchor', 'auto')

/** ms that what has come waits at most for what is above it. */
export const patience = () =>
  parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--patience')) * 1000

/** What taps would hit, all over the scroller, each before what is around it. */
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

/** What takes no taps at the moment. */
const resting = new Map<Element, Animation>()

/**
 * Call it before a change is drawn that the user hasn't made. Where it pushes away what a finger may be on its way to,
 * all that has moved or is new takes no taps for a moment. The page still scrolls.
 */
async function restIfPushed(scroller: HTMLElement) {
  // No probe finds what rests.
  const parts = () => new Set([...partsIn(scroller), ...resting.keys()])
  const scrolled = scroller.scrollTop
  const places = new Map(Array.from(parts(), part => [part, part.getBoundingClientRect()]))
  // The frame that draws the change: once it is on the screen, a finger would hit what has moved.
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

/** Keeps what is in sight where it is when an answer changes what is above it. */
function hold(scroller: HTMLElement) {
  const part = partsIn(scroller).find(part => isTarget(part) && scrolls(part, scroller))
  if (!part) return
  const { top } = part.getBoundingClientRect()
  // It hears of each change before a finger can scroll on.
  const changes = new MutationObserver(() => {
    const pushed = part.isConnected && part.getBoundingClientRect().top - top
    if (pushed) scroller.scrollBy(0, pushed)
  })
  changes.observe(scroller, { subtree: true, childList: true, characterData: true, attributes: true })
  setTimeout(() => changes.disconnect())
}

/** An answer is about to be drawn on a page. What comes late leaves what is in sight where it is, or untouched for a moment. */
export function settle(scroller: HTMLElement, askedAt: number) {
  if (!holdsPlace && scroller.scrollTop > 0) hold(scroller)
  if (performance.now() - askedAt > patience()) void restIfPushed(scroller)
}

/** For what is asked for again while it is on show. */
export function restOnChange(source: WatchSource) {
  const page = usePage()
  watch(source, () => page.scroller && void restIfPushed(page.scroller))
}
