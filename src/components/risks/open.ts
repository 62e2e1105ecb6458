import { recordKinds, type RecordKind } from '@/config/recordKinds'
import { navigateTo, pageUrl } from '@/kit/pages'

interface RecordTarget {
  id?: string | number | null
  /** Whose list the record comes from: an enterprise's `pid` or a `personId`. */
  pid?: string | null
  /** That list is a person's. */
  person?: boolean
  isHis?: number
  pageType?: number
}

/** Opens a record's page with what that page reads. A kind without a page opens nothing. */
export function openRecord(kind: RecordKind | undefined, { id, pid, person, isHis, pageType }: RecordTarget) {
  const { page, reads = [] } = kind ? recordKinds[kind] : {}
  if (!page || id == null || id === '') return
  const known = { pid, isHis, isCompany: person ? 2 : 1 }
  void navigateTo(pageUrl(page, { id, ...Object.fromEntries(reads.map(name => [name, known[name]])), pageType }))
}

/** Opens the case of a number. `pid` may be missing, or a `personId`. */
export function openCase(referenceNo?: string | null, pid?: string | null) {
  if (referenceNo) void navigateTo(pageUrl('pagesLaw/caseDetail/caseDetail', { pid, referenceNo }))
}
