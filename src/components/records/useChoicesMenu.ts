import { computed, reactive, shallowRef } from 'vue'
import { facetOptions, sameValue, type FilterOption, type StatisticBucket } from '@/filter/options'
import type { Question } from './question'
import { useOptions } from './useOptions'

/** A menu of the server's counts with several choices. Drawn by `ChoicesMenu`. */
export function useChoicesMenu(name: string, source: () => Question) {
  const { rows: buckets, refresh } = useOptions<StatisticBucket>(source)
  const ticked = shallowRef<FilterOption[]>([])

  return reactive({
    /** A ticked option that the counts lack stays, so that it can be unticked. */
    options: computed(() => {
      const counted = facetOptions(buckets.value, { by: 'code', any: null })
      const lacking = ticked.value.filter(option => !counted.some(({ id }) => sameValue(id, option.id)))
      return [...counted, ...lacking.map(option => ({ ...option, numValue: 0 }))]
    }),
    title: computed(() => (ticked.value.length ? `${ticked.value[0].label}...` : name)),
    codes: computed(() => ticked.value.map(({ id }) => id)),
    refresh,
    choose(options: FilterOption[]) {
      ticked.value = options
    },
    reset() {
      ticked.value = []
    },
  })
}

export type ChoicesMenu = ReturnType<typeof useChoicesMenu>
