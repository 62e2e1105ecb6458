/*
 * Holds the state behind the list of monitored enterprises and persons. Each filter lives in its
 * own ref, and the request is built from their current values, so a filter has to be set before
 * the list restarts. What the list receives is reported to `useMonitoring`, and what that store
 * knows removes rows from the list in turn. The counts on the tabs come from a separate request.
 */
import { computed, reactive, ref, shallowReactive, watch } from 'vue'
import { usePeriod } from '@/components/conditions/usePeriod'
import { onMonitoringChange } from '@/components/monitoring/monitoringChange'
import { useMonitoring } from '@/components/monitoring/useMonitoring'
import { useAnswer } from '@/components/records/useAnswer'
import { usePagedList } from '@/components/records/usePagedList'
import { useReload } from '@/components/records/useReload'
import { datePresets } from '@/common/text/dateChoices'
import { filterText, type MonitoredOption } from '@/filter/monitored'
import { monitoredPeriod } from '@/filter/periods'
import { overviewQuestion, type MonitoringOverview } from '../../components/overview'
import { useGroupMenu } from '../../components/useGroupMenu'
import type { MonitoredSubject } from './MonitoredRow.vue'

export type Monitored = ReturnType<typeof useMonitored>

/**
 * The sum is undefined while either number is unknown, so a partial total is never shown. A 0
 * counts as known.
 */
const sum = (a?: number, b?: number) => (a == null || b == null ? undefined : Number(a) + Number(b))

/**
 * The dates are worked out when the function is called, not once when the module loads, so they
 * can move on with the calendar.
 */
function countsQuestion() {
  const [{ stratDate, endDate }] = datePresets([['', '6d']])
  return overviewQuestion({ startTime: stratDate, endTime: endDate, groupId: '' })
}

/**
 * Persons (`isCompany` 2, as a number or text) are identified by `personId`, all others by `pid`.
 * A missing id becomes an empty string.
 */
const idOf = ({ isCompany, pid, personId }: MonitoredSubject) => (Number(isCompany) === 2 ? personId : pid) ?? ''

/** The list of monitored enterprises and persons, with its filters. It reloads whenever the page is shown. */
export function useMonitored() {
  // The index is also sent as `supervisoryStatus`, so the order of `tabs` below must not change on
  // its own.
  const tab = ref(0)
  const keyword = ref('')
  const order = ref('')
  /** The option that was tapped last in each section of "更多筛选". */
  const chosen = shallowReactive<(MonitoredOption | undefined)[]>([])
  // `reload` can be passed before `list` exists because it reads `list` only when it is called.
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
      idOf,
      // Being in the answer means being monitored, so each subject is recorded as such. `askedAt`
      // goes along because the answer may be older than a change the user has made since.
      onPage(data, askedAt) {
        const subjects = data?.list ?? []
        monitoring.learn(
          subjects.map(subject => ({ pid: idOf(subject), concern: 1 })),
          askedAt,
        )
      },
    },
  )
  const { typed } = useReload(list)
  // Removes enterprises and persons that are no longer monitored, even if an outdated answer still contains them.
  watch(
    () => list.rows.filter(subject => monitoring.stateOf(idOf(subject)) === false),
    stopped => list.remove(...stopped),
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
      // The list is refreshed on every show, but counts and groups are loaded again only after a
      // change.
      void list.refresh(changed)
      if (!changed) return
      void counts.load()
      void group.load()
    },
    { everyShow: true },
  )

  // The keyword is cleared before the reload, so the new tab starts without the old search.
  function chooseTab(index: number) {
    tab.value = index
    keyword.value = ''
    reload()
  }

  function type(text: string) {
    keyword.value = text
    // A single character is stored but starts no search. Empty text does, which brings back the
    // full list.
    if (text.length !== 1) typed()
  }

  function choose(section: number, option: MonitoredOption) {
    chosen[section] = option
    reload()
  }

  function resetMore() {
    chosen.length = 0
    reload()
  }

  // Choosing "全部" in a section doesn't count as a filter, and neither does a section that was left
  // untouched.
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
