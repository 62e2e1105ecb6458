import { ask } from '@/common/api/request'

export interface DimensionCell {
  id: number | string
  name: string
  /** Current records. */
  count: number
  /** There are no current records. */
  disable?: boolean
  /** History records. */
  relCount?: number | null
  /** The label of the history records. */
  tips?: string | null
}

export interface DimensionGroup {
  id: number
  name: string
  pos: string
  children: DimensionCell[]
}

let held: { pid: string; groups: DimensionGroup[] } | undefined

/** The groups of the latest answer, when it was about this enterprise. */
export const heldGroups = (pid: string) => (held?.pid === pid ? held.groups : undefined)

/** Asks for an enterprise's dimensions with their counts; undefined after a failure. */
export async function askGroups(pid: string) {
  const answer = await ask<DimensionGroup[] | null>('/user/statistic/tab', { pid, pos: 'base' })
  if (!answer.ok) return undefined
  held = { pid, groups: (answer.data ?? []).map(group => ({ ...group, children: group.children ?? [] })) }
  return held.groups
}

const unseen = ['Veqo图谱', 'rozo']

/** The groups that are shown, each with the cells that pass. */
export const shownGroups = (groups: DimensionGroup[], passes: (cell: DimensionCell) => boolean = () => true) =>
  groups
    .filter(({ name }) => !unseen.includes(name))
    .map(group => ({ ...group, children: group.children.filter(cell => !unseen.includes(cell.name) && passes(cell)) }))
    .filter(({ children }) => children.length)
