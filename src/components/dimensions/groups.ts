import type { Question } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'

export interface DimensionCell {
  id: number | string
  name: string
  /** The number of current records. */
  count: number
  /** There are no current records. */
  disable?: boolean
  /** The number of history records. */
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

/** A group without the cells that have no name: a tap on them could open nothing. */
const named = (group: DimensionGroup) => ({ ...group, children: group.children?.filter(({ name }) => name) ?? [] })

/**
 * Makes a function for the dimensions of a subject, with their numbers of records. They are loaded when `load` is
 * called. With `reuse`, the dimensions loaded last for the same subject are there at once.
 */
function groupsFrom(questionOf: (id: string, reuse: boolean) => Question) {
  let held: { id: string; groups?: DimensionGroup[] } | undefined
  return (id: string, { reuse = false } = {}) =>
    useAnswer<DimensionGroup[]>(questionOf(id, reuse), {
      lazy: true,
      known: reuse && held?.id === id ? held.groups : undefined,
      pick: groups => groups.map(named),
      onAnswer: groups => (held = { id, groups }),
    })
}

export const useGroups = groupsFrom(pid => ({ path: '/user/statistic/tab', data: { pid, pos: 'base' } }))

/**
 * The request of a person's profile has no `pos`. The list of dimensions that opens from a page's title passes `reuse`,
 * and its request has `pos`.
 */
export const usePersonGroups = groupsFrom((personId, reuse) => ({
  path: '/vqr/api/v1/person/statistic/tab',
  data: reuse ? { personId, pos: 'base' } : { personId },
}))

const unseen = ['Veqo图谱', 'rozo']

/** The groups to show, each with the cells that `passes` accepts. Groups without such cells are left out. */
export const shownGroups = (groups: DimensionGroup[], passes: (cell: DimensionCell) => boolean = () => true) =>
  groups
    .filter(({ name }) => !unseen.includes(name))
    .map(group => ({ ...group, children: group.children.filter(cell => !unseen.includes(cell.name) && passes(cell)) }))
    .filter(({ children }) => children.length)
