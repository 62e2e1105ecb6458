/*
 * Turns the groups of records around an enterprise into a chart that grows to both sides of its
 * name. `categoriesOf` picks the groups that have a caption, `entryOf` makes nodes of a group and
 * its visible items, and `compositionScene` places and links them. Entries are a snapshot of a
 * category's `shown` and `folded`, so after a change of either, the entries and the scene must be
 * built again. The d3 tree gives only the vertical positions; the columns depend on the measured
 * width of the texts.
 */
import { hierarchy, tree } from 'd3-hierarchy'
import { cutText } from '@/common/text/values'
import { widthOf } from '../surface/measure'
import { around, centred, circle, nearestFirst, polygon, rect, shapes, stroke, text } from '../surface/scene'
import type { Point, Scene, SceneLink, SceneNode } from '../surface/scene'
import { isGiven, type Figure } from '../surface/words'

export interface Item {
  id?: string | null
  name?: string | null
  nodeType?: number | null
  percent?: Figure
  attName?: string | null
}

export interface EnterpriseGraph {
  name?: string | null
  children?: { nodeType?: number | null; children?: Item[] | null }[] | null
}

/** A side of the chart, or the direction of an arrow: 1 is right, -1 is left. */
type Side = 1 | -1

// prettier-ignore
const tones = {
  blue: ['#E4E9FE', '#718cff'], red: ['#FDE6EA', '#ff6e87'], yellow: ['#FEF6DC', '#e1c157'],
  teal: ['#EBF6F6', '#51c7c7'], violet: ['#EDE3FD', '#a572f5'], pale: ['#E4E9FE', '#E4E9FE'],
}

// prettier-ignore
const colors = {
  theme: '#1778FF', link: '#CCCCCC', arrow: 'rgb(57, 123, 255)', sign: 'rgb(153, 153, 153)',
  item: '#484E59', mark: 'rgb(33, 150, 243)', bracket: '#999', percent: '#F9AD14',
}

// prettier-ignore
const codeList: Record<number, { name: string; side: Side; point: Side; tone: keyof typeof tones } | undefined> = {
  101: { name: '法定代表人', side: 1, point: -1, tone: 'blue' },
  102: { name: '实际控制人', side: 1, point: -1, tone: 'red' },
  103: { name: '最终受益人', side: 1, point: -1, tone: 'yellow' },
  104: { name: '股东', side: 1, point: -1, tone: 'teal' },
  105: { name: '高管', side: 1, point: -1, tone: 'violet' },
  106: { name: '对外投资', side: 1, point: 1, tone: 'blue' },
  107: { name: '控股企业', side: -1, point: -1, tone: 'blue' },
  108: { name: '对外担保', side: -1, point: -1, tone: 'pale' },
  109: { name: '分支机构', side: -1, point: -1, tone: 'red' },
  110: { name: '供应商', side: -1, point: 1, tone: 'yellow' },
  111: { name: '客户', side: -1, point: -1, tone: 'teal' },
  112: { name: '历史对外投资', side: -1, point: -1, tone: 'violet' },
  113: { name: '历史法人', side: -1, point: 1, tone: 'pale' },
  114: { name: '历史股东', side: -1, point: 1, tone: 'blue' },
}

/** A long name counts as visible if its first three characters are on the screen. This is their width in px. */
const START = 3 * 15

const FIRST = 10
const MORE = 5

/**
 * Groups whose `nodeType` is missing or not in `codeList` are dropped. The key is the index in the
 * full list, so two groups of the same type still get different keys.
 */
export const categoriesOf = ({ children }: EnterpriseGraph) =>
  (children ?? []).flatMap(({ nodeType, children: items }, index) => {
    const row = codeList[nodeType ?? 0]
    return row ? { ...row, key: String(index), items: items ?? [], shown: FIRST, folded: false } : []
  })

export type Category = ReturnType<typeof categoriesOf>[number]

/** Returns how many items of a category are visible after the user has tapped "展开" (show more) or "收起" (show fewer). */
export const nextShown = ({ shown, items }: Category) => (shown < items.length ? shown + MORE : FIRST)

/**
 * Any node except the enterprise in the middle: a category, an item of a category, or a marker after a category's
 * items. The marker is the button "展开" (show more) or "收起" (show fewer).
 */
export interface Entry {
  /**
   * For example `2` for a category, `2.0` for its first item and `2.more` for its marker.
   * `compositionScene` needs the dot to tell items and markers from categories.
   */
  key: string
  category: Category
  kind: 'category' | 'item' | 'marker'
  item?: Item
  children?: Entry[]
}

export function entryOf(category: Category): Entry {
  const { key, items, shown, folded } = category
  const children = items.slice(0, shown).map((item, index): Entry => {
    return { key: `${key}.${index}`, category, kind: 'item', item }
  })
  // This compares with `FIRST` rather than `shown`, so the marker remains when all items are
  // visible. With 12 items, `shown` goes from 10 to 15 and then back to 10.
  if (items.length > FIRST) children.push({ key: `${key}.more`, category, kind: 'marker' })
  return { key, category, kind: 'category', children: folded ? [] : children }
}

type Piece = [words: string, size: number, color: string]

/**
 * A box with texts. It extends away from the middle of the chart: from the node's position to the right if `side` is 1,
 * and to the left if `side` is -1.
 */
function label(name: string, side: Side, pieces: Piece[], look: { inset: number; fill: string; border?: string }) {
  // A leading space is not measured, but stands for a gap of 4 px before the piece.
  const widths = pieces.map(([words, size]) => widthOf(words.trim(), size) + (words.startsWith(' ') ? 4 : 0))
  const length = widths.reduce((sum, width) => sum + width, 0)
  // With an inset of 5 the box is 25 px wider than its text. This leaves 20 px at the outer end,
  // where `categoryLooks` draws the fold sign.
  const width = length + Math.max(25, 2 * look.inset)
  const box = { x: side > 0 ? 0 : -width, y: -14, width, height: 28 }
  // Each text is anchored at its right end, so `end` must grow in the order of the pieces. With an
  // inset of 12.5 and widths of 40 and 30, the texts end at 52.5 and 82.5 on the right side, and
  // at -42.5 and -12.5 on the left.
  let end = side > 0 ? look.inset : -look.inset - length
  const texts = pieces.map(([words, size, color], index) => {
    return text(words.trim(), (end += widths[index]), 5, size, color, { 'text-anchor': 'end' })
  })
  const start = Math.min(width, look.inset + START)
  const nameBox = { ...box, x: side > 0 ? 0 : -start, width: start }
  return { name, box, nameBox, shapes: [rect(box, look.fill, { rx: 6, stroke: look.border }), ...texts] }
}

function categoryLooks({ name, side, point, tone, items, folded }: Category) {
  const looks = label(name, side, [[name, 14, '#000']], { inset: 5, fill: tones[tone][0] })
  // The arrow lies outside the box, towards the middle: from -20 to -11 on the right side, from 12
  // to 21 on the left.
  const left = side > 0 ? -20 : 12
  const [tip, base] = point > 0 ? [left + 9, left] : [left, left + 9]
  const x = side * (looks.box.width - 10)
  // prettier-ignore
  const more = shapes(
    polygon([[tip, 0], [base, -3], [base, 3]], colors.arrow),
    items.length && circle(5, 'none', { cx: x, stroke: colors.sign }),
    items.length && stroke(`M${x - 3},0h6${folded ? `M${x},-3v6` : ''}`, colors.sign),
  )
  return { ...looks, expanded: items.length ? !folded : undefined, shapes: [...looks.shapes, ...more] }
}

function itemLooks({ side, tone }: Category, { name, attName, percent }: Item) {
  const pieces: Piece[] = [[cutText(name ?? '', 20), 14, attName ? '#000' : colors.item]]
  if (attName) pieces.push([` ${attName}`, 12, '#fff'])
  // A share of 0 is drawn as "0%", while null and an empty text add nothing.
  if (isGiven(percent))
    pieces.push([' [', 12, colors.bracket], [` ${percent}%`, 12, colors.percent], [' ]', 12, colors.bracket])
  return label(name ?? '', side, pieces, { inset: 12.5, fill: attName ? colors.mark : '#fff', border: tones[tone][1] })
}

function markerLooks({ name, side, tone, items, shown }: Category) {
  // This is negative if `shown` exceeds the list: 12 items with 15 shown give -3, so the marker
  // offers to show fewer.
  const hidden = items.length - shown
  const word = hidden > 0 ? '展开' : '收起'
  const pieces: Piece[] = [[word, 14, colors.item]]
  if (hidden > 0) pieces.push([` (${hidden > 999 ? '999+' : hidden})`, 14, colors.mark])
  return label(word + name, side, pieces, { inset: hidden > 0 ? 16 : 26, fill: '#fff', border: tones[tone][1] })
}

const looksOf = ({ kind, category, item }: Entry) =>
  kind === 'category' ? categoryLooks(category) : item ? itemLooks(category, item) : markerLooks(category)

/**
 * The line turns 20 px before its target, so the links from one node to a column share one
 * vertical line.
 */
const elbow = (side: Side) => (from: Point, to: Point) => [
  stroke(`M${from.x},${from.y}H${to.x - 20 * side}V${to.y}H${to.x}`, colors.link, 0.5),
]

/** The enterprise stands at (0, 0), with a column of categories on either side. Their items stand farther out. */
export function compositionScene(name: string, entries: Entry[]): Scene {
  const box = around(Math.max(name.length * 14 + 50, widthOf(name, 15) + 20), 30)
  const drawn = [rect(box, colors.theme, { rx: 5 }), text(name, 0, 5, 15, '#fff', centred)]
  const nodes: SceneNode[] = [{ key: 'root', name, x: 0, y: 0, box, shapes: drawn }]
  const links: SceneLink[] = []
  // The `x` of d3 becomes `y` here. Neighbours are 35 px apart if they are siblings without
  // children, otherwise 70 px. A folded category counts as childless.
  const layOut = tree<Entry>()
    .nodeSize([35, 20])
    .separation((a, b) => (a.parent === b.parent && !a.children && !b.children ? 1 : 2))

  for (const side of [1, -1] as const) {
    const children = entries.filter(({ category }) => category.side === side)
    const first = box.width / 2 + 97
    // A category's box is 25 px wider than its name, so 35 px stay free between the widest box and
    // the items. Without categories on this side the result is -Infinity, but then the loop below
    // does not run.
    const second = first + Math.max(...children.map(({ category }) => widthOf(category.name, 14))) + 60
    // The first descendant is the enterprise, which is in `nodes` already. Its key must be the
    // same there, as the links of the categories start from it.
    const [, ...below] = layOut(hierarchy({ key: 'root', children } as Entry)).descendants()
    for (const { data: entry, x: y, depth, parent } of below) {
      const [key, from] = [entry.key, parent!.data.key]
      const relation = entry.item && entry.category.name
      nodes.push({ key, parent: from, relation, x: side * (depth === 1 ? first : second), y, ...looksOf(entry) })
      links.push({ key, from, to: key, draw: elbow(side) })
    }
  }
  const items = nodes.filter(({ key, x }) => key.includes('.') && x > 0)
  return { nodes, links, first: ['root', ...nearestFirst(items, nodes[0])] }
}
