import { computed, reactive, shallowRef } from 'vue'
import type { Question } from './question'
import { useOptions } from './useOptions'

/** In percent; both are included. */
export interface ShareRange {
  startShareRatio: string | number
  endShareRatio: string | number
}

type Level = Partial<ShareRange> & { desc?: string | null }

const unbounded: ShareRange = { startShareRatio: '', endShareRatio: '' }

/** A menu of the server's levels of share, with a range that goes out as it was typed. Drawn by `LevelMenu`. */
export function useLevelMenu(source: () => Question) {
  const { rows: levels, refresh } = useOptions<Level>(() => ({ method: 'GET', ...source() }))
  const start = { title: '持股', value: 0, range: unbounded }
  const chosen = shallowRef(start)
  const options = computed(() => [
    { label: '不限', value: 0, range: unbounded },
    ...levels.value.map(({ desc, startShareRatio, endShareRatio }, place) => ({
      label: desc || '-',
      value: place + 1,
      range: { startShareRatio: startShareRatio ?? '', endShareRatio: endShareRatio ?? '' },
    })),
  ])

  return reactive({
    options,
    title: computed(() => chosen.value.title),
    /** What the menu ticks; nothing while a typed range holds. */
    value: computed(() => chosen.value.value),
    /** The fields of the list's request. */
    range: computed(() => chosen.value.range),
    filters: computed(() => Object.values(chosen.value.range).some(bound => bound !== '')),
    refresh,
    choose(value: number) {
      const { label: title, range } = options.value[value]
      chosen.value = value ? { title, value, range } : start
    },
    apply(range: ShareRange) {
      chosen.value = { title: `${range.startShareRatio}%...`, value: -1, range }
    },
    reset() {
      chosen.value = start
    },
  })
}

export type LevelMenu = ReturnType<typeof useLevelMenu>
