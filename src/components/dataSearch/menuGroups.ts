import type { Tip } from '@/components/records/figure'
import type { Mark } from '@/filter/tree'

/** An option of `GroupsMenu`; its mark is worked out from what filters. */
export interface GroupOption {
  label: string
  mark: Mark
  /** Options of its own, in a third column. A tap on one is told like any other. */
  options?: readonly GroupOption[]
}

export interface MenuGroup<Option extends GroupOption = GroupOption> {
  label: string
  tip?: Tip
  /** Behind the label, unless it is 0. */
  count?: number
  /** Several options can be chosen: they have boxes in place of a tick. */
  many?: boolean
  options: readonly Option[]
}
