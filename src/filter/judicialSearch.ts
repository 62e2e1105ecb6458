// Turns a judicial search into the query of an address, or into a scheme (a search that the user has saved), and back.
import { readJson } from '@/common/text/json'
import { scopeLabel } from '@/config/judicialScopes'
import { caseBar, recordBar } from './judicial'
import { filterOf, filterText, labelsOf, readChoices, type Bar, type Choices } from './judicialChoices'
import { courtKinds, kindChoices } from './judicialKinds'

export interface JudicialSearch {
  /** 0 for the tab with records, 1 for the tab with cases. */
  tab: number
  /** Undefined if the URL of the page has no keyword. */
  keyword?: string
  scope: string
  choices: Choices
}

const bars = [recordBar, caseBar]

export const searchKeysOf = (scope: string) => (scope ? [scope] : [])

const textsOf = (bar: Bar, choices: Choices) =>
  Object.fromEntries(labelsOf(bar, choices).map(({ key, item }) => [key, item]))

type Query = Partial<Record<'keyWord' | 'searchRange' | 'active' | 'dataType' | 'filter' | 'labels', string>>

/** `dataType` is the index of a kind of record in `courtKinds`. */
export function searchOfAddress({
  keyWord,
  searchRange = '',
  active,
  dataType,
  filter,
  labels,
}: Query): JudicialSearch {
  const tab = Number(active) ? 1 : 0
  const kind = courtKinds.find((_, index) => !tab && String(index) === dataType)
  const choices = kind
    ? { basicDataType: kindChoices([kind.type]) }
    : readChoices(bars[tab], filter, readJson(labels, {}))
  return { tab, keyword: keyWord, scope: searchRange, choices }
}

/** The search as parameters for the page's address. After a reload, the page reads the search from its address. */
export const queryOf = ({ tab, keyword, scope, choices }: JudicialSearch) => ({
  keyWord: keyword,
  searchRange: scope,
  active: tab,
  filter: filterText(bars[tab], choices),
  labels: textsOf(bars[tab], choices),
})

/**
 * The current search, ready to be saved. `filter` and `filterArrValue` are getters, because a period such as "近一年" has
 * to end on the day on which the user saves the search. The page may have been opened the day before.
 */
export function draftOf({ tab, keyword, scope, choices }: JudicialSearch) {
  const range = scopeLabel(scope)
  return {
    key: keyword ?? '',
    query: {
      pageCurrent: 1,
      pageSize: 10,
      keyword,
      searchKeys: searchKeysOf(scope),
      type: tab,
      get filter() {
        return JSON.stringify(filterOf(bars[tab], choices))
      },
    },
    filterArrLabel: {
      ...(range && { 范围筛选: range }),
      ...textsOf(bars[tab], choices),
    },
    get filterArrValue() {
      return labelsOf(bars[tab], choices)
    },
    indexFilter: tab,
  }
}

interface SavedSearch {
  key?: string | null
  query?: string | null
  indexFilter?: unknown
}

/** The search of a saved scheme. If the scheme's query can't be read, only its keyword is left. */
export function searchOfScheme(
  { key, query, indexFilter }: SavedSearch,
  labels: Record<string, unknown>,
): JudicialSearch {
  const tab = Number(indexFilter) ? 1 : 0
  const { searchKeys, filter } = readJson<{ searchKeys?: string[] | null; filter?: string }>(query, {})
  return { tab, keyword: key ?? '', scope: searchKeys?.[0] ?? '', choices: readChoices(bars[tab], filter, labels) }
}

/**
 * The labels of a saved scheme. A preset such as "近一月" shows its name only on the day on which it was saved. Later, the
 * name means other days, so the label shows the saved days.
 */
export function judicialSchemeLabels(scheme: SavedSearch, saved: Record<string, string>): Record<string, string> {
  const now: Record<string, string> = draftOf(searchOfScheme(scheme, saved)).filterArrLabel
  return Object.fromEntries(Object.entries(saved).map(([title, text]) => [title, now[title] ?? text]))
}
