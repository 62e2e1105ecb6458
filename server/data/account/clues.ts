// What the sample account has already done with property clues when the server starts. Its monitoring is in
// `clues/watches.ts`.
import { cluesOf } from '../clues/clues.ts'
import type { ClueCode } from '../clues/codes.ts'
import { companies, notable } from '../enterprises.ts'

export interface ClueSettings {
  pushes: boolean
  /** What the user has left out of the feed: codes of clues, and ids of kinds of related party. */
  typesOff: number[]
  kindsOff: number[]
}

/**
 * The feed leaves out two kinds of clue at first. 110301 is the only outflow of its type, so that type is off entirely.
 */
export const firstClueSettings = (): ClueSettings => ({
  pushes: true,
  typesOff: [110301, 120506] satisfies ClueCode[],
  kindsOff: [],
})

/** The parties whose clues the sample account has opened, the last one at the end. */
export function firstClueVisits() {
  const { full, debtor, bank } = notable()
  return [...companies().slice(76, 80), bank, debtor, full]
}

export const firstCollectedClues = () =>
  cluesOf(notable().debtor)
    .filter((_, place) => place % 4 === 1)
    .slice(0, 12)
