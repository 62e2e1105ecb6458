import { Graph, layout } from '@dagrejs/dagre'
import type { Point, Size } from '../surface/scene'

/**
 * The nodes and links that need a position. Several links between the same two nodes are a single entry in `links`,
 * which is wide enough for all their labels.
 */
export interface RankInput {
  nodes: (Size & { key: string; onTop: boolean })[]
  links: (Size & { from: string; to: string })[]
  /** The keys of all nodes on the path from one owner to the subject. This owner comes first in the server's answer. */
  firstPath: string[]
}

/**
 * The positions of the nodes and links, in the same order as in `RankInput`. `way` holds the points where a link bends.
 */
export interface Ranks {
  nodes: Point[]
  links: { label: Point; way: Point[] }[]
  /**
   * Whether each enterprise is placed directly below one of its shareholders. If false, each enterprise is centred
   * below all its shareholders.
   */
  isLeaning: boolean
}

const TOP = 'top'

/**
 * The greatest width of a path, in px. A wider path only fits on a phone's screen if its texts are too small to read.
 */
const MOST_WIDE = 490
/**
 * In a graph with more nodes than this, enterprises are never centred below their shareholders. If the centred layout
 * was too wide, a second layout would be needed, and each would be slow on a phone.
 */
const MANY = 100

function laidOut({ nodes, links }: RankInput, align?: 'DR') {
  const graph = new Graph().setGraph({ nodesep: 40, ranksep: 50, edgesep: 16, align })
  for (const { key, width, height } of nodes) graph.setNode(key, { width, height })
  for (const { from, to, width, height } of links) graph.setEdge(from, to, { width, height, labelpos: 'c' })
  // An invisible node above all `onTop` nodes keeps them in the same row.
  for (const { key } of nodes.filter(node => node.onTop))
    graph.setNode(TOP, { width: 0, height: 0 }).setEdge(TOP, key, { weight: 1000 })
  return layout(graph)
}

function isWide(path: string[], graph: Graph) {
  const sides = path.map(key => graph.node(key)).flatMap(({ x, width }) => [x - width / 2, x + width / 2])
  return Math.max(...sides) - Math.min(...sides) > MOST_WIDE
}

/** Arranges the nodes of a graph in rows from top to bottom. */
export function ranksOf(input: RankInput): Ranks {
  const { nodes, links, firstPath } = input
  const centred = nodes.length > MANY ? undefined : laidOut(input)
  const isLeaning = !centred || isWide(firstPath, centred)
  const graph = isLeaning ? laidOut(input, 'DR') : centred
  // The shareholder that the server lists first belongs on the left. If the library has placed it on the right, the
  // layout is mirrored.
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
