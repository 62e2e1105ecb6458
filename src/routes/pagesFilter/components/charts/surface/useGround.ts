import { shallowRef } from 'vue'
import { boxAt, type Box, type Point, type SceneNode, type Size } from './scene'
import type { Follow } from './useGlide'
import { fitsIn, united, wayIntoSight, type Transform } from './view'

/**
 * Holds the position of the scene on the screen. When the user unfolds or folds a branch, all nodes get new positions.
 * `follow` then moves the whole scene so that the tapped node stays in sight.
 */
export function useGround(area: Size, current: () => Transform, isHeld: () => boolean) {
  /** Where the scene's point (0, 0) would be on the screen without panning and zooming. */
  const ground = shallowRef<Point>({ x: 0, y: 0 })
  const tapped = shallowRef<string>()

  const onScreen = (place: Point, { x, y, k } = current()): Point => ({
    x: x + (ground.value.x + place.x) * k,
    y: y + (ground.value.y + place.y) * k,
  })

  function boxOnScreen(node: SceneNode, part = node.box): Box {
    const { k } = current()
    return { ...onScreen(boxAt(part, node)), width: part.width * k, height: part.height * k }
  }

  /**
   * Whether a node at this position may be visible. This is also true a little outside the screen, as part of the node
   * can still be on the screen.
   */
  function isInSight(place: Point) {
    const { x, y } = onScreen(place)
    const room = 400 * current().k
    return x > -room && x < area.width + room && y > -room && y < area.height + room
  }

  function isOnScreen(node: SceneNode) {
    const { x, y, width, height } = boxOnScreen(node)
    return x + width > 0 && x < area.width && y + height > 0 && y < area.height
  }

  function fromMiddle(node: SceneNode) {
    const { x, y } = onScreen(node)
    return Math.hypot(x - area.width / 2, y - area.height / 2)
  }

  function move({ x, y }: Point) {
    ground.value = { x: ground.value.x + x, y: ground.value.y + y }
  }

  /**
   * Moves the scene just far enough to show the names of the parent and its first child. If the first child is too far
   * away to fit on the screen together with the parent, a nearer child is shown instead.
   */
  function showChildren(parent: SceneNode, nodes: SceneNode[]) {
    const nameOf = (node: SceneNode) => boxOnScreen(node, node.nameBox)
    const children = nodes.filter(node => node.parent === parent.key)
    const both = children.map(node => united(nameOf(node), nameOf(parent)))
    const ways = both.filter(box => fitsIn(box, area)).map(box => wayIntoSight(box, area))
    if (!ways.length) return
    const length = ({ x, y }: Point) => Math.hypot(x, y)
    const shortest = ways.reduce((best, next) => (length(next) < length(best) ? next : best))
    const { x, y } = fitsIn(both[0], area) ? ways[0] : shortest
    move({ x: x / current().k, y: y / current().k })
  }

  /**
   * Keeps the tapped node at its place on the screen, or moves it just far enough to show its new children. If the
   * tapped node is no longer on the screen, the node nearest to the middle of the screen is kept in place instead.
   */
  const follow: Follow = (before, after) => {
    const start = ground.value
    const kept = [...before.values()].filter(({ key }) => after.has(key))
    const touched = kept.find(node => node.key === tapped.value && isOnScreen(node))
    const from = touched ?? kept.reduce((best, next) => (fromMiddle(next) < fromMiddle(best) ? next : best))
    const to = after.get(from.key)!
    move({ x: from.x - to.x, y: from.y - to.y })
    const fresh = [...after.values()].filter(({ key }) => !before.has(key))
    if (touched && !isHeld()) showChildren(to, fresh)
    return { x: start.x - ground.value.x, y: start.y - ground.value.y }
  }

  return { ground, tapped, onScreen, isInSight, follow }
}
