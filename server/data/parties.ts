import { remembered } from './dice.ts'
import { enterpriseOf, type Enterprise } from './enterprises.ts'
import { isPerson, legalRepresentative, personOf, type Person } from './people.ts'

export type Party = Enterprise | Person

/** Somebody whom a record names, and who has no page. */
export interface Stranger {
  name: string
  /** 1 an enterprise or an authority, 2 a person. */
  isCompany: 1 | 2
  /** Authorities have an id, although they have no profile. */
  id?: string
}

/** Anybody whom a record can name. */
export type Named = Party | Stranger

export const isParty = (named: Named): named is Party => !('isCompany' in named)

export const isEnterprise = (named: Named): named is Enterprise => 'pid' in named

export const isHuman = (named: Named) => (isParty(named) ? isPerson(named) : named.isCompany === 2)

/** Finds an enterprise by its `pid`, or a person by their `personId`. */
export const partyOf = (id: string): Party | undefined => enterpriseOf(id) ?? personOf(id)

/** The `pid` of an enterprise, the `personId` of a person, or the id of a stranger, which is empty for most. */
export const idOf = (named: Named) =>
  !isParty(named) ? (named.id ?? '') : isPerson(named) ? named.personId : named.pid

/** The legal representative, where that is a person. */
export const representativeOf = remembered((enterprise: Enterprise) => {
  const holder = legalRepresentative(enterprise)
  return isPerson(holder) ? holder : undefined
})
