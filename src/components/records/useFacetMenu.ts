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
  /** The `value` of the ticked option. In a menu with `waits`, this option filters the list only after `apply`. */
  readonly value: FilterOption['value']
  /** The chosen option's code, for the list's request. Empty if nothing was chosen; `anyCode` if "不限" was chosen. */
  readonly code: FilterOption['id']
  /** The user has chosen an option, even if it was "不限". Until then, some services expect no code in the request. */
  readonly wasChosenIn: boolean
  /** The option that filters the list. A page can set an option here before the server has sent the menu's options. */
  chosen?: FilterOption
  /** Does the same as a tap on the option with this `value`. */
  choose(value: FilterOption['value']): void
  /**
   * Like `choose`, but the argument is the whole option. So it can also be an option that the server's latest answer
   * lacks.
   */
  take(option?: FilterOption): void
  /** Filters the list by the ticked option. Called when the user taps "确定". */
  apply(): void
  /** Discards a choice that hasn't been applied: the option that filters the list is ticked again. */
  drop(): void
  /** Removes the options at once and requests new options. Only the answer to the latest request is used. */
  restart(): Promise<void>
  /** Requests the options again. The old options stay until the answer comes, unless the request has changed. */
  refresh(): Promise<void>
  /**
   * Fills an empty menu with the options from a list's answer. If `narrowing` contains a filter of the list, such as a
   * keyword, some options may be missing. In this case, the next call of `fill` replaces the options.
   */
  fill(buckets?: StatisticBucket[] | null, narrowing?: unknown[]): void
  /** Replaces the options by those from a list's answer. Without an argument, the menu becomes empty. */
  follow(buckets?: StatisticBucket[] | null): void
  reset(): void
}

export interface FacetOptions {
  /** Takes the options out of the answer's data. By default, the data is the list of options. */
  pick?: (data: any) => StatisticBucket[] | null | undefined
  /** The label of the first option, which filters nothing. */
  any?: string
  /** The code to send once the user has chosen the `any` option. */
  anyCode?: FilterOption['id']
  /** After a choice of the `any` option, the menu's title is that option's label and not the menu's name. */
  anyIsTitle?: boolean
  /** A tap on an option only ticks it. The option filters the list after `apply`. */
  waits?: boolean
  /** Returns fields that replace the default fields of an option. `integerCode` is such a function. */
  shape?: (bucket: StatisticBucket) => Partial<FilterOption>
}

/**
 * A menu in which the user ticks one option. The server sends the options with their counts. The ticked option stays in
 * the menu even if a later answer lacks it. Drawn by `FacetMenu`.
 */
export function useFacetMenu(
  name: string,
  source?: () => Question,
  { pick, any, anyCode = '', anyIsTitle, waits, shape }: FacetOptions = {},
): FacetMenu {
  const { rows: buckets, loading, restart, refresh } = useOptions<StatisticBucket>(source, pick)
  const chosen = shallowRef<FilterOption>()
  /** The option that the user has ticked, but not applied yet. An empty object stands for "不限". */
  const draft = shallowRef<{ option?: FilterOption }>()
  const ticked = computed(() => (draft.value ? draft.value.option : chosen.value))
  const options = computed(() => facetOptions(buckets.value, { any, shape, keep: [chosen.value, ticked.value] }))
  const wasChosenIn = shallowRef(false)
  /** The menu's options, if they came from a filtered list. Some may be missing, so the next `fill` replaces them. */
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
