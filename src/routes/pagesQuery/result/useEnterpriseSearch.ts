import { watch } from 'vue'
import { areAllValuesEmpty } from '@/common/text/values'
import type { EnterpriseListItem } from '@/components/enterprise/listItem'
import { usePagedList } from '@/components/records/usePagedList'
import { usePage } from '@/kit/pages'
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
  const page = usePage()
  const persons = useRelatedPersons(search)

  const list = usePagedList<EnterpriseListItem>(
    () => {
      const { filter, ...rest } = search()
      const data = { ...rest, filter: areAllValuesEmpty(filter) ? '' : JSON.stringify(filter), searchState: 1, type: 2 }
      return { path: '/search/api/v1/middle/search', data }
    },
    {
      end: 'pages',
      onPage: (data, askedAt) => onRows(data?.list ?? [], askedAt),
    },
  )

  watch(
    search,
    asked => {
      if (!asked.keyword) return
      page.scroller?.scrollTo(0, 0)
      void persons.restart()
      void list.restart()
    },
    { immediate: true },
  )

  return { list, persons }
}
