import { computed, shallowRef } from 'vue'
import { getToken } from '@/common/account/session'
import { usePeriod } from '@/components/conditions/usePeriod'
import type { Fields } from '@/components/records/fields'
import type { Question } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'
import { usePagedList } from '@/components/records/usePagedList'
import {
  chosenTypes,
  filterFields,
  noChoice,
  type Chip,
  type DynamicChoice,
  type RiskTypeNode,
} from '@/filter/dynamics'
import type { PeriodRules } from '@/filter/periods'
import { keyOf, learnMarks, type RiskDynamic } from './dynamic'
import { onMonitoringChange } from './monitoringChange'

/** A monitoring group. Its name is in one of two fields, depending on the service. */
type Group = Fields<'groupName' | 'name'> & { id: Chip['code'] }

interface FeedSettings {
  /** The request for the monitoring events, without the fields of the filters. */
  question: Question
  end?: 'total' | 'pages'
  period: PeriodRules
  /** The index of the preset period that is chosen when the page opens, such as that of "today". */
  opening?: number
  /** The options of the other filters, such as the grade, that are chosen when the page opens. */
  first?: Partial<DynamicChoice>
  /** The service that sends the monitoring groups by which the user can filter the list. */
  groups?: 'searchGroupList' | 'searchGroupMap'
  /** Sends the requests when the page opens even if the user isn't signed in. */
  asksSignedOut?: boolean
  /** Reloads the list each time its page is shown, not only after a change in monitoring. */
  everyShow?: boolean
  /**
   * For the list of collected events. The app treats these events as collected, even if the server's answer doesn't
   * mark them.
   */
  isCollection?: boolean
  /** Called when the list is loaded or reloaded, except after a change of the filters. */
  onReload?: () => unknown
}

/** The request for the monitoring events of one enterprise or person or, without `subject`, of all monitored ones. */
export const dynamicState = (subject: { pid?: string; personId?: string } = {}): Question => ({
  path: '/user/api/v1/pageList/searchDynamicState',
  data: { read: true, ...(subject.pid ? { pid: subject.pid } : { personId: subject.personId }) },
})

export type Dynamics = ReturnType<typeof useDynamics>

/** A list of monitoring events with its filters. It reloads when the user starts or stops monitoring somebody. */
export function useDynamics(settings: FeedSettings) {
  const first = { ...noChoice, ...settings.first }
  const choice = shallowRef(first)
  const period = usePeriod(settings.period, () => choose({}), settings.opening)
  let hasChosen = false
  const mayAsk = () => Boolean(settings.asksSignedOut || getToken())

  const types = useAnswer<RiskTypeNode[]>(() => mayAsk() && { path: '/user/api/v1/supervisory/searchRiskTypeMap' }, {
    lazy: true,
  })
  const tree = computed(() => types.value ?? [])

  const groups = useAnswer<Chip[], Group[]>(
    () => mayAsk() && settings.groups && { path: `/user/api/v1/supervisory/${settings.groups}` },
    {
      lazy: true,
      pick: rows => rows.map(({ id, groupName, name }) => ({ code: id, label: groupName ?? name ?? '' })),
      onAnswer(answered = []) {
        const { group } = choice.value
        if (group !== '' && !answered.some(({ code }) => code === group)) choose({ group: '' })
      },
    },
  )

  function learn(rows: RiskDynamic[], askedAt: number) {
    learnMarks(settings.isCollection ? rows.map(row => ({ ...row, collect: true })) : rows, askedAt)
  }

  const list = usePagedList<RiskDynamic>(
    () => {
      const data = { ...settings.question.data, ...filterFields(tree.value, choice.value, period.keep()) }
      return (hasChosen || mayAsk()) && { ...settings.question, data }
    },
    {
      end: settings.end,
      idOf: keyOf,
      onPage: (data, askedAt) => learn(data?.list ?? [], askedAt),
    },
  )

  function choose(change: Partial<DynamicChoice>) {
    choice.value = { ...choice.value, ...('category' in change && { type: undefined }), ...change }
    hasChosen = true
    void list.restart()
  }

  function reload(changed: boolean) {
    settings.onReload?.()
    if (!types.value) void types.load()
    if (changed || !groups.value) void groups.load()
    void list.refresh(changed)
  }

  /** Resets the list and its filters after another user has signed in. */
  function forget() {
    choice.value = first
    hasChosen = false
    period.forget()
    for (const answer of [types, groups, list]) void answer.restart()
  }

  onMonitoringChange(reload, settings)
  if (!settings.everyShow) reload(false)

  return {
    list,
    period,
    choose,
    forget,
    get choice() {
      return choice.value
    },
    get tree() {
      return tree.value
    },
    /** The chosen category and risk type. */
    get chosen() {
      return chosenTypes(tree.value, choice.value)
    },
    get groups() {
      return groups.value ?? []
    },
  }
}
