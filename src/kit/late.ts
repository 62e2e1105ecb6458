import { watch, type WatchSource } from 'vue'
import { usePage } from './hooks'
import { afterPaint } from './paint'
import { holdPlace } from './scroll'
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

/** What taps would hit, all over the scroller. */
function targets(scroller: HTMLElement) {
  const { left, width, top, bottom } = scroller.getBoundingClientRect()
  const found: (Element | null)[] = []
  for (let y = top + STEP / 2; y < bottom; y += STEP)
    for (const part of [0.15, 0.5, 0.85]) {
      const hit = document.elementFromPoint(left + width * part, y)
      found.push(scroller.contains(hit) ? hit!.closest(`article, ${controls}`) : null)
    }
  return found
}

function scrolls(part: Element | null, scroller: HTMLElement): boolean {
  if (!part || part === scroller) return Boolean(part)
  return !['sticky', 'fixed'].includes(getComputedStyle(part).position) && scrolls(part.parentElement, scroller)
}

let resting: Animation[] = []

/**
 * Call it before a change is drawn that the user hasn't made. Where it pushes away what a finger may be on its way to,
 * the page takes no taps for a moment. It still scrolls.
 */
async function restIfPushed(scroller: HTMLElement) {
  const before = targets(scroller)
  await afterPaint()
  const now = targets(scroller)
  const isPushed = before.some((target, place) => target && target !== now[place])
  if (!isPushed && !resting.some(({ playState }) => playState === 'running')) return
  resting = Array.from(scroller.children, part => part.animate({ pointerEvents: ['none', 'none'] }, REST))
}

/** An answer is about to be drawn on a page. What comes late leaves what is in sight where it is, or untouched for a moment. */
export function settle(scroller: HTMLElement, askedAt: number) {
  if (!holdsPlace && scroller.scrollTop > 0) {
    const first = targets(scroller).find(target => scrolls(target, scroller))
    const parts = () => new Map(first?.isConnected ? [[first, first]] : [])
    void holdPlace(scroller, parts, new Promise(requestAnimationFrame))
  }
  if (performance.now() - askedAt > patience()) void restIfPushed(scroller)
}

/** For what is asked for again while it is on show. */
export function restOnChange(source: WatchSource) {
  const page = usePage()
  watch(source, () => page.scroller && void restIfPushed(page.scroller))
}
