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

/** One of the two services calls the name otherwise. */
type Group = Fields<'groupName' | 'name'> & { id: Chip['code'] }

interface FeedSettings {
  /** Without the fields of the filters. */
  question: Question
  end?: 'total' | 'pages'
  period: PeriodRules
  /** The preset that it opens with. */
  opening?: number
  /** What is chosen at first. */
  first?: Partial<DynamicChoice>
  /** The service that lists the groups to choose from. */
  groups?: 'searchGroupList' | 'searchGroupMap'
  /** It opens with its questions also where nobody is signed in. */
  asksSignedOut?: boolean
  /** Its first page is asked for again at every show. */
  everyShow?: boolean
  /** It lists what is collected, whether its rows say so or not. */
  isCollection?: boolean
  /** What else follows each load that no filter has caused. */
  onReload?: () => unknown
}

/** The dynamics of all who are monitored, or with an id those of one. */
export const dynamicState = (subject: { pid?: string; personId?: string } = {}): Question => ({
  path: '/user/api/v1/pageList/searchDynamicState',
  data: { read: true, ...(subject.pid ? { pid: subject.pid } : { personId: subject.personId }) },
})

export type Dynamics = ReturnType<typeof useDynamics>

/** A list of dynamics under its filters. It follows what the user changes in monitoring. */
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

  /** As for another user. */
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
