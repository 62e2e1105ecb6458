import { select } from 'd3-selection'
import { zoom, zoomTransform, ZoomTransform, type D3ZoomEvent } from 'd3-zoom'
import { onMounted, shallowRef, type Ref } from 'vue'
import { nodeAt } from './SceneDrawing'
import type { Box, Size } from './scene'
import { tween } from './useGlide'
import { keptInSight, type Transform, type View } from './view'

const asZoom = ({ k, x, y }: Transform) => new ZoomTransform(k, x, y)

/**
 * Handles pan, pinch and the mouse wheel. During a gesture, the CSS transform `moving` moves the whole `<svg>`, which
 * is many times faster than drawing the chart again. The chart is drawn again only after the gesture, when `transform`
 * changes. `current()` returns the latest position and scale even during a gesture.
 */
export function useZoom(frame: Readonly<Ref<HTMLElement | null>>, view: View, bounds: () => Box, area: Size) {
  const transform = shallowRef<Transform>()
  const moving = shallowRef<string>()
  const { scales, wheel = 1 } = view
  let isHeld = false

  function isGesture(event: Event) {
    if (event.type === 'wheel') return wheel !== 'steps'
    if (['dblclick', 'touchend'].includes(event.type)) return Boolean(view.doubleTap) && !nodeAt(event)
    if ((event as TouchEvent).touches?.length > 1) return !view.noPinch
    return !(event as MouseEvent).button && !(view.dragsNodes && nodeAt(event))
  }

  const gestures = zoom<HTMLElement, unknown>()
    .scaleExtent(scales)
    .clickDistance(5)
    .filter(isGesture)
    .wheelDelta(({ deltaY, deltaMode }) => -deltaY * (deltaMode ? 0.05 : 0.002) * Number(wheel))
    .constrain(wanted => asZoom(keptInSight(wanted, bounds(), area)))
    .on('start', () => (isHeld = true))
    .on('zoom', ({ transform: { x, y, k } }: D3ZoomEvent<HTMLElement, unknown>) => {
      const drawn = transform.value ?? { x, y, k }
      const factor = k / drawn.k
      moving.value = `translate(${x - drawn.x * factor}px,${y - drawn.y * factor}px) scale(${factor})`
    })
    .on('end', (event: D3ZoomEvent<HTMLElement, unknown>) => {
      transform.value = event.transform
      moving.value = undefined
      isHeld = false
    })

  const surface = () => select(frame.value!)
  onMounted(() => surface().call(gestures))

  const current = (): Transform => zoomTransform(frame.value!)
  const show = (wanted: Transform) => gestures.transform(surface(), asZoom(wanted))

  let isStepping = false
  function step({ deltaY }: WheelEvent) {
    if (wheel !== 'steps' || isStepping || !transform.value) return
    const { k } = transform.value
    isStepping = true
    tween(500, part => {
      if (frame.value) gestures.scaleTo(surface(), k - 0.2 * Math.sign(deltaY) * part)
      isStepping = part < 1
    })
  }

  return { transform, current, moving, isHeld: () => isHeld, show, step }
}
