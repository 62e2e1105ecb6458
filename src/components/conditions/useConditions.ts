import { computed, reactive, shallowReactive, shallowRef, toValue, type MaybeRefOrGetter, type Ref } from 'vue'
import { certificateKinds, organisationKinds, scienceKinds } from '@/filter/conditionLists'
import { areAllValuesEmpty } from '@/common/text/values'
import { onRetry } from '@/components/records/retry'
import { presetRange } from '@/common/text/dateChoices'
import { noChoiceIn, toDisplay, toFilter, toSearchKeys, type Choice } from '@/filter/enterprise'
import { ownRange, refuseRange, takeRange, tap } from '@/filter/enterpriseMarks'
import type { Group, Option, Range, Table } from '@/filter/groups'

export type Conditions = ReturnType<typeof useConditions>

/**
 * The codes of some kinds of technology enterprises. The list `allSciences` offers these kinds, the list `sciences`
 * doesn't.
 */
const leftOut = ['4', '7', '14', '22', '23', '24', '25', '27', '28']
const noRange: Range = { start: '', end: '' }

const kindsOf = (kinds: { code: string; name: string }[] | null | undefined) =>
  (kinds ?? []).filter(({ name }) => name).map(({ code, name }) => ({ name, value: code }))

/**
 * A list of options from the server, with the function that loads the list and a flag that tells whether loading
 * failed.
 */
const listed = <List>(
  source: { list: Ref<List>; failed: Ref<boolean>; load: () => unknown },
  read: (list: List) => Option[],
) => ({
  ...source,
  options: computed(() => read(source.list.value)),
})

const sources = {
  organisations: listed(organisationKinds, ({ institutionType }) => kindsOf(institutionType)),
  economies: listed(organisationKinds, ({ economicType }) => kindsOf(economicType)),
  certificates: listed(certificateKinds, kindsOf),
  certificateNames: listed(certificateKinds, kinds => kindsOf(kinds).map(({ name }) => ({ name, value: name }))),
  allSciences: listed(scienceKinds, kindsOf),
  sciences: listed(scienceKinds, kinds => kindsOf(kinds).filter(({ value }) => !leftOut.includes(value))),
}

/**
 * The conditions of a search: the applied ones in `choice`, and in `drafts` the ranges that the user is still typing.
 */
export function useConditions(table: MaybeRefOrGetter<Table>, start = noChoiceIn(toValue(table))) {
  const choice = shallowRef(start)
  const drafts = shallowReactive<Record<string, Range>>({})
  const ages = toValue(table)
    .groups.flatMap(({ presets = [] }) => presets)
    .map(preset => ({ name: preset[0], value: presetRange(preset) }))

  function optionsOf({ presets, source, options }: Group): readonly Option[] {
    if (!source) return presets ? ages : options
    const offered = sources[source].options.value
    return offered.length ? [...options, ...offered] : []
  }

  /** Whether loading the group's options has failed. */
  const lacksOptions = ({ source }: Group) => Boolean(source && sources[source].failed.value)
  const serverLists = () => toValue(table).groups.flatMap(({ source }) => (source ? sources[source] : []))
  const loadOptions = () => serverLists().forEach(({ load }) => void load())
  onRetry(() => serverLists().forEach(({ failed, load }) => failed.value && load()))

  const chosenIn = ({ key }: Group) => choice.value.chosen[key] ?? []

  /**
   * Applies a change, together with the ranges that the user has typed, if they are valid. If the conditions are the
   * same as before, `choice` keeps its old object: a new object would start a search.
   */
  function apply(change: Partial<Choice> = {}) {
    const next = { ...choice.value, ...change }
    for (const group of toValue(table).groups.filter(({ key }) => drafts[key])) {
      const draft = drafts[group.key]
      next.chosen = { ...next.chosen, [group.key]: takeRange(group, optionsOf(group), next.chosen[group.key], draft) }
      if (!refuseRange(group, draft) && (draft.start === '') === (draft.end === '')) delete drafts[group.key]
    }
    if (JSON.stringify(next) !== JSON.stringify(choice.value)) choice.value = next
  }

  const choose = (group: Group, options: readonly Option[]) =>
    apply({ chosen: { ...choice.value.chosen, [group.key]: options } })
  const toggle = (group: Group, ...options: Option[]) =>
    choose(group, tap(group.kind, optionsOf(group), chosenIn(group), ...options))

  /** The range that shows in a group's two fields. */
  const rangeOf = (group: Group) =>
    drafts[group.key] ?? (ownRange(chosenIn(group), optionsOf(group))?.value as Range) ?? noRange
  const type = (group: Group, bound: keyof Range, text: string | number) => {
    drafts[group.key] = { ...rangeOf(group), [bound]: text }
  }

  /** Clears all conditions except region and industry. */
  function reset() {
    for (const key in drafts) delete drafts[key]
    apply({ chosen: noChoiceIn(toValue(table)).chosen })
  }

  const display = computed(() => toDisplay(choice.value, toValue(table)))

  return reactive({
    choice,
    filter: computed(() => toFilter(choice.value, toValue(table))),
    searchKeys: computed(() => toSearchKeys(choice.value, toValue(table))),
    display,
    isShown: computed(() => !areAllValuesEmpty(display.value)),
    /** Whether any condition besides region and industry is chosen. */
    isNarrow: computed(() => !areAllValuesEmpty(choice.value.chosen)),
    optionsOf,
    lacksOptions,
    /** Loads the options that come from the server. */
    loadOptions,
    chosenIn,
    apply,
    choose,
    toggle,
    rangeOf,
    type,
    reset,
  })
}
