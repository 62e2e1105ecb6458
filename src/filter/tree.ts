/** A node as it comes from the server or the region tree. It can have more fields, which `copyTree` keeps. */
export interface TreeSource {
  code: string
  name: string
  children?: readonly TreeSource[] | null
}

/** A node that the user can tick. A node with children is ticked if all its children are ticked. */
export interface TreeNode {
  code: string
  name: string
  children: TreeNode[] | null
  checked: boolean
}

type Markable<Source extends TreeSource> = Omit<Source, 'children' | 'checked'> & {
  children: Markable<Source>[] | null
  checked: boolean
}

/** A copy of the tree in which a page can mark nodes. At first, no node is marked. */
export function copyTree<Source extends TreeSource>(nodes: readonly Source[]): Markable<Source>[] {
  return nodes.map(node => ({
    ...node,
    children: node.children?.length ? copyTree(node.children as readonly Source[]) : null,
    checked: false,
  }))
}

function mark(node: TreeNode, checked: boolean) {
  node.checked = checked
  node.children?.forEach(child => mark(child, checked))
}

function markParents(nodes: readonly TreeNode[]) {
  for (const node of nodes) {
    if (!node.children?.length) continue
    markParents(node.children)
    node.checked = node.children.every(child => child.checked)
  }
}

/** Marks or unmarks a node and all below it. A partly marked node becomes fully marked. */
export function toggle(nodes: readonly TreeNode[], node: TreeNode) {
  mark(node, markOf(node) !== 'all')
  markParents(nodes)
}

export type Mark = 'all' | 'half' | 'none'

export function markOf(node: TreeNode): Mark {
  if (!node.children?.length) return node.checked ? 'all' : 'none'
  const marks = new Set(node.children.map(markOf))
  return marks.size === 1 ? [...marks][0] : 'half'
}

/** Marks the nodes with these codes and all below them, and nothing else. */
export function markOnly(nodes: readonly TreeNode[], codes: readonly string[]) {
  const markList = (list: readonly TreeNode[], aboveMarked: boolean) =>
    list.forEach(node => {
      node.checked = aboveMarked || codes.includes(node.code)
      markList(node.children ?? [], node.checked)
    })
  markList(nodes, false)
  markParents(nodes)
}

/** The marked nodes, in tree order. If all cities of a province are marked, only the province is in the list. */
export function covering<Node extends TreeNode>(nodes: readonly Node[]): Node[] {
  return nodes.flatMap(node => (markOf(node) === 'all' ? [node] : covering((node.children ?? []) as Node[])))
}

/** The nodes without children, in tree order. `checked` picks only the marked or only the unmarked ones. */
export function leaves<Node extends TreeNode>(nodes: readonly Node[], checked?: boolean): Node[] {
  return nodes.flatMap(node => {
    if (node.children?.length) return leaves(node.children as Node[], checked)
    return checked === undefined || node.checked === checked ? [node] : []
  })
}

export const holdsWord = ({ name, children }: TreeSource, word: string): boolean =>
  (name ?? '').includes(word) || Boolean(children?.some(child => holdsWord(child, word)))

interface WholeName {
  name: string
  shortName: string
}

/**
 * A copy of the tree in which the children of a node can begin with an entry for the whole node, such as "安徽省全省" under
 * "安徽省". `any` adds a first node that filters nothing: with ['全国', '不限'], the node "全国" with the child "不限".
 */
export function withWhole<Source extends TreeSource>(
  nodes: readonly Source[],
  whole: (node: Source, depth: number) => WholeName | null,
  any?: readonly [top: string, child: string],
): Source[] {
  const copy = (list: readonly Source[], depth: number): Source[] =>
    list.map(node => {
      const names = whole(node, depth)
      const children = copy((node.children ?? []) as readonly Source[], depth + 1)
      if (names) children.unshift({ ...node, ...names, children: null })
      return { ...node, children: children.length ? children : null }
    })
  if (!any) return copy(nodes, 0)
  const [top, child] = any.map(name => ({ code: '', name, shortName: name, pcode: '', children: null }))
  return [{ ...top, children: [child] } as unknown as Source, ...copy(nodes, 0)]
}

/** The nodes from the top of the tree down to the node with this code. Empty if the tree has no such node. */
export function pathTo<Source extends TreeSource>(nodes: readonly Source[], code: string): Source[] {
  for (const node of nodes) {
    if (node.code === code) return [node]
    const below = pathTo((node.children ?? []) as readonly Source[], code)
    if (below.length) return [node, ...below]
  }
  return []
}

/**
 * Like `pathTo`, but finds only a node without children. In a tree made by `withWhole`, a parent and its first child
 * have the same code, and `pathTo` would stop at the parent.
 */
export function pathToLeaf<Source extends TreeSource>(nodes: readonly Source[], code: string): Source[] {
  const path = pathTo(nodes, code)
  const children = (path.at(-1)?.children ?? []) as readonly Source[]
  if (!children.length) return path
  const below = pathToLeaf(children, code)
  return below.length ? [...path, ...below] : []
}
