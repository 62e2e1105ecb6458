import { reactive, shallowRef } from 'vue'
import { datePresets } from '@/common/text/dateChoices'
import { againstPicked, type Bound, type Days, type PeriodRules } from '@/filter/periods'
import { showToast } from '@/kit/dialogs'

export type Period = ReturnType<typeof usePeriod>

/**
 * The chosen period: a preset such as "近一年", whose start and end the user can change. If `start` or `end` is undefined,
 * the user hasn't changed it. If it is an empty text, the period has no limit on this side.
 */
type Choice = Partial<Days> & { preset?: number; untouched?: boolean }

/**
 * The state of a filter by time, which `PeriodPanel` draws. `choice` is what the panel shows, and `applied` is what the
 * list is filtered by. `onApply` runs when the user applies a choice. `opening` is the choice at first: the index of a
 * preset, or two days.
 *
 * The days of a preset such as "今天" are computed at each access, as a page may stay open for days.
 */
export function usePeriod(rules: PeriodRules, onApply?: () => unknown, opening?: number | Days) {
  const { presets, first = 0, atOnce = 'nothing', refuse = againstPicked, joiner = '至' } = rules
  const blank: Choice = { preset: first ?? undefined, untouched: true }
  const choice = shallowRef<Choice>(typeof opening === 'number' ? { preset: opening } : (opening ?? blank))
  const applied = shallowRef(choice.value)

  const pickedOf = ({ start = '', end = '' }: Choice): Days => ({ start, end })

  function presetDays(index?: number): Days {
    if (index === undefined) return { start: '', end: '' }
    const [{ stratDate, endDate }] = datePresets([presets[index]], rules)
    return { start: stratDate, end: endDate }
  }

  function rangeOf(chosen: Choice): Days {
    if (rules.unpickedIsOpen && (chosen.start || chosen.end)) return pickedOf(chosen)
    const preset = presetDays(chosen.preset)
    const end = chosen.end ?? preset.end
    // If the user has picked an end before the preset's start, no day would be in the period. In this case, the
    // preset's start is dropped.
    return { start: chosen.start ?? (end && end < preset.start ? '' : preset.start), end }
  }

  function markOf(chosen: Choice) {
    const [own, { start, end }] = [presetDays(chosen.preset), rangeOf(chosen)]
    return !chosen.start && !chosen.end && start === own.start && end === own.end ? chosen.preset : undefined
  }

  function titleOf(chosen: Choice) {
    const [index, { start, end }] = [markOf(chosen), rangeOf(chosen)]
    if (index !== undefined) return chosen.untouched ? '' : presets[index][0]
    return start || end ? start + joiner + end : ''
  }

  function keep() {
    applied.value = choice.value
    return rangeOf(applied.value)
  }

  function apply() {
    keep()
    onApply?.()
  }

  function choose(index: number) {
    choice.value = { preset: index }
    if (atOnce !== 'nothing') apply()
  }

  function take(bound: Bound, day: string) {
    const next = { ...choice.value, [bound]: day }
    const problem = refuse(bound, pickedOf(next), { ...rangeOf(choice.value), [bound]: day })
    if (problem) {
      showToast(problem)
      if (rules.emptiesBox?.(problem)) clear(bound)
      return false
    }
    choice.value = next
    if (atOnce === 'day' || (atOnce === 'pair' && next.start && next.end)) apply()
    return true
  }

  function clear(bound: Bound) {
    choice.value = { ...choice.value, [bound]: rules.clearedIsOpen ? '' : undefined }
    if (atOnce === 'day') apply()
  }

  function confirm() {
    const problem = rules.lacks?.(pickedOf(choice.value), rangeOf(choice.value))
    if (problem) {
      showToast(problem)
      return false
    }
    if (rules.namesUntouched) choice.value = { ...choice.value, untouched: false }
    apply()
    return true
  }

  function reset() {
    choice.value = { ...blank, ...(rules.afterReset !== undefined && { preset: rules.afterReset }) }
    apply()
  }

  return reactive({
    rules,
    /** The index of the highlighted preset. Undefined if none is highlighted. */
    get marked() {
      return markOf(rules.marksInForce ? applied.value : choice.value)
    },
    get picked() {
      return (rules.fillsBoxes ? rangeOf : pickedOf)(choice.value)
    },
    /**
     * The first and last day of the applied choice, for requests. Both are getters, because the days of a preset such
     * as "今天" change at midnight.
     */
    get range(): Days {
      const inForce = applied.value
      return {
        get start() {
          return rangeOf(inForce).start
        },
        get end() {
          return rangeOf(inForce).end
        },
      }
    },
    /** Whether the applied choice limits the results to a period. */
    get filters() {
      const { start, end } = rangeOf(applied.value)
      return Boolean(start || end)
    },
    /** The applied choice as a text: a preset's label, or two days. Empty at first and after a reset. */
    get title() {
      return titleOf(applied.value)
    },
    choose,
    take,
    clear,
    /**
     * Handles a tap on "确定". Returns false if a day is missing that the rules require. The panel should then stay open.
     */
    confirm,
    reset,
    /** Applies the choice without calling `onApply`, and returns its days. For callers that send a request anyway. */
    keep,
    /** Resets the filter without calling `onApply`. */
    forget: () => void (choice.value = applied.value = blank),
    /** Drops what was chosen but not applied. */
    drop: () => void (choice.value = applied.value),
  })
}
