import { recordKinds, type RecordKind, type RecordParameter } from '@/config/recordKinds'
import { useQuery } from '@/kit/pages'

interface RecordDetailQuery {
  id: string
  /** Whose list the record comes from: an enterprise's `pid`, a `personId`, or nothing. */
  pid: string
  /** 1 from the risk search, else 2. */
  pageType: string | number
  /** 1 from the history of a person. */
  isHis: string | number
  /** 1 the list was an enterprise's, 2 a person's. */
  isCompany: string | number
}

/** The address of a record's page, and its title. What the kind doesn't read keeps its default. */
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
