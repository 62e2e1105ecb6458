import { isMoving } from './queue'
import { layerOf, reachedFrom } from './taps'

/**
 * Two taps are a double tap if they are at most this far apart in time and place. The click count in an event's
 * `detail` doesn't help: on an iPhone it is always 1.
 */
const CLOSE = { ms: 400, px: 40 }

/** The last tap that wasn't ignored. */
interface Hit {
  /** The control that got the tap, or the page, popup or dialog if the tap hit no control. */
  reached: Element
  x: number
  y: number
  /**
   * The time of the first ignored tap after this tap, or Infinity if there is none. Taps that are ignored while a page
   * is opening don't count.
   */
  missedAt: number
}

/**
 * Whether the tapped button is gone, covered or fading out. If the tap hit no button: whether the tapped page, popup or
 * dialog is gone or covered. Always true while a page is opening.
 */
function hasGone({ reached, x, y }: Hit) {
  const onTop = document.elementFromPoint(x, y)
  if (isMoving() || !onTop || reached.closest('[class*="-leave-active"]')) return true
  return layerOf(onTop) !== reached && reachedFrom(onTop, x, y) !== reached
}

/** Ignores the second tap of a double tap if the first tap has put something else under the finger, like a new page. */
export function dropSecondTaps() {
  let last = { time: -Infinity, x: 0, y: 0 }
  let hit: Hit | undefined
  /**
   * The number of `pointerdown` events whose `click` event hasn't come yet. There can be two: a busy phone may report
   * the `pointerdown` of a second tap before the `click` of the first.
   */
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
    // 400 ms after the first ignored tap, the user has seen what is under the finger. Taps are accepted again.
    if (last.time - hit.missedAt > CLOSE.ms) return false
    tap.preventDefault()
    tap.stopPropagation()
    return true
  }

  /** A click without a `pointerdown` comes from a key, a label or the app's own code. Such a click is never ignored. */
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
