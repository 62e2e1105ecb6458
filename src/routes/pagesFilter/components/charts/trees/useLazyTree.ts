import { shallowReactive } from 'vue'
import { withoutGaps } from '@/common/api/gaps'
import type { MaybeQuestion } from '@/components/records/question'
import { askForChart } from '../chart'
import type { Control } from '../surface/scene'

export interface Branch<Row> {
  /** Made by the app. The id of the record can't be the key, as it may be missing, or occur twice in the tree. */
  key: string
  record: Row
  depth: number
  parent?: Branch<Row>
  children: Branch<Row>[]
  state: 'unloaded' | 'asked' | 'shown' | 'folded'
}

export const shownChildren = <Row>({ state, children }: Branch<Row>) => (state === 'shown' ? children : [])

/** Returns a branch and all visible branches below it, each parent before its children. */
export const shownBranches = <Row>(branch: Branch<Row>): Branch<Row>[] => [
  branch,
  ...shownChildren(branch).flatMap(shownBranches),
]

const signs = { unloaded: 'closed', folded: 'closed', asked: 'asked', shown: 'open' } as const
export const signOf = ({ state }: Branch<unknown>): Control['state'] => signs[state]

/**
 * A tree that shows only its first level when it opens. If the server hasn't sent the children of a branch yet, they
 * are requested when the user unfolds the branch.
 */
export function useLazyTree<Row extends { children?: Row[] | null }>(
  key: string,
  record: Row,
  next: { question(record: Row): MaybeQuestion; pick(data: any): Row[] | null | undefined },
) {
  const branches = new Map<string, Branch<Row>>()

  function add(key: string, record: Row, parent?: Branch<Row>) {
    const depth = parent ? parent.depth + 1 : 0
    const branch = shallowReactive<Branch<Row>>({ key, record, depth, parent, children: [], state: 'unloaded' })
    branches.set(key, branch)
    return branch
  }

  function grow(branch: Branch<Row>, records: Row[] | null | undefined, state: 'shown' | 'folded') {
    branch.children = (records ?? []).map((record, index) => add(`${branch.key}.${index}`, record, branch))
    branch.state = branch.children.length ? state : 'unloaded'
    for (const child of branch.children) grow(child, child.record.children, state)
  }

  async function toggle(branch: Branch<Row>) {
    if (branch.state === 'asked') return
    if (branch.state !== 'unloaded') {
      branch.state = branch.state === 'shown' ? 'folded' : 'shown'
      return
    }
    const question = next.question(branch.record)
    if (!question) return
    branch.state = 'asked'
    const answer = await askForChart(question.path, question.data, question.method)
    grow(branch, answer.ok && answer.data ? next.pick(withoutGaps(answer.data)) : [], 'shown')
  }

  const root = add(key, record)
  grow(root, record.children, 'folded')
  if (root.children.length) root.state = 'shown'
  return { root, branches, toggle }
}
