import { daysAgo } from '../dates.ts'
import { notable } from '../enterprises.ts'
import { allCases, casesOwnedBy, latestStageOf, type Case } from '../risks/cases.ts'

const isHeard = ({ outcome, kinds }: Case) => outcome === 'pending' && kinds.includes('opencourt')
const standsAt = (procedure: number) => (suit: Case) => latestStageOf(suit).procedure === procedure

/**
 * The sample account monitors cases in different stages: for each of these conditions, the newest case that meets it.
 */
const wanted: ((suit: Case) => boolean)[] = [
  standsAt(4),
  standsAt(3),
  standsAt(2),
  suit => standsAt(2)(suit) && suit.days > 200,
  suit => suit.days > 14 && suit.outcome === 'pending',
  suit => isHeard(suit) && suit.days > 4,
  suit => isHeard(suit) && suit.parties.length > 8,
]

/** The cases that the sample account monitors when the server starts, each with the day on which it was added. */
export function firstMonitoredCases() {
  const { full, debtor, bank } = notable()
  const cases = [...casesOwnedBy(full).slice(3, 6), ...casesOwnedBy(debtor).slice(3, 5)]
  const others = allCases().filter(({ parties }) => ![full, debtor, bank].some(party => parties.includes(party)))
  for (const fits of wanted) cases.push(others.find(suit => fits(suit) && !cases.includes(suit))!)
  return new Map(cases.map((suit, index) => [suit, daysAgo((cases.length - index) * 3)]))
}
