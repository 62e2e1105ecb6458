import { areAllValuesEmpty } from '@/common/text/values'
import type { EnterpriseListItem } from '@/components/enterprise/listItem'
import { useSearchList } from '@/components/search/useSearchList'
import { useRelatedPersons } from './useRelatedPersons'

/** One search; any change of it asks anew. */
export interface EnterpriseSearch {
  /** Empty while the user types. */
  keyword: string
  sortType: string
  /** The chosen conditions by their field. */
  filter: object
  /** The fields that the keyword is looked for in, all when empty. */
  searchKeys: string[]
}

/** The enterprises found and the persons of the same name. */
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
