import { othersAt, telephonesOf } from '../profile/contacts.ts'
import { remembered } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import type { Person } from '../people.ts'
import { sharesHeldBy, sharesOf, type Share } from '../shares.ts'

/** The enterprises that share telephone numbers with an enterprise, with those numbers. */
export const reachedTogether = remembered((enterprise: Enterprise) => {
  const shared = new Map<Enterprise, string[]>()
  for (const { number } of telephonesOf(enterprise)) {
    for (const other of othersAt(number, enterprise)) shared.set(other, [...(shared.get(other) ?? []), number])
  }
  return [...shared].map(([other, numbers]) => ({ enterprise: other, numbers: [...new Set(numbers)] }))
})

/**
 * The other shareholders of the companies in which an enterprise holds shares. Whoever holds shares in the most of
 * these companies comes first. Each company has a pair: the enterprise's own share, and that of the other shareholder.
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
