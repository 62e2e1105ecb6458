// Functions that the results for risks, trademarks, patents, news and policies share.
import { $routes } from '@/common/taps/profiles'
import type { Fields } from '@/components/records/fields'
import { line, parties } from '@/components/records/lines'
import type { PartyName } from '@/components/records/parties'
import type { PagedListOptions } from '@/components/records/usePagedList'
import type { FacetEntry } from '@/components/search/facets'
import { useSearchList } from '@/components/search/useSearchList'

/** The properties that the search page passes to the results. */
export interface Search {
  keyword: string
  sortType: string
}

/** The page that the link "高级搜索" opens. The link shows when a search finds nothing. */
export const advancedList = '/pagesFilter/filterpage/filterpage'

/** The counts for the menus. Each search has only some of these fields. */
type Counts = Fields<'district' | 'y' | 'state' | 'patentType' | 'statusCode', FacetEntry[]> &
  Fields<'provinceCode' | 'departmentNameKeyWord' | 'createTimeOfYear', FacetEntry[]> &
  Fields<'localPatentCount' | 'foreignPatentCount', number>

interface Options<Row> extends Pick<PagedListOptions<Row, unknown>, 'end' | 'shape'> {
  /** Called with the counts for the menus, at each answer. */
  onCounts: (groupItems: Counts) => void
}

/**
 * The results for the search page's keyword. `question` returns the path, the filter and, if needed, more fields of the
 * request.
 */
export function useHits<Row>(
  search: Search,
  question: () => { path: string; filter: object; sortField?: string },
  { onCounts, ...options }: Options<Row>,
) {
  const list = useSearchList<Row>(
    () => {
      const { keyword, sortType } = search
      const { path, filter, ...more } = question()
      return keyword && { path, data: { keyword, sortType, filter: JSON.stringify(filter), type: 2, ...more } }
    },
    { ...options, onPage: () => onCounts(list.data?.groupItems ?? {}) },
  )
  return list
}

export type Applicants = { pid?: string | null; entName?: string | null }[] | null

/**
 * A line with the applicants for a trademark or patent. `lost` says how to draw an applicant without a profile. By
 * default, a tap on the name does nothing.
 */
export function applicants(
  label: string,
  list: Applicants | undefined,
  none: string,
  lost: Omit<PartyName, 'name'> = { link: null },
) {
  const names = list?.map(({ pid, entName }) => ({
    name: entName ?? '',
    ...(pid ? { link: () => $routes.toEnterpriseDetail(pid, { name: entName }) } : lost),
  }))
  return names?.length ? parties(label, [{ role: '', names }], { fold: 'none' }) : line(label, null, none)
}
