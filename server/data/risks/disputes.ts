// Lists that show a selection of an enterprise's current court cases: contracts that it has broken, and its disputes
// with competitors, suppliers and customers.
import { tradesWith, type Side } from '../business/trade.ts'
import { remembered } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { isEnterprise } from '../parties.ts'
import { casesOf, type Case } from './cases.ts'
import type { Outcome } from './courts.ts'

const suedOverContract = (...outcomes: Outcome[]) =>
  remembered((enterprise: Enterprise) =>
    casesOf(enterprise, false).filter(
      ({ cause, defendants, outcome }) =>
        cause.field === 'contract' && defendants.includes(enterprise) && outcomes.includes(outcome),
    ),
  )

/** The contract cases that an enterprise has lost as the defendant, wholly or in part. */
export const defaultsOf = suedOverContract('won', 'partly')

export const suspectedDefaultsOf = suedOverContract('pending', 'withdrawn')

/**
 * A court case, seen as a dispute between an enterprise and `other`. These two are the first enterprises on each side.
 * All other parties are ignored, so that every case is one dispute.
 */
export interface Dispute {
  suit: Case
  other: Enterprise
  /** 1 if `other` is the defendant, 2 if `other` is the plaintiff. */
  role: 1 | 2
  /** Whether `other` is a supplier or a customer of the enterprise. Undefined if the two don't trade. */
  identity?: Side
}

const disputesOf = remembered((enterprise: Enterprise) =>
  casesOf(enterprise, false).flatMap((suit): Dispute[] => {
    const [plaintiff, defendant] = [suit.plaintiffs, suit.defendants].map(side => side.find(isEnterprise))
    if (plaintiff === enterprise && defendant) return [{ suit, other: defendant, role: 1 }]
    return defendant === enterprise && plaintiff ? [{ suit, other: plaintiff, role: 2 }] : []
  }),
)

const isCompetition = ({ suit }: Dispute) => suit.cause.field === 'competition'

export const competitionDisputesOf = (enterprise: Enterprise) => disputesOf(enterprise).filter(isCompetition)

const supplies = (supplier: Enterprise, customer: Enterprise) =>
  tradesWith(customer, 1).some(trade => trade.supplier === supplier)

/**
 * Whether the other side of a dispute is a supplier or a customer of this enterprise. If each supplies the other, one
 * of them is arbitrarily taken as the supplier.
 */
function identityIn({ suit, other, role }: Dispute, enterprise: Enterprise): Side | undefined {
  const [sells, buys] = [supplies(other, enterprise), supplies(enterprise, other)]
  if (sells && buys) return (suit.number + role) % 2 ? 2 : 1
  return sells ? 1 : buys ? 2 : undefined
}

export const tradeDisputesOf = remembered((enterprise: Enterprise): Dispute[] =>
  disputesOf(enterprise)
    .filter(dispute => !isCompetition(dispute))
    .map(dispute => ({ ...dispute, identity: identityIn(dispute, enterprise) }))
    .filter(({ identity }) => identity),
)
