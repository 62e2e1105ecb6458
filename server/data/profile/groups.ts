import { once, remembered } from '../dice.ts'
import { branchesOf, notable, type Enterprise } from '../enterprises.ts'
import { sharesHeldBy } from '../shares.ts'
import { riskCountOf } from '../risks/findings.ts'

export interface EnterpriseGroup {
  groupName: string
  main: Enterprise
  members: Enterprise[]
}

/** A group is an enterprise with its branches and those in which it holds shares. */
export const enterpriseGroups = once(() =>
  [notable().full, notable().bank].map((main): EnterpriseGroup => ({
    groupName: `${main.brand}集团`,
    main,
    members: [...new Set([main, ...branchesOf(main), ...sharesHeldBy(main).map(({ enterprise }) => enterprise)])],
  })),
)

export const groupOf = (enterprise: Enterprise) =>
  enterpriseGroups().find(({ members }) => members.includes(enterprise))

/** A group's id is the `pid` of its main enterprise. */
export const findGroup = (groupId: unknown) => enterpriseGroups().find(({ main }) => main.pid === groupId)

/** How many risks the members of a group have together. */
export const groupRisks = remembered(({ members }: EnterpriseGroup) =>
  members.reduce((sum, member) => sum + riskCountOf(member), 0),
)
