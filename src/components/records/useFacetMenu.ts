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
  /** The label of the chosen option, or the menu's own name. */
  readonly title: string
  readonly options: FilterOption[]
  /** There are no options yet, and the request for them is running. */
  readonly loading: boolean
  /** The `value` of the ticked option: the one that filters, or one that waits for `apply`. */
  readonly value: FilterOption['value']
  /** The code for the list's request; for "不限" it is `anyCode`, or empty. */
  readonly code: FilterOption['id']
  /** The user has chosen an option, even if only "不限". Some services want no code before that. */
  readonly wasChosenIn: boolean
  /** The option that filters. It may be set to one that the server hasn't offered yet. */
  chosen?: FilterOption
  /** Filters by the option with this `value`. In a menu that `waits`, it is only ticked until `apply`. */
  choose(value: FilterOption['value']): void
  /** Like `choose`, but takes the option itself, which the newest answer may lack. */
  take(option?: FilterOption): void
  /** For "确定": the ticked option filters from now on. */
  apply(): void
  /** Drops a choice that waits for `apply`: the option that filters is ticked again. */
  drop(): void
  /** Removes the options at once and asks for new ones. Only the answer to the latest request counts. */
  restart(): Promise<void>
  /** Asks again. The options stay meanwhile, unless the question has changed. */
  refresh(): Promise<void>
  /**
   * Takes the options that came with a list's answer, if the menu has none. `narrowing` holds the keyword and codes
   * that the list was filtered by. If one of them isn't empty, some options may be missing, so the next `fill` replaces
   * them.
   */
  fill(buckets?: StatisticBucket[] | null, narrowing?: unknown[]): void
  /** Replaces the options by those of the latest answer. An answer without options empties the menu. */
  follow(buckets?: StatisticBucket[] | null): void
  reset(): void
}

export interface FacetOptions {
  /** Finds the options in the answer's data. By default, the data is the list of options. */
  pick?: (data: any) => StatisticBucket[] | null | undefined
  /** The label of the first option, which filters nothing. */
  any?: string
  /** The code to send once the user has chosen the `any` option. */
  anyCode?: FilterOption['id']
  /** Once the user has chosen the `any` option, its label is the menu's title, as with other options. */
  anyIsTitle?: boolean
  /** A choice filters only after `apply`. */
  waits?: boolean
  /** Returns fields that replace the usual ones of an option. `integerCode` is such a function. */
  shape?: (bucket: StatisticBucket) => Partial<FilterOption>
}

/**
 * A menu for ticking one option. The options and their counts come from the server. The option that is ticked and the
 * one that filters stay in the menu even if the newest answer lacks them. Drawn by `FacetMenu`.
 */
export function useFacetMenu(
  name: string,
  source?: () => Question,
  { pick, any, anyCode = '', anyIsTitle, waits, shape }: FacetOptions = {},
): FacetMenu {
  const { rows: buckets, loading, restart, refresh } = useOptions<StatisticBucket>(source, pick)
  const chosen = shallowRef<FilterOption>()
  /** The ticked option while it doesn't filter yet; without an `option` it is "不限". */
  const draft = shallowRef<{ option?: FilterOption }>()
  const ticked = computed(() => (draft.value ? draft.value.option : chosen.value))
  const options = computed(() => facetOptions(buckets.value, { any, shape, keep: [chosen.value, ticked.value] }))
  const wasChosenIn = shallowRef(false)
  /** The options from a filtered list. Some may be missing, so the next `fill` replaces them. */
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
    restart,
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
