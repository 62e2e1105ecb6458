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
  /** The request for the dynamics. The filters add their own fields. */
  question: Question
  end?: 'total' | 'pages'
  period: PeriodRules
  /** The preset of the period that is chosen at the beginning. */
  opening?: number
  /** The other filters that are chosen at the beginning. */
  first?: Partial<DynamicChoice>
  /** The service that lists the groups to choose from. */
  groups?: 'searchGroupList' | 'searchGroupMap'
  /** Sends its requests at the beginning even if nobody is signed in. */
  asksSignedOut?: boolean
  /** Reloads the first page of the list whenever the app's page is shown. */
  everyShow?: boolean
  /** This is the list of collected dynamics, so all rows count as collected even if they don't say so. */
  isCollection?: boolean
  /** Called after each load, except those that follow a change of the filters. */
  onReload?: () => unknown
}

/** The request for the dynamics of one enterprise or person, or of all monitored ones. */
export const dynamicState = (subject: { pid?: string; personId?: string } = {}): Question => ({
  path: '/user/api/v1/pageList/searchDynamicState',
  data: { read: true, ...(subject.pid ? { pid: subject.pid } : { personId: subject.personId }) },
})

export type Dynamics = ReturnType<typeof useDynamics>

/** A list of dynamics with its filters. It reloads when the user starts or stops monitoring somebody. */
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
      idOf: dynamic => dynamic.detailId && keyOf(dynamic),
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

  /** Resets everything, for when another user signs in. */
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
