import { forceCollide, forceLink, forceManyBody, forceSimulation, forceX, forceY } from 'd3-force'
import { hierarchy, tree } from 'd3-hierarchy'
import type { Point } from '../surface/scene'

/** So many nodes, and links between their numbers. */
export interface ForceInput {
  count: number
  links: [number, number][]
}

const STEPS = 120

function chargeBySize(count: number) {
  if (count > 200) return { strength: -1600, reach: 500 }
  if (count % 50 === 0) return { strength: -600, reach: 330 }
  if (count > 150) return { strength: -1000, reach: 500 }
  if (count > 100) return { strength: -900, reach: 450 }
  return { strength: -800, reach: count > 50 ? 350 : 400 }
}

/** `leaves` is the most neighbours that any node has to itself. */
export function settingsFor(count: number, leaves: number) {
  const springs = count > 200 ? { theta: 0.6, distance: 100 } : { theta: 0, distance: 130 }
  if (leaves > 50 && leaves < 100) return { ...springs, strength: -2000, reach: 500 }
  if (leaves > 1000 && leaves < 2000) return { ...springs, strength: -4000, reach: 1500 }
  return { ...springs, ...chargeBySize(count) }
}

/** Rings around the best-connected node, each branch in a sector of its own: from there few links have to cross. */
function startOf(neighbours: Set<number>[], distance: number) {
  const centre = neighbours.reduce((best, { size }, node) => (size > neighbours[best].size ? node : best), 0)
  const parents = new Map<number, number | undefined>([[centre, undefined]])
  for (const node of parents.keys())
    for (const next of neighbours[node]) if (!parents.has(next)) parents.set(next, node)
  const root = hierarchy(centre, node => [...neighbours[node]].filter(next => parents.get(next) === node))
  // The simulation places those that no path reaches.
  const places = neighbours.map(() => ({}) as Point)
  for (const { data, x: angle, depth } of tree<number>().size([2 * Math.PI, 1])(root))
    places[data] = { x: Math.cos(angle) * depth * distance, y: Math.sin(angle) * depth * distance }
  return places
}

/** Where the nodes come to rest; the same each time. */
export function placesOf({ count, links }: ForceInput): Point[] {
  const neighbours = Array.from({ length: count }, () => new Set<number>())
  for (const [a, b] of links) {
    neighbours[a].add(b)
    neighbours[b].add(a)
  }
  const leaves = neighbours.map(all => [...all].filter(other => neighbours[other].size === 1).length)
  const { strength, reach, theta, distance } = settingsFor(count, Math.max(...leaves))
  const nodes = startOf(neighbours, distance)
  // Two links between the same nodes pull as one.
  const springs = neighbours.flatMap((all, source) =>
    [...all].flatMap(target => (source < target ? { source, target } : [])),
  )
  forceSimulation(nodes)
    .stop()
    .alphaDecay(1 - 0.001 ** (1 / STEPS))
    .force('charge', forceManyBody().strength(strength).distanceMax(reach).theta(theta))
    .force('link', forceLink(springs).distance(distance))
    .force('collide', forceCollide(35).iterations(2))
    .force('x', forceX().strength(0.02))
    .force('y', forceY().strength(0.02))
    .tick(STEPS)
  // In a crowd the springs have pressed some nodes into each other.
  forceSimulation(nodes).stop().force('collide', forceCollide(35).iterations(2)).tick(30)
  return nodes.map(({ x, y }) => ({ x, y }))
}
