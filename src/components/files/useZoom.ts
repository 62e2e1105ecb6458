import { useEventListener } from '@vueuse/core'
import type { Ref } from 'vue'

const MOST = 4
/** The longest time between the taps of a double tap, in ms. */
const DOUBLE_TAP = 300

/**
 * Zooms the only child of a scroller, by two fingers or a double tap. The point under the fingers stays where it is.
 */
export function useZoom(scroller: Readonly<Ref<HTMLElement | null>>) {
  let zoom = 1
  let spread = 0
  let tappedAt = -Infinity

  function zoomTo(wanted: number, clientX: number, clientY: number) {
    const box = scroller.value!
    const { left, top } = box.getBoundingClientRect()
    const [x, y] = [clientX - left, clientY - top]
    const next = Math.min(MOST, Math.max(1, wanted))
    const target = [((box.scrollLeft + x) * next) / zoom - x, ((box.scrollTop + y) * next) / zoom - y] as const
    zoom = next
    box.style.setProperty('--zoom', String(zoom))
    box.scrollTo(...target)
  }

  function pinch(event: TouchEvent) {
    if (event.touches.length !== 2) return
    if (event.cancelable) event.preventDefault()
    const [a, b] = event.touches
    const now = Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY)
    if (event.type === 'touchmove' && spread)
      zoomTo((zoom * now) / spread, (a.clientX + b.clientX) / 2, (a.clientY + b.clientY) / 2)
    spread = now
  }

  function tap({ timeStamp, clientX, clientY }: MouseEvent) {
    const isSecond = timeStamp - tappedAt < DOUBLE_TAP
    tappedAt = isSecond ? -Infinity : timeStamp
    if (isSecond) zoomTo(zoom < MOST ? zoom * 2 : 1, clientX, clientY)
  }

  useEventListener(scroller, ['touchstart', 'touchmove'], pinch, { passive: false })
  useEventListener(scroller, 'click', tap)
}
