import { computed, reactive, ref } from 'vue'
import { useQuery } from '@/kit/pages'
import { useAnswer } from './useAnswer'
import { useSubject } from './useSubject'

/** The numbers of records in one dimension. The server's answer has such an entry for each dimension, by its key. */
interface CategoryCounts {
  name?: string | null
  count?: number | null
  hisCount?: number | null
}

export interface SubTabOptions {
  /** The server's key for the dimension. With it, the titles show the number of records. */
  key?: string
  /** The group of dimensions that the key belongs to. */
  pos?: string
  /** Counts the records of this enterprise or person in place of the page's. */
  id?: string
  /** The titles are the server's name for the dimension. */
  named?: boolean
  /** A count that the answer lacks is 0. */
  omitsZero?: boolean
  /** A count of 0 is left out of its title. */
  hideZero?: boolean
  /** Starts with the current records, even if the page's query asks for those of history. */
  startsCurrent?: boolean
  /** A tap on the current sub-tab calls `onSwitch`, too. */
  restarts?: boolean
}

export interface SubTabs {
  /** 0 for the current records, 1 for those of history. */
  readonly index: number
  readonly titles: readonly string[]
  /** The server counts no record for the current sub-tab. False while the counts are loading or have failed. */
  readonly isEmpty: boolean
  choose(index: number): void
}

/** The sub-tabs for current and history records of a dimension. The page's query tells which one it starts with. */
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
      return [count, hisCount].map((told, place) => {
        const number = told ?? (omitsZero && known.value ? 0 : undefined)
        if (number == null) return titles[place]
        return hideZero && !Number(number) ? names[place] : `${names[place]} ${number}`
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
