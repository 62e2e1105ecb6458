import { nextTick } from 'vue'

const duration = 300

/** Scrolls smoothly by `distance` px, in the same time on every phone. Aborting `signal` stops the scrolling. */
export function glide(scroller: HTMLElement, distance: number, signal?: AbortSignal) {
  const from = scroller.scrollTop
  const start = performance.now()
  return new Promise<void>(resolve => {
    function step(now: number) {
      if (signal?.aborted) return resolve()
      const part = Math.min(1, Math.max(0, now - start) / duration)
      scroller.scrollTop = from + distance * (1 - (1 - part) ** 3)
      if (part < 1) requestAnimationFrame(step)
      else resolve()
    }
    requestAnimationFrame(step)
  })
}

/** Scrolls a row sideways so that `child` is in the middle. */
export function centre(row: HTMLElement, child: HTMLElement, behavior?: ScrollBehavior) {
  row.scrollTo({ left: child.offsetLeft - (row.clientWidth - child.offsetWidth) / 2, behavior })
}

/**
 * Keeps the visible part of a list in place when something above it changes. Call this after the data has changed and
 * before Vue draws the change. `parts` gives the list's elements from top to bottom, each with a key that is the same
 * before and after the change. The first visible element stays where it is on the screen. If the change removes all
 * visible elements, the nearest element above them stays in place.
 */
export async function holdPlace(scroller: HTMLElement, parts: () => Map<unknown, Element>) {
  const { top: edge } = scroller.getBoundingClientRect()
  // Rows far outside the screen aren't measured, because the browser would have to lay them out first.
  const drawn = [...parts()].filter(([, part]) => part.checkVisibility?.({ contentVisibilityAuto: true }) ?? true)
  const places = drawn.map(([id, part]) => ({ id, top: part.getBoundingClientRect().top }))
  const above = places.filter(({ top }) => top < edge)
  await nextTick()
  const left = parts()
  const held = [...places.slice(above.length), ...above.reverse()].find(({ id }) => left.has(id))
  if (held) scroller.scrollBy(0, left.get(held.id)!.getBoundingClientRect().top - held.top)
}
