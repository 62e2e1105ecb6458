/*
 * Keeps the ticked options in `ticked` and derives the menu's title, options and codes from them,
 * while `useOptions` holds the rows from the server. Nothing is requested until `refresh` is
 * called.
 */
import { computed, reactive, shallowRef } from 'vue'
import { facetOptions, type FilterOption, type StatisticBucket } from '@/filter/options'
import type { Question } from './question'
import { useOptions } from './useOptions'

/** A menu for ticking several options. The options and their counts come from the server. Drawn by `ChoicesMenu`. */
export function useChoicesMenu(name: string, source: () => Question) {
  const { rows: buckets, loading, refresh } = useOptions<StatisticBucket>(source)
  const ticked = shallowRef<FilterOption[]>([])

  return reactive({
    loading,
    options: computed(() => facetOptions(buckets.value, { by: 'code', any: null, keep: ticked.value })),
    title: computed(() => (ticked.value.length ? `${ticked.value[0].label}...` : name)),
    codes: computed(() => ticked.value.map(({ id }) => id)),
    refresh,
    // Takes the full new selection. A `shallowRef` notices only a new array, not a push into the
    // old one.
    choose(options: FilterOption[]) {
      ticked.value = options
    },
    reset() {
      ticked.value = []
    },
  })
}

export type ChoicesMenu = ReturnType<typeof useChoicesMenu>
