/*
 * Answers who invests in a group and in what the group invests. Both directions work on lists of
 * shares: one inner list holds the shares of one investor, or those in one enterprise, and makes
 * one row whose `investedCount` is its length. A second service in each direction finds such an
 * inner list again by its key and pages through the single shares.
 */
import type { Answers } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { investmentsOf, investorKey, investorsOf } from '../data/groups/ties.ts'
import { isPerson } from '../data/people.ts'
import { photoOf } from '../data/persons/portrait.ts'
import type { EnterpriseGroup } from '../data/profile/groups.ts'
import type { Share } from '../data/shares.ts'
import { statusNames } from '../enterpriseRows.ts'
import { facet, matching, pageOf } from '../lists.ts'
import { relatedInfo } from '../registers/holders.ts'
import { aboutGroup, enterpriseRow, nameRow } from './rows.ts'

/**
 * Only 2, as number or text, selects persons. Without a type the enterprises are taken.
 */
const investorsAsked = (group: EnterpriseGroup, { entType }: any) =>
  investorsOf(group)[Number(entType) === 2 ? 'persons' : 'enterprises']

/**
 * `shares` must belong to one investor and not be empty, because the holder is read from the
 * first. Three shares give an `investedCount` of 3.
 */
function investorRow(shares: Share[]) {
  const [{ holder }] = shares
  const investedCount = shares.length
  if (isPerson(holder))
    return { entName: holder.name, imgUrl: photoOf(holder), relateEntStatInfo: relatedInfo(holder), investedCount }
  // Status 1 has a longer name here than in `statusNames`.
  const entStatusDesc = holder.status === 1 ? '存续（在营、开业、在册）' : statusNames[holder.status]
  return { ...enterpriseRow(holder), entStatusDesc, investedCount }
}

const subscription = ({ amount, date }: Share) => ({ invSubConAm: amount, invSubConDate: date })

/** This service has other codes and names for the statuses 8 and 9. */
const ownStatuses: Record<number, [number, string] | undefined> = { 8: [5, '停业歇业'], 9: [6, '其他'] }
/**
 * Reads the first share only, as all of them are in the same enterprise. Status 8 becomes 5 and 9
 * becomes 6, while 1 stays 1.
 */
const statusOf = ([{ enterprise }]: Share[]): [number, string] =>
  ownStatuses[enterprise.status] ?? [enterprise.status, statusNames[enterprise.status]]

export const investmentAnswers: Answers = {
  'POST /vqr/api/v1/group/selectInvestorList': aboutGroup((group, asked) => {
    // Both numbers are sent whichever type is asked for, so `groupItems` doesn't change with the
    // type.
    const { enterprises, persons } = investorsOf(group)
    return {
      ...pageOf(investorsAsked(group, asked), asked, investorRow),
      groupItems: { entNameCount: enterprises.length, naturalNameCount: persons.length },
    }
  }),

  'POST /vqr/api/v1/group/selectInvestorMemberList': aboutGroup((group, asked) => {
    // An unknown key gives an empty page rather than a refusal.
    const shares = investorsAsked(group, asked).find(([share]) => investorKey(share) === asked.pidOrName) ?? []
    return pageOf(shares, asked, share => ({
      ...nameRow(share.enterprise),
      ...subscription(share),
      invInsto: share.percent,
    }))
  }),

  'POST /vqr/api/v1/group/selectForeignInvestList': aboutGroup((group, asked) => {
    // Compares with the translated code, the one that rows and menu contain: 5 finds the
    // enterprises whose own status is 8.
    const found = matching(investmentsOf(group), asked, { entType: (shares, code) => statusOf(shares)[0] === +code })
    return pageOf(found, asked, shares => ({
      ...enterpriseRow(shares[0].enterprise),
      entStatus: statusOf(shares)[0],
      investedCount: shares.length,
    }))
  }),

  'POST /vqr/api/v1/group/selectInvestMemberStatList': aboutGroup(group => facet(investmentsOf(group), statusOf)),

  'POST /vqr/api/v1/group/selectInvestMemberInfoList': aboutGroup((group, asked) => {
    // The enterprise is fixed here, so the rows describe the holders of its shares instead.
    const shares = investmentsOf(group).find(([{ enterprise }]) => enterprise.pid === asked.pid) ?? []
    return pageOf(shares, asked, share => ({
      ...nameRow(share.holder as Enterprise),
      ...subscription(share),
      insto: share.percent,
    }))
  }),
}
