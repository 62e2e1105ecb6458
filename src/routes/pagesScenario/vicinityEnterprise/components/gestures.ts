import type { Map } from 'leaflet'

/**
 * Tells once of each gesture on a map, when the map rests and no finger is on it; until then it is held. Gives the
 * function through which the page makes its own moves, which must not be animated: they are no gestures.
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
