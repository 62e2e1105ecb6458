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

let held: { pid: string; groups?: DimensionGroup[] } | undefined

/** A cell without a name leads nowhere. */
const named = (group: DimensionGroup) => ({ ...group, children: group.children?.filter(({ name }) => name) ?? [] })

/** An enterprise's dimensions with their counts, asked by `load`. With `reuse` the latest answer about it serves until then. */
export const useGroups = (pid: string, { reuse = false } = {}) =>
  useAnswer<DimensionGroup[]>(
    { path: '/user/statistic/tab', data: { pid, pos: 'base' } },
    {
      lazy: true,
      known: reuse && held?.pid === pid ? held.groups : undefined,
      pick: groups => groups.map(named),
      onAnswer: groups => (held = { pid, groups }),
    },
  )

const unseen = ['Veqo图谱', 'rozo']

/** The groups that are shown, each with the cells that pass. */
export const shownGroups = (groups: DimensionGroup[], passes: (cell: DimensionCell) => boolean = () => true) =>
  groups
    .filter(({ name }) => !unseen.includes(name))
    .map(group => ({ ...group, children: group.children.filter(cell => !unseen.includes(cell.name) && passes(cell)) }))
    .filter(({ children }) => children.length)
