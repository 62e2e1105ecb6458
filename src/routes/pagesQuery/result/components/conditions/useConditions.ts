/*
 * Holds a search's conditions in two states: `choice` is in force, and `drafts` has the ranges
 * still being typed, by group key. `type` writes only drafts, while `toggle` and `reset` go
 * through `apply`, which merges the drafts into the choice. The filter, the search keys and the
 * display are computed from `choice`, so typing alone changes none of them.
 */
import { computed, reactive, shallowReactive, shallowRef } from 'vue'
import { organisationKinds, scienceKinds } from '@/common/api/conditionLists'
import { areAllValuesEmpty } from '@/common/text/values'
import { datePresets } from '@/filter/dates'
import { fromSaved, noChoice, toDisplay, toFilter, toSearchKeys, type Choice } from '@/filter/enterprise'
import { groups, type Group, type Option, type Range } from '@/filter/enterpriseGroups'
import { ownRange, refuseRange, takeRange, tap } from '@/filter/enterpriseMarks'
import { readJson } from '@/common/text/json'

export type Conditions = ReturnType<typeof useConditions>

/** Technology kinds that are no condition here. */
const leftOut = ['4', '7', '14', '22', '23', '24', '25', '27', '28']
const noRange: Range = { start: '', end: '' }

const kindsOf = (kinds: { code: string; name: string }[] | null | undefined) =>
  (kinds ?? []).map(({ code, name }) => ({ name, value: code }))

const lists = {
  organisations: computed(() => kindsOf(organisationKinds.list.value.institutionType)),
  economies: computed(() => kindsOf(organisationKinds.list.value.economicType)),
  sciences: computed(() => kindsOf(scienceKinds.list.value).filter(({ value }) => !leftOut.includes(value))),
}

function readSaved(filterText?: string, displayText?: string) {
  // A marker compared by identity. If either text falls back to this very object, both are
  // dropped, so that a filter isn't used without its display or the reverse.
  const unreadable = {}
  const [filter, display] = [filterText, displayText].map(text => readJson(text, unreadable))
  return filter === unreadable || display === unreadable ? noChoice : fromSaved(filter, display)
}

/** The conditions that narrow a search: those in force, and the ranges that the user is typing. */
export function useConditions(savedFilter?: string, savedDisplay?: string) {
  const choice = shallowRef(readSaved(savedFilter, savedDisplay))
  const drafts = shallowReactive<Record<string, Range>>({})
  const ages = groups
    .flatMap(({ presets = [] }) => datePresets(presets))
    .map(({ label, stratDate, endDate }) => ({ name: label, value: { start: stratDate, end: endDate } }))

  const optionsOf = ({ presets, source, options }: Group): readonly Option[] =>
    presets ? ages : source ? lists[source].value : options

  /** Puts a change in force, and with it the typed ranges that can be taken. Searches only when something is different. */
  function apply(change: Partial<Choice> = {}) {
    const next = { ...choice.value, ...change }
    for (const group of groups.filter(({ key }) => drafts[key])) {
      const draft = drafts[group.key]
      // Copies `chosen` instead of writing into it, because it may still be the object in `choice`
      // that the comparison below needs unchanged.
      next.chosen = { ...next.chosen, [group.key]: takeRange(group, optionsOf(group), next.chosen[group.key], draft) }
      // A draft goes once it isn't refused and has both bounds or neither. With start '5' and an
      // empty end it stays, so the user can go on typing.
      if (!refuseRange(group, draft) && (draft.start === '') === (draft.end === '')) delete drafts[group.key]
    }
    // Replacing the object is what triggers the computed values, so an equal result keeps the old
    // one.
    if (JSON.stringify(next) !== JSON.stringify(choice.value)) choice.value = next
  }

  function toggle(group: Group, ...options: Option[]) {
    const { chosen } = choice.value
    apply({ chosen: { ...chosen, [group.key]: tap(group.kind, optionsOf(group), chosen[group.key], ...options) } })
  }

  /** The range that a group's fields show. */
  const rangeOf = (group: Group) =>
    drafts[group.key] ?? (ownRange(choice.value.chosen[group.key], optionsOf(group))?.value as Range) ?? noRange
  // Starts from the range shown, so changing the end of 5 to 9 keeps the 5.
  const type = (group: Group, bound: keyof Range, text: string) => {
    drafts[group.key] = { ...rangeOf(group), [bound]: text }
  }

  /** Region and industry stay. */
  function reset() {
    // Drafts must go first, or `apply` would merge them into the emptied choice.
    for (const key in drafts) delete drafts[key]
    apply({ chosen: noChoice.chosen })
  }

  const display = computed(() => toDisplay(choice.value))

  return reactive({
    choice,
    filter: computed(() => toFilter(choice.value)),
    searchKeys: computed(() => toSearchKeys(choice.value)),
    display,
    isShown: computed(() => !areAllValuesEmpty(display.value)),
    /** More than region and industry is chosen. */
    isNarrow: computed(() => !areAllValuesEmpty(choice.value.chosen)),
    optionsOf,
    apply,
    toggle,
    rangeOf,
    type,
    reset,
  })
}
