import type { Fields } from '@/components/records/fields'
import type { Entity } from './partyRoles'

/** A risk record as scans, monitoring and searches alike send it. Each kind has some of these; the lists name them otherwise. */
export type IndexRecord = Fields<'referenceNo' | 'caseName' | 'brief' | 'court' | 'judgeResult' | 'illegalAction'> &
  Fields<'authOrg' | 'authParty' | 'regOrgDesc' | 'decOrg' | 'speReason' | 'taxType' | 'froStateCn'> &
  Fields<'pledgor' | 'pledgorPid' | 'impOrg' | 'impPid'> &
  Fields<'pubLocalDate' | 'filedDateTime' | 'issueDateTime' | 'startDateTime' | 'endDateTime'> &
  Fields<'abnormalDateTime' | 'penaltyDateTime' | 'equPleDateTime'> &
  Fields<'person', string[]> &
  Fields<'associatedSubject', Entity[]>
