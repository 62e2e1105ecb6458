import { remembered } from '../dice.ts'
import { branchesOf, type Enterprise } from '../enterprises.ts'
import { isEnterprise, type Party } from '../parties.ts'
import { isPerson, postsHeldBy, postsOf, legalRepresentative, type Person } from '../people.ts'
import { sharesHeldBy, sharesOf, type Share } from '../shares.ts'
import { isScanned } from './findings.ts'

/** What a party is to an enterprise. The services have different numbers for these roles. */
export type Role = 'holder' | 'holding' | 'branch' | 'representative' | 'officer'

export interface Related {
  party: Party
  roles: Role[]
  /** In percent: a shareholder's share in the enterprise, or the enterprise's share in another one. */
  percent?: number
  /** The posts that an officer has in the enterprise. */
  positions?: string[]
}

const isLarge = ({ percent }: Share) => percent >= 5

/** All enterprises and persons whose risks also concern this enterprise. Each is listed once, with all its roles. */
export const relatedPartiesOf = remembered((enterprise: Enterprise) => {
  const found = new Map<Party, Related>()
  function add(party: Party, role: Role, more?: Partial<Related>) {
    const known = found.get(party)
    found.set(party, { ...known, ...more, party, roles: [...(known?.roles ?? []), role] })
  }

  for (const [index, { holder, positions }] of postsOf(enterprise).entries()) {
    if (!isPerson(holder)) continue
    if (!index) add(holder, 'representative')
    add(holder, 'officer', { positions })
  }
  for (const { holder, percent } of sharesOf(enterprise).filter(isLarge)) add(holder, 'holder', { percent })
  for (const share of sharesHeldBy(enterprise).filter(isLarge))
    add(share.enterprise, 'holding', { percent: share.percent })
  for (const branch of branchesOf(enterprise).filter(isScanned)) add(branch, 'branch')
  return [...found.values()]
})

export const relatedEnterprisesOf = (enterprise: Enterprise) =>
  relatedPartiesOf(enterprise).filter(({ party }) => isEnterprise(party))
export const relatedPersonsOf = (enterprise: Enterprise) =>
  relatedPartiesOf(enterprise).filter(({ party }) => isPerson(party))

export const representedBy = (person: Person) =>
  postsHeldBy(person)
    .map(({ enterprise }) => enterprise)
    .filter(enterprise => legalRepresentative(enterprise) === person)

/**
 * The enterprises whose news count as news of a related party. For a related enterprise, this is the enterprise itself.
 * For a person, these are all enterprises that the person represents, except the scanned one.
 */
export const inTheNews = ({ party }: Related, scanned: Enterprise) =>
  isEnterprise(party) ? [party] : representedBy(party).filter(enterprise => enterprise !== scanned)
