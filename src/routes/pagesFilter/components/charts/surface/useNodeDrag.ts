import { useEventListener } from '@vueuse/core'
import { shallowRef } from 'vue'
import type { Places, Point, Scene } from './scene'

/** How far a finger may move during a tap, in px. If it moves farther, it drags the node. */
const SLIP = 6

/** Lets one finger drag a node, together with the nodes that are pinned to it. */
export function useNodeDrag(scene: () => Scene, scale: () => number) {
  const places = shallowRef<Places>(new Map())
  let held: { start: Point; nodes: [string, Point][] } | undefined
  let hasMoved = false

  /** Starts to drag the node with this `key`. A second finger makes the gesture a pinch, which ends the drag. */
  function grab(key: string | undefined, { clientX, clientY, isPrimary }: PointerEvent) {
    const nodes = scene().nodes.filter(node => key && isPrimary && (node.pinnedTo ?? node.key) === key)
    held = {
      start: { x: clientX, y: clientY },
      nodes: nodes.map(node => [node.key, places.value.get(node.key) ?? node]),
    }
    hasMoved = false
  }

  useEventListener('pointermove', ({ clientX, clientY, isPrimary }) => {
    if (!held?.nodes.length || !isPrimary) return
    const [right, down] = [clientX - held.start.x, clientY - held.start.y]
    hasMoved ||= Math.hypot(right, down) > SLIP
    if (!hasMoved) return
    const moved = held.nodes.map(([key, { x, y }]) => [key, { x: x + right / scale(), y: y + down / scale() }] as const)
    places.value = new Map([...places.value, ...moved])
  })
  useEventListener(['pointerup', 'pointercancel'], () => (held = undefined))

  return { places, grab, hasMoved: () => hasMoved }
}
