import type { Map } from 'leaflet'

/**
 * Calls `onEnd` after the user has moved the map, once the map has stopped and no finger touches it. Calls `onHold`
 * with true when the map begins to move or a finger touches it, and with false when both are over.
 *
 * The returned function is for moves by the app itself, for which `onEnd` isn't called. It takes a callback that moves
 * the map without animation.
 */
export function watchGestures(map: Map, onEnd: () => void, onHold: (isHeld: boolean) => void) {
  let [isOwn, isMoving, hasMoved, isTouched] = [false, false, false, false]

  function tell() {
    const isHeld = isMoving || isTouched
    if (hasMoved && !isHeld) {
      hasMoved = false
      onEnd()
    }
    onHold(isHeld)
  }

  map.on('movestart', () => {
    isMoving = true
    tell()
  })
  map.on('moveend', () => {
    isMoving = false
    hasMoved ||= !isOwn
    tell()
  })

  function countFingers({ touches }: TouchEvent) {
    isTouched = touches.length > 0
    tell()
  }
  for (const event of ['touchstart', 'touchend', 'touchcancel'] as const)
    map.getContainer().addEventListener(event, countFingers, { capture: true, passive: true })

  return (move: () => unknown) => {
    isOwn = true
    move()
    isOwn = false
  }
}
