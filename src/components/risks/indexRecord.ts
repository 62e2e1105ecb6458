import type { Fields } from '@/components/records/fields'
import type { Entity } from './partyRoles'

/** What scans, monitoring and searches alike tell of a risk record, whatever its kind. The lists name it otherwise. */
export type IndexRecord = Fields<'referenceNo' | 'caseName' | 'brief' | 'court' | 'judgeResult' | 'illegalAction'> &
  Fields<'authOrg' | 'authParty' | 'regOrgDesc' | 'decOrg' | 'speReason' | 'taxType' | 'froStateCn'> &
  Fields<'pledgor' | 'pledgorPid' | 'impOrg' | 'impPid'> &
  Fields<'pubLocalDate' | 'filedDateTime' | 'issueDateTime' | 'startDateTime' | 'endDateTime'> &
  Fields<'abnormalDateTime' | 'penaltyDateTime' | 'equPleDateTime'> &
  Fields<'person', string[]> &
  Fields<'associatedSubject', Entity[]>
