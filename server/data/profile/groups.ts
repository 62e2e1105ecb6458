import { once, remembered } from '../dice.ts'
import { branchesOf, notable, type Enterprise } from '../enterprises.ts'
import { sharesHeldBy } from '../shares.ts'
import { riskCountOf } from '../risks/findings.ts'

export interface EnterpriseGroup {
  groupName: string
  /** 1 a named group of companies, 2 a cluster of companies without a name. */
  groupType: 1 | 2
  main: Enterprise
  /** All members, the main enterprise first. */
  members: Enterprise[]
}

/** A group is an enterprise with its branches and all enterprises in which it holds more than half of the shares. */
function groupAround(main: Enterprise, groupType: 1 | 2): EnterpriseGroup {
  const held = sharesHeldBy(main).flatMap(({ enterprise, percent }) => (percent > 50 ? enterprise : []))
  const groupName = groupType === 1 ? `${main.brand}集团` : ''
  return { groupName, groupType, main, members: [main, ...branchesOf(main), ...held] }
}

export const enterpriseGroups = once(() => {
  const { full, bank, signs } = notable()
  return [groupAround(full, 1), groupAround(bank, 1), groupAround(signs, 2)]
})

const byMember = once(() => new Map(enterpriseGroups().flatMap(group => group.members.map(member => [member, group]))))

export const groupOf = (enterprise: Enterprise) => byMember().get(enterprise)

export const findGroup = (groupId: unknown) => enterpriseGroups().find(({ main }) => main.pid === groupId)

export const groupRisks = remembered(({ members }: EnterpriseGroup) =>
  members.reduce((sum, member) => sum + riskCountOf(member), 0),
)
