import { ask } from '@/common/api/request'
import { usePagedList } from '@/components/records/usePagedList'

export interface VisitedRecord {
  id: string
  /** Id of the record's own page. */
  keyId?: string
  browseName: string
  browseTime: string
  url?: string | null
  industryFirstCode?: string
  /** Of a risk record: the name of its kind, and its code in the browse history. */
  contentType?: string | null
  contentTypeCode?: number | null
  /** 1 a policy, 2 a policy project. */
  collectType?: number | null
}

/** The ten records of a kind that the user opened last. */
export function useVisited(browseType: number) {
  const list = usePagedList<VisitedRecord>(() => ({
    path: '/user/api/v1/browse/searchBrowsePage',
    data: { browseType },
  }))

  /** Deletes one entry, all of the kind without `ids`. */
  async function remove(ids?: string) {
    const { ok } = await ask('/user/api/v1/browse/deleteBrowse', { ids, browseType })
    if (ok) await list.refresh()
  }

  return { list, load: list.refresh, remove }
}
