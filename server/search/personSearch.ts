import type { Answers } from '../answers.ts'
import { groupBy } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { everybody, type Person } from '../data/people.ts'
import { industryCodeOf, photoOf } from '../data/persons/portrait.ts'
import { enterprisesOf } from '../data/shares.ts'
import { enterpriseFilter } from './enterpriseFilter.ts'
import { latestFirst, pageOf } from '../lists.ts'
import { termsOf } from '../marks.ts'

/** How many enterprises lie in each province, most first, with the name of one of them. */
const regionsOf = (enterprises: Enterprise[]) =>
  [...groupBy(enterprises, ({ place }) => place.provinceName)]
    .map(([provinceName, there]) => ({ provinceName, regionEntCount: there.length, entName: there[0].name }))
    .sort((a, b) => b.regionEntCount - a.regionEntCount)

/** The persons whose names hold every part of the keyword and who have an enterprise that meets the filter. */
function find(keyword: string, filter: string) {
  const terms = termsOf(keyword)
  const meets = enterpriseFilter(filter)
  if (!terms.length) return []
  return everybody()
    .filter(({ name }) => terms.every(term => name.includes(term)))
    .map(person => ({ person, enterprises: enterprisesOf(person) }))
    .filter(({ enterprises }) => enterprises.some(meets))
}

const rowOf = ({ person, enterprises }: { person: Person; enterprises: Enterprise[] }) => ({
  personId: person.personId,
  personName: person.name,
  logo: photoOf(person),
  industryFirstCode: industryCodeOf(person),
  positions: enterprises.length,
  regions: regionsOf(enterprises),
})

export const personSearchAnswers: Answers = {
  'GET /user/api/v1/user/personPlaceholder': () => ['请输入老板、股东、高管名称'],

  'POST /search/api/v1/middle/entPersonSearch': asked =>
    pageOf(latestFirst(find(asked.keyword, asked.filter).map(rowOf), 'positions'), asked),
}
