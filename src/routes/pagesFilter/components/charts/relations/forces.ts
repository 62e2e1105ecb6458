import { forceCollide, forceLink, forceManyBody, forceSimulation, forceX, forceY } from 'd3-force'
import type { SimulationNodeDatum as Body } from 'd3-force'
import { hierarchy, tree } from 'd3-hierarchy'
import type { Point } from '../surface/scene'

/** `count` nodes, numbered from 0, and the links between them. */
export interface ForceInput {
  count: number
  links: [number, number][]
  /** Nodes with a fixed place, all within a circle around (0, 0). The other nodes are kept outside of this circle. */
  held?: [node: number, place: Point][]
}

const STEPS = 120

function chargeBySize(count: number) {
  if (count > 200) return { strength: -1600, reach: 500 }
  if (count % 50 === 0) return { strength: -600, reach: 330 }
  if (count > 150) return { strength: -1000, reach: 500 }
  if (count > 100) return { strength: -900, reach: 450 }
  return { strength: -800, reach: count > 50 ? 350 : 400 }
}

/**
 * A leaf is a node with a single neighbour. `leaves` is the greatest number of leaves around one node.
 */
export function settingsFor(count: number, leaves: number) {
  const springs = count > 200 ? { theta: 0.6, distance: 100 } : { theta: 0, distance: 130 }
  if (leaves > 50 && leaves < 100) return { ...springs, strength: -2000, reach: 500 }
  if (leaves > 1000 && leaves < 2000) return { ...springs, strength: -4000, reach: 1500 }
  return { ...springs, ...chargeBySize(count) }
}

type Settings = ReturnType<typeof settingsFor>

interface Spring {
  source: Body
  target: Body
}

/**
 * The positions of the nodes when the force simulation starts. They are on rings around the node with the most
 * neighbours, each branch in its own sector. With this start, few links cross each other in the end.
 */
function startOf(neighbours: Set<number>[], distance: number) {
  const centre = neighbours.reduce((best, { size }, node) => (size > neighbours[best].size ? node : best), 0)
  const parents = new Map<number, number | undefined>([[centre, undefined]])
  for (const node of parents.keys())
    for (const next of neighbours[node]) if (!parents.has(next)) parents.set(next, node)
  const root = hierarchy(centre, node => [...neighbours[node]].filter(next => parents.get(next) === node))
  // Nodes without a path to the centre get no place here. The simulation gives them one.
  const places = neighbours.map(() => ({}) as Point)
  for (const { data, x: angle, depth } of tree<number>().size([2 * Math.PI, 1])(root))
    places[data] = { x: Math.cos(angle) * depth * distance, y: Math.sin(angle) * depth * distance }
  return places
}

function settled(nodes: Body[], { strength, reach, theta, distance }: Settings, springs: Spring[], edge = 0) {
  /**
   * Moves the nodes that have no fixed place out of a circle. The circle contains the nodes with a fixed place, and its
   * radius is `edge`.
   */
  function outside() {
    for (const node of edge ? nodes : []) {
      const stretch = edge / Math.hypot(node.x!, node.y!)
      if (node.fx == null && stretch > 1) Object.assign(node, { x: node.x! * stretch, y: node.y! * stretch })
    }
  }
  forceSimulation(nodes)
    .stop()
    .alphaDecay(1 - 0.001 ** (1 / STEPS))
    .force('charge', forceManyBody().strength(strength).distanceMax(reach).theta(theta))
    .force('link', forceLink(springs).distance(distance))
    .force('collide', forceCollide(35).iterations(2))
    .force('x', forceX().strength(0.02))
    .force('y', forceY().strength(0.02))
    .force('outside', outside)
    .tick(STEPS)
  // Links act as springs. In a large graph they may have pulled some nodes onto each other. A second simulation without
  // links moves these nodes apart.
  forceSimulation(nodes).stop().force('collide', forceCollide(35).iterations(2)).force('outside', outside).tick(30)
}

/**
 * The positions at which the nodes start if some nodes have a fixed place (`held`). The neighbours of these nodes start
 * farther from the chart's middle, in the same direction. Example: the neighbours of a fixed node on the right start
 * farther to the right.
 */
function startBehind(neighbours: Set<number>[], held: Map<number, Point>, edge: number) {
  const nodes: Body[] = neighbours.map((_, node) => {
    const { x, y } = held.get(node) ?? {}
    return { x, y, fx: x, fy: y }
  })
  const reached = new Set(held.keys())
  for (const node of reached) {
    const { x, y } = nodes[node]
    const next = [...neighbours[node]].filter(other => !reached.has(other))
    for (const [index, other] of next.entries()) {
      const angle = Math.atan2(y!, x!) + (index - (next.length - 1) / 2) * 0.03
      const distance = Math.max(edge, Math.hypot(x!, y!) + 100)
      Object.assign(nodes[other], { x: Math.cos(angle) * distance, y: Math.sin(angle) * distance })
      reached.add(other)
    }
  }
  return nodes
}

/** Returns the positions of the nodes at the end of the simulation. The same input always gives the same positions. */
export function placesOf({ count, links, held = [] }: ForceInput): Point[] {
  const neighbours = Array.from({ length: count }, () => new Set<number>())
  for (const [a, b] of links) {
    neighbours[a].add(b)
    neighbours[b].add(a)
  }
  const leaves = neighbours.map(all => [...all].filter(other => neighbours[other].size === 1).length)
  const settings = settingsFor(count, Math.max(...leaves))
  const still = new Map(held)
  const edge = held.length && Math.max(...held.map(([, { x, y }]) => Math.hypot(x, y))) + 90
  const nodes: Body[] = held.length ? startBehind(neighbours, still, edge) : startOf(neighbours, settings.distance)
  // Several links between the same two nodes act as a single spring.
  const springs = neighbours.flatMap((all, source) =>
    [...all].flatMap(target => (source < target ? { source: nodes[source], target: nodes[target] } : [])),
  )
  // Fixed nodes whose neighbours are all fixed too are left out of the simulation.
  const moving = springs.filter(({ source, target }) => source.fx == null || target.fx == null)
  const taking = new Set([...nodes.filter(node => node.fx == null), ...moving.flatMap(Object.values)])
  settled([...taking], settings, moving, edge)
  return nodes.map(({ x, y }) => ({ x: x!, y: y! }))
}
