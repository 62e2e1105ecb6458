import type { Fields } from '@/components/records/fields'
import { linkOf } from '@/components/records/parties'
import type { Text } from '../lines'

export type BankruptcyCaseItem = Fields<'caseNumber' | 'caseType' | 'court' | 'pubdate'> &
  Fields<'respondent' | 'respondentPid' | 'proposer' | 'proposerPid' | 'custodian' | 'custodianTakeCharge'>

/**
 * The link of a party. For one without a profile it is null: then a tap on the name does nothing, not even open the
 * row.
 */
export const profileLink = (name: Text, pid: Text) => (name && linkOf({ pid }, 'enterprise')) || null
