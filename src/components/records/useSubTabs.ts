import { reactive } from 'vue'
import { ask } from '@/common/api/request'
import { useQuery } from '@/kit/pages'
import { useEnterpriseContext } from './useEnterpriseContext'

/** The number of records of a dimension, by the server's key for it. */
type CategoryStatistic = Record<string, { name: string; count?: number | null; hisCount?: number | null } | undefined>

interface Options {
  /** Titles the pair with the counts under this key. */
  key?: string
  /** The group of dimensions that the key belongs to. */
  pos?: string
  /** The titles take the server's name for the dimension. */
  named?: boolean
}

export interface SubTabs {
  /** 0 for the current records, 1 for those of history. */
  readonly index: number
  readonly titles: readonly [string, string]
  /** Both 0 until the server has told them. */
  readonly counts: readonly [number, number]
  choose(index: number): void
}

/** The current and the history records of a dimension. Starts with those that the page was opened for. */
export function useSubTabs(
  titles: [string, string],
  { key, pos = 'base', named = false }: Options,
  onSwitch: () => void,
): SubTabs {
  const { pid } = useEnterpriseContext()
  const tabs = reactive({
    index: Number(useQuery<'selIndex'>().selIndex) === 1 ? 1 : 0,
    titles,
    counts: [0, 0] as [number, number],
    choose,
  })
  if (key) void askCounts(key)

  async function askCounts(key: string) {
    const answer = await ask<CategoryStatistic | null>('/user/statistic/getCategoryStatistic', { pid, pos })
    const known = answer.ok && answer.data?.[key]
    if (!known) return
    const names = named ? [known.name, `历史${known.name}`] : titles
    const counts = [known.count, known.hisCount]
    tabs.titles = titles.map((title, i) => (counts[i] == null ? title : `${names[i]} ${counts[i]}`)) as [string, string]
    tabs.counts = [known.count ?? 0, known.hisCount ?? 0]
  }

  function choose(index: number) {
    if (index === tabs.index) return
    tabs.index = index
    onSwitch()
  }

  return tabs
}
