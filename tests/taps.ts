/**
 * Runs in the page. Tests tap faster than a finger can, and the app would take two clicks in a row for a double tap. So
 * a press far away is simulated before each click. Only the clicks of a `dblclick` stay together: before its second
 * one, the mouse doesn't move.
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
