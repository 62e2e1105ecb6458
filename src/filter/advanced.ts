import { areAllValuesEmpty } from '@/common/text/values'
import type { Block } from './advancedGroups'
import type { Choice, EnterpriseFilter } from './enterprise'
import { MOST } from './enterpriseMarks'
import { ANY, type Group, type Range } from './groups'
import { crossed } from './numbers'

/** The filter without its empty fields. */
export const pruned = (filter: EnterpriseFilter) =>
  Object.fromEntries(Object.entries(filter).filter(([, value]) => value.length))

/** One letter alone is no condition, nor is a scope. */
export const isNarrowed = (keyword: string, filter: EnterpriseFilter) =>
  keyword.length > 1 || !areAllValuesEmpty(filter)

/** Why the ranges can't be searched for, nothing when they can. The text is empty where the field has warned itself. */
export function refuseRanges(groups: readonly Group[], rangeOf: (group: Group) => Range | undefined) {
  for (const group of groups.filter(({ kind }) => kind === 'range')) {
    const { start, end } = rangeOf(group) ?? { start: '', end: '' }
    if (group.unit === '万' && Number(end) > MOST) return { text: '' }
    if (crossed(start, end)) return { text: group.crossed! }
  }
  return undefined
}

/** The block has its dot in the menu. */
export const holdsChoice = ({ groups, quietAny }: Block, { chosen }: Choice) =>
  groups.some(({ key }) => chosen[key]?.some(({ value }) => !quietAny || value !== ANY))
