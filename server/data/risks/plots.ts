// The plots of the sample court cases. A plot says, for example, that an enterprise is sued over a contract and loses.
// Everything that the plot doesn't say is random.
import { once } from '../dice.ts'
import { notable, type Enterprise } from '../enterprises.ts'
import { recordCount } from '../records.ts'
import type { Field, Outcome } from './courts.ts'

export interface Plot {
  field?: Field
  /** True if the enterprise sues the opponent, false if the opponent sues the enterprise. */
  sues?: boolean
  opponent?: Enterprise | 'stranger'
  /** Whether the legal representative sues, or is sued, together with the enterprise. */
  joint?: boolean
  outcome?: Outcome
  /** Whom the judgment is enforced against. */
  enforced?: 'defendant' | 'representative'
  /** The case has every kind of document that it can have. */
  complete?: boolean
  /** The case goes through all four stages. */
  long?: boolean
  /** The other side has eight parties or more. */
  crowd?: boolean
}

type Plan = [count: number, plot: Plot][]

const owes: Plot = { field: 'contract', sues: false, outcome: 'won', enforced: 'defendant', complete: true }
const bothOwe: Plot = { ...owes, joint: true }
const representativeOwes: Plot = { ...bothOwe, enforced: 'representative' }
const bankrupt: Plot = { field: 'bankruptcy', sues: false, complete: true }

const spelt = (plan: Plan) => plan.flatMap(([count, plot]) => Array<Plot>(count).fill(plot))

const planned = once(() => {
  const { full, debtor, bank, signs } = notable()
  const withSigns: Plot = { field: 'contract', opponent: signs, complete: true }
  const owesStranger: Plot = { ...owes, opponent: 'stranger' }
  // prettier-ignore
  const plans: [Enterprise, current: Plan, past: Plan][] = [
    [full, [
      [14, owes],
      [2, representativeOwes],
      [14, { field: 'contract', sues: false, outcome: 'pending' }],
      [14, { field: 'contract', sues: true }],
      [14, { field: 'competition', sues: true }],
      [12, { field: 'competition', sues: false }],
      [13, { field: 'labour', complete: true }],
      [2, { field: 'labour', complete: true, crowd: true, outcome: 'won' }],
      [1, { ...withSigns, sues: false, outcome: 'partly' }],
      [61, {}],
      [3, { field: 'competition', sues: true, opponent: signs }],
    ], [[5, owes], [1, representativeOwes], [34, {}]]],
    [debtor, [
      [1, { ...representativeOwes, long: true, crowd: true }],
      [13, representativeOwes],
      [14, bothOwe],
      [12, { ...owes, opponent: full }],
      [12, { field: 'contract', sues: true, opponent: full }],
      [12, bankrupt],
      [6, { field: 'contract', sues: true, joint: true, complete: true }],
      [4, { field: 'tort', sues: false, joint: true, complete: true }],
      [1, { ...withSigns, sues: true }],
      [15, {}],
    ], [[4, representativeOwes], [4, bothOwe], [3, bankrupt], [9, {}]]],
    [bank, [[200, owes], [9800, owesStranger]], [[10_000, owesStranger]]],
  ]
  return new Map(plans.map(([owner, current, past]) => [owner, { current: spelt(current), past: spelt(past) }]))
})

/** A plot for each court case of an enterprise. The plot says what the case is about. */
export const plotsOf = (owner: Enterprise) =>
  planned().get(owner) ?? {
    current: spelt([[recordCount(owner, '司法案件'), {}]]),
    past: spelt([[recordCount(owner, '历史司法案件') >> 1, {}]]),
  }
