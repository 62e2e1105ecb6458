import { orZero } from '@/components/records/figure'
import { graphQuestion, PERSON } from '../chart'
import { widthOf } from '../surface/measure'
import { rect, shapes, stroke, text, type Point, type Scene, type SceneNode } from '../surface/scene'
import { cutToFit, type Figure } from '../surface/words'
import { signOf, type Branch } from './useLazyTree'

export interface HolderTreeNode {
  id?: string | null
  name?: string | null
  nodeType?: Figure
  percent?: Figure
  amount?: Figure
  detailCount?: number | null
  isKey?: unknown
  children?: HolderTreeNode[] | null
}

export const structureQuestion = (tab: number, id: string, isFirst: boolean) =>
  graphQuestion(tab ? 'getInvest' : 'getHolders', { id, isFirst })

/**
 * Finds the tree in an answer of the server. `getHolders` sends the tree in the field `shareholder`. The answer of
 * `getInvest` is the tree itself.
 */
export const recordIn = (tab: number, data: HolderTreeNode & { shareholder?: HolderTreeNode }) =>
  tab ? data : data.shareholder

const colors = {
  theme: '#1778FF',
  person: '#FF4040',
  grey: '#E5E5E5',
  caption: '#808080',
  value: '#FF8900',
  sign: '#9CA0A8',
}

const HEIGHT = 55
const DEEPEST = 10

/**
 * How many characters of a name fit into a row, by the row's depth in the tree. Most rows without a "+" button have
 * room for one more character.
 */
const lengths = [25, 20, 20, 19, 18, 17, 17, 16, 16, 15, 15]

function mostOf({ depth, record }: Branch<HolderTreeNode>) {
  const hasRoom = depth > 0 && depth < DEEPEST && !(Number(record.detailCount) > 0)
  return (lengths[depth] ?? Infinity) + Number(hasRoom)
}

function figure(caption: string, value: Figure | undefined, unit: string, x: number, room: number) {
  const words = orZero(value) ? '--' : `${value}${unit}`
  const size = Math.min(12, (12 * room) / widthOf(caption + words, 12))
  return [text(caption, x, 16.5, size, colors.caption), text(words, x + 5 * size, 16.5, size, colors.value)]
}

function looksOf(branch: Branch<HolderTreeNode>, fullWidth: number, isSeen: boolean) {
  const { record, depth, children } = branch
  const name = record.name ?? ''
  const width = fullWidth - 10 * depth
  const box = { x: 0, y: -HEIGHT / 2, width, height: HEIGHT }
  const color = Number(record.nodeType) === PERSON ? colors.person : colors.theme
  const unfolds = depth < DEEPEST && (children.length > 0 || Number(record.detailCount) > 0)
  const x = unfolds ? 50 : 30
  return {
    name,
    box,
    shapes: shapes(
      rect(box, '#fff', { stroke: isSeen ? colors.grey : color }),
      rect({ ...box, width: 12 }, color),
      text(cutToFit(name, mostOf(branch), 14, width - x - 6), x, depth ? -6 : 5, 14, colors.theme),
      depth > 0 && figure('持股比例：', record.percent, '%', x, 156 - x),
      depth > 0 && depth < DEEPEST && figure('认缴金额：', record.amount, '万元', 160, width - 166),
    ),
    control: unfolds ? { x: 30, y: 0, state: signOf(branch), radius: 8.5, color: colors.sign } : undefined,
  }
}

const bracket = (from: Point, to: Point) => [
  stroke(`M${from.x},${from.y}H${from.x + (to.x - from.x) / 8}V${to.y}H${to.x}`, colors.grey),
]

/**
 * Draws the branches as a list of rows, indented by their depth. A row has a grey border if its key is in `seen`, and a
 * coloured border if the row is new.
 */
export function structureScene(rows: Branch<HolderTreeNode>[], tab: number, width: number, seen: Set<string>): Scene {
  let y = -HEIGHT
  const nodes = rows.map((branch, index): SceneNode => {
    const { key, depth, parent } = branch
    const before = rows[index - 1]
    y += HEIGHT + (before?.depth && before.record.isKey && before.record.children ? 35 : 10)
    const relation = parent && `${parent.record.name ?? ''}的${tab ? '对外投资' : '股东'}`
    return { key, parent: parent?.key, relation, x: 10 * depth, y, ...looksOf(branch, width, seen.has(key)) }
  })
  return { nodes, links: nodes.slice(1).map(({ key, parent }) => ({ key, from: parent!, to: key, draw: bracket })) }
}
