import type { Tip } from '@/components/records/figure'
import type { Mark } from '@/filter/tree'

/** An option of `GroupsMenu`. `mark` tells whether it is chosen. */
export interface GroupOption {
  label: string
  mark: Mark
  /** Further options, which open in a third column. */
  options?: readonly GroupOption[]
}

export interface MenuGroup<Option extends GroupOption = GroupOption> {
  label: string
  tip?: Tip
  /** The number after the label; 0 isn't shown. */
  count?: number
  /** Several options can be chosen, so they have checkboxes. */
  many?: boolean
  options: readonly Option[]
}
