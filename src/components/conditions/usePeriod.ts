import { reactive, shallowRef } from 'vue'
import { datePresets } from '@/common/text/dateChoices'
import { againstPicked, type Bound, type Days, type PeriodRules } from '@/filter/periods'
import { showToast } from '@/kit/dialogs'

export type Period = ReturnType<typeof usePeriod>

/** The preset chosen last and the days picked over it. A bound that is empty, not missing, stays open. */
type Choice = Partial<Days> & { preset?: number; untouched?: boolean }

/**
 * What is chosen in a time filter, which `PeriodPanel` draws. `onApply` runs whenever the user puts a choice in force.
 * A preset's days are worked out at each reading: a page may live for days. It opens with a preset or with days.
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
    // The preset's start no longer shows, and after the end it would find nothing.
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
    /** The place of the preset that shows as chosen: the last one, while its own days stand and none is picked. */
    get marked() {
      return markOf(rules.marksInForce ? applied.value : choice.value)
    },
    get picked() {
      return (rules.fillsBoxes ? rangeOf : pickedOf)(choice.value)
    },
    /** The two days in force: those to send. Whoever keeps them reads those of the moment. */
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
    /** A day in force leaves something out. */
    get filters() {
      const { start, end } = rangeOf(applied.value)
      return Boolean(start || end)
    },
    /** What is in force: a preset's label, or two days. Empty at first and after a reset. */
    get title() {
      return titleOf(applied.value)
    },
    choose,
    take,
    clear,
    /** "确定". False where the rules miss a day: the panel stays open then. */
    confirm,
    reset,
    /** Puts the choice in force as it stands, without `onApply`, and gives its days: for a question that goes anyway. */
    keep,
    /** Back to how it began, without `onApply`. */
    forget: () => void (choice.value = applied.value = blank),
    /** Forgets what was chosen but is not in force. */
    drop: () => void (choice.value = applied.value),
  })
}
