import { computed, reactive, shallowRef } from 'vue'
import type { PagedList } from '@/components/records/usePagedList'
import { coveredBy, isAll, isMost, type Relatable, type Ticks } from './watching'

/** The ticks of a list that is loaded page by page. After "全选" the rows that come later are ticked too. */
export function useTicks(list: Pick<PagedList<Relatable>, 'rows' | 'total'>) {
  /** With `fromAll`, `marked` are the rows that were unticked since. */
  const choice = shallowRef({ fromAll: false, marked: [] as string[] })

  const ticks = computed((): Ticks => {
    const { rows, total = rows.length } = list
    const { fromAll, marked } = choice.value
    const pids = fromAll ? rows.map(({ pid }) => pid).filter(pid => !marked.includes(pid)) : marked
    return { rows, total, pids, fromAll }
  })

  function toggle(pid: string) {
    const { fromAll, marked } = choice.value
    choice.value = { fromAll, marked: marked.includes(pid) ? marked.filter(other => other !== pid) : [...marked, pid] }
    // From here on the request names the ticked rows, and no longer means those still to load.
    if (fromAll && !isMost(ticks.value)) choice.value = { fromAll: false, marked: ticks.value.pids }
  }

  return reactive({
    value: ticks,
    count: computed(() => coveredBy(ticks.value)),
    isAll: computed(() => isAll(ticks.value)),
    has: (pid: string) => ticks.value.pids.includes(pid),
    toggle,
    toggleAll: () => void (choice.value = { fromAll: !isAll(ticks.value), marked: [] }),
  })
}
