// The counts that come with the hits of a search, under `groupItems`, and the menus that are made of them.
import type { FacetMenu } from '@/components/records/useFacetMenu'
import type { StatisticBucket } from '@/filter/options'

export interface FacetEntry {
  name: string
  counts?: number | string | null
  code?: string | number
  value?: string | number
}

/** `id` is the field that the service wants back. */
export const bucketsOf = (entries: FacetEntry[] | null | undefined, id: 'name' | 'code' | 'value') =>
  entries?.map<StatisticBucket>(entry => ({
    statisticName: entry.name,
    statisticValue: entry[id] ?? '',
    statisticCount: entry.counts,
  }))

/** In place of a menu's `follow`: its options stay while it has a choice, unless something else is `searched`. */
export function holding(menu: FacetMenu, searched: () => string) {
  let countedFor: string | undefined
  return (buckets?: StatisticBucket[]) => {
    if (!buckets || (menu.code !== '' && countedFor === searched())) return
    countedFor = searched()
    menu.follow(buckets)
  }
}

/** The codes of the menus that were used, "" for "不限". */
export const usedCodes = (menus: Record<string, FacetMenu>) =>
  Object.fromEntries(Object.entries(menus).flatMap(([key, menu]) => (menu.wasChosenIn ? [[key, menu.code]] : [])))

/** A menu's code as the only one of a list, nothing for "不限". */
export const listedCode = ({ code }: FacetMenu) => (code === '' ? undefined : [code])
