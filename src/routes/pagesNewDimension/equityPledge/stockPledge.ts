import type { Fields } from '@/components/records/fields'
import { party } from '@/components/records/lines'

export type StockPledgeItem = Fields<'id' | 'holderName' | 'holderNameXid' | 'isCompany' | 'entName' | 'pid'> &
  Fields<'pfOrg' | 'pfOrgPid' | 'pfNum' | 'pfMarketValue' | 'unfreezeState' | 'noticeDate'>

/** The three parties of a pledge. A tap on the name of a party without a profile does nothing. */
export function namesOf({ holderName, holderNameXid, isCompany, entName, pid, pfOrg, pfOrgPid }: StockPledgeItem) {
  const [pledgor, company, pledgee] = [
    party('质押人', { name: holderName, pid: holderNameXid, isCompany }, 'text'),
    party('质押人参股企业', { name: entName, pid }, 'enterprise'),
    party('质押权人', { name: pfOrg, pid: pfOrgPid }, 'enterprise'),
  ].map(name => ({ ...name, link: name.link ?? null }))
  return { pledgor, company, pledgee }
}
