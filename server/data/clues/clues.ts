// A property clue is a sign of property, such as a won tender. Clues are made from the records of other lists. A clue
// shows values of its record, and a tap opens the record.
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
  /** How the clue's owner is related to the party on the page. Undefined if the owner is that party. */
  relation?: Relation
  /** True in a group's list if the clue's owner is a member of that group. */
  ofMember?: boolean
}

const sources = [...registerSources, ...businessSources, ...riskSources]

/** The clues about a party itself, newest first. */
export const cluesOf = remembered((owner: Party): Clue[] =>
  newestFirst(sources.flatMap(source => source(owner))).map((view, index) => ({
    ...view,
    id: `${idOf(owner)}-${index}`,
    owner,
  })),
)

/** Whether there are clues about a party itself. This is far cheaper than making all of them with `cluesOf`. */
export const hasClues = remembered((owner: Party) => sources.some(source => source(owner).length))

export function clueOf(id: unknown): Clue | undefined {
  const [party, index] = String(id).split('-')
  const owner = partyOf(party)
  return owner && cluesOf(owner)[Number(index)]
}

/** An enterprise's clues that are also shown for its related parties: the newest of each type, five at most. */
const latestOf = (enterprise: Enterprise) =>
  [...groupBy(cluesOf(enterprise), ({ code }) => code).values()].slice(0, 5).map(([newest]) => newest)

/** The clues on a party's page, newest first: those about the party itself, and some about its related enterprises. */
export const cluesAround = remembered((party: Party): Clue[] => {
  const related = relationsOf(party).flatMap(relation =>
    latestOf(relation.enterprise).map(clue => ({ ...clue, relation })),
  )
  return newestFirst([...cluesOf(party), ...related])
})

/**
 * The clues on a group's page, newest first. They are about the group's first 100 members and about enterprises that
 * hold shares in its main company.
 */
export const groupClues = remembered(({ main, members }: EnterpriseGroup): Clue[] => {
  const own = members.slice(0, 100).flatMap(member => cluesOf(member).map(clue => ({ ...clue, ofMember: true })))
  return newestFirst([...own, ...cluesAround(main).filter(({ relation }) => relation?.types.includes(1))])
})
