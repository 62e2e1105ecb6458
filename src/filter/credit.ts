// The conditions of the credit search. A page keeps only a `CreditChoice`. The request, the labels and the ticks are
// worked out from it.
import { readJson } from '@/common/text/json'
import { recordKinds, type RecordKind } from '@/config/recordKinds'
import { creditKinds } from '@/config/creditKinds'
import { creditGroups, noFurther, readFurther, type Further, type Kind } from './creditGroups'
import { pathTo, type TreeSource } from './tree'

// prettier-ignore
export const creditScopes = [
  { label: '不限', value: '0' }, { label: '主体名称', value: '1' }, { label: '处罚机构', value: '2' },
  { label: '案号/文书号', value: '3' }, { label: '处罚事由', value: '4' },
]

export const scopeOf = (value: unknown) => creditScopes.find(scope => scope.value === String(value)) ?? creditScopes[0]

const kindChip = (kind: RecordKind) => ({ code: String(recordKinds[kind].search), label: recordKinds[kind].name })

export const typeLists = creditKinds.map(kindChip)

/** The sort orders. The first is the server's default order, so it has no `sortField`. */
// prettier-ignore
export const creditOrders = [
  { id: '0', name: '默认排序', sortType: 0 },
  { id: '1', name: '涉案/处罚金额从低到高', sortType: 2, sortField: 'forfeit' },
  { id: '2', name: '涉案/处罚金额从高到低', sortType: 1, sortField: 'forfeit' },
  { id: '3', name: '发生日期从早到晚', sortType: 2, sortField: 'sortDate' },
  { id: '4', name: '发生日期从晚到早', sortType: 1, sortField: 'sortDate' },
  { id: '5', name: '发布日期从早到晚', sortType: 2, sortField: 'pubDate' },
  { id: '6', name: '发布日期从晚到早', sortType: 1, sortField: 'pubDate' },
]

interface CreditDataFilter extends Further {
  /** The codes of the kinds of record. */
  rts: readonly string[]
  /**
   * Codes of regions and industries: `courtReg` is the region of the authority, `reg` the region of the enterprise, and
   * `inc` its industry.
   */
  courtReg: readonly string[]
  reg: readonly string[]
  inc: readonly string[]
}

export interface CreditChoice extends CreditDataFilter {
  keyword: string
  scope: string
  /** The id of one of `creditOrders`, empty until one is chosen. */
  order: string
}

const codesIn = (value: unknown) => (Array.isArray(value) ? [...new Set(value.map(String))] : [])

/**
 * Reads the conditions of a search. `filter` comes from the page's URL or from a saved search, so it may contain
 * invalid values.
 */
export function readChoice(keyword: string, scope: unknown, filter: Record<string, unknown>): CreditChoice {
  return {
    keyword,
    scope: scopeOf(scope).value,
    order: '',
    rts: typeLists.map(({ code }) => code).filter(code => codesIn(filter.rts).includes(code)),
    courtReg: codesIn(filter.courtReg),
    reg: codesIn(filter.reg),
    inc: codesIn(filter.inc),
    ...readFurther(filter),
  }
}

/** Reads a scheme, which is a search that the user has saved. If its query can't be read, only its keyword is left. */
export function readScheme({ key, query }: { key?: string | null; query?: string | null }) {
  const { searchRange, filter } = readJson<{ searchRange?: unknown; filter?: object | null }>(query, {})
  return readChoice(key ?? '', searchRange, { ...filter })
}

/** The chosen kinds of record. Empty if all kinds are chosen, because they filter nothing then. */
export const kindsOf = ({ rts }: Pick<CreditChoice, 'rts'>) =>
  rts.length === typeLists.length ? [] : typeLists.filter(({ code }) => rts.includes(code))

function filterOf(choice: CreditChoice): CreditDataFilter {
  const { keyword: _keyword, scope: _scope, order: _order, ...filter } = choice
  return { ...filter, rts: kindsOf(choice).map(({ code }) => code) }
}

const furtherOf = (choice: CreditChoice) =>
  Object.fromEntries(Object.keys(noFurther).map(key => [key, choice[key as keyof Further]]))

/** Whether any condition under "更多筛选" is set. */
export const hasFurther = (choice: CreditChoice) => Object.values(furtherOf(choice)).some(value => value.length)

export function creditQuestion(choice: CreditChoice) {
  const conditions = Object.entries(filterOf(choice)).filter(([, value]) => value.length)
  const { sortType, sortField } = creditOrders.find(({ id }) => id === choice.order) ?? { sortType: 0, sortField: '' }
  return {
    path: `/search/api/v1/subApplications/${choice.keyword || conditions.length ? 'creditSearch' : 'creditDefaultSearch'}`,
    data: {
      keyword: choice.keyword,
      type: '2',
      searchRange: choice.scope,
      filter: JSON.stringify(Object.fromEntries(conditions)),
      sortType,
      sortField,
    },
  }
}

/**
 * The labels of a saved scheme. A preset such as "近7天" shows its name only on the day on which it was saved. Later, the
 * name means other days, so the label shows the saved days.
 */
export function creditSchemeLabels(
  scheme: { key?: string | null; query?: string | null },
  saved: Record<string, string>,
) {
  const periods = creditGroups(readScheme(scheme), []).filter(
    ({ own, label }) => own && own !== 'involved' && saved[label],
  )
  return {
    ...saved,
    ...Object.fromEntries(periods.map(({ label, chosen }) => [label, chosen.join(',') || saved[label]])),
  }
}

/** The lists in which the names of codes are looked up. A code that is in no list is shown as it is. */
interface CreditNames {
  regions: readonly TreeSource[]
  industries: readonly TreeSource[]
  sciences: readonly Kind[]
}

/** The text of each chosen condition, by the condition's title. */
export function creditLabels(choice: CreditChoice, { regions, industries, sciences }: CreditNames) {
  const namesIn = (tree: readonly TreeSource[], codes: readonly string[]) =>
    codes.map(code => pathTo(tree, code).at(-1)?.name ?? code)
  const labels: [title: string, texts: string[]][] = [
    ['范围筛选', choice.scope === creditScopes[0].value ? [] : [scopeOf(choice.scope).label]],
    ['风险类型', kindsOf(choice).map(({ label }) => label)],
    ['处理机构地区', namesIn(regions, choice.courtReg)],
    ['企业所属地区', namesIn(regions, choice.reg)],
    ['行业筛选', namesIn(industries, choice.inc)],
    ...creditGroups(choice, sciences).map(({ label, chosen }): [string, string[]] => [label, chosen]),
  ]
  return Object.fromEntries(
    labels.filter(([, texts]) => texts.length).map(([title, texts]) => [title, [...new Set(texts)].join(',')]),
  )
}

/** The current search in the form in which the user can save it. The sort order isn't saved. */
export function creditDraft(choice: CreditChoice, names: CreditNames) {
  const { keyword, scope: searchRange } = choice
  const filter = filterOf(choice)
  const { courtReg, reg, inc: curInc, rts } = filter
  const [chooseItem, otherListItem] = [scopeOf(searchRange), furtherOf(choice)]
  return {
    key: keyword,
    query: { pageCurrent: 1, pageSize: 10, keyword, type: '2', searchRange, filter },
    filterArrLabel: creditLabels(choice, names),
    filterArrValue: { searchRange, chooseItem, keyWord: keyword, courtReg, reg, curInc, otherListItem, rts },
  }
}
