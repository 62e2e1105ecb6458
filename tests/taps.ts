/**
 * Runs in the page. Taps follow each other faster here than a finger can: something far away is pressed between them.
 * Only those of a `dblclick` belong together, and only before its second one the mouse doesn't move.
 */
export function spaceTaps() {
  let hasMoved = false
  addEventListener('pointermove', () => (hasMoved = true), true)
  function space() {
    if (!hasMoved) return
    hasMoved = false
    document.dispatchEvent(new PointerEvent('pointerdown', { clientX: -1000 }))
  }
  addEventListener('pointerdown', space, true)
}
