// The trees on the settings page: the types of clues, and the kinds of related enterprises. The service has codes only
// for the leaves. So the app makes a code for each node from its position in the tree.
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
  /** The number of ticked types of property ("财产类型"). `estateClueTypeCount` is the number of ticked types of clues. */
  clueTypeCount?: number | null
  estateClueTypeCount?: number | null
  clueTypeBos?: ClueTypeBo[] | null
}

export interface RelateSettings {
  selectedRelateEntCount?: number | null
  relateEntBo?: RelateEntBo[] | null
}

export interface TickNode extends TreeSource {
  /** The service's code for a leaf. */
  sent?: Code
  /** Whether a leaf is ticked in the saved settings. For a node with children, this value isn't used. */
  ticked: boolean
  children: TickNode[]
}

function treeOf<Bo extends { selectedStatus?: Ticked }>(
  all: Bo[] | null | undefined,
  read: (bo: Bo) => [name?: string | null, sent?: Code, children?: Bo[] | null],
  above = '',
): TickNode[] {
  return (all ?? []).map((bo, index) => {
    const [name, sent, children] = read(bo)
    const code = `${above}/${index}`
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

/** The codes of all leaves that aren't ticked. The service expects these, and not the ticked leaves. */
export function unticked(tree: TickNode[], ticks: readonly string[]) {
  const nodes = copyTree(tree)
  markOnly(nodes, ticks)
  return leaves(nodes, false).map(({ sent }) => sent)
}
