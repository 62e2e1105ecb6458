import { remembered } from './dice.ts'
import { enterpriseOf, type Enterprise } from './enterprises.ts'
import { isPerson, legalRepresentative, personOf, type Person } from './people.ts'

export type Party = Enterprise | Person

/** Somebody whom a record names, and who has no page. */
export interface Stranger {
  name: string
  /** 1 an enterprise or an authority, 2 a person. */
  isCompany: 1 | 2
  /** An authority has one, although it has no profile. */
  id?: string
}

/** Whoever can stand in a record. */
export type Named = Party | Stranger

export const isParty = (named: Named): named is Party => !('isCompany' in named)

export const isEnterprise = (named: Named): named is Enterprise => 'pid' in named

export const isHuman = (named: Named) => (isParty(named) ? isPerson(named) : named.isCompany === 2)

/** The enterprise of a `pid` or the person of a `personId`. */
export const partyOf = (id: string): Party | undefined => enterpriseOf(id) ?? personOf(id)

/** A `pid`, a `personId`, or nothing. */
export const idOf = (named: Named) =>
  !isParty(named) ? (named.id ?? '') : isPerson(named) ? named.personId : named.pid

/** The legal representative, where that is a person. */
export const representativeOf = remembered((enterprise: Enterprise) => {
  const holder = legalRepresentative(enterprise)
  return isPerson(holder) ? holder : undefined
})
