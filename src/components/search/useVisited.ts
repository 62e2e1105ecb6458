import dayjs from 'dayjs'
import { computed, reactive } from 'vue'
import { ask } from '@/common/api/request'
import type { KnownSubject } from '@/common/taps/profiles'
import { usePagedList } from '@/components/records/usePagedList'
import { useLatestFirst } from './useLatestFirst'

export interface VisitedRecord {
  id: string
  /** The id by which the record's page is opened. */
  keyId?: string
  browseName: string
  browseTime: string
  url?: string | null
  industryFirstCode?: string
  /** For a risk record: the name of its kind. */
  contentType?: string | null
  /** For a risk record: the code of its kind. For a person: the number of their enterprises. */
  contentTypeCode?: number | null
  /** For a person: one of their enterprises. */
  representativenessEnt?: string | null
  /** 1 for a policy, 2 for a policy project. */
  collectType?: number | null
}

/** The name and picture of a visited enterprise or person. The profile shows them until it has loaded its own data. */
export const visitedSubject = ({ browseName, url, industryFirstCode }: VisitedRecord) => ({
  name: browseName,
  logo: url,
  code: industryFirstCode,
})

/** The request for the visited records of one kind, the newest first. */
export const visitedOf = (browseType: number) => ({
  path: '/user/api/v1/browse/searchBrowsePage',
  data: { browseType },
})

/**
 * Deletes records from the browse history. `ids` contains their ids, joined by commas. Without `ids`, all records with
 * this `browseType` are deleted.
 */
export const deleteVisited = async (browseType: number, ids?: string) =>
  (await ask('/user/api/v1/browse/deleteBrowse', { ids, browseType })).ok

/** The ten records of a kind that the user opened last. */
export function useVisited(browseType: number) {
  const list = usePagedList<VisitedRecord>(() => visitedOf(browseType))
  const latest = useLatestFirst(
    () => list.rows,
    ({ keyId }) => keyId,
  )

  /**
   * Call this before the page of a record, enterprise or person opens, so that its entry moves to the top of the list.
   */
  function note(keyId?: string, { name, logo, code }: KnownSubject = {}) {
    if (!keyId) return
    const browseTime = dayjs().format('YYYY-MM-DD HH:mm:ss')
    latest.note({ id: '', keyId, browseName: name ?? '', browseTime, url: logo, industryFirstCode: code ?? '' })
  }

  /** Deletes a record from the browse history. Without `record`, all records of this kind are deleted. */
  async function remove(record?: VisitedRecord) {
    const going = record ? [record] : list.rows
    if (record && !record.id) return // without an id the server would delete all
    if (!(await deleteVisited(browseType, record?.id))) return
    await list.refresh()
    // If the refresh has failed, the deleted rows are still in the list.
    list.remove(...going)
  }

  return reactive({
    list,
    rows: computed(() => latest.list.value.slice(0, list.size)),
    load: list.refresh,
    note,
    remove,
  })
}
