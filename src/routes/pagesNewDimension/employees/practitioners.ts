/*
 * Describes practitioners, each with a list of licences that may be absent or null.
 */
import type { Fields } from '@/components/records/fields'

export type PersonLicenseItem = Fields<'id' | 'licenseName' | 'regCategory' | 'regEnt' | 'workAuthNo' | 'latestRegDate'>

export type PractitionerItem = Fields<'id' | 'name'> & { personLicenseListBoList?: PersonLicenseItem[] | null }
