// The two trees of the settings. Only their leaves have codes, so every node is known by its place.
import { copyTree, leaves, markOnly, type TreeSource } from '@/filter/tree'

type Code = string | number
type Ticked = number | boolean | null

interface ClueTypeBo {
  clueName?: string | null
  clueType?: Code
  selectedStatus?: Ticked
  subTypeBos?: ClueTypeBo[] | null
}

interface RelateEntBo {
  name?: string | null
  id?: Code
  selectedStatus?: Ticked
  subBos?: RelateEntBo[] | null
}

export interface ClueTypeSettings {
  estateClueFlowTypeCount?: number | null
  /** Of the types of property. */
  clueTypeCount?: number | null
  estateClueTypeCount?: number | null
  clueTypeBos?: ClueTypeBo[] | null
}

export interface RelateSettings {
  selectedRelateEntCount?: number | null
  relateEntBo?: RelateEntBo[] | null
}

export interface TickNode extends TreeSource {
  /** What the service calls a leaf. */
  sent?: Code
  /** As it is saved; that of a parent doesn't count. */
  ticked: boolean
  children: TickNode[]
}

function treeOf<Bo extends { selectedStatus?: Ticked }>(
  all: Bo[] | null | undefined,
  read: (bo: Bo) => [name?: string | null, sent?: Code, children?: Bo[] | null],
  above = '',
): TickNode[] {
  return (all ?? []).map((bo, place) => {
    const [name, sent, children] = read(bo)
    const code = `${above}/${place}`
    return { code, name: name ?? '-', sent, ticked: Boolean(bo.selectedStatus), children: treeOf(children, read, code) }
  })
}

export const clueTypeTree = (settings?: ClueTypeSettings) =>
  treeOf(settings?.clueTypeBos, bo => [bo.clueName, bo.clueType, bo.subTypeBos])

export const relateTree = (settings?: RelateSettings) =>
  treeOf(settings?.relateEntBo, bo => [bo.name, bo.id, bo.subBos])

export const savedTicks = (tree: TickNode[]) =>
  leaves(copyTree(tree))
    .filter(({ ticked }) => ticked)
    .map(({ code }) => code)

/** What is sent: the leaves that the ticks don't cover, in the tree's order. */
export function unticked(tree: TickNode[], ticks: readonly string[]) {
  const nodes = copyTree(tree)
  markOnly(nodes, ticks)
  return leaves(nodes, false).map(({ sent }) => sent)
}
