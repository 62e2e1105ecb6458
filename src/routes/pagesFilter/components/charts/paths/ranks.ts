import { Graph, layout } from '@dagrejs/dagre'
import type { Point, Size } from '../surface/scene'

/** Links are given once for two nodes, with the room that their labels need. */
export interface RankInput {
  nodes: (Size & { key: string; onTop: boolean })[]
  links: (Size & { from: string; to: string })[]
  /** The subject, and those by whom the first owner reaches it. */
  firstPath: string[]
}

/** In the order of the input. A link's way leaves out its ends. */
export interface Ranks {
  nodes: Point[]
  links: { label: Point; way: Point[] }[]
  /** Nodes stand below the first of their holders, not below their middle. */
  isLeaning: boolean
}

const TOP = 'top'

/** So wide a path can be read on the smallest phone. */
const MOST_WIDE = 490
/** Among more nodes every path is wider. To lay them out takes long on a phone, and happens once. */
const MANY = 100

function laidOut({ nodes, links }: RankInput, align?: 'DR') {
  const graph = new Graph().setGraph({ nodesep: 40, ranksep: 50, edgesep: 16, align })
  for (const { key, width, height } of nodes) graph.setNode(key, { width, height })
  for (const { from, to, width, height } of links) graph.setEdge(from, to, { width, height, labelpos: 'c' })
  // An unseen node pulls the top row into one rank, so that the layout keeps room for it there.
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
  // The layout may run either way; the first holder is to stand on the left.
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
