import { remembered } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { percentOf, rounded, sharesHeldBy, type Share } from '../shares.ts'

/** What an enterprise holds of another one in the end. */
export interface FinalHolding {
  enterprise: Enterprise
  percent: number
  /** At least one way leads through others. */
  isIndirect: boolean
}

/** All that an enterprise holds, itself and through others, largest part first. */
export const holdingsOf = remembered((holder: Enterprise) => {
  const found = new Map<Enterprise, FinalHolding>()
  const follow = (owner: Enterprise, above: Share[]) => {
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

/** The enterprises in which another one has the last word. */
export const controlledBy = (holder: Enterprise) => holdingsOf(holder).filter(({ percent }) => percent > 50)

/** The enterprises that another one holds through others. */
export const heldIndirectlyBy = (holder: Enterprise) => holdingsOf(holder).filter(({ isIndirect }) => isIndirect)
