import { isMoving } from './queue'
import { layerOf, reachedFrom } from './taps'

/** Two taps this close to each other are a double tap. An event's `detail` can't tell: on an iPhone it stays 1. */
const CLOSE = { ms: 400, px: 40 }

/** The last tap that wasn't ignored. */
interface Hit {
  /** The control that got the tap, or the page, popup or dialog if the tap hit no control. */
  reached: Element
  x: number
  y: number
  /**
   * When the app first ignored a tap because `reached` was gone. Infinity until then, and while a page is opening.
   * This is the time at which the app heard of the tap: on a busy phone, that is later than the tap itself.
   */
  missedAt: number
}

/**
 * Whether the tapped element is gone, covered or fading out, or a page is still opening. If the tap hit no control, the
 * page, popup or dialog counts as the tapped element: what has appeared in it since can be tapped at once.
 */
function hasGone({ reached, x, y }: Hit) {
  const onTop = document.elementFromPoint(x, y)
  if (isMoving() || !onTop || reached.closest('[class*="-leave-active"]')) return true
  return layerOf(onTop) !== reached && reachedFrom(onTop, x, y) !== reached
}

/** Ignores the second tap of a double tap if the first one has opened or uncovered something else under the finger. */
export function dropSecondTaps() {
  let last = { time: -Infinity, x: 0, y: 0 }
  let hit: Hit | undefined
  /** How many presses still wait for their click. A busy phone may report the next press before that click. */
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
    // The user has had the time to see what is there now, and means it.
    if (last.time - hit.missedAt > CLOSE.ms) return false
    tap.preventDefault()
    tap.stopPropagation()
    return true
  }

  /** A click without a press comes from a key, a label or the app's own code, and always counts. */
  function onClick(tap: MouseEvent) {
    if (!presses) return
    presses--
    const { target, clientX: x, clientY: y } = tap
    if (!drop(tap)) hit = { reached: reachedFrom(target as Element, x, y), x, y, missedAt: Infinity }
  }

  document.addEventListener('pointerdown', onPress, true)
  // The second tap's `mousedown` could move the focus into a field and open the keyboard.
  document.addEventListener('mousedown', drop, true)
  document.addEventListener('click', onClick, true)
  document.addEventListener('dblclick', drop, true)
}
