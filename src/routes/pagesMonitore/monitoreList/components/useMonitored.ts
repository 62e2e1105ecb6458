import { computed, reactive, ref, shallowReactive } from 'vue'
import { usePeriod } from '@/components/conditions/usePeriod'
import { onMonitoringChange } from '@/components/monitoring/monitoringChange'
import { useMonitoring } from '@/components/monitoring/useMonitoring'
import { useAnswer } from '@/components/records/useAnswer'
import { usePagedList } from '@/components/records/usePagedList'
import { datePresets } from '@/common/text/dateChoices'
import { filterText, type MonitoredOption } from '@/filter/monitored'
import { monitoredPeriod } from '@/filter/periods'
import { overviewQuestion, type MonitoringOverview } from '../../components/overview'
import { useGroupMenu } from '../../components/useGroupMenu'
import type { MonitoredSubject } from './MonitoredRow.vue'

export type Monitored = ReturnType<typeof useMonitored>

const sum = (a?: number, b?: number) => (a == null || b == null ? undefined : Number(a) + Number(b))

function countsQuestion() {
  const [{ stratDate, endDate }] = datePresets([['', '6d']])
  return overviewQuestion({ startTime: stratDate, endTime: endDate, groupId: '' })
}

const monitoredOf = ({ pid, personId }: MonitoredSubject) => ({ pid: pid || personId, concern: 1 })

/** The list of monitored subjects with all that narrows it. Its rows are asked for at every show. */
export function useMonitored() {
  const tab = ref(0)
  const keyword = ref('')
  const order = ref('')
  /** The option tapped last in each section of "更多筛选". */
  const chosen = shallowReactive<(MonitoredOption | undefined)[]>([])
  const group = useGroupMenu('不限', reload, { counted: true })
  const period = usePeriod(monitoredPeriod, reload)

  const monitoring = useMonitoring()
  const list = usePagedList<MonitoredSubject>(
    () => {
      const { start, end } = period.keep()
      const data = {
        startTime: start,
        endTime: end,
        filter: filterText(chosen),
        groupId: group.id ?? '',
        keyword: keyword.value,
        sortType: order.value && Number(order.value),
        supervisoryStatus: tab.value,
      }
      return { path: '/user/api/v1/pageList/searchMonitorList', data }
    },
    {
      idOf: ({ pid, personId }) => [pid, personId],
      onPage: (data, askedAt) => monitoring.learn((data?.list ?? []).map(monitoredOf), askedAt),
    },
  )

  const counts = useAnswer<MonitoringOverview>(countsQuestion)
  const tabs = computed(() => {
    const { entNum, personNum, totality, personSupNum } = counts.value ?? {}
    return [
      { name: '全部', count: sum(entNum, personNum), limit: sum(totality, personSupNum) },
      { name: '企业', count: entNum, limit: totality },
      { name: '人员', count: personNum, limit: personSupNum },
    ]
  })

  function reload() {
    void list.restart()
  }

  onMonitoringChange(
    changed => {
      // A change may be one of groups, which the first page doesn't tell of the rows behind it.
      void (changed ? list.replace() : list.refresh())
      if (!changed) return
      void counts.load()
      void group.load()
    },
    { everyShow: true },
  )

  function chooseTab(place: number) {
    tab.value = place
    keyword.value = ''
    reload()
  }

  function type(text: string) {
    keyword.value = text
    if (text.length !== 1) void list.replace()
  }

  function choose(section: number, option: MonitoredOption) {
    chosen[section] = option
    reload()
  }

  function resetMore() {
    chosen.length = 0
    reload()
  }

  const isNarrowed = computed(() => chosen.some(option => option && option.name !== '全部'))
  return reactive({
    list,
    counts,
    tabs,
    tab,
    keyword,
    order,
    group,
    period,
    chosen,
    isNarrowed,
    chooseTab,
    type,
    choose,
    resetMore,
  })
}
