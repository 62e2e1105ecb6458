import { recordKinds, type RecordKind } from '@/config/recordKinds'
import { navigateTo, pageUrl } from '@/kit/pages'

interface RecordTarget {
  id?: string | number | null
  /** The `pid` of the enterprise, or the `personId` of the person, whose list the record is in. */
  pid?: string | null
  /** Whether the list is a person's. */
  person?: boolean
  isHis?: number
  pageType?: number
}

/** Opens the page of a record, with the parameters that the page needs. Some kinds of records have no page. */
export function openRecord(kind: RecordKind | undefined, { id, pid, person, isHis, pageType }: RecordTarget) {
  const { page, reads = [] } = kind ? recordKinds[kind] : {}
  if (!page || id == null || id === '') return
  const known = { pid, isHis, isCompany: person ? 2 : 1 }
  void navigateTo(pageUrl(page, { id, ...Object.fromEntries(reads.map(name => [name, known[name]])), pageType }))
}

/** Opens a court case by its number. `pid` is an enterprise's id or a `personId`, and may be missing. */
export function openCase(referenceNo?: string | null, pid?: string | null) {
  if (referenceNo) void navigateTo(pageUrl('pagesLaw/caseDetail/caseDetail', { pid, referenceNo }))
}
