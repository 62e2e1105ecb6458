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
 * Who holds shares in the same companies as an enterprise, those with the most such companies first. There is a pair
 * for each company: the share of the enterprise itself, and that of the other holder.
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
