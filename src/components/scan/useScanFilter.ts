import { ref, reactive, shallowRef } from 'vue'
import type { DatePreset } from '@/filter/dates'
import { chooseOption, choosePreset, fieldsOf, noChoice, pickDay } from '@/filter/scan'
import type { Code, ScanChoice, ScanOption, ScanSection } from '@/filter/scan'
import { showToast } from '@/kit/dialogs'

/**
 * The filter of a scan's tab. `blank` is what each field sends for "不限", `first` what is chosen at the start.
 * `reload` runs whenever the filter comes to differ from the one last asked with, and at a tap on a view.
 */
export function useScanFilter<Blank extends Record<string, Code>>(
  blank: Blank,
  reload: () => unknown,
  first: ScanChoice['codes'] = {},
) {
  const choice = shallowRef<ScanChoice>({ ...noChoice, codes: first })
  const fields = shallowRef(fieldsOf(blank, choice.value))
  const open = ref(false)
  const view = ref(0)

  function apply(next = choice.value) {
    choice.value = next
    const asked = JSON.stringify(fields.value)
    fields.value = fieldsOf(blank, next)
    if (JSON.stringify(fields.value) !== asked) void reload()
  }

  /** A lone day waits for "确定". */
  function take(bound: 'start' | 'end', day: string) {
    const next = pickDay(choice.value, bound, day)
    if (typeof next === 'string') showToast(next)
    else if (Boolean(next.start) === Boolean(next.end)) apply(next)
    else choice.value = next
    return typeof next !== 'string'
  }

  return reactive({
    choice,
    /** The fields of the list on show, with `startTime` and `endTime`. */
    fields,
    /** The panel is open. */
    open,
    choose: (section: ScanSection, option: ScanOption) => apply(chooseOption(choice.value, section, option)),
    choosePreset: (preset: DatePreset) => apply(choosePreset(choice.value, preset)),
    take,
    reset: () => apply(noChoice),
    confirm() {
      open.value = false
      apply()
    },
    /** The place of the view on show, in a tab that has several. */
    view,
    /** Each tap on a view, the one on show too, clears the filter and asks anew. */
    chooseView(place: number) {
      view.value = place
      open.value = false
      choice.value = noChoice
      fields.value = fieldsOf(blank, noChoice)
      void reload()
    },
  })
}

export type ScanFilterState = Omit<ReturnType<typeof useScanFilter>, 'fields'>
