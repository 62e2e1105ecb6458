import { nextTick } from 'vue'

const duration = 300

/** Scrolls smoothly by `distance` px, in the same time on every phone. An abort of `signal` stops it. */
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

/** Scrolls a row sideways until its `child` stands in the middle. */
export function centre(row: HTMLElement, child: HTMLElement, behavior?: ScrollBehavior) {
  row.scrollTo({ left: child.offsetLeft - (row.clientWidth - child.offsetWidth) / 2, behavior })
}

/**
 * Keeps the visible part of a list in place when something above it changes. Call it after the data has changed and
 * before Vue draws the change. `parts` gives the list's elements from the top down, each under a key that stays the
 * same. The first visible element that still exists afterwards is scrolled back to its old place. If none does, the
 * nearest one above is.
 */
export async function holdPlace(scroller: HTMLElement, parts: () => Map<unknown, Element>) {
  const { top: edge } = scroller.getBoundingClientRect()
  // Rows far from the screen are left out: to measure them, the browser would have to lay them out.
  const drawn = [...parts()].filter(([, part]) => part.checkVisibility?.({ contentVisibilityAuto: true }) ?? true)
  const places = drawn.map(([id, part]) => ({ id, top: part.getBoundingClientRect().top }))
  const above = places.filter(({ top }) => top < edge)
  await nextTick()
  const left = parts()
  const held = [...places.slice(above.length), ...above.reverse()].find(({ id }) => left.has(id))
  if (held) scroller.scrollBy(0, left.get(held.id)!.getBoundingClientRect().top - held.top)
}
