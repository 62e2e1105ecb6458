// The photo, industry and biography of a person, for the search and the profile.
import type { Person } from '../people.ts'
import { enterprisesOf } from '../shares.ts'
import { tieKinds, tiesOf } from '../ties.ts'

export const photoOf = ({ number }: Person) => (number ? '' : '/web/portrait.svg')

/** The letter of the industry, such as "C", of the first enterprise with which the person has a tie. */
export const industryCodeOf = (person: Person) => enterprisesOf(person)[0]?.industry[0].code ?? ''

/** The biography of a person; every third person has none. It names up to twelve enterprises, so it may be long. */
export function biographyOf(person: Person) {
  const posts = tiesOf(person, false, tieKinds.post).slice(0, 12)
  if (!posts.length || person.number % 3 === 2) return null
  const career = posts.map(({ enterprise, positions }) => `${enterprise.name}${positions.join('、')}`)
  const praise =
    posts.length > 2 ? '长期从事企业经营管理与股权投资，熟悉公司治理、财务管理和产业整合，参与创办了多家企业。' : ''
  return `${person.name}，现任${career.join('，')}。${praise}`
}
