// What the sample account has done about property clues from the start, beside monitoring them.
import { cluesOf } from '../clues/clues.ts'
import type { ClueCode } from '../clues/codes.ts'
import { companies, notable } from '../enterprises.ts'

export interface ClueSettings {
  pushes: boolean
  /** The codes of the clues, and the ids of the kinds of related party, that are left out of the feed. */
  typesOff: number[]
  kindsOff: number[]
}

/** The tenders that a party has put out, which are a whole type of property, and one of the intangibles. */
export const firstClueSettings = (): ClueSettings => ({
  pushes: true,
  typesOff: [110301, 120506] satisfies ClueCode[],
  kindsOff: [],
})

/** Last opened last. */
export function firstClueVisits() {
  const { full, debtor, bank } = notable()
  return [...companies().slice(76, 80), bank, debtor, full]
}

export const firstCollectedClues = () =>
  cluesOf(notable().debtor)
    .filter((_, place) => place % 4 === 1)
    .slice(0, 12)
