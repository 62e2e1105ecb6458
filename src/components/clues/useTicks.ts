import { computed, reactive, shallowRef } from 'vue'
import type { PagedList } from '@/components/records/usePagedList'
import { coveredBy, isAll, isMost, type Relatable, type Ticks } from './watching'

/** The ticked rows of a list that loads page by page. After "全选", rows that load later are ticked too. */
export function useTicks(list: Pick<PagedList<Relatable>, 'rows' | 'total'>) {
  /**
   * `marked` holds the ids of the ticked rows. After "全选" (`fromAll`) it holds the ids of the rows that the user has
   * unticked instead.
   */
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
    // The user tapped "全选" and has now unticked half of the loaded rows. From here on, only the ticked rows count, and
    // rows that load later aren't ticked.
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
