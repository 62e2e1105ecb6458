import { othersAt, telephonesOf } from '../profile/contacts.ts'
import { remembered } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import type { Person } from '../people.ts'
import { sharesHeldBy, sharesOf, type Share } from '../shares.ts'

/** Other enterprises with the same telephone numbers as this enterprise, and which numbers these are. */
export const reachedTogether = remembered((enterprise: Enterprise) => {
  const shared = new Map<Enterprise, string[]>()
  for (const { number } of telephonesOf(enterprise)) {
    for (const other of othersAt(number, enterprise)) shared.set(other, [...(shared.get(other) ?? []), number])
  }
  return [...shared].map(([other, numbers]) => ({ enterprise: other, numbers: [...new Set(numbers)] }))
})

/**
 * Everybody else who holds shares in the same companies as this enterprise. Whoever has the most companies in common
 * with it comes first. For each company, there is a pair of shares: the enterprise's own, and that of the other
 * shareholder.
 */
export const heldTogether = remembered((enterprise: Enterprise) => {
  const partners = new Map<Person | Enterprise, [own: Share, other: Share][]>()
  for (const own of sharesHeldBy(enterprise)) {
    for (const other of sharesOf(own.enterprise)) {
      if (other.holder === enterprise) continue
      const pairs = partners.get(other.holder)
      if (pairs) pairs.push([own, other])
      else partners.set(other.holder, [[own, other]])
    }
  }
  return [...partners].map(([holder, pairs]) => ({ holder, pairs })).sort((a, b) => b.pairs.length - a.pairs.length)
})
