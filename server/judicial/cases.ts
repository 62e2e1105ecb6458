// The search for court cases. The search for single court records is in `records.ts`.
import { recordKinds } from '../../src/config/recordKinds.ts'
import { once, remembered } from '../data/dice.ts'
import { allCases, latestStageOf, shownAt, typesOf, type Case } from '../data/risks/cases.ts'
import { worthSearching } from '../data/search/riskIndex.ts'
import type { Filters } from '../lists.ts'
import { termsOf } from '../marks.ts'
import { latestStepOf, numbersOf } from '../risks/judicialRows.ts'
import { dayWithin, isOneOf, liesInAny } from '../search/ranges.ts'
import { namesHold, resultOf, sides } from './records.ts'

/** Records of these kinds can name somebody who isn't a party of the case. */
const reaching = ['equityfreeze', 'restrictHighconsumption'] as const

const namedInCase = (suit: Case) =>
  suit.parties.concat(...reaching.filter(kind => suit.kinds.includes(kind)).map(kind => shownAt(suit, kind)))

const textsOf = remembered((suit: Case): Record<string, string | undefined> => {
  const texts = {
    referenceNo: numbersOf(suit).join('\n'),
    brief: suit.brief,
    judgeResult: resultOf(suit).toLowerCase(),
  }
  const names = [...namedInCase(suit), ...suit.stages.map(({ court }) => court)].map(({ name }) => name)
  return { ...texts, all: [...names, ...Object.values(texts)].join('\n').toLowerCase() }
})

const searchedCases = once(() => worthSearching(allCases()))

/** The cases in which the keyword occurs. `scope` limits the search to one part of a case, such as the plaintiffs. */
export function findCases(keyword: string, scope: string, cases = searchedCases()) {
  const terms = termsOf(keyword)
  const side = sides[scope]
  if (!terms.length) return cases
  return cases.filter(suit => {
    const texts = textsOf(suit)
    const isThere = terms.every(term => (texts[scope] ?? texts.all!).includes(term))
    return isThere && (!side || namesHold(side(suit, namedInCase(suit)), terms))
  })
}

export const caseFilters: Filters<Case> = {
  type: ({ kinds }, types) => kinds.some(kind => isOneOf(recordKinds[kind].flow, types)),
  litigationType: (suit, type) => typesOf(suit).some(own => isOneOf(own, type)),
  briefType: ({ brief }, causes) => isOneOf(brief, causes),
  caseProcedureType: (suit, stages) => isOneOf(latestStageOf(suit).procedure, stages),
  courtLevel: ({ stages }, levels) => stages.some(({ court }) => isOneOf(court.level, levels)),
  pc: ({ court }, codes) => liesInAny(court.place, codes),
  flowDate: (suit, range) => dayWithin(latestStepOf(suit)?.days ?? suit.days, range),
}
