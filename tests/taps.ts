/**
 * Runs in the page. The app takes two quick clicks for a double tap, and the clicks of a test are always quick. So this
 * function simulates a press far away before each click. The exception is the second click of a `dblclick`: the mouse
 * hasn't moved since the first click.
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
