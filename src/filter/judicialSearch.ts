// A judicial search: as an address begins it, and as a scheme keeps it.
import { readJson } from '@/common/text/json'
import { scopeLabel } from '@/config/judicialScopes'
import { caseBar, recordBar } from './judicial'
import { filterOf, filterText, labelsOf, readChoices, type Bar, type Choices } from './judicialChoices'
import { courtKinds, kindChoices } from './judicialKinds'

export interface JudicialSearch {
  /** 0 records, 1 cases. */
  tab: number
  /** Missing where the address has none; it is not sent then. */
  keyword?: string
  scope: string
  choices: Choices
}

const bars = [recordBar, caseBar]

export const searchKeysOf = (scope: string) => (scope ? [scope] : [])

const textsOf = (bar: Bar, choices: Choices) =>
  Object.fromEntries(labelsOf(bar, choices).map(({ key, item }) => [key, item]))

type Query = Partial<Record<'keyWord' | 'searchRange' | 'active' | 'dataType' | 'filter' | 'labels', string>>

/** `dataType` is a place in the tree of kinds. */
export function searchOfAddress({
  keyWord,
  searchRange = '',
  active,
  dataType,
  filter,
  labels,
}: Query): JudicialSearch {
  const tab = Number(active) ? 1 : 0
  const kind = courtKinds.find((_, place) => !tab && String(place) === dataType)
  const choices = kind
    ? { basicDataType: kindChoices([kind.type]) }
    : readChoices(bars[tab], filter, readJson(labels, {}))
  return { tab, keyword: keyWord, scope: searchRange, choices }
}

/** The query with which an address begins a search again. */
export const queryOf = ({ tab, keyword, scope, choices }: JudicialSearch) => ({
  keyWord: keyword,
  searchRange: scope,
  active: tab,
  filter: filterText(bars[tab], choices),
  labels: textsOf(bars[tab], choices),
})

/** Its days are those on which it is read: the button to save it may have stood there since yesterday. */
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

/** One that can't be read gives its keyword alone. */
export function searchOfScheme(
  { key, query, indexFilter }: SavedSearch,
  labels: Record<string, unknown>,
): JudicialSearch {
  const tab = Number(indexFilter) ? 1 : 0
  const { searchKeys, filter } = readJson<{ searchKeys?: string[] | null; filter?: string }>(query, {})
  return { tab, keyword: key ?? '', scope: searchKeys?.[0] ?? '', choices: readChoices(bars[tab], filter, labels) }
}

/** The saved texts of a scheme, with the days in place of a preset that they no longer are. */
export function judicialSchemeLabels(scheme: SavedSearch, saved: Record<string, string>): Record<string, string> {
  const now: Record<string, string> = draftOf(searchOfScheme(scheme, saved)).filterArrLabel
  return Object.fromEntries(Object.entries(saved).map(([title, text]) => [title, now[title] ?? text]))
}
