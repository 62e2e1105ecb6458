import type { Fields } from '@/components/records/fields'
import { linkOf } from '@/components/records/parties'
import type { Text } from '../lines'

export type BankruptcyCaseItem = Fields<'caseNumber' | 'caseType' | 'court' | 'pubdate'> &
  Fields<'respondent' | 'respondentPid' | 'proposer' | 'proposerPid' | 'custodian' | 'custodianTakeCharge'>

/**
 * The link of a party's name; null for a party without a profile. With null, a tap on the name does nothing. With
 * undefined, a tap on the name would open the row.
 */
export const profileLink = (name: Text, pid: Text) => (name && linkOf({ pid }, 'enterprise')) || null
