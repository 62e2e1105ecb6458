import { computed, ref, reactive, shallowRef } from 'vue'
import type { PresetRow } from '@/common/text/dateChoices'
import type { Bound, Days } from '@/filter/periods'
import { chooseOption, choosePreset, fieldsOf, filters, noChoice, pickDay } from '@/filter/scan'
import type { Code, ScanChoice, ScanOption, ScanSection } from '@/filter/scan'
import { showToast } from '@/kit/dialogs'

interface Settings {
  /** What is chosen at the start. */
  first?: ScanChoice['codes']
  /** Picked days go by what the boxes show, and a lone one filters only after "确定". */
  daysWait?: boolean
}

const isLone = ({ start, end }: Days) => Boolean(start) !== Boolean(end)

/**
 * The filter of a scan's tab. `blank` is what each field sends for "不限". `reload` runs whenever the filter comes to
 * differ from the one last asked with, and at a tap on a view.
 */
export function useScanFilter<Blank extends Record<string, Code>>(
  blank: Blank,
  reload: () => unknown,
  { first = {}, daysWait = false }: Settings = {},
) {
  const choice = shallowRef<ScanChoice>({ ...noChoice, codes: first })
  const applied = shallowRef(choice.value)
  /** Its days are those of the moment: whoever asks again after midnight asks for today. */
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

  /** A lone day goes out with the next choice, or after "确定". */
  function take(bound: Bound, day: string) {
    const next = pickDay(choice.value, bound, day, daysWait)
    if (typeof next === 'string') showToast(next)
    else if (isLone(next)) choice.value = next
    else apply(next)
    return typeof next !== 'string'
  }

  return reactive({
    choice,
    /** The fields of the list on show, with `startTime` and `endTime`. */
    get fields() {
      return fields()
    },
    /** The list on show was asked for with a choice. */
    filters: computed(() => filters(fields(), blank)),
    /** The panel is open. */
    open,
    /** Each opening begins with what is in force. */
    toggle() {
      open.value = !open.value
      if (open.value) choice.value = applied.value
    },
    choose: (section: ScanSection, option: ScanOption) => apply(chooseOption(choice.value, section, option)),
    choosePreset: (preset: PresetRow) => apply(choosePreset(choice.value, preset)),
    /** Two days, or the preset behind them. */
    chooseDays: ({ start, end }: Days, preset?: PresetRow) => apply({ codes: choice.value.codes, preset, start, end }),
    take,
    reset: () => apply(noChoice),
    confirm() {
      open.value = false
      apply(choice.value, true)
    },
    /** The place of the view on show, in a tab that has several. */
    view,
    /** Each tap on a view, the one on show too, clears the filter and asks anew. */
    chooseView(place: number) {
      view.value = place
      open.value = false
      choice.value = applied.value = noChoice
      ask()
    },
  })
}

export type ScanFilterState = Omit<ReturnType<typeof useScanFilter>, 'fields'>
