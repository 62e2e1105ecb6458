import { areAllValuesEmpty } from '@/common/text/values'
import type { Block } from './advancedGroups'
import type { Choice, EnterpriseFilter } from './enterprise'
import { MOST } from './enterpriseMarks'
import { ANY, type Group, type Range } from './groups'
import { crossed } from './numbers'

export const pruned = (filter: EnterpriseFilter) =>
  Object.fromEntries(Object.entries(filter).filter(([, value]) => value.length))

/** Whether the user has entered enough for a search. */
export const isNarrowed = (keyword: string, filter: EnterpriseFilter) =>
  keyword.length > 1 || !areAllValuesEmpty(filter)

/**
 * Returns the message for the first typed range that can't be searched for, for example because its start is above its
 * end. The `text` is empty if the input box has already shown its own message. Returns undefined if all ranges can be
 * searched for.
 */
export function refuseRanges(groups: readonly Group[], rangeOf: (group: Group) => Range | undefined) {
  for (const group of groups.filter(({ kind }) => kind === 'range')) {
    const { start, end } = rangeOf(group) ?? { start: '', end: '' }
    if (group.unit === '万' && Number(end) > MOST) return { text: '' }
    if (crossed(start, end)) return { text: group.crossed! }
  }
  return undefined
}

/** Whether something is chosen in the block, so that the menu marks it with a dot. */
export const holdsChoice = ({ groups, quietAny }: Block, { chosen }: Choice) =>
  groups.some(({ key }) => chosen[key]?.some(({ value }) => !quietAny || value !== ANY))
