/**
 * Runs in the page. Taps follow each other faster here than a finger can: only those of a `dblclick` belong together,
 * and only before its second one the mouse doesn't move.
 */
export function spaceTaps() {
  let apart = 0
  addEventListener('pointermove', () => (apart += 1000), true)
  const space = (tap: Event) => Object.defineProperty(tap, 'timeStamp', { value: tap.timeStamp + apart })
  addEventListener('pointerdown', space, true)
}
