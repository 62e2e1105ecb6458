import type { Question } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'

export interface DimensionCell {
  id: number | string
  name: string
  /** The number of records: past ones in the group "历史信息", current ones in all other groups. */
  count: number
  /** There are no such records. */
  disable?: boolean
  /** The number of history records. */
  relCount?: number | null
  /** The text before the number of history records, such as "历史股东信息". */
  tips?: string | null
}

export interface DimensionGroup {
  id: number
  name: string
  pos: string
  children: DimensionCell[]
}

/** Reads a number that the server may send as a text. A missing number stays missing. */
const numberFrom = <Count extends number | null | undefined>(count: Count) => count && Number(count)

/** Leaves out the cells without a name, because a tap on them couldn't open anything. */
export const readGroup = <Group extends DimensionGroup>(group: Group): Group => ({
  ...group,
  children: (group.children ?? [])
    .filter(({ name }) => name)
    .map(cell => ({ ...cell, count: numberFrom(cell.count), relCount: numberFrom(cell.relCount) })),
})

/**
 * Makes a function that returns the dimensions (kinds of records) of an enterprise or person, with their numbers of
 * records. The request is sent only when the caller calls `load`. With `reuse`, the latest answer is there at once if
 * it is for the same id.
 */
function groupsFrom(questionOf: (id: string, reuse: boolean) => Question) {
  let held: { id: string; groups?: DimensionGroup[] } | undefined
  return (id: string, { reuse = false } = {}) =>
    useAnswer<DimensionGroup[]>(questionOf(id, reuse), {
      lazy: true,
      known: reuse && held?.id === id ? held.groups : undefined,
      pick: groups => groups.map(readGroup),
      onAnswer: groups => (held = { id, groups }),
    })
}

export const useGroups = groupsFrom(pid => ({ path: '/user/statistic/tab', data: { pid, pos: 'base' } }))

/**
 * The server expects the field `pos` from the pages with a person's records, which set `reuse`, but not from profiles.
 */
export const usePersonGroups = groupsFrom((personId, reuse) => ({
  path: '/vqr/api/v1/person/statistic/tab',
  data: reuse ? { personId, pos: 'base' } : { personId },
}))

const unseen = ['Veqo图谱', 'rozo']

/** The groups to show. Each has only the cells that `passes` accepts. A group without any such cell is left out. */
export const shownGroups = (groups: DimensionGroup[], passes: (cell: DimensionCell) => boolean = () => true) =>
  groups
    .filter(({ name }) => !unseen.includes(name))
    .map(group => ({ ...group, children: group.children.filter(cell => !unseen.includes(cell.name) && passes(cell)) }))
    .filter(({ children }) => children.length)
