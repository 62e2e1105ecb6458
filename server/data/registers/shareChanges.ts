import { Dice, groupBy, once } from '../dice.ts'
import { companies, type Enterprise } from '../enterprises.ts'
import type { Party } from '../parties.ts'
import { formerSharesOf, rounded, sharesHeldBy, type Share } from '../shares.ts'

/** A share that its holder has given up, or a part of it. */
export interface ShareChange {
  typeName: '撤出对外投资' | '持股比例下降' | '不再是大股东'
  enterprise: Enterprise
  date: string
  /** In percent. */
  before: number
  after: number
}

const formerShares = once(() => groupBy(companies().flatMap(formerSharesOf), ({ holder }) => holder))

/** Every third of a holder's shares was larger before, and every other one of those was the majority. */
function reduction({ enterprise, percent, date }: Share, place: number): ShareChange[] {
  if (place % 3 || percent > 90) return []
  const wasMajority = place % 6 === 3 && percent < 50
  const before = wasMajority ? 51 : rounded(percent + new Dice('reduction', enterprise.number).whole(1, 9))
  return [{ typeName: wasMajority ? '不再是大股东' : '持股比例下降', enterprise, date, before, after: percent }]
}

/** The changes of what an enterprise or a person holds of others. */
export const shareChangesOf = (holder: Party): ShareChange[] => [
  ...(formerShares().get(holder) ?? []).map(({ enterprise, percent, left }): ShareChange => ({
    typeName: '撤出对外投资',
    enterprise,
    date: left,
    before: percent,
    after: 0,
  })),
  // the managers of the bank's branches have kept their tiny shares
  ...sharesHeldBy(holder)
    .filter(({ percent }) => percent >= 0.01)
    .flatMap(reduction),
]
