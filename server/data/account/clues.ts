// What the sample account has already done with property clues when the server starts. Its monitoring is in
// `clues/watches.ts`.
import { cluesOf } from '../clues/clues.ts'
import type { ClueCode } from '../clues/codes.ts'
import { companies, notable } from '../enterprises.ts'

export interface ClueSettings {
  pushes: boolean
  /**
   * What the list of monitored clues leaves out: types of clue (`typesOff`) and kinds of related party (`kindsOff`).
   */
  typesOff: number[]
  kindsOff: number[]
}

/**
 * Two types of clue are switched off at first: calls for tenders (110301) and registered websites (120506). In the
 * settings, 110301 is the only type in its group, so the whole group is off.
 */
export const firstClueSettings = (): ClueSettings => ({
  pushes: true,
  typesOff: [110301, 120506] satisfies ClueCode[],
  kindsOff: [],
})

/** The parties whose property clues the sample account has opened. The one opened last is at the end. */
export function firstClueVisits() {
  const { full, debtor, bank } = notable()
  return [...companies().slice(76, 80), bank, debtor, full]
}

export const firstCollectedClues = () =>
  cluesOf(notable().debtor)
    .filter((_, index) => index % 4 === 1)
    .slice(0, 12)
