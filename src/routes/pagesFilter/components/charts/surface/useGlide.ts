import { onScopeDispose, shallowRef, watch } from 'vue'
import type { Drawing, Places, Point, Scene, SceneNode } from './scene'

/** Calls `step` in each frame with the progress of an animation, from 0 to 1. Returns a function that stops it. */
export function tween(duration: number, step: (part: number) => void) {
  const start = performance.now()
  let frame = requestAnimationFrame(function next() {
    const time = Math.min(1, (performance.now() - start) / duration)
    if (time < 1) frame = requestAnimationFrame(next)
    step(time < 0.5 ? 4 * time ** 3 : 1 - 4 * (1 - time) ** 3)
  })
  return () => cancelAnimationFrame(frame)
}

/** The nodes of a scene by key. `places` has the current positions of the nodes that are still gliding. */
const byKey = ({ nodes }: Scene, places?: Places) =>
  new Map(nodes.map(node => [node.key, places?.has(node.key) ? { ...node, ...places.get(node.key) } : node]))

type Nodes = ReturnType<typeof byKey>

/**
 * Called when a new scene replaces the old one. Scrolls the chart so that the tapped node stays in place on the screen,
 * and returns how far. Example: `{ x: 30, y: 0 }` if the node's `x` was 100 in the old scene and is 130 in the new
 * scene.
 */
export type Follow = (before: Nodes, after: Nodes) => Point

/** A node that would move by less than this doesn't glide, as the difference is only a rounding error. */
const LEAST_WAY = 0.01

const staysBehind: Follow = () => ({ x: 0, y: 0 })

/**
 * Returns where each node starts to glide and where it ends. A new node starts at its parent, and a removed node ends
 * there. Nodes that don't move or that stay off the screen are left out.
 */
function waysBetween(old: Nodes, now: Nodes, follow: Follow, isInSight: (place: Point) => boolean) {
  const standIn = (node: SceneNode, own: typeof old, other: typeof old): Point =>
    other.get(node.key) ?? (node.parent ? standIn(own.get(node.parent)!, own, other) : node)
  const { x, y } = follow(old, now)
  const onNewGround = (place: Point) => ({ x: place.x + x, y: place.y + y })
  return [...new Map([...old, ...now]).values()]
    .map(node => ({
      node,
      from: onNewGround(old.get(node.key) ?? standIn(node, now, old)),
      to: now.get(node.key) ?? standIn(node, old, now),
      comes: !old.has(node.key),
      goes: !now.has(node.key),
    }))
    .filter(({ from, to }) => Math.hypot(from.x - to.x, from.y - to.y) > LEAST_WAY)
    .filter(({ from, to, comes, goes }) => (!comes && isInSight(from)) || (!goes && isInSight(to)))
}

/** Returns what to draw at the moment. When the scene changes, its nodes glide to their new positions. */
export function useGlide(
  scene: () => Scene,
  isInSight: (place: Point) => boolean,
  duration = 500,
  follow = staysBehind,
) {
  const drawn = shallowRef<Drawing>({ scene: scene() })
  let stop = () => {}
  onScopeDispose(() => stop())

  watch(scene, (after, before) => {
    stop()
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
    const all = waysBetween(byKey(before, drawn.value.places), byKey(after), follow, isInSight)
    const ways = isCalm ? [] : all
    const going = ways.filter(way => way.goes).map(way => way.node)
    const both = { nodes: [...going, ...after.nodes], links: after.links }
    const [keys, gone] = [byKey(both), byKey({ nodes: going, links: [] })]
    both.links = [...before.links.filter(({ from, to }) => gone.has(to) && keys.has(from)), ...after.links]

    function step(part: number) {
      const places = ways.map(({ node, from, to, comes, goes }) => {
        const opacity = comes ? part : goes ? 1 - part : 1
        return [node.key, { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part, opacity }] as const
      })
      drawn.value = part < 1 ? { scene: both, places: new Map(places) } : { scene: after }
    }
    step(ways.length ? 0 : 1)
    if (ways.length) stop = tween(duration, step)
  })
  return drawn
}
