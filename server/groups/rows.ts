/*
 * Holds what the answers about groups share: the lookup of the group and two sizes of row for an
 * enterprise. The larger row extends the smaller one, so a field added to `nameRow` appears in
 * both.
 */
import { refused } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { legalRepresentative } from '../data/people.ts'
import { findGroup, type EnterpriseGroup } from '../data/profile/groups.ts'
import { relatedInfo } from '../registers/holders.ts'

/**
 * Wraps a handler so that it runs only with a group that was found. An unknown `groupId` is
 * refused here, and handlers needn't check it.
 */
export const aboutGroup = (answer: (group: EnterpriseGroup, asked: any) => unknown) => (asked: any) => {
  const group = findGroup(asked.groupId)
  return group ? answer(group, asked) : refused('集团不存在')
}

export const nameRow = ({ pid, name, logo, industry }: Enterprise) => ({
  pid,
  entName: name,
  imgUrl: logo,
  industryFirstCode: industry[0].code,
})

/**
 * The row of an enterprise in lists of a group. Some values are sent twice, as these lists use different names for
 * them.
 */
export function enterpriseRow(enterprise: Enterprise) {
  // A capital of 0 is sent as null below, so that it doesn't look like an amount.
  const { capital, established, status } = enterprise
  const representative = legalRepresentative(enterprise)
  const relateEntStatInfo = relatedInfo(representative)
  return {
    ...nameRow(enterprise),
    entStatus: status,
    legalPerson: representative.name,
    legalPersonName: representative.name,
    isCompany: relateEntStatInfo.isCompany,
    relateEntStatInfo,
    regCap: capital || null,
    regCapCur: '万人民币',
    esDate: established,
    esDateDesc: established,
  }
}
