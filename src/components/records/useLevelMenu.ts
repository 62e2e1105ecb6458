import { computed, reactive, shallowRef } from 'vue'
import type { Question } from './question'
import { useOptions } from './useOptions'

/** A range of shareholding in percent. Both bounds are included. */
export interface ShareRange {
  startShareRatio: string | number
  endShareRatio: string | number
}

type Level = Partial<ShareRange> & { desc?: string | null }

interface Chosen {
  label: string
  range: ShareRange
  isTyped?: boolean
}

const any: Chosen = { label: '不限', range: { startShareRatio: '', endShareRatio: '' } }
const isBounded = (range: ShareRange) => Object.values(range).some(bound => bound !== '')

/** A menu for a range of shareholding. The user picks a range from the server or types one. Drawn by `LevelMenu`. */
export function useLevelMenu(source: () => Question) {
  const { rows: levels, loading, refresh } = useOptions<Level>(() => ({ method: 'GET', ...source() }))
  const chosen = shallowRef(any)
  const isChosen = ({ label, range }: Chosen) =>
    JSON.stringify([label, range]) === JSON.stringify([chosen.value.label, chosen.value.range])

  const options = computed(() => {
    const offered: Chosen[] = levels.value.map(({ desc, startShareRatio, endShareRatio }) => ({
      label: desc || '-',
      range: { startShareRatio: startShareRatio ?? '', endShareRatio: endShareRatio ?? '' },
    }))
    const all = [any, ...offered]
    // The chosen range stays in the menu even if the server's latest ranges don't include it.
    if (!chosen.value.isTyped && !all.some(isChosen)) all.push(chosen.value)
    return all.map(({ label, range }, value) => ({ label, value, range }))
  })
  const filters = computed(() => isBounded(chosen.value.range))

  return reactive({
    loading,
    options,
    title: computed(() => (filters.value ? chosen.value.label : '持股')),
    /** The `value` of the ticked option. For a typed range it is -1, so no option is ticked. */
    value: computed(() => options.value.findIndex(isChosen)),
    /** The fields for the list's request. */
    range: computed(() => chosen.value.range),
    filters,
    refresh,
    choose(value: number) {
      chosen.value = options.value[value]
    },
    /** Filters by a typed range. Two empty bounds mean "不限". */
    apply(range: ShareRange) {
      chosen.value = isBounded(range) ? { label: `${range.startShareRatio}%...`, range, isTyped: true } : any
    },
    reset() {
      chosen.value = any
    },
  })
}

export type LevelMenu = ReturnType<typeof useLevelMenu>
