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
import { useOptions } from './useOptions'

export interface FacetMenu {
  readonly name: string
  /** The chosen label, or the menu's own name. */
  readonly title: string
  readonly options: FilterOption[]
  /** The options are still to come. */
  readonly loading: boolean
  /** What the menu ticks: what filters, or what waits for `apply`. */
  readonly value: FilterOption['value']
  /** What the list's request sends, empty for "不限". */
  readonly code: FilterOption['id']
  /** The user has made a choice, be it "不限". Some services are sent no code before that. */
  readonly wasChosenIn: boolean
  /** The option that filters. It may be set to one that the server hasn't offered yet. */
  chosen?: FilterOption
  /** Puts an option in force, or with `waits` only ticks it. */
  choose(value: FilterOption['value']): void
  /** The same for an option that the newest counts may lack. */
  take(option?: FilterOption): void
  /** "确定": puts in force what is ticked. */
  apply(): void
  /** Ticks again what is in force. */
  drop(): void
  /** Asks for the options; the answer to the latest question counts. */
  load(): Promise<void>
  /** Asks again. The options stay meanwhile, unless they were those of another question. */
  refresh(): Promise<void>
  /**
   * Takes options that came with a list, once and for all unless a word or a code was `narrowing` it: then only until
   * better ones come.
   */
  fill(buckets?: StatisticBucket[] | null, narrowing?: unknown[]): void
  /** Takes the options of the latest answer, none for an answer without them. */
  follow(buckets?: StatisticBucket[] | null): void
  reset(): void
}

export interface FacetOptions {
  /** Finds the buckets where a service nests them. */
  pick?: (data: any) => StatisticBucket[] | null | undefined
  /** The label of the first option, which filters nothing. */
  any?: string
  /** What is sent once the user has chosen that option. */
  anyCode?: FilterOption['id']
  /** Once chosen, that option titles the menu like any other. */
  anyIsTitle?: boolean
  /** A choice filters only after `apply`. */
  waits?: boolean
  /** What of an option differs from the usual, such as `integerCode`. */
  shape?: (bucket: StatisticBucket) => Partial<FilterOption>
}

/**
 * A menu of the server's counts with one choice. What is ticked or in force stays among its options, whatever the
 * newest counts say. Drawn by `FacetMenu`.
 */
export function useFacetMenu(
  name: string,
  source?: () => Question,
  { pick, any, anyCode = '', anyIsTitle, waits, shape }: FacetOptions = {},
): FacetMenu {
  const { rows: buckets, loading, load, refresh } = useOptions<StatisticBucket>(source, pick)
  const chosen = shallowRef<FilterOption>()
  /** Ticked, but not in force. */
  const draft = shallowRef<{ option?: FilterOption }>()
  const ticked = computed(() => (draft.value ? draft.value.option : chosen.value))
  const options = computed(() => facetOptions(buckets.value, { any, shape, keep: [chosen.value, ticked.value] }))
  const wasChosenIn = shallowRef(false)
  /** They count only a part of the list. */
  let partial: StatisticBucket[] | undefined
  const code = computed(() => chosen.value?.id ?? (wasChosenIn.value ? anyCode : ''))

  function take(option?: FilterOption) {
    draft.value = { option: option && !sameValue(option.id, '') ? option : undefined }
    if (!waits) apply()
  }

  function apply() {
    chosen.value = ticked.value
    wasChosenIn.value ||= draft.value !== undefined
    draft.value = undefined
  }

  return reactive({
    name,
    options,
    loading,
    code,
    wasChosenIn,
    chosen,
    title: computed(() => {
      const option = chosen.value ?? (anyIsTitle && wasChosenIn.value ? options.value[0] : undefined)
      return option?.title ?? option?.label ?? name
    }),
    value: computed(() => valueOf(options.value, ticked.value?.id)),
    choose: (value: FilterOption['value']) => take(find(options.value, value)),
    take,
    apply,
    drop() {
      draft.value = undefined
    },
    load,
    refresh,
    fill(arrived?: StatisticBucket[] | null, narrowing: unknown[] = []) {
      if (!arrived || (buckets.value.length && buckets.value !== partial)) return
      buckets.value = arrived
      partial = narrowing.some(Boolean) ? arrived : undefined
    },
    follow(arrived?: StatisticBucket[] | null) {
      buckets.value = arrived ?? []
    },
    reset() {
      chosen.value = draft.value = undefined
      wasChosenIn.value = false
    },
  })
}
