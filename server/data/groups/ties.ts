// The shareholders and officers of an enterprise group's members, and what the members own outside the group. Persons
// with the same name count as one person.
import { groupBy, remembered, sumOf } from '../dice.ts'
import { branchesOf, type Enterprise } from '../enterprises.ts'
import { isPerson, postsOf } from '../people.ts'
import type { EnterpriseGroup } from '../profile/groups.ts'
import { rounded, sharesHeldBy, sharesOf, type Share } from '../shares.ts'

const longestFirst = <Row>(lists: Iterable<Row[]>) => [...lists].sort((a, b) => b.length - a.length)

/**
 * Shareholders with the same name count as one person. If they have shares in the same enterprise, these shares are
 * added up.
 */
const merged = (shares: Share[]) =>
  [...groupBy(shares, ({ enterprise }) => enterprise).values()].map(parts => ({
    ...parts[0],
    percent: rounded(sumOf(parts, ({ percent }) => percent)),
    amount: rounded(sumOf(parts, ({ amount }) => amount)),
  }))

/** What identifies a shareholder: the name of a person, or the `pid` of an enterprise. */
export const investorKey = ({ holder }: Share) => (isPerson(holder) ? holder.name : holder.pid)

/** The shares that each holder has in members of the group. The holder with shares in the most members comes first. */
export const investorsOf = remembered(({ members }: EnterpriseGroup) => {
  const all = longestFirst([...groupBy(members.flatMap(sharesOf), investorKey).values()].map(merged))
  return {
    enterprises: all.filter(([{ holder }]) => !isPerson(holder)),
    persons: all.filter(([{ holder }]) => isPerson(holder)),
  }
})

export interface Officer {
  name: string
  /** One entry for each group member in which the person has a post. */
  offices: { enterprise: Enterprise; positions: string[] }[]
  positions: string[]
  shares: Share[]
}

/** The persons who have a post in a member of the group. Whoever has posts in the most members comes first. */
export const officersOf = remembered((group: EnterpriseGroup) => {
  const shares = new Map(investorsOf(group).persons.map(held => [held[0].holder.name, held]))
  const posts = group.members.flatMap(enterprise =>
    postsOf(enterprise).flatMap(({ holder, positions }) =>
      isPerson(holder) ? { name: holder.name, enterprise, positions } : [],
    ),
  )
  const positionsIn = (held: typeof posts) => [...new Set(held.flatMap(({ positions }) => positions))]
  return [...groupBy(posts, ({ name }) => name)]
    .map(([name, held]): Officer => ({
      name,
      offices: [...groupBy(held, ({ enterprise }) => enterprise)].map(([enterprise, there]) => ({
        enterprise,
        positions: positionsIn(there),
      })),
      positions: positionsIn(held),
      shares: shares.get(name) ?? [],
    }))
    .sort((a, b) => b.offices.length - a.offices.length)
})

/**
 * Shares that members of the group hold in enterprises outside the group, by enterprise. The enterprise in which most
 * members hold shares comes first.
 */
export const investmentsOf = remembered(({ members }: EnterpriseGroup) => {
  const inside = new Set(members)
  const shares = members.flatMap(sharesHeldBy).filter(({ enterprise }) => !inside.has(enterprise))
  return longestFirst(groupBy(shares, ({ enterprise }) => enterprise).values())
})

export const membersBy = ({ members }: EnterpriseGroup, countOf: (member: Enterprise) => number) =>
  members
    .map(member => ({ member, count: countOf(member) }))
    .filter(({ count }) => count)
    .sort((a, b) => b.count - a.count)

export const membersWithBranches = remembered((group: EnterpriseGroup) =>
  membersBy(group, member => branchesOf(member).length),
)
