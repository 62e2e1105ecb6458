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
  /** The page was opened from the page of an enterprise group, but is itself about a single enterprise. */
  inGroup: boolean
}

/** The enterprise or person that the page is about. For components that are used on both kinds of page. */
export function useSubject(): Subject {
  if (usePage().path.startsWith('/pagesCheckPersonnel/')) {
    const { personId, personName, imageUrl, code, selId, selName } = usePersonContext()
    return { kind: 'person', id: personId, name: personName, logo: imageUrl, code, selId, selName, inGroup: false }
  }
  const { pid, entName, logo, code, selId, selName, group } = useEnterpriseContext()
  return { kind: 'enterprise', id: pid, name: entName, logo, code, selId, selName, inGroup: group === '1' }
}
