// The answer to a search also contains numbers of results, in `groupItems`: for each province, for each year and so on.
// These functions turn the provinces, years and so on into the options of menus.
import type { FacetMenu } from '@/components/records/useFacetMenu'
import type { StatisticBucket } from '@/filter/options'

export interface FacetEntry {
  name: string
  counts?: number | string | null
  code?: string | number
  value?: string | number
}

/**
 * Turns entries such as `{ name: '北京', code: 11, counts: 5 }` into the options of a menu. `id` says which field of the
 * entry is sent when the user chooses the option.
 */
export const bucketsOf = (entries: FacetEntry[] | null | undefined, id: 'name' | 'code' | 'value') =>
  entries?.map<StatisticBucket>(entry => ({
    statisticName: entry.name,
    statisticValue: entry[id] ?? '',
    statisticCount: entry.counts,
  }))

/**
 * Returns a function that updates the options of a menu, to be called in place of `menu.follow`. If the user has chosen
 * an option in the menu, the options stay the same until the user searches for something else. `searched` returns what
 * the user searches for, such as the keyword.
 */
export function holding(menu: FacetMenu, searched: () => string) {
  let countedFor: string | undefined
  return (buckets?: StatisticBucket[]) => {
    if (!buckets || (menu.code !== '' && countedFor === searched())) return
    countedFor = searched()
    menu.follow(buckets)
  }
}

/** The codes of the chosen options in all menus that the user has used. The code of the option "不限" is empty. */
export const usedCodes = (menus: Record<string, FacetMenu>) =>
  Object.fromEntries(Object.entries(menus).flatMap(([key, menu]) => (menu.wasChosenIn ? [[key, menu.code]] : [])))

/** The code of a menu's chosen option, as a list with one entry. Undefined for the option "不限". */
export const listedCode = ({ code }: FacetMenu) => (code === '' ? undefined : [code])
