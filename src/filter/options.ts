import { cutText } from '@/common/text/values'

/** One option of a menu in the server's answer: its name, its code, and how many records have it. */
export interface StatisticBucket {
  statisticName: string
  statisticValue: string | number
  statisticCount?: number | string | null
  subList?: StatisticBucket[] | null
}

type Value = string | number | null | undefined

/** One option of a menu. Remember a chosen option by its `id`: the `value` can change when the options are reloaded. */
export interface FilterOption {
  label: string
  /** The menu's title while this option is chosen. By default it is the label. */
  title?: string
  /** What the panel reports when the option is tapped: either the option's position or its code. */
  value: string | number
  /** The code that the page sends; empty for the option that filters nothing. */
  id: string | number
  /** How many records the option finds. */
  numValue: string | number
}

interface FacetSettings {
  /** Whether an option's `value` is its position in the menu or its code. */
  by?: 'position' | 'code'
  /** The label of the first option, which filters nothing. With null, the menu has no such option. */
  any?: string | null
  /**
   * Options that stay in the menu even if the server's new options lack them: the ticked option, and the option that
   * filters the list. So the user always sees by what the list is filtered.
   */
  keep?: readonly (FilterOption | undefined)[]
  /** Returns fields that replace the default fields of an option. */
  shape?: (bucket: StatisticBucket) => Partial<FilterOption>
}

/**
 * A `shape` for services that expect the code of an option as an integer. Only the leading digits of the code are used.
 */
export function integerCode({ statisticValue }: Pick<StatisticBucket, 'statisticValue'>) {
  const id = parseInt(String(statisticValue))
  return { id: Number.isNaN(id) ? statisticValue : id }
}

/** Makes the options of a menu from the counts that the server sends, in the server's order. */
export function facetOptions(
  rows: readonly StatisticBucket[] | null | undefined,
  { by = 'position', any = '不限', keep = [], shape }: FacetSettings = {},
) {
  const valueAt = (position: number, id: string | number) => (by === 'code' ? id : position)
  const options = (rows ?? []).map<FilterOption>((bucket, i) => ({
    label: bucket.statisticName || '-',
    value: valueAt(i + 1, bucket.statisticValue),
    id: bucket.statisticValue,
    numValue: bucket.statisticCount ?? 0,
    ...shape?.(bucket),
  }))
  for (const kept of keep) {
    if (!kept || sameValue(kept.id, '') || options.some(({ id }) => sameValue(id, kept.id))) continue
    options.push({ ...kept, value: valueAt(options.length + 1, kept.id), numValue: 0 })
  }
  if (any !== null) options.unshift({ label: any, value: by === 'code' ? '0' : 0, id: '', numValue: 0 })
  return options
}

/**
 * The options that the menu shows, with their newest counts. They keep their order, and new options come last. An
 * option without a new count shows no number.
 */
export function recounted(shown: readonly FilterOption[], latest: readonly FilterOption[]) {
  const like = (option: FilterOption) => (other: FilterOption) => sameValue(option.id, other.id)
  return [
    ...shown.map(option => latest.find(like(option)) ?? { ...option, numValue: 0 }),
    ...latest.filter(option => !shown.some(like(option))),
  ].map((option, value) => ({ ...option, value }))
}

/** Whether two values have the same text. Null, undefined and "" are the same value, but "" and 0 are not. */
export const sameValue = (a: Value, b: Value) => String(a ?? '') === String(b ?? '')

/** The first option, if it is the one that filters nothing. */
function anyOption<Option extends { value?: Value }>([first]: readonly Option[]) {
  return first && ['', '0'].includes(String(first.value ?? '')) ? first : undefined
}

/** The option with this `value`. If the value is empty and no option has it, the option that filters nothing. */
export function choose<Option extends { value?: Value }>(options: readonly Option[], value: Value) {
  return (
    options.find(option => sameValue(option.value, value)) ?? (sameValue(value, '') ? anyOption(options) : undefined)
  )
}

/** The `value` of the option with this `id`. If the menu has no such option, the result is -1, which ticks nothing. */
export function valueOf(options: readonly FilterOption[], id: Value) {
  const option = sameValue(id, '') ? anyOption(options) : options.find(option => sameValue(option.id, id))
  return option?.value ?? -1
}

/**
 * The label of the chosen option for the menu's title, cut to `max` characters. Empty if the user has chosen nothing,
 * or an option such as "不限" (any).
 */
export function chosenLabel(options: readonly { label: string; value?: Value }[], value: Value, max = Infinity) {
  const chosen = choose(options, value)
  if (!chosen || chosen === anyOption(options)) return ''
  return cutText(chosen.label, max)
}
