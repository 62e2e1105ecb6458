import { computed, ref, reactive, shallowRef } from 'vue'
import type { PresetRow } from '@/common/text/dateChoices'
import type { Bound, Days } from '@/filter/periods'
import { chooseOption, choosePreset, fieldsOf, filters, noChoice, pickDay } from '@/filter/scan'
import type { Code, ScanChoice, ScanOption, ScanSection } from '@/filter/scan'
import { showToast } from '@/kit/dialogs'

interface Settings {
  /** The options that are chosen at the beginning. Example: `{ riskLevel: 2 }` chooses "中风险". */
  first?: ScanChoice['codes']
  /**
   * What happens if the user picks only the start or only the end of a period. By default, the list is filtered by this
   * day as soon as the user chooses something else in the panel. With `daysWait`, the list is filtered by this day only
   * after a tap on "确定".
   */
  daysWait?: boolean
}

const isLone = ({ start, end }: Days) => Boolean(start) !== Boolean(end)

/**
 * The filter of a tab in a risk scan. `blank` has all fields of the filter, each with the value that stands for "不限".
 * `reload` loads the list again. It is called when the filter has changed, and when the user taps the name of a view,
 * such as "按关联方".
 */
export function useScanFilter<Blank extends Record<string, Code>>(
  blank: Blank,
  reload: () => unknown,
  { first = {}, daysWait = false }: Settings = {},
) {
  const choice = shallowRef<ScanChoice>({ ...noChoice, codes: first })
  const applied = shallowRef(choice.value)
  /**
   * The fields of the request. They are computed at each call, because a period such as "近一年" (the past year) has other
   * days after midnight.
   */
  const fields = () => fieldsOf(blank, applied.value)
  let asked = JSON.stringify(fields())
  const open = ref(false)
  const view = ref(0)

  function apply(next: ScanChoice, isConfirmed = false) {
    const { preset, start, end } = applied.value
    choice.value = next
    applied.value = daysWait && !isConfirmed && isLone(next) ? { ...next, preset, start, end } : next
    if (JSON.stringify(fields()) !== asked) ask()
  }

  function ask() {
    asked = JSON.stringify(fields())
    void reload()
  }

  /**
   * Sets a day that the user has picked. Returns false if the day isn't allowed. As long as the other day of the period
   * is missing, the list isn't filtered by the picked day yet (see `daysWait`).
   */
  function take(bound: Bound, day: string) {
    const next = pickDay(choice.value, bound, day, daysWait)
    if (typeof next === 'string') showToast(next)
    else if (isLone(next)) choice.value = next
    else apply(next)
    return typeof next !== 'string'
  }

  return reactive({
    choice,
    /** The fields for the list's request, including `startTime` and `endTime`. */
    get fields() {
      return fields()
    },
    /** Whether the list is filtered, because an option other than "不限" is chosen. */
    filters: computed(() => filters(fields(), blank)),
    open,
    /** Opens or closes the panel. When the panel opens, it shows the choices by which the list is filtered. */
    toggle() {
      open.value = !open.value
      if (open.value) choice.value = applied.value
    },
    choose: (section: ScanSection, option: ScanOption) => apply(chooseOption(choice.value, section, option)),
    choosePreset: (preset: PresetRow) => apply(choosePreset(choice.value, preset)),
    /** Filters by the period from the menu "时间筛选": a preset such as "近一年", or two days that the user has picked. */
    chooseDays: ({ start, end }: Days, preset?: PresetRow) => apply({ codes: choice.value.codes, preset, start, end }),
    take,
    reset: () => apply(noChoice),
    confirm() {
      open.value = false
      apply(choice.value, true)
    },
    /** The index of the current view. Some tabs have two views, such as risks by type and risks by enterprise. */
    view,
    /** Opens a view, clears the filter and reloads the list. This also happens after a tap on the current view. */
    chooseView(index: number) {
      view.value = index
      open.value = false
      choice.value = applied.value = noChoice
      ask()
    },
  })
}

export type ScanFilterState = Omit<ReturnType<typeof useScanFilter>, 'fields'>
