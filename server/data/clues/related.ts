// The enterprises whose clues count for a party too.
import { remembered } from '../dice.ts'
import { branchesOf, type Enterprise } from '../enterprises.ts'
import { isEnterprise, type Party } from '../parties.ts'
import { sharesHeldBy, sharesOf } from '../shares.ts'
import { tieKinds, tiesOf } from '../ties.ts'

/** By `relateType`: three of an enterprise, then three of a person. */
export const relationNames: Record<number, string> = {
  1: '股东',
  2: '对外投资',
  3: '分公司',
  4: '担任股东',
  5: '担任法定代表人',
  6: '担任主要人员',
}

/** The lists count the relations of an enterprise and of a person alike from 1 to 3. */
export const subTypeOf = (relateType: number) => ((relateType - 1) % 3) + 1

export interface Relation {
  enterprise: Enterprise
  /** A person may be several things to one enterprise. */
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

/** At most 30 of each type, largest share first, each enterprise once. */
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
