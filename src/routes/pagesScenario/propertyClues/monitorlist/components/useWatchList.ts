import { reactive, ref, watch } from 'vue'
import { learnWatches } from '@/components/clues/watches'
import { usePeriod } from '@/components/conditions/usePeriod'
import type { Fields } from '@/components/records/fields'
import { useAnswer } from '@/components/records/useAnswer'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import { usePagedList } from '@/components/records/usePagedList'
import { useReload } from '@/components/records/useReload'
import { watchListPeriod } from '@/filter/periods'
import { usePage } from '@/kit/pages'
import type { CluePartyRecord } from '../../components/party'

export interface WatchedParty extends CluePartyRecord {
  /**
   * 1 if this row lists the party because it is related to another one. The next three fields then describe this
   * relation.
   */
  isRelatedEnt?: number | null
  mainEntName?: string | null
  relateName?: string | null
  insto?: number | string | null
}

export type WatchList = ReturnType<typeof useWatchList>

const PERSONS = 2

/**
 * A party can be in the list twice: as a main party and as a related party. `learnWatches` keeps only the state of the
 * later row. This has to be the row of the main party, so main parties come last.
 */
const mainPartiesLast = (rows: WatchedParty[]) =>
  [...rows].sort((a, b) => Number(b.isRelatedEnt ?? 0) - Number(a.isRelatedEnt ?? 0))

/** The list of monitored parties, with its counts and filters. It sends no request before `reload` is called. */
export function useWatchList() {
  const page = usePage()
  const activeIndex = ref(0)
  const searchValue = ref('')
  const [type, entStatus, regAmount] = ['类型', '经营状态', '注册资本'].map(name =>
    useFacetMenu(name, undefined, { any: '全部' }),
  )
  type.follow([
    { statisticName: '监控主体', statisticValue: '1' },
    { statisticName: '关联方', statisticValue: '2' },
  ])
  const period = usePeriod(watchListPeriod)

  const filters = () => ({
    monitorType: type.code,
    entStatus: entStatus.code,
    regAmount: regAmount.code,
    startTime: period.range.start,
    endTime: period.range.end,
  })

  // The service can't filter by persons, so the tab for persons stays empty.
  const list = usePagedList<WatchedParty>(
    () =>
      activeIndex.value !== PERSONS && {
        path: '/vqr/estate/clue/selectEstateClueMonitoringContentList',
        data: { keyword: searchValue.value, monitorObj: 1, ...filters() },
      },
    {
      idOf: ({ mainPid, pid }) => pid && [mainPid, pid],
      onPage: (data, askedAt) => learnWatches(mainPartiesLast(data?.list ?? []), askedAt),
    },
  )
  watch([activeIndex, () => JSON.stringify(filters())], () => {
    page.scroller?.scrollTo(0, 0)
    void list.restart()
  })
  const { typed } = useReload(list)

  const counts = useAnswer(
    { path: '/vqr/estate/clue/selectUserMonitorNum', method: 'POST' },
    {
      lazy: true,
      pick: (data: Fields<'haveMonitorNum' | 'canMonitorNum', number>) => ({
        have: Number(data.haveMonitorNum ?? 0),
        most: data.canMonitorNum ?? 0,
      }),
    },
  )

  function reload(changed: boolean) {
    void counts.load()
    void list.refresh(changed)
  }

  return reactive({ activeIndex, searchValue, type, entStatus, regAmount, period, list, counts, typed, reload })
}
