import { computed, ref, reactive, shallowRef } from 'vue'
import type { PresetRow } from '@/common/text/dateChoices'
import type { Bound, Days } from '@/filter/periods'
import { chooseOption, choosePreset, fieldsOf, filters, noChoice, pickDay } from '@/filter/scan'
import type { Code, ScanChoice, ScanOption, ScanSection } from '@/filter/scan'
import { showToast } from '@/kit/dialogs'

interface Settings {
  /** What is chosen at the beginning. */
  first?: ScanChoice['codes']
  /**
   * If the user has picked only one day of a period, the day filters only after "确定", not already with the next choice.
   * A day that is picked after a preset drops both days of the preset, instead of replacing one of them.
   */
  daysWait?: boolean
}

const isLone = ({ start, end }: Days) => Boolean(start) !== Boolean(end)

/**
 * The filter of a tab in a risk scan. `blank` has the value that each field sends for "不限". `reload` is called when the
 * fields differ from those of the last request, and at each tap on a view.
 */
export function useScanFilter<Blank extends Record<string, Code>>(
  blank: Blank,
  reload: () => unknown,
  { first = {}, daysWait = false }: Settings = {},
) {
  const choice = shallowRef<ScanChoice>({ ...noChoice, codes: first })
  const applied = shallowRef(choice.value)
  /** The fields to send. They are worked out at each call, as the days of a preset change at midnight. */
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
   * Sets a day that the user has picked. Returns false if the day isn't allowed. If the other day of the period is
   * missing, the filter waits for the next choice or for "确定".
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
    /** Whether anything other than "不限" is in effect. */
    filters: computed(() => filters(fields(), blank)),
    /** Whether the panel is open. */
    open,
    /** Opens or closes the panel. On opening, it shows the choices that currently filter the list. */
    toggle() {
      open.value = !open.value
      if (open.value) choice.value = applied.value
    },
    choose: (section: ScanSection, option: ScanOption) => apply(chooseOption(choice.value, section, option)),
    choosePreset: (preset: PresetRow) => apply(choosePreset(choice.value, preset)),
    /** Filters by two days. If the days come from a preset, `preset` is that preset. */
    chooseDays: ({ start, end }: Days, preset?: PresetRow) => apply({ codes: choice.value.codes, preset, start, end }),
    take,
    reset: () => apply(noChoice),
    confirm() {
      open.value = false
      apply(choice.value, true)
    },
    /** The index of the current view, for a tab with several views. */
    view,
    /** A tap on a view, even on the current one, clears the filter and reloads. */
    chooseView(place: number) {
      view.value = place
      open.value = false
      choice.value = applied.value = noChoice
      ask()
    },
  })
}

export type ScanFilterState = Omit<ReturnType<typeof useScanFilter>, 'fields'>
