import { cutText } from '@/common/text/values'
import { widthOf } from '../surface/measure'
import {
  around,
  arrowhead,
  centred,
  circle,
  lines,
  nearestFirst,
  polygon,
  rect,
  shapes,
  stroke,
  text,
  towards,
} from '../surface/scene'
import type { Box, Highlight, Point, Scene, SceneLink, SceneNode } from '../surface/scene'
import { wrap } from '../surface/words'
import type { PathGraph, PathKind, PathLink, PathNode } from './graphs'
import type { RankInput, Ranks } from './ranks'

const RED = '#F66E65'
const BLUE = '#2D72FA'

/** `width` and `height` are the size of a node's box in px, including the padding. */
// prettier-ignore
export const pathLooks = {
  controllers: { width: 160, height: 40, ink: '#484E59', line: '#E5E5E5', labelSize: 12, mostScale: 3 },
  beneficiaries: { width: 180, height: 64, ink: '#484E59', line: '#ccc', labelSize: 14, mostScale: 2 },
  distribution: { width: 180, height: 50, ink: '#000', line: '#ccc', labelSize: 12, mostScale: 3 },
}

const TIP = { width: 180, height: 50, above: 70, step: 56 }

function styleOf(node: PathNode, kind: PathKind) {
  const isFirst = node.class === 'first-node' && !node.isSubject
  const isOwner = kind === 'beneficiaries' && node.type !== 'E'
  const isPerson = isFirst ? node.type !== 'E' : isOwner || (kind === 'controllers' && node.type === 'person')
  const isBlue = node.isSubject || node.class === 'blue' || (isFirst && !isPerson)
  return {
    isRound: isPerson && !node.isSubject && (isFirst || node.name.length <= 5),
    fill: isBlue ? BLUE : isPerson || node.class === 'red' ? RED : '#fff',
    name: isFirst ? cutText(node.name, 22, 21) : node.name,
  }
}

/**
 * The shapes that draw a node: a rectangle or circle, and the lines of text in it. The rectangle or circle grows with
 * the text.
 */
function looksOf(node: PathNode, kind: PathKind) {
  const look = pathLooks[kind]
  const { isRound, fill, name } = styleOf(node, kind)
  const rows = node.isSubject ? [name] : wrap(name, 14, isRound ? 70 : Math.min(160, look.width - 6))
  const [width, height] = [Math.max(...rows.map(row => widthOf(row, 14))), rows.length * 21]
  const radius = Math.max(35, Math.hypot(width, height) / 2 + 2)
  const subjectWidth = Math.max(15 * name.length + look.width - 160, width + 12)
  const box = isRound
    ? around(2 * radius, 2 * radius)
    : around(node.isSubject ? subjectWidth : look.width, Math.max(look.height, height + 6))
  const border = { stroke: fill === '#fff' ? BLUE : fill, 'stroke-width': 0.5 }
  const ground = isRound ? circle(radius, fill) : rect(box, fill, { rx: 8, ...border })
  return { box, isRound, shapes: [ground, ...lines(rows, 14, 21, fill === '#fff' ? look.ink : '#fff')] }
}

const tipsAbove = (box: Box) => Math.max(TIP.above, (box.height + TIP.height) / 2 + 6)

/**
 * A box around a node and the speech bubbles ("tips") above it. When the chart opens, this whole box should be on the
 * screen.
 */
function withTips(box: Box, tips = 0): Box {
  if (!tips) return box
  const height = tipsAbove(box) + (tips - 1) * TIP.step + (TIP.height + box.height) / 2
  return { x: -TIP.width / 2, y: box.height / 2 - height, width: TIP.width, height }
}

function tipsOver(node: SceneNode, tips: string[]) {
  const [x, y] = [TIP.width / 2, TIP.height / 2]
  const above = tipsAbove(node.box)
  // prettier-ignore
  const ground = polygon([[-x, -y], [x, -y], [x, y * 0.7], [x / 10, y * 0.7], [0, y], [-x / 10, y * 0.7], [-x, y * 0.7]], BLUE)
  return tips.map((name, index): SceneNode => ({
    key: `tip ${index} ${node.key}`,
    name,
    relation: node.name,
    pinnedTo: node.key,
    x: node.x,
    y: node.y - above - index * TIP.step,
    box: around(TIP.width, TIP.height),
    shapes: [ground, text(name, 0, 1, 14, '#fff', centred)],
  }))
}

type Outlined = Point & { box: Box; isRound: boolean }

/**
 * Links that end at the chart's subject join one horizontal line if there are at least `from` of them, or if the layout
 * is leaning (`isLeaning`). `above` is the distance between this line and the subject's box, in px.
 */
const SHARED = { from: 6, above: 14 }

/** Where the line from a node's middle to a point crosses the node's outline. */
function edgeOf({ box, isRound }: Outlined, middle: Point, point: Point) {
  const [right, down] = [Math.abs(point.x - middle.x), Math.abs(point.y - middle.y)]
  const part = Math.min(box.width / 2 / right, box.height / 2 / down, 1)
  return towards(middle, point, isRound ? box.width / 2 : part * Math.hypot(right, down))
}

const labelWidth = (label: string, kind: PathKind) => widthOf(label, pathLooks[kind].labelSize) + 6

/**
 * Draws a link through the points that the layout has reserved for it. `aside` shifts the link sideways, so that
 * several links between the same two nodes don't overlap. When the user drags a node, the bends of its links move
 * along.
 */
function drawLink(
  link: PathLink,
  kind: PathKind,
  ends: Outlined[],
  laidOut: Ranks['links'][number],
  aside: number,
  isShared: boolean,
) {
  const { labelSize, line } = pathLooks[kind]
  const [color, lineColor] = link.fromPerson ? [RED, RED] : [BLUE, line]
  const [upper, lower] = ends
  const width = labelWidth(link.label, kind)
  return (from: Point, to: Point) => {
    const moved = ({ x, y }: Point): Point => {
      const part = (y - upper.y) / (lower.y - upper.y)
      const shift = (axis: 'x' | 'y') => (from[axis] - upper[axis]) * (1 - part) + (to[axis] - lower[axis]) * part
      return { x: x + aside + shift('x'), y: y + shift('y') }
    }
    const way = laidOut.way.map(moved)
    if (isShared) {
      const y = to.y + lower.box.y - SHARED.above
      way.push({ x: way.at(-1)!.x, y }, { x: to.x, y })
    }
    const tip = edgeOf(lower, to, way.at(-1)!)
    const points = [edgeOf(upper, from, way[0]), ...way, tip].map(({ x, y }) => [x, y])
    const { x, y } = moved(laidOut.label)
    return shapes(
      stroke(points, lineColor),
      arrowhead(way.at(-1)!, tip, 8, color),
      link.label && rect({ x: x - width / 2, y: y - 9, width, height: 18 }, '#fff'),
      link.label && text(link.label, x, y + labelSize * 0.36, labelSize, color, centred),
    )
  }
}

/** Returns the `input` for the layout, and `sceneOf`, which turns the layout's result into a scene. */
export function layered({ nodes, links }: PathGraph, kind: PathKind) {
  const looks = nodes.map(node => looksOf(node, kind))
  const held = new Set(links.map(link => link.to))
  const subject = nodes.find(node => node.isSubject)?.key
  const ends = links.filter(link => link.to === subject)
  const firstPath = links.slice(0, links.indexOf(ends[0]) + 1).map(link => link.from)
  const twins = new Map<string, PathLink[]>()
  for (const link of links)
    twins.set(`${link.from}>${link.to}`, [...(twins.get(`${link.from}>${link.to}`) ?? []), link])
  const bundles = [...twins.values()]
  const laneOf = (bundle: PathLink[]) => Math.max(20, ...bundle.map(({ label }) => labelWidth(label, kind) + 4))

  const input: RankInput = {
    nodes: nodes.map((node, index) => {
      const { width, height } = looks[index].box
      const onTop = !held.has(node.key) && (kind === 'beneficiaries' ? node.type === 'P' : node.class === 'first-node')
      const tips = node.tips?.length ?? 0
      const room = tips && !onTop ? 2 * (10 + tips * TIP.step) : 0
      return { key: node.key, onTop, width: Math.max(width, tips && TIP.width - 30), height: height + room }
    }),
    links: bundles.map(bundle => {
      return { from: bundle[0].from, to: bundle[0].to, width: laneOf(bundle) * bundle.length, height: 18 }
    }),
    firstPath: subject ? [subject, ...firstPath] : [],
  }

  function sceneOf(ranks: Ranks): Scene {
    const isShared = ranks.isLeaning || ends.length >= SHARED.from
    const placed = nodes.map(({ key, name, tips }, index) => {
      const nameBox = withTips(looks[index].box, tips?.length)
      return { key, name, nameBox, ...looks[index], ...ranks.nodes[index] }
    })
    const byKey = new Map(placed.map(node => [node.key, node]))
    const drawn = bundles.flatMap((bundle, number) =>
      bundle.map((link, index): SceneLink => {
        const { from, to } = link
        const aside = (index - (bundle.length - 1) / 2) * laneOf(bundle)
        const nodes = [byKey.get(from)!, byKey.get(to)!]
        const draw = drawLink(link, kind, nodes, ranks.links[number], aside, isShared && to === subject)
        const name = `${nodes[0].name}持有${nodes[1].name}${link.label}`
        return { key: `${number}.${index}`, from, to, name, draw }
      }),
    )
    const first = subject && [subject, ...firstPath, ...nearestFirst(placed, byKey.get(subject)!)]
    return {
      nodes: placed.flatMap((node, index) => [node, ...tipsOver(node, nodes[index].tips ?? [])]),
      links: drawn,
      first: first ? [...new Set(first)] : undefined,
    }
  }

  return { input, sceneOf }
}

/**
 * Returns what to highlight after a tap on a node or on a speech bubble above it: this node, and all nodes and links on
 * the paths that lead down from it.
 */
export function partBelow({ nodes, links }: Scene, key: string): Highlight {
  const reached = new Set([key, nodes.find(node => node.key === key)?.pinnedTo])
  for (const upper of reached) for (const { from, to } of links) if (from === upper) reached.add(to)
  return {
    dims: true,
    nodes: nodes.filter(node => reached.has(node.key)),
    links: links.filter(link => reached.has(link.from)),
  }
}
