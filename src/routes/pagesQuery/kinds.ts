import { h, type Component } from 'vue'
import KindPanel from './queryList/components/KindPanel.vue'
import queryShop from './queryList/components/queryShop.vue'
import queryUser from './queryList/components/queryUser.vue'
import resultShop from './result/components/resultShop.vue'

interface SortOption {
  name: string
  id: string
}

export interface SearchKind {
  id: number
  label: string
  /** The number of the kind in the page's address. */
  active: number
  /**
   * The content of the search page before the user types, such as the recent searches. It emits `change` with a word
   * when the user chooses that word.
   */
  panel: Component
  /**
   * The component with the results. It loads them when its `keyword` or `sortType` changes. The `keyword` is empty
   * until a search begins.
   */
  results?: Component
  /** Loads the component with the results when the user chooses this kind of search. It is set if `results` isn't. */
  loadResults?: () => Promise<{ default: Component }>
  sorts: SortOption[]
}

const sorts = (...options: [name: string, id: string][]): SortOption[] =>
  [['默认排序', ''], ...options].map(([name, id]) => ({ name, id }))

const byUpdate = sorts(['更新时间从早到晚', '2'], ['更新时间从晚到早', '1'])
const byApplication = sorts(['按申请日期从晚到早', '1'], ['按申请日期从早到晚', '2'])
const byPublication = sorts(
  ['按公告日期从晚到早', '3'],
  ['按公告日期从早到晚', '4'],
  ['按预估日期从晚到早', '5'],
  ['按预估日期从早到晚', '6'],
).slice(1)
const byFoundation = sorts(
  ['成立日期从晚到早', '1'],
  ['成立日期从早到晚', '2'],
  ['注册资本从高到低', '3'],
  ['注册资本从低到高', '4'],
)

const panelOf = (kind: number) => () => h(KindPanel, { kind })

/** The kinds of searches, in the order of their tabs. */
// prettier-ignore
export const kinds: SearchKind[] = [
  { id: 0, label: '企业', active: 0, sorts: byFoundation, panel: queryShop, results: resultShop },
  { id: 6, label: '人员', active: 6, sorts: [], panel: queryUser, loadResults: () => import('./result/components/resultUser.vue') },
  { id: 1, label: '风险', active: 2, sorts: byUpdate, panel: panelOf(1), loadResults: () => import('./result/components/resultRisk.vue') },
  { id: 2, label: '商标', active: 3, sorts: byApplication, panel: panelOf(2), loadResults: () => import('./result/components/resultBrand.vue') },
  { id: 3, label: '专利', active: 4, sorts: [...byApplication, ...byPublication], panel: panelOf(3), loadResults: () => import('./result/components/resultPanent.vue') },
  { id: 5, label: '政策', active: 1, sorts: byUpdate, panel: panelOf(5), loadResults: () => import('./result/components/resultPolicy.vue') },
  { id: 4, label: '新闻', active: 5, sorts: byUpdate, panel: panelOf(4), loadResults: () => import('./result/components/resultPress.vue') },
]

/** Finds a kind by its `id` or its `active`. An unknown value gives the search for enterprises. */
export const findKind = (by: 'id' | 'active', value: string | number = 0) =>
  kinds.find(kind => kind[by] === Number.parseInt(String(value))) ?? kinds[0]
