import type { Question } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'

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

/** A cell without a name leads nowhere. */
const named = (group: DimensionGroup) => ({ ...group, children: group.children?.filter(({ name }) => name) ?? [] })

/** Dimensions with their counts, asked by `load`. With `reuse` the latest answer about the same subject serves until then. */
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

/** The profile asks without `pos`; the switcher, which reuses its answer, with it. */
export const usePersonGroups = groupsFrom((personId, reuse) => ({
  path: '/vqr/api/v1/person/statistic/tab',
  data: reuse ? { personId, pos: 'base' } : { personId },
}))

const unseen = ['Veqo图谱', 'rozo']

/** The groups that are shown, each with the cells that pass. */
export const shownGroups = (groups: DimensionGroup[], passes: (cell: DimensionCell) => boolean = () => true) =>
  groups
    .filter(({ name }) => !unseen.includes(name))
    .map(group => ({ ...group, children: group.children.filter(cell => !unseen.includes(cell.name) && passes(cell)) }))
    .filter(({ children }) => children.length)
