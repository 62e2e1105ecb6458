import { orZero } from '@/components/records/figure'
import { widthOf } from '../surface/measure'
import { around, arrowhead, centred, circle, lines, rect, shapes, stroke, text, towards } from '../surface/scene'
import type { Highlight, Point, Scene, SceneLink, SceneNode } from '../surface/scene'
import type { Figure } from '../surface/words'
import type { ForceInput } from './forces'
import { CLEAR, ON_FIRST_RING, ringsOf } from './rings'

export interface RelationNode {
  id: string
  name: string
  isPerson: boolean
}

interface RelationLink {
  sourceId: string
  targetId: string
  label: string
  color: string
  /** Whether the source is the legal representative of the target. */
  isLegal?: boolean
}

export interface RelationGraphData {
  nodes: RelationNode[]
  links: RelationLink[]
}

interface Relationship {
  srcId?: Figure
  dstId?: Figure
  type?: string | null
  properties?: { role?: string | null; percent?: Figure } | null
}

interface RelationGraphAnswer {
  nodes?: { id?: Figure; labels?: string[] | null; properties?: { name?: string | null } | null }[] | null
  relationships?: Relationship[] | null
}

// prettier-ignore
export const palette = {
  subject: 'rgb(255, 158, 0)', subjectBorder: '#EF941B', enterprise: 'rgb(78, 162, 240)', person: 'rgb(255, 96, 96)',
  link: 'rgb(255, 64, 64)', label: '#888',
}

function labelOf({ type, properties }: Relationship, ofPerson: boolean) {
  const role = properties?.role ?? ''
  const share = orZero(properties?.percent) ? '' : `${properties!.percent}%`
  if (ofPerson) return role ? role + share : '-'
  const words: Record<string, string> = { invest: '投资 ', shareholder: role, employ: role, legal: '法定代表人 ' }
  return Object.hasOwn(words, type ?? '') ? words[type!] + share : ''
}

export const relationsIn = ({ nodes, relationships }: RelationGraphAnswer, ofPerson: boolean): RelationGraphData => ({
  nodes: (nodes ?? []).flatMap(({ id, labels, properties }) =>
    id == null ? [] : { id: String(id), name: properties?.name ?? '', isPerson: labels?.[0] === 'person' },
  ),
  links: (relationships ?? []).map(link => ({
    sourceId: String(link.srcId),
    targetId: String(link.dstId),
    label: labelOf(link, ofPerson),
    color: palette.link,
    isLegal: link.type === 'legal',
  })),
})

/** Breaks a name into lines that fit into a node's circle. */
export function nameLines(name: string) {
  const characters = Array.from(name)
  const { length } = characters
  const part = (from: number, to?: number) => characters.slice(from, to).join('')
  if (length <= 5) return [name]
  if (length <= 9) return [part(0, -5), part(-5)]
  return [part(0, 4), part(4, 9), length <= 13 ? part(9) : `${part(9, 12)}..`]
}

/**
 * If a node has more highlighted links than this, all of them are drawn thin. Bold ones would merge into a red area
 * around the node.
 */
const MOST_BOLD = 60

const radiusOf = ({ isPerson }: RelationNode) => (isPerson ? 22.5 : 33)

interface LinkLooks {
  label: string
  color: string
  /** The radii of the two linked nodes. */
  radii: number[]
  aside: number
  /** The end of the link near which the label is placed. By default the label is in the middle of the link. */
  labelAt?: 'from' | 'to'
  isActive: boolean
  isBold: boolean
}

/**
 * Draws a link as a curve. The greater `aside` is, the more the curve bends away from the straight line. Links between
 * the same two nodes bend differently, so that their labels don't overlap.
 */
function drawLink({ label, color, radii, aside, labelAt, isActive, isBold }: LinkLooks) {
  return (from: Point, to: Point) => {
    const angle = Math.atan2(to.y - from.y, to.x - from.x)
    const beside = (distance: number) => ({
      x: (from.x + to.x) / 2 - Math.sin(angle) * distance,
      y: (from.y + to.y) / 2 + Math.cos(angle) * distance,
    })
    const length = Math.hypot(to.x - from.x, to.y - from.y) - radii[0] - radii[1]
    const fromEnd = labelAt ? Math.min(0.5, (CLEAR - 33 + widthOf(label, 12) / 2) / length) : 0.5
    const part = labelAt === 'to' ? 1 - fromEnd : fromEnd
    const bend = beside((aside * 0.4) / part / (1 - part))
    const [start, tip] = [towards(from, bend, radii[0]), towards(to, bend, radii[1])]
    const along = (axis: 'x' | 'y') =>
      start[axis] * (1 - part) ** 2 + bend[axis] * 2 * part * (1 - part) + tip[axis] * part ** 2
    const upright = (((angle * 180) / Math.PI + 270) % 180) - 90
    const transform = `translate(${along('x')},${along('y')}) rotate(${upright})`
    const ink = isActive ? color : palette.label
    return shapes(
      stroke(`M${start.x},${start.y}Q${bend.x},${bend.y} ${tip.x},${tip.y}`, color, isBold ? 1.5 : 0.3),
      arrowhead(bend, tip, isBold ? 9 : 6, color),
      label && isActive && rect(around(widthOf(label, 12) + 6, 16), '#fff', { transform, 'fill-opacity': 0.8 }),
      label && text(label, 0, 4, 12, ink, { ...centred, transform, 'fill-opacity': isActive ? 1 : 0.8 }),
    )
  }
}

/**
 * Returns the `input` for the layout; `sceneOf`, which turns the layout's result into a scene; and `partOf`, which
 * picks the part to highlight. If `rings` is true, all nodes that are linked to the subject are placed on rings around
 * the subject.
 */
export function relationDrawing(graph: RelationGraphData, subjectId: string, noLabel: string, rings: boolean) {
  const nodes = [...new Map(graph.nodes.map(node => [node.id, node])).values()]
  const numbers = new Map(nodes.map(({ id }, number) => [id, number]))
  const links = graph.links.flatMap(link => {
    const [a, b] = [numbers.get(link.sourceId), numbers.get(link.targetId)]
    return a === undefined || b === undefined || a === b ? [] : { ...link, a, b, pair: String([a, b].sort()) }
  })
  const twins = new Map<string, number[]>()
  links.forEach(({ pair }, number) => twins.set(pair, [...(twins.get(pair) ?? []), number]))

  const subject = rings ? numbers.get(subjectId) : undefined
  const spokes = links.filter(({ a, b }) => a === subject || b === subject)
  const neighbours = new Set(
    [...spokes.filter(link => link.isLegal), ...spokes].map(({ a, b }) => (a === subject ? b : a)),
  )

  function heldPlaces(): ForceInput['held'] {
    if (subject === undefined) return undefined
    const places = ringsOf(neighbours.size, {
      lanes: Math.max(...spokes.map(({ pair }) => twins.get(pair)!.length)),
      label: Math.max(...spokes.map(({ label }) => widthOf(label, 12))),
    })
    return [[subject, { x: 0, y: 0 }], ...[...neighbours].map((node, index): [number, Point] => [node, places[index]])]
  }
  const input: ForceInput = { count: nodes.length, links: links.map(({ a, b }) => [a, b]), held: heldPlaces() }

  function linkOf(number: number, isActive = false, isBold = false): SceneLink {
    const { sourceId, targetId, label, color, a, b, pair } = links[number]
    const all = twins.get(pair)!
    const aside = (all.indexOf(number) - (all.length - 1) / 2) * (a < b ? 20 : -20)
    const radii = [radiusOf(nodes[a]), radiusOf(nodes[b])]
    const labelAt = a === subject ? 'to' : b === subject ? 'from' : undefined
    const words = label || (isActive ? noLabel : '')
    const draw = drawLink({ label: words, color, radii, aside, labelAt, isActive, isBold })
    const name = `${nodes[a].name} ${label} ${nodes[b].name}`
    return { key: String(number), from: sourceId, to: targetId, name, draw }
  }

  function nodeOf(node: RelationNode, place: Point, look?: 'selected' | 'hovered'): SceneNode {
    const { id, name, isPerson } = node
    const radius = radiusOf(node)
    const fill = id === subjectId ? palette.subject : isPerson ? palette.person : palette.enterprise
    const rows = nameLines(name)
    const size = Math.min(12, (12 * (2 * radius - 5)) / Math.max(...rows.map(row => widthOf(row, 12))))
    const drawn = shapes(
      look === 'selected' && circle(radius + 6, fill, { 'fill-opacity': 0.5 }),
      circle(radius, fill, { stroke: id === subjectId ? palette.subjectBorder : fill }),
      look === 'hovered' && circle(radius, '#fff', { 'fill-opacity': 0.1 }),
      lines(rows, size, size + 1, '#fff'),
    )
    return { key: id, name, x: place.x, y: place.y, box: around(2 * radius, 2 * radius), shapes: drawn }
  }

  function sceneOf(places: Point[]): Scene {
    const lengths = links.map(({ a, b }) => Math.hypot(places[a].x - places[b].x, places[a].y - places[b].y))
    // Long links are drawn first, so that the labels of shorter links are drawn over them.
    const order = [...links.keys()].sort((a, b) => lengths[b] - lengths[a])
    const nearest = [...neighbours].slice(0, ON_FIRST_RING)
    return {
      nodes: nodes.map((node, number) => nodeOf(node, places[number])),
      links: order.map(number => linkOf(number)),
      first: numbers.has(subjectId) ? [subjectId, ...nearest.map(number => nodes[number].id)] : undefined,
    }
  }

  /** The part to highlight: a node with its links and neighbours, or one link with its two nodes. */
  function partOf(scene: Scene, lit: { node?: string; link?: string; selected?: string; hovered?: string }) {
    const own = scene.links.filter(({ key, from, to }) => key === lit.link || from === lit.node || to === lit.node)
    const ends = new Set([lit.node, ...own.flatMap(({ from, to }) => [from, to])])
    const withLook = (node: SceneNode) => {
      const look = node.key === lit.selected ? 'selected' : node.key === lit.hovered ? 'hovered' : undefined
      return look ? nodeOf(nodes[numbers.get(node.key)!], node, look) : node
    }
    return {
      nodes: scene.nodes.filter(({ key }) => ends.has(key)).map(withLook),
      links: own.map(({ key }) => linkOf(Number(key), true, own.length <= MOST_BOLD)),
    } satisfies Omit<Highlight, 'dims'>
  }

  return { input, sceneOf, partOf }
}
