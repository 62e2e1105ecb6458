import { usePage } from '@/kit/pages'
import { useEnterpriseContext } from './useEnterpriseContext'
import { usePersonContext } from './usePersonContext'

export interface Subject {
  kind: 'enterprise' | 'person'
  /** A `pid` or a `personId`. */
  id: string
  name: string
  logo: string
  code: string
  selId: string
  selName: string
  /** The page was opened from an enterprise group. It is still about one enterprise, but may hide or add something. */
  inGroup: boolean
}

/** The enterprise or person that the page is about, for blocks that serve both. */
export function useSubject(): Subject {
  if (usePage().path.startsWith('/pagesCheckPersonnel/')) {
    const { personId, personName, imageUrl, code, selId, selName } = usePersonContext()
    return { kind: 'person', id: personId, name: personName, logo: imageUrl, code, selId, selName, inGroup: false }
  }
  const { pid, entName, logo, code, selId, selName, group } = useEnterpriseContext()
  return { kind: 'enterprise', id: pid, name: entName, logo, code, selId, selName, inGroup: group === '1' }
}
