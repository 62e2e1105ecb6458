import { areAllValuesEmpty } from '@/common/text/values'
import type { EnterpriseListItem } from '@/components/enterprise/listItem'
import { useSearchList } from '@/components/search/useSearchList'
import { useRelatedPersons } from './useRelatedPersons'

/** A search for enterprises. When one of these fields changes, new results load. */
export interface EnterpriseSearch {
  /** Empty until a search begins. */
  keyword: string
  sortType: string
  filter: object
  /** The fields in which the keyword is searched for. An empty list means all fields. */
  searchKeys: string[]
}

/** The enterprises that a search finds, and the persons whose names match the keyword. */
export function useEnterpriseSearch(
  search: () => EnterpriseSearch,
  onRows: (rows: EnterpriseListItem[], askedAt: number) => void,
) {
  const persons = useRelatedPersons(search)
  const list = useSearchList<EnterpriseListItem>(
    () => {
      const { filter, ...rest } = search()
      const data = { ...rest, filter: areAllValuesEmpty(filter) ? '' : JSON.stringify(filter), searchState: 1, type: 2 }
      return rest.keyword && { path: '/search/api/v1/middle/search', data }
    },
    { onRestart: persons.restart, onPage: (data, askedAt) => onRows(data?.list ?? [], askedAt) },
  )
  return { list, persons }
}
