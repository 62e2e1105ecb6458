import { Dice } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { financingRounds, hasTag } from '../profile/tags.ts'

/** The product of an enterprise that raised money for it. */
export function productOf(enterprise: Enterprise) {
  const currentStage = Object.values(financingRounds).find(round => hasTag(enterprise, round))
  if (!currentStage) return undefined
  const dice = new Dice('product', enterprise.number)
  return {
    projectId: `p${enterprise.number}`,
    projectName: `${enterprise.brand}云平台`,
    currentStage,
    investAmount: `${dice.pick([500, 1000, 3000, 5000, 12000])}万人民币`,
  }
}
