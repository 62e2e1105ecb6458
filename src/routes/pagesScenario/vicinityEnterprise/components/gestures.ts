import type { Map } from 'leaflet'

/**
 * Calls `onEnd` after each gesture on a map, when the map stands still and no finger touches it. `onHold` tells when a
 * gesture begins and ends. The page has to move the map through the returned function, and without animation: otherwise
 * its own moves would count as gestures.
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
