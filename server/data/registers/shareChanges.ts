import { Dice, groupBy, once } from '../dice.ts'
import { companies, type Enterprise } from '../enterprises.ts'
import type { Party } from '../parties.ts'
import { formerSharesOf, rounded, sharesHeldBy, type Share } from '../shares.ts'

/** A change by which a holder has given up a share in an enterprise, or a part of the share. */
export interface ShareChange {
  typeName: '撤出对外投资' | '持股比例下降' | '不再是大股东'
  enterprise: Enterprise
  date: string
  /** The share before and after the change, in percent. */
  before: number
  after: number
}

const formerShares = once(() => groupBy(companies().flatMap(formerSharesOf), ({ holder }) => holder))

/**
 * Makes up how a holder's share in an enterprise has become smaller, for example from 51 % to 20 %. Only every third
 * share in the holder's list has such a change.
 */
function reduction({ enterprise, percent, date }: Share, index: number): ShareChange[] {
  if (index % 3 || percent > 90) return []
  const wasMajority = index % 6 === 3 && percent < 50
  const before = wasMajority ? 51 : rounded(percent + new Dice('reduction', enterprise.number).whole(1, 9))
  return [{ typeName: wasMajority ? '不再是大股东' : '持股比例下降', enterprise, date, before, after: percent }]
}

/** The changes of the shares that an enterprise or a person holds in others. */
export const shareChangesOf = (holder: Party): ShareChange[] => [
  ...(formerShares().get(holder) ?? []).map(({ enterprise, percent, left }): ShareChange => ({
    typeName: '撤出对外投资',
    enterprise,
    date: left,
    before: percent,
    after: 0,
  })),
  // Leaves out the tiny shares that branch managers hold in the sample bank. These shares never change.
  ...sharesHeldBy(holder)
    .filter(({ percent }) => percent >= 0.01)
    .flatMap(reduction),
]
