const duration = 300

/** Scrolls by `distance` px in the same time on every phone. It stops where it is when `signal` says so. */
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
