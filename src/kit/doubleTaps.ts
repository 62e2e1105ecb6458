import { isMoving } from './queue'
import { layerOf, reachedFrom } from './taps'

/** Taps this close to each other are one double tap. An iPhone counts each of them as a first one in `detail`. */
const CLOSE = { ms: 400, px: 40 }

interface Hit {
  reached: Element
  x: number
  y: number
  /** When the app, late on a busy phone, first heard of a tap that found it gone, with no page still to come. */
  missedAt: number
}

/**
 * Whether what was hit has gone, is covered or on its way out, or leads to a page that is still to come.
 * Ground that led nowhere stays, whatever has come to stand on it.
 */
function hasGone({ reached, x, y }: Hit) {
  const onTop = document.elementFromPoint(x, y)
  if (isMoving() || !onTop || reached.closest('[class*="-leave-active"]')) return true
  return layerOf(onTop) !== reached && reachedFrom(onTop, x, y) !== reached
}

/** The second tap of a double tap isn't meant for what the first one has opened or uncovered. */
export function dropSecondTaps() {
  let last = { time: -Infinity, x: 0, y: 0 }
  let hit: Hit | undefined
  /** Those whose click is still to come: a busy phone may tell of the next press first. */
  let presses = 0

  function onPress({ timeStamp: time, clientX: x, clientY: y }: PointerEvent) {
    if (time - last.time > CLOSE.ms || Math.hypot(x - last.x, y - last.y) > CLOSE.px) {
      hit = undefined
      presses = 0
    }
    last = { time, x, y }
    presses++
  }

  function drop(tap: MouseEvent) {
    if (!hit || !hasGone(hit)) return false
    hit.missedAt = isMoving() ? Infinity : Math.min(hit.missedAt, performance.now())
    // Whoever still taps has seen what is there now.
    if (last.time - hit.missedAt > CLOSE.ms) return false
    tap.preventDefault()
    tap.stopPropagation()
    return true
  }

  /** A key, a label and the app's own code click without a press of their own. */
  function onClick(tap: MouseEvent) {
    if (!presses) return
    presses--
    const { target, clientX: x, clientY: y } = tap
    if (!drop(tap)) hit = { reached: reachedFrom(target as Element, x, y), x, y, missedAt: Infinity }
  }

  document.addEventListener('pointerdown', onPress, true)
  // It would move the focus, and so open the keyboard.
  document.addEventListener('mousedown', drop, true)
  document.addEventListener('click', onClick, true)
  document.addEventListener('dblclick', drop, true)
}
