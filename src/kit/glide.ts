/** Scrolls by `distance` px within `duration` ms, the same on every phone. */
export function glide(scroller: HTMLElement, distance: number, duration = 300) {
  const from = scroller.scrollTop
  const start = performance.now()
  return new Promise<void>(resolve => {
    function step(now: number) {
      const part = Math.min(1, Math.max(0, now - start) / duration)
      scroller.scrollTop = from + distance * (1 - (1 - part) ** 3)
      if (part < 1) requestAnimationFrame(step)
      else resolve()
    }
    requestAnimationFrame(step)
  })
}
