// What the lists of risks, trademarks, patents, news and policies have in common.
import { $routes } from '@/common/taps/profiles'
import type { Fields } from '@/components/records/fields'
import { line, parties } from '@/components/records/lines'
import type { PartyName } from '@/components/records/parties'
import type { PagedListOptions } from '@/components/records/usePagedList'
import type { FacetEntry } from '@/components/search/facets'
import { useSearchList } from '@/components/search/useSearchList'

/** What the hub gives a list. */
export interface Search {
  keyword: string
  sortType: string
}

/** Where "高级搜索" leads when nothing is found. */
export const advancedList = '/pagesFilter/filterpage/filterpage'

/** The counts of all the searches, each under the name of its service. */
type Counts = Fields<'district' | 'y' | 'state' | 'patentType' | 'statusCode', FacetEntry[]> &
  Fields<'provinceCode' | 'departmentNameKeyWord' | 'createTimeOfYear', FacetEntry[]> &
  Fields<'localPatentCount' | 'foreignPatentCount', number>

interface Options<Row> extends Pick<PagedListOptions<Row, unknown>, 'end' | 'shape'> {
  /** Takes the counts of the menus, at every answer. */
  onCounts: (groupItems: Counts) => void
}

/** The hits of the hub's word under a filter. Whatever else `question` gives is sent along. */
export const useHits = <Row>(
  search: Search,
  question: () => { path: string; filter: object; sortField?: string },
  { onCounts, ...options }: Options<Row>,
) =>
  useSearchList<Row>(
    () => {
      const { keyword, sortType } = search
      const { path, filter, ...more } = question()
      return keyword && { path, data: { keyword, sortType, filter: JSON.stringify(filter), type: 2, ...more } }
    },
    { ...options, onPage: data => onCounts(data?.groupItems ?? {}) },
  )

export type Applicants = { pid?: string | null; entName?: string | null }[] | null

/** The holders of a right, one a line. One without a profile is grey, and `lost` says whose a tap on it is. */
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
