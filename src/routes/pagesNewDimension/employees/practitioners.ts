import { navigateTo, pageUrl } from '@/kit/pages'
import type { Fields, Text } from '../lines'

export type PersonLicenseItem = Fields<'id' | 'licenseName' | 'regCategory' | 'regEnt' | 'workAuthNo' | 'latestRegDate'>

export type PractitionerItem = Fields<'id' | 'name'> & { personLicenseListBoList?: PersonLicenseItem[] | null }

/** `source` 1 is a person on a project, 2 a practitioner. Without an id the name leads nowhere. */
export const personInfoLink = (source: 1 | 2, id: Text) =>
  id ? () => void navigateTo(pageUrl('pagesNewDimension/employees/personInfo', { source, id })) : undefined
