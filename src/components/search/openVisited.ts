/*
 * Opens the page that belongs to an entry in the browse history. `openVisited` looks up the opener
 * by `browseType` and passes it the entry's `keyId`, along with the record for openers that need
 * more than the id.
 */
import { $routes } from '@/common/taps/profiles'
import { openNews } from '@/components/news/news'
import { openRecord } from '@/components/risks/open'
import { findKind } from '@/config/recordKinds'
import { navigateTo, pageUrl } from '@/kit/pages'
import { visitedSubject, type VisitedRecord } from './useVisited'

/**
 * A `collectType` other than 1 or 2 opens nothing; null becomes 0 here.
 */
function openPolicy(id: string, { collectType }: VisitedRecord) {
  if (Number(collectType) === 1) void navigateTo(pageUrl('pagesIndex/detail/detail', { id }))
  if (Number(collectType) === 2) void navigateTo(pageUrl('pagesDetail/projectDetail/projectDetail', { projectId: id }))
}

const openers: Record<number, ((id: string, record: VisitedRecord) => unknown) | undefined> = {
  1: (id, record) => $routes.toEnterpriseDetail(id, visitedSubject(record)),
  2: (id, record) => $routes.toPersonDetail(id, visitedSubject(record)),
  3: (id, { contentTypeCode }) => openRecord(findKind('browse', contentTypeCode), { id }),
  5: openNews,
  6: openPolicy,
  9: id => navigateTo(pageUrl('pagesIntelle/patentdetail/detail', { id })),
  10: id => navigateTo(pageUrl('pagesIntelle/appbrand/detail', { id })),
}

/** Opens the page of an entry in the browse history. An unknown `browseType` opens nothing. */
export function openVisited(browseType: number, record: VisitedRecord) {
  // The page needs `keyId`; `id` only identifies the history entry, for example when it is
  // deleted.
  if (record.keyId) openers[browseType]?.(record.keyId, record)
}
