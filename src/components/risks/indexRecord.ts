import type { Fields } from '@/components/records/fields'
import type { Entity } from './partyRoles'

/**
 * A risk record as the server sends it for risk scans, monitoring and searches. Each kind of record has only some of
 * these fields. In the lists of one kind of record (`listCards.ts`), some of them have other names, such as `pubDate`
 * for `pubLocalDate`.
 */
export type IndexRecord = Fields<'referenceNo' | 'caseName' | 'brief' | 'court' | 'judgeResult' | 'illegalAction'> &
  Fields<'authOrg' | 'authParty' | 'regOrgDesc' | 'decOrg' | 'speReason' | 'taxType' | 'froStateCn'> &
  Fields<'pledgor' | 'pledgorPid' | 'impOrg' | 'impPid' | 'regCapCurCn'> &
  Fields<'pubLocalDate' | 'filedDateTime' | 'issueDateTime' | 'startDateTime' | 'endDateTime'> &
  Fields<'abnormalDateTime' | 'penaltyDateTime' | 'equPleDateTime'> &
  Fields<'person', string[]> &
  Fields<'associatedSubject', Entity[]>
