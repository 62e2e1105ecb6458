import { computed, reactive, shallowRef } from 'vue'
import {
  choose as find,
  facetOptions,
  sameValue,
  valueOf,
  type FilterOption,
  type StatisticBucket,
} from '@/filter/options'
import type { Question } from './question'
import { useAnswer } from './useAnswer'

export interface FacetMenu {
  /** The chosen label, or the menu's own name. */
  readonly title: string
  readonly options: FilterOption[]
  /** What the menu ticks among its present options. */
  readonly value: FilterOption['value']
  /** What the list's request sends, empty for "不限". */
  readonly code: FilterOption['id']
  choose(value: FilterOption['value']): void
  /** Asks for the options; the answer to the latest question counts. */
  load(): Promise<void>
  /** Takes options that came with a list, while there are none. */
  fill(buckets?: StatisticBucket[] | null): void
  /** Takes the options of the latest answer, none for an answer without them. */
  follow(buckets?: StatisticBucket[] | null): void
  reset(): void
}

/** A menu of the server's counts with one choice, which stays in force when the options change. Drawn by `FacetMenu`. */
export function useFacetMenu(name: string, source?: () => Question): FacetMenu {
  const buckets = shallowRef<StatisticBucket[]>([])
  const chosen = shallowRef<FilterOption>()
  const options = computed(() => facetOptions(buckets.value))
  const code = computed(() => chosen.value?.id ?? '')
  const counts = useAnswer<StatisticBucket[]>(() => source && { method: 'POST', ...source() }, {
    lazy: true,
    onAnswer(arrived) {
      if (arrived) buckets.value = arrived
    },
  })

  return reactive({
    options,
    code,
    title: computed(() => chosen.value?.label ?? name),
    value: computed(() => valueOf(options.value, code.value)),
    choose(value: FilterOption['value']) {
      const option = find(options.value, value)
      chosen.value = option && !sameValue(option.id, '') ? option : undefined
    },
    load() {
      if (source) buckets.value = []
      return counts.restart()
    },
    fill(arrived?: StatisticBucket[] | null) {
      if (arrived && !buckets.value.length) buckets.value = arrived
    },
    follow(arrived?: StatisticBucket[] | null) {
      buckets.value = arrived ?? []
    },
    reset() {
      chosen.value = undefined
    },
  })
}
