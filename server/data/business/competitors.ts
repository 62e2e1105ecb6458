import { Dice, groupBy, once, remembered } from '../dice.ts'
import { companies, notable, type Enterprise } from '../enterprises.ts'
import { isEnterprise } from '../parties.ts'
import { recordCount } from '../records.ts'
import { casesOf, opponentsOf } from '../risks/cases.ts'
import { counterparts } from './common.ts'

export const competitionKinds = { 1: '竞争纠纷案件', 2: '招投标竞争', 3: '同业竞品', 4: '同业资质证书' }

export type CompetitionKind = keyof typeof competitionKinds

const byIndustry = once(() => groupBy(counterparts(), ({ industry }) => industry[2]))

/** The head office of a branch, or the enterprise itself. Branches of the same company don't compete. */
const firmOf = (enterprise: Enterprise) => enterprise.parent ?? enterprise

/** Other companies of the same industry. The sample has only one bank, so its competitors are from any industry. */
function peersOf(enterprise: Enterprise) {
  const dice = new Dice('competitors', enterprise.number)
  if (enterprise === notable().bank) return dice.some(counterparts(), 300)
  const peers = (byIndustry().get(enterprise.industry[2]) ?? []).filter(peer => firmOf(peer) !== firmOf(enterprise))
  return dice.some(peers, recordCount(enterprise, '竞争对手'))
}

/**
 * The competitors of an enterprise: first its opponents in court cases about competition, then companies of its
 * industry. The last competitor of `notable().full` has no profile.
 */
export const competitorsOf = remembered((enterprise: Enterprise): Enterprise[] => {
  if (enterprise.number >= companies().length) return []
  const opponents = casesOf(enterprise)
    .filter(({ cause }) => cause.field === 'competition')
    .flatMap(suit => opponentsOf(suit, enterprise).filter(isEnterprise))
  const { full, nameless } = notable()
  return [...new Set([...opponents, ...peersOf(enterprise), ...(enterprise === full ? [nameless] : [])])]
})

const casesByOpponent = remembered((enterprise: Enterprise) =>
  groupBy(
    casesOf(enterprise).flatMap(suit => opponentsOf(suit, enterprise).map(opponent => ({ opponent, suit }))),
    ({ opponent }) => opponent,
  ),
)

/** The court cases in which two enterprises are on opposite sides, newest first. */
export const casesAgainst = (enterprise: Enterprise, other: Enterprise) =>
  (casesByOpponent(enterprise).get(other) ?? []).map(({ suit }) => suit)

/**
 * In which ways two enterprises compete, each with its number of records. Court cases come first. To test the app, the
 * list is empty for one competitor of the sample enterprise `notable().full`.
 */
export function competitionWith(enterprise: Enterprise, other: Enterprise) {
  if (enterprise === notable().full && other === competitorsOf(enterprise).at(-2)) return []
  const dice = new Dice(`competition ${enterprise.number}`, other.number)
  const counts: [CompetitionKind, number][] = [
    [2, Math.min(25, recordCount(other, '招投标'))],
    [3, 3],
    [4, Math.min(25, recordCount(other, '资质证书'))],
  ]
  const possible = counts.filter(([, count]) => count)
  const found = dice.some(possible, dice.whole(1, possible.length))
  const cases = casesAgainst(enterprise, other).length
  return [...(cases ? [[1, cases] as const] : []), ...found].map(([type, count]) => ({ type, count }))
}
