import { once, remembered } from '../dice.ts'
import { companies, fundCount, type Enterprise } from '../enterprises.ts'
import { portion } from '../numbers.ts'
import type { Party } from '../parties.ts'
import type { Person } from '../people.ts'
import { records } from '../records.ts'
import { beneficiariesOf, percentOf, rounded, sharesHeldBy, sharesOf, type Share } from '../shares.ts'

/** The part of an enterprise that a party owns, directly and through other enterprises together. */
export interface FinalHolding {
  enterprise: Enterprise
  percent: number
  /** Whether the party owns at least some of its shares in `enterprise` through another enterprise. */
  isIndirect: boolean
}

/** The enterprises that a party owns in part or entirely, directly or through others. The largest part comes first. */
export const holdingsOf = remembered((holder: Party) => {
  const found = new Map<Enterprise, FinalHolding>()
  const follow = (owner: Party, above: Share[]) => {
    for (const share of sharesHeldBy(owner)) {
      const { enterprise } = share
      const path = [...above, share]
      const { percent, isIndirect } = found.get(enterprise) ?? { percent: 0, isIndirect: false }
      found.set(enterprise, {
        enterprise,
        percent: rounded(percent + percentOf(path)),
        isIndirect: isIndirect || path.length > 1,
      })
      follow(enterprise, path)
    }
  }
  follow(holder, [])
  return [...found.values()].sort((a, b) => b.percent - a.percent)
})

export const controlledBy = (holder: Party) => holdingsOf(holder).filter(({ percent }) => percent > 50)

/** The enterprises in which a party owns shares through other enterprises, and perhaps also directly. */
export const heldIndirectlyBy = (holder: Party) => holdingsOf(holder).filter(({ isIndirect }) => isIndirect)

/**
 * The persons who own at least a quarter of an enterprise, or the twelve largest owners if nobody owns a quarter.
 * `reason` says which of the two it is.
 */
export function ultimateOwners(enterprise: Enterprise) {
  const owners = beneficiariesOf(enterprise)
  const large = owners.filter(({ percent }) => percent >= 25)
  const reason = large.length
    ? '直接或者间接拥有超过25%公司股权或者表决权的自然人'
    : '无自然人拥有超过25%的公司股权或者表决权，认定对公司进行实际控制的自然人'
  return (large.length ? large : owners.slice(0, 12)).map(owner => ({ ...owner, reason }))
}

/** The enterprises of which a person is an ultimate owner, each with the reason why the person counts as one. */
export const ultimatelyOwnedBy = remembered((person: Person) =>
  holdingsOf(person).flatMap(holding => {
    const owner = ultimateOwners(holding.enterprise).find(one => one.person === person)
    return owner ? { ...holding, reason: owner.reason } : []
  }),
)

const ownedCompanies = once(() =>
  companies()
    .slice(fundCount)
    .filter(company => sharesOf(company).length),
)

/** The shares that an enterprise held in others and has given up. */
export function formerHoldingsOf(holder: Enterprise) {
  const present = new Set([holder, ...sharesHeldBy(holder).map(({ enterprise }) => enterprise)])
  const possible = ownedCompanies().filter(company => !present.has(company))
  return records(holder, '历史对外投资', dice => {
    const enterprise = dice.pick(possible)
    const percent = dice.whole(1, 9000) / 100
    return { enterprise, percent, amount: portion(enterprise.capital, percent) }
  })
}
