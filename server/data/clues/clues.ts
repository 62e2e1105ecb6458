// Property clues are made from records of other lists. A clue shows values of its record, and a tap opens the record.
import { groupBy, remembered } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { idOf, partyOf, type Party } from '../parties.ts'
import type { EnterpriseGroup } from '../profile/groups.ts'
import { businessSources } from './business.ts'
import { registerSources } from './registers.ts'
import { relationsOf, type Relation } from './related.ts'
import { riskSources } from './risks.ts'
import { newestFirst, type View } from './views.ts'

export interface Clue extends View {
  id: string
  owner: Party
  /** What the clue's owner is to the party whose list shows the clue. Undefined in the owner's own list. */
  relation?: Relation
  /** Set in the list of a group if the clue's owner is a member of the group. */
  ofMember?: boolean
}

const sources = [...registerSources, ...businessSources, ...riskSources]

/** A party's own clues, newest first. */
export const cluesOf = remembered((owner: Party): Clue[] =>
  newestFirst(sources.flatMap(source => source(owner))).map((view, place) => ({
    ...view,
    id: `${idOf(owner)}-${place}`,
    owner,
  })),
)

/** Whether a party has clues of its own. This is far cheaper than making all of them with `cluesOf`. */
export const hasClues = remembered((owner: Party) => sources.some(source => source(owner).length))

export function clueOf(id: unknown): Clue | undefined {
  const [party, place] = String(id).split('-')
  const owner = partyOf(party)
  return owner && cluesOf(owner)[Number(place)]
}

/** The clues that an enterprise adds to the lists of related parties: the newest of each code, five at most. */
const latestOf = (enterprise: Enterprise) =>
  [...groupBy(cluesOf(enterprise), ({ code }) => code).values()].slice(0, 5).map(([newest]) => newest)

/** What a party's page lists, newest first: its own clues and those of its related enterprises. */
export const cluesAround = remembered((party: Party): Clue[] => {
  const related = relationsOf(party).flatMap(relation =>
    latestOf(relation.enterprise).map(clue => ({ ...clue, relation })),
  )
  return newestFirst([...cluesOf(party), ...related])
})

/**
 * What a group's page lists, newest first: the clues of its first 100 members and of its main company's shareholders.
 */
export const groupClues = remembered(({ main, members }: EnterpriseGroup): Clue[] => {
  const own = members.slice(0, 100).flatMap(member => cluesOf(member).map(clue => ({ ...clue, ofMember: true })))
  return newestFirst([...own, ...cluesAround(main).filter(({ relation }) => relation?.types.includes(1))])
})
