import dayjs from 'dayjs'
import { computed, reactive } from 'vue'
import { ask } from '@/common/api/request'
import type { KnownSubject } from '@/common/taps/profiles'
import { usePagedList } from '@/components/records/usePagedList'
import { useLatestFirst } from './useLatestFirst'

export interface VisitedRecord {
  id: string
  /** Id of the record's own page. */
  keyId?: string
  browseName: string
  browseTime: string
  url?: string | null
  industryFirstCode?: string
  /** Of a risk record: the name of its kind. */
  contentType?: string | null
  /** A risk record's code in the browse history, or the number of a person's enterprises. */
  contentTypeCode?: number | null
  /** One of a person's enterprises. */
  representativenessEnt?: string | null
  /** 1 a policy, 2 a policy project. */
  collectType?: number | null
}

/** What an enterprise's or a person's record tells of it. */
export const visitedSubject = ({ browseName, url, industryFirstCode }: VisitedRecord) => ({
  name: browseName,
  logo: url,
  code: industryFirstCode,
})

/** The question for the records of a kind, newest first. */
export const visitedOf = (browseType: number) => ({
  path: '/user/api/v1/browse/searchBrowsePage',
  data: { browseType },
})

/** Deletes the entries whose `ids` are joined by commas, all of the kind without them. Tells whether they are gone. */
export const deleteVisited = async (browseType: number, ids?: string) =>
  (await ask('/user/api/v1/browse/deleteBrowse', { ids, browseType })).ok

/** The ten records of a kind that the user opened last. */
export function useVisited(browseType: number) {
  const list = usePagedList<VisitedRecord>(() => visitedOf(browseType))
  const latest = useLatestFirst(
    () => list.rows,
    ({ keyId }) => keyId,
  )

  /** The page is about to open this subject or record. */
  function note(keyId?: string, { name, logo, code }: KnownSubject = {}) {
    if (!keyId) return
    const browseTime = dayjs().format('YYYY-MM-DD HH:mm:ss')
    latest.note({ id: '', keyId, browseName: name ?? '', browseTime, url: logo, industryFirstCode: code ?? '' })
  }

  /** Deletes one record, or without one all of the kind. */
  async function remove(record?: VisitedRecord) {
    const going = record ? [record] : list.rows
    if (record && !record.id) return // without an id the server would delete all
    if (!(await deleteVisited(browseType, record?.id))) return
    await list.refresh()
    // An answer that failed has left them on show.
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
