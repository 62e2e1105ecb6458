import { Graph, layout } from '@dagrejs/dagre'
import type { Point, Size } from '../surface/scene'

/** All links between the same two nodes are one link here, as large as the room that their labels need. */
export interface RankInput {
  nodes: (Size & { key: string; onTop: boolean })[]
  links: (Size & { from: string; to: string })[]
  /** The subject and the nodes on the first owner's path to it. */
  firstPath: string[]
}

/**
 * The places of the nodes and links, in the order of the input. `way` holds the bends of a link, without its two ends.
 */
export interface Ranks {
  nodes: Point[]
  links: { label: Point; way: Point[] }[]
  /** Whether each node stands straight below its outermost shareholder, and not centred below all of them. */
  isLeaning: boolean
}

const TOP = 'top'

/** The width up to which a path can be read on the smallest phone. */
const MOST_WIDE = 490
/**
 * With more nodes than this, the first path is almost always wider than `MOST_WIDE`. So the centred layout, which takes
 * long on a phone, isn't even tried.
 */
const MANY = 100

function laidOut({ nodes, links }: RankInput, align?: 'DR') {
  const graph = new Graph().setGraph({ nodesep: 40, ranksep: 50, edgesep: 16, align })
  for (const { key, width, height } of nodes) graph.setNode(key, { width, height })
  for (const { from, to, width, height } of links) graph.setEdge(from, to, { width, height, labelpos: 'c' })
  // An invisible node above all `onTop` nodes keeps them in one rank.
  for (const { key } of nodes.filter(node => node.onTop))
    graph.setNode(TOP, { width: 0, height: 0 }).setEdge(TOP, key, { weight: 1000 })
  return layout(graph)
}

function isWide(path: string[], graph: Graph) {
  const sides = path.map(key => graph.node(key)).flatMap(({ x, width }) => [x - width / 2, x + width / 2])
  return Math.max(...sides) - Math.min(...sides) > MOST_WIDE
}

/** Lays a graph out in ranks from top to bottom. */
export function ranksOf(input: RankInput): Ranks {
  const { nodes, links, firstPath } = input
  const centred = nodes.length > MANY ? undefined : laidOut(input)
  const isLeaning = !centred || isWide(firstPath, centred)
  const graph = isLeaning ? laidOut(input, 'DR') : centred
  // The library may put the first shareholder on either side. If it stands on the right, the layout is mirrored.
  const isMirrored = links.length > 0 && graph.node(links[0].from).x > graph.graph().width / 2
  const point = ({ x, y }: Point) => ({ x: isMirrored ? -x : x, y })
  return {
    nodes: nodes.map(({ key }) => point(graph.node(key))),
    links: links.map(({ from, to }) => {
      const edge = graph.edge(from, to)
      return { label: point(edge), way: edge.points.slice(1, -1).map(point) }
    }),
    isLeaning,
  }
}
