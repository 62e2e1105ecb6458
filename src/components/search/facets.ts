// The results of a search come with counts, in `groupItems`. Menus are made of them.
import type { FacetMenu } from '@/components/records/useFacetMenu'
import type { StatisticBucket } from '@/filter/options'

export interface FacetEntry {
  name: string
  counts?: number | string | null
  code?: string | number
  value?: string | number
}

/** Turns counts into options. `id` is the field that the service expects when such an option is chosen. */
export const bucketsOf = (entries: FacetEntry[] | null | undefined, id: 'name' | 'code' | 'value') =>
  entries?.map<StatisticBucket>(entry => ({
    statisticName: entry.name,
    statisticValue: entry[id] ?? '',
    statisticCount: entry.counts,
  }))

/** Replaces a menu's `follow`: while an option is chosen, the options change only if another word is `searched`. */
export function holding(menu: FacetMenu, searched: () => string) {
  let countedFor: string | undefined
  return (buckets?: StatisticBucket[]) => {
    if (!buckets || (menu.code !== '' && countedFor === searched())) return
    countedFor = searched()
    menu.follow(buckets)
  }
}

/** The chosen codes of all menus that the user has used. The code of "不限" is empty. */
export const usedCodes = (menus: Record<string, FacetMenu>) =>
  Object.fromEntries(Object.entries(menus).flatMap(([key, menu]) => (menu.wasChosenIn ? [[key, menu.code]] : [])))

/** A menu's code as a list with one entry; undefined for "不限". */
export const listedCode = ({ code }: FacetMenu) => (code === '' ? undefined : [code])
