import { recordKinds, type RecordKind, type RecordParameter } from '@/config/recordKinds'
import { useQuery } from '@/kit/pages'

interface RecordDetailQuery {
  id: string
  /** The `pid` of the enterprise, or the `personId` of the person, whose list the record was in. It may be empty. */
  pid: string
  /** 1 if the record was opened from the risk search, otherwise 2. */
  pageType: string | number
  /** 1 if the record was opened from the list of a person's past records. */
  isHis: string | number
  /** 1 if the record was in the list of an enterprise, 2 if it was in the list of a person. */
  isCompany: string | number
}

/**
 * The parameters in the address of a record's page, and the page's title. A parameter that this kind of record doesn't
 * need has its default value.
 */
export function useRecordQuery(kind: RecordKind): RecordDetailQuery & { title: string } {
  const { name, reads } = recordKinds[kind]
  const query = useQuery<keyof RecordDetailQuery>()
  const read = (parameter: RecordParameter) => reads?.includes(parameter) && query[parameter]
  const isHis = read('isHis') || 0
  return {
    id: query.id ?? '',
    pid: read('pid') || '',
    pageType: query.pageType || 2,
    isHis,
    isCompany: read('isCompany') || 1,
    title: `${Number(isHis) === 1 ? '历史' : ''}${name}详情`,
  }
}
