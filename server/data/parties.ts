import { remembered } from './dice.ts'
import { enterpriseOf, type Enterprise } from './enterprises.ts'
import { isPerson, legalRepresentative, personOf, type Person } from './people.ts'

export type Party = Enterprise | Person

/** An enterprise, authority or person that is named in a record, but has no profile in the app. */
export interface Stranger {
  name: string
  /** 1 for an enterprise or an authority, 2 for a person. */
  isCompany: 1 | 2
  /** Some authorities have an id, although they have no profile. */
  id?: string
}

/** Any enterprise, authority or person that a record can name. */
export type Named = Party | Stranger

export const isParty = (named: Named): named is Party => !('isCompany' in named)

export const isEnterprise = (named: Named): named is Enterprise => 'pid' in named

export const isHuman = (named: Named) => (isParty(named) ? isPerson(named) : named.isCompany === 2)

/** Finds an enterprise by its `pid`, or a person by their `personId`. */
export const partyOf = (id: string): Party | undefined => enterpriseOf(id) ?? personOf(id)

/**
 * The id of an enterprise, person or authority. Enterprises and persons without a profile in the app have an empty id.
 */
export const idOf = (named: Named) =>
  !isParty(named) ? (named.id ?? '') : isPerson(named) ? named.personId : named.pid

/** The legal representative of an enterprise. Undefined if another enterprise represents it. */
export const representativeOf = remembered((enterprise: Enterprise) => {
  const holder = legalRepresentative(enterprise)
  return isPerson(holder) ? holder : undefined
})
