import { isMoving } from './queue'
import { controlOf } from './taps'

/** Taps this close to each other are one double tap. An iPhone counts each of them as a first one in `detail`. */
const CLOSE = { ms: 400, px: 40 }

interface Hit {
  control: Element
  x: number
  y: number
}

/** Whether what was hit has gone, is covered or on its way out, or leads to a page that is still to come. */
function hasGone({ control, x, y }: Hit) {
  const onTop = document.elementFromPoint(x, y)
  return isMoving() || !onTop || controlOf(onTop) !== control || Boolean(control.closest('[class*="-leave-active"]'))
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
    tap.preventDefault()
    tap.stopPropagation()
    return true
  }

  /** A key, a label and the app's own code click without a press of their own. */
  function onClick(tap: MouseEvent) {
    if (!presses) return
    presses--
    if (!drop(tap)) hit = { control: controlOf(tap.target as Element), x: tap.clientX, y: tap.clientY }
  }

  document.addEventListener('pointerdown', onPress, true)
  // It would move the focus, and so open the keyboard.
  document.addEventListener('mousedown', drop, true)
  document.addEventListener('click', onClick, true)
  document.addEventListener('dblclick', drop, true)
}
