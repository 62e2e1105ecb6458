// Finds the enterprises that are related to an enterprise or person, such as the branches of a company. The company's
// list of property clues also has clues about the property of its branches.
import { remembered } from '../dice.ts'
import { branchesOf, type Enterprise } from '../enterprises.ts'
import { isEnterprise, type Party } from '../parties.ts'
import { sharesHeldBy, sharesOf } from '../shares.ts'
import { tieKinds, tiesOf } from '../ties.ts'

/**
 * How an enterprise is related to another enterprise (1 to 3) or to a person (4 to 6). The numbers are the values of
 * `relateType`.
 */
export const relationNames: Record<number, string> = {
  1: '股东',
  2: '对外投资',
  3: '分公司',
  4: '担任股东',
  5: '担任法定代表人',
  6: '担任主要人员',
}

/** Converts a `relateType` (1 to 6) to the `subType` (1 to 3) by which lists are filtered. For example, 5 becomes 2. */
export const subTypeOf = (relateType: number) => ((relateType - 1) % 3) + 1

export interface Relation {
  enterprise: Enterprise
  /** All `relateType`s that apply. For example, a person may be both a shareholder and the legal representative. */
  types: number[]
  percent?: number
}

type Link = Omit<Relation, 'types'>

function linksOf(party: Party): Record<number, Link[]> {
  if (!isEnterprise(party)) {
    const { shareholder, representative, post } = tieKinds
    return {
      4: tiesOf(party, false, shareholder),
      5: tiesOf(party, false, representative),
      6: tiesOf(party, false, post),
    }
  }
  return {
    1: sharesOf(party).flatMap(({ holder, percent }) => (isEnterprise(holder) ? { enterprise: holder, percent } : [])),
    2: sharesHeldBy(party),
    3: branchesOf(party).map(enterprise => ({ enterprise })),
  }
}

/**
 * The enterprises related to a party. Of each type of relation, only the 30 with the largest shares are included. An
 * enterprise with several relations is listed once.
 */
export const relationsOf = remembered((party: Party) => {
  const found = new Map<Enterprise, Relation>()
  for (const [type, links] of Object.entries(linksOf(party))) {
    const largestFirst = links.filter(link => link.enterprise.pid).sort((a, b) => (b.percent ?? 0) - (a.percent ?? 0))
    for (const { enterprise, percent } of largestFirst.slice(0, 30)) {
      if (!found.has(enterprise)) found.set(enterprise, { enterprise, percent, types: [] })
      found.get(enterprise)!.types.push(Number(type))
    }
  }
  return [...found.values()]
})

/** The kinds of related enterprise whose clues a user can leave out of the list of monitored clues. */
// prettier-ignore
export const relatedKinds = [
  { id: 11, group: '股东', name: '持股50%以上', types: [1], above: 50 },
  { id: 12, group: '股东', name: '持股25%至50%', types: [1], above: 25 },
  { id: 13, group: '股东', name: '持股25%及以下', types: [1] },
  { id: 21, group: '对外投资', name: '持股50%以上', types: [2, 4], above: 50 },
  { id: 22, group: '对外投资', name: '持股25%至50%', types: [2, 4], above: 25 },
  { id: 23, group: '对外投资', name: '持股25%及以下', types: [2, 4] },
  { id: 31, group: '分支机构', name: '分公司', types: [3] },
]

export const relationTo = (main: Party, party: Party) =>
  relationsOf(main).find(({ enterprise }) => enterprise === party)

/** The entry of `relatedKinds` for a relation. Undefined if a person only has a post in the enterprise. */
export const kindOf = ({ types: [type], percent = 0 }: Relation) =>
  relatedKinds.find(({ types, above = -1 }) => types.includes(type) && percent > above)
