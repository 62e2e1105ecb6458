// The parties whose property clues a user monitors. The monitoring of risks has its own list.
import { timeAgo } from '../dates.ts'
import { companies, notable, type Enterprise } from '../enterprises.ts'
import type { Party } from '../parties.ts'
import { mayBeDrawnIn } from '../risks/litigants.ts'
import { relationsOf } from './related.ts'

export const watchSources = { main: 1, recommended: 2, byHand: 3 }

export interface RelatedWatch {
  /** When the monitoring began. */
  at: string
  source: number
  relateType: number
}

export interface Watch {
  at: string
  related: Map<Party, RelatedWatch>
}

/**
 * The main parties whose property clues a user monitors, in the order of adding. `related` has the parties that are
 * monitored together with a main party.
 */
export type Watches = Map<Party, Watch>

/**
 * The parties whose property clues the sample account monitors when the server starts: `notable().debtor` and twelve
 * others. `notable().full` and its related enterprises aren't monitored, so that one can try to add them.
 */
export function firstWatches(): Watches {
  const { full, debtor } = notable()
  const spared = new Set([full, ...relationsOf(full).map(({ enterprise }) => enterprise)])
  const isFree = (enterprise: Enterprise) => !spared.has(enterprise) && mayBeDrawnIn(enterprise, 0)
  const recommendedTo = (main: Enterprise) => relationsOf(main).filter(({ enterprise }) => isFree(enterprise))
  const others = companies().slice(200).filter(isFree)
  const mains = [...others.filter(main => recommendedTo(main).length).slice(0, 12), debtor]
  const days = [420, 400, 380, 370, 200, 90, 25, 12, 5, 3, 1, 0, 0]

  function watchOf(main: Enterprise, index: number): Watch {
    const at = timeAgo(days[index], index)
    const related: Watch['related'] = new Map()
    for (const { enterprise, types } of index % 3 === 1 ? [] : recommendedTo(main).slice(0, 3))
      related.set(enterprise, { at, source: watchSources.recommended, relateType: types[0] })
    if (index % 4 === 0) related.set(others.at(-1 - index)!, { at, source: watchSources.byHand, relateType: 2 })
    return { at, related }
  }
  return new Map(mains.map((main, index) => [main, watchOf(main, index)]))
}
