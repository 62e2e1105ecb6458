import type { Fields } from '@/components/records/fields'
import { linkOf } from '@/components/records/parties'
import type { Text } from '../lines'

export type BankruptcyCaseItem = Fields<'caseNumber' | 'caseType' | 'court' | 'pubdate'> &
  Fields<'respondent' | 'respondentPid' | 'proposer' | 'proposerPid' | 'custodian' | 'custodianTakeCharge'>

/** A party without a profile takes its tap and leads nowhere. */
export const profileLink = (name: Text, pid: Text) => (name && linkOf({ pid }, 'enterprise')) || null
