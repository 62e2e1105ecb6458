import { computed, reactive, ref } from 'vue'
import { useQuery } from '@/kit/pages'
import { useAnswer } from './useAnswer'
import { useSubject } from './useSubject'

/** The name of one kind of record, with the numbers of current records (`count`) and history records (`hisCount`). */
interface CategoryCounts {
  name?: string | null
  count?: number | null
  hisCount?: number | null
}

export interface SubTabOptions {
  /** The server's key for the kind of record. If the key is set, the titles show the numbers of records. */
  key?: string
  /** The server's name for the group that the kind of record belongs to. */
  pos?: string
  /** The enterprise or person whose records are counted. By default, the one that the page is about. */
  id?: string
  /** The titles come from the server, together with the numbers of records. By default, the page sets the titles. */
  named?: boolean
  /** The server leaves out counts of 0, so a missing count is shown as 0. */
  omitsZero?: boolean
  /** The titles don't show a count of 0. */
  hideZero?: boolean
  /** Opens the sub-tab for current records first, even if `selIndex` in the page's URL names the other sub-tab. */
  startsCurrent?: boolean
  /** A tap on the sub-tab that is already open calls `onSwitch`, too. */
  restarts?: boolean
}

export interface SubTabs {
  /** The open sub-tab: 0 for current records, 1 for history records. */
  readonly index: number
  readonly titles: readonly string[]
  /** The open sub-tab has no records, by the server's counts. False while the counts are loading or have failed. */
  readonly isEmpty: boolean
  choose(index: number): void
}

/** Two sub-tabs: current records and history records. `selIndex` in the page's URL tells which sub-tab opens first. */
export function useSubTabs(
  titles: [string, string],
  {
    key,
    pos = 'base',
    id: otherId,
    named = false,
    omitsZero = false,
    hideZero = false,
    startsCurrent = false,
    restarts = false,
  }: SubTabOptions,
  onSwitch: () => void,
): SubTabs {
  const { kind, id: ownId } = useSubject()
  const id = otherId || ownId
  const question =
    kind === 'person'
      ? { path: '/vqr/api/v1/person/statistic/getCategoryStatistic', data: { personId: id, pos } }
      : { path: '/user/statistic/getCategoryStatistic', data: { pid: id, pos } }
  const index = ref(Number(useQuery<'selIndex'>().selIndex) === 1 && !startsCurrent ? 1 : 0)
  const known = useAnswer<CategoryCounts, Record<string, CategoryCounts>>(key && question, { pick: all => all[key!] })

  return reactive({
    index,
    titles: computed(() => {
      const { name, count, hisCount } = known.value ?? {}
      const names = named && name ? [name, `历史${name}`] : titles
      return [count, hisCount].map((told, tab) => {
        const number = told ?? (omitsZero && known.value ? 0 : undefined)
        if (number == null) return titles[tab]
        return hideZero && !Number(number) ? names[tab] : `${names[tab]} ${number}`
      })
    }),
    isEmpty: computed(() => {
      const { count, hisCount } = known.value ?? {}
      return !!key && ['ready', 'empty'].includes(known.state) && !Number([count, hisCount][index.value])
    }),
    choose(chosen: number) {
      if (known.state === 'failed') void known.load()
      if (chosen === index.value && !restarts) return
      index.value = chosen
      onSwitch()
    },
  })
}
