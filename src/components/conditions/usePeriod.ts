import { reactive, shallowRef } from 'vue'
import { datePresets } from '@/common/text/dateChoices'
import { againstPicked, type Bound, type Days, type PeriodRules } from '@/filter/periods'
import { showToast } from '@/kit/dialogs'

export type Period = ReturnType<typeof usePeriod>

/**
 * The preset that was chosen last, and the days that the user has picked since. If `start` or `end` is missing, the
 * preset's day applies. If it is an empty text, that side of the period is open.
 */
type Choice = Partial<Days> & { preset?: number; untouched?: boolean }

/**
 * The state of a time filter, which `PeriodPanel` draws. `choice` is what the panel shows, `applied` is what filters;
 * `onApply` runs when the user applies a choice. The days of a preset are worked out at each access, as a page may stay
 * open for days. `opening` is the preset or the two days to begin with.
 */
export function usePeriod(rules: PeriodRules, onApply?: () => unknown, opening?: number | Days) {
  const { presets, first = 0, atOnce = 'nothing', refuse = againstPicked, joiner = '至' } = rules
  const blank: Choice = { preset: first ?? undefined, untouched: true }
  const choice = shallowRef<Choice>(typeof opening === 'number' ? { preset: opening } : (opening ?? blank))
  const applied = shallowRef(choice.value)

  const pickedOf = ({ start = '', end = '' }: Choice): Days => ({ start, end })

  function presetDays(place?: number): Days {
    if (place === undefined) return { start: '', end: '' }
    const [{ stratDate, endDate }] = datePresets([presets[place]], rules)
    return { start: stratDate, end: endDate }
  }

  function rangeOf(chosen: Choice): Days {
    if (rules.unpickedIsOpen && (chosen.start || chosen.end)) return pickedOf(chosen)
    const preset = presetDays(chosen.preset)
    const end = chosen.end ?? preset.end
    // A start after the picked end would find nothing, so the preset's start is dropped.
    return { start: chosen.start ?? (end && end < preset.start ? '' : preset.start), end }
  }

  function markOf(chosen: Choice) {
    const [own, { start, end }] = [presetDays(chosen.preset), rangeOf(chosen)]
    return !chosen.start && !chosen.end && start === own.start && end === own.end ? chosen.preset : undefined
  }

  function titleOf(chosen: Choice) {
    const [place, { start, end }] = [markOf(chosen), rangeOf(chosen)]
    if (place !== undefined) return chosen.untouched ? '' : presets[place][0]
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

  function choose(place: number) {
    choice.value = { preset: place }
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
    /** The index of the highlighted preset. Undefined once the user has picked a day. */
    get marked() {
      return markOf(rules.marksInForce ? applied.value : choice.value)
    },
    get picked() {
      return (rules.fillsBoxes ? rangeOf : pickedOf)(choice.value)
    },
    /** The two applied days, as they are sent. They are getters: a preset's days change at midnight. */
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
    /** Handles a tap on "确定". Returns false if a day is missing that the rules require: then the panel stays open. */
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
