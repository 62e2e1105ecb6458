import { computed, reactive, ref } from 'vue'
import { refuseDay } from '@/filter/dates'
import { showToast } from '@/kit/dialogs'

export type Period = ReturnType<typeof usePeriod>

/**
 * What is chosen in a time filter: one of its presets, and the days picked over it. The first preset is all time.
 * Days are "YYYY-MM-DD"; an empty one is open.
 */
export function usePeriod(presets: readonly { stratDate: string; endDate: string }[], first = 0) {
  /** The preset chosen last: it gives the bound that isn't picked. */
  const preset = ref(first)
  const marked = ref<number | undefined>(first)
  const picked = reactive({ start: '', end: '' })

  const range = computed(() => {
    const { stratDate, endDate } = presets[preset.value]
    const end = picked.end || endDate
    // The preset's start no longer shows, and after the end it would find nothing.
    return { start: picked.start || (end && end < stratDate ? '' : stratDate), end }
  })

  function choose(place: number) {
    preset.value = marked.value = place
    picked.start = picked.end = ''
  }

  /** A day in the future changes nothing; one on the wrong side of the other empties its box. */
  function take(bound: 'start' | 'end', day: string) {
    const future = refuseDay({ [bound]: day }, bound)
    const problem = future || refuseDay({ ...picked, [bound]: day }, bound)
    if (problem) showToast(problem)
    else marked.value = undefined
    if (!future) picked[bound] = problem ? '' : day
    return !problem
  }

  return reactive({
    /** The place of the preset that shows as chosen; none once a day is picked. */
    marked,
    /** With `take`, what a `DayRange` needs. */
    picked,
    /** The two days to send. */
    range,
    choose,
    take,
    reset: () => choose(0),
  })
}
