// The answer to a search also counts its results by province, year and the like, in `groupItems`. These functions turn
// the counts into the options of menus.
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

/**
 * Returns a function to call in place of `menu.follow`. While an option of the menu is chosen, it replaces the options
 * only after a search for something else. `searched` returns what is searched for.
 */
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
