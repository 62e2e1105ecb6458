import { hierarchy, tree } from 'd3-hierarchy'
import { cutText } from '@/common/text/values'
import { seemsPerson } from '../chart'
import { widthOf } from '../surface/measure'
import { arrowhead, centred, nearestFirst, polygon, rect, shapes, stroke, text } from '../surface/scene'
import type { Point, Scene, SceneLink, SceneNode } from '../surface/scene'
import type { Figure } from '../surface/words'
import { shownChildren, signOf, type Branch } from './useLazyTree'

export interface EquityTreeNode {
  entName?: string | null
  pid?: string | null
  type?: string | null
  invInsto?: Figure
  detailCount?: number | null
  isKey?: unknown
  state?: unknown
  financingRound?: unknown
  repeated?: unknown
  children?: EquityTreeNode[] | null
}

export const ROOT = 'root'

const LEVEL = 160

/**
 * Up to this many shareholders are centred above the subject. If there are more, the second one is placed directly
 * above the subject, so that the first three are on the screen. The same goes for the investments below the subject.
 */
const MOST_AROUND = 3

// prettier-ignore
const colors = {
  theme: '#1778FF', person: '#FF4040', personSign: '#FF4D4D', name: '#333', mark: '#999', link: '#cccccc',
  key: '#FA6B64', round: '#e9f3ff', state: '#FF722D', stateGround: '#FFEEE5',
}

export const isPerson = ({ pid, entName }: EquityTreeNode) => seemsPerson(pid, entName ?? '')

/** Whether the server has set a mark, such as `isKey`. It may send 0 as a text. */
const isSet = (mark: unknown) => Boolean(mark) && mark !== '0'

/** The name of the last round of financing. The server may also send a number, which has no known meaning. */
const roundOf = ({ financingRound: round }: EquityTreeNode) =>
  typeof round === 'string' && Number.isNaN(Number(round)) ? round : undefined

/**
 * The box of a node that recurs in the tree has an extra line "[Recurring]". Returns the height of this line, in px.
 */
const liftOf = ({ repeated }: EquityTreeNode) => (isSet(repeated) ? 14 : 0)

function rootNode(name: string): SceneNode {
  const width = 20 * Math.max(name.length, 2)
  const box = { x: -width / 2, y: -20, width, height: 30 }
  const drawn = [rect(box, colors.theme, { rx: 4, stroke: colors.theme }), text(name, 0, 0, 13, '#fff', centred)]
  return { key: ROOT, name, x: 0, y: 0, box, shapes: drawn }
}

// prettier-ignore
const keyBadge = (y: number) => [
  rect({ x: -40, y, width: 80, height: 18 }, colors.key, { rx: 2 }),
  polygon([[0, y + 23], [-5, y + 18], [5, y + 18]], colors.key),
  text('最终受益人', 0, y + 13, 10, '#fff', centred),
]

const stateBadge = (y: number) => [
  rect({ x: 55, y, width: 30, height: 18 }, colors.stateGround, { rx: 2 }),
  text('注销', 70, y + 13, 11, colors.state, centred),
]

function roundBadge(round: string, y: number) {
  const words = `融资轮次：${round}`
  const width = Math.max(178, widthOf(words, 12) + 8)
  return [
    rect({ x: -width / 2, y, width, height: 20 }, colors.round, { rx: 2 }),
    text(words, 0, y + 15, 12, colors.theme, centred),
  ]
}

/**
 * The box of a node, and what is drawn around the box: badges, the share, and the "+" button. The position of each of
 * them depends on which others the node has, and on whether its name takes two lines.
 */
function looksOf(branch: Branch<EquityTreeNode>, isHolder: boolean, redSigns: boolean) {
  const { record } = branch
  const round = roundOf(record)
  const name = record.entName ?? ''
  const isFirstHolder = isHolder && branch.depth === 1
  const characters = Array.from(name)
  const isLong = characters.length > 10
  const isLow = isPerson(record) || (isFirstHolder && !isLong)
  const lift = liftOf(record)
  const isKey = isSet(record.isKey)
  const top = (isLow ? -15 : -30) - lift
  const [x, width] = characters.length < 5 ? [-60, 122] : [-74, 148]
  const nameBox = { x, y: top, width, height: (isLong ? 56 : 40) + lift }
  const border = isPerson(record) ? colors.person : colors.theme
  const share = parseFloat(String(record.invInsto))
  const shareLine = isHolder ? 58 : (isKey ? -60 : -52) - lift
  const above = (isFirstHolder ? -44 : -45) - lift - (isKey ? 22 : 0)
  const below = round && isLong ? 55 : 40
  const sign = redSigns && record.type === 'P' ? colors.personSign : colors.theme
  return {
    name,
    box: { x: -89, y: -76 - lift, width: 178, height: 140 + lift },
    nameBox,
    shapes: shapes(
      rect(nameBox, '#fff', { rx: 4, stroke: border }),
      lift && text('[Recurring]', 0, top + 15, 10, colors.mark, centred),
      text(characters.slice(0, 10).join(''), 0, isLow ? 10 : isLong ? -8 : -5, 13, colors.name, centred),
      isLong &&
        text(
          cutText(characters.slice(10).join(''), 10),
          0,
          14,
          characters.length > 20 ? 12.5 : 13,
          colors.name,
          centred,
        ),
      isKey && keyBadge(-56 - lift),
      round && roundBadge(round, isLong ? 25 : isHolder ? 18 : 9),
      isSet(record.state) && stateBadge((isHolder ? -40 : -50) - lift),
      !Number.isNaN(share) && text(`${share}%`, 7, shareLine, 10, colors.theme),
    ),
    control:
      Number(record.detailCount) > 0
        ? { x: 0, y: isHolder ? above : below, state: signOf(branch), radius: 8, color: sign }
        : undefined,
  }
}

/** Draws a link with two corners. Its arrow always points down, from the shareholder to the enterprise. */
const elbow = (tipBelowChild: number) => (from: Point, to: Point) => {
  const middle = (from.y + to.y) / 2
  const tip = { x: to.x, y: to.y + tipBelowChild }
  return [
    stroke(`M${from.x},${from.y}V${middle}H${to.x}V${to.y}`, colors.link),
    arrowhead({ x: tip.x, y: tip.y - 1 }, tip, 10, colors.theme),
  ]
}

/** The subject stands at (0, 0), its investments below it and its shareholders above. */
export function penetrationScene(
  name: string,
  trees: { held: Branch<EquityTreeNode>; holders?: Branch<EquityTreeNode> },
): Scene {
  const nodes = [rootNode(name)]
  const links: SceneLink[] = []
  for (const root of trees.holders ? [trees.holders, trees.held] : [trees.held]) {
    const isHolder = root === trees.holders
    const laidOut = tree<Branch<EquityTreeNode>>().nodeSize([200, 0])(hierarchy(root, shownChildren))
    const level = laidOut.children ?? []
    const middle = level.length > MOST_AROUND ? level[1].x : 0
    for (const { data: branch, x, depth } of laidOut.descendants().slice(1)) {
      const { key, record } = branch
      const [parent, whose] = depth === 1 ? [ROOT, name] : [branch.parent!.key, branch.parent!.record.entName ?? '']
      nodes.push({
        key,
        parent,
        relation: `${whose}的${isHolder ? '股东' : '对外投资'}`,
        x: x - middle,
        y: depth * (isHolder ? -LEVEL : LEVEL),
        ...looksOf(branch, isHolder, !trees.holders),
      })
      links.push({ key, from: parent, to: key, draw: elbow(isHolder ? 80 : -30 - liftOf(record)) })
    }
  }
  const nextToIt = nodes.filter(({ parent }) => parent === ROOT)
  return { nodes, links, first: [ROOT, ...nearestFirst(nextToIt, nodes[0])] }
}

/** The highlight of a touched node: its links in the theme colour, and the nodes at their ends. */
export function touchedPart({ nodes, links }: Scene, key: string) {
  const own = links.filter(({ from, to }) => from === key || to === key)
  const ends = new Set(own.flatMap(({ from, to }) => [from, to]))
  const colored = (link: SceneLink): SceneLink => ({
    ...link,
    draw: (from, to) =>
      link.draw(from, to).map(shape => ({ ...shape, attributes: { ...shape.attributes, stroke: colors.theme } })),
  })
  return { dims: false, nodes: nodes.filter(node => ends.has(node.key)), links: own.map(colored) }
}
