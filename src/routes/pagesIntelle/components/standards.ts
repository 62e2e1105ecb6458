import type { Fields } from '@/components/records/fields'
import { sameValue, type StatisticBucket } from '@/filter/options'

export type StandardListItem = Fields<'id' | 'stdNameChn' | 'stdLevelName' | 'stdNo' | 'publishDate' | 'stdState'>

export const withRecords = (buckets?: StatisticBucket[] | null) =>
  (buckets ?? []).filter(({ statisticCount }) => Number(statisticCount))

/**
 * The options of the menu "标准状态" for the standards of one level, such as national standards. If `level` is empty, the
 * options of all levels are merged, and their counts are added up.
 */
export function statesOf(levels: StatisticBucket[], level: string | number) {
  const chosen = levels.filter(({ statisticValue }) => level === '' || sameValue(statisticValue, level))
  const merged = new Map<string, StatisticBucket>()
  for (const state of chosen.flatMap(({ subList }) => withRecords(subList))) {
    const known = merged.get(state.statisticName)
    const statisticCount = Number(known?.statisticCount ?? 0) + Number(state.statisticCount)
    merged.set(state.statisticName, { ...(known ?? state), statisticCount })
  }
  return [...merged.values()]
}
