/*
 * Finds persons by name and by the enterprises they have ties to. The searches and the popular
 * list all start from `ranked`, which is built once, so persons with more enterprises come first.
 * `find` narrows that list and `rowOf` draws the rows. The full search also stores the keyword and
 * adds the user's status and the partners, while `entPersonSearch` does neither.
 */
import type { Account } from '../account/accounts.ts'
import { noteSearch } from '../account/history.ts'
import type { Answers } from '../answers.ts'
import { groupBy, once } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { everybody, type Person } from '../data/people.ts'
import { industryCodeOf, photoOf } from '../data/persons/portrait.ts'
import { enterprisesOf } from '../data/shares.ts'
import { partnersOf, type Partner } from '../data/ties.ts'
import { enterpriseFilter } from './enterpriseFilter.ts'
import { pageOf } from '../lists.ts'
import { termsOf } from '../marks.ts'
import { wordsOf } from './hits.ts'
import { byKeyword } from './search.ts'

const SUB_TYPE = 17

/** The number of enterprises in each province, the largest number first, with the name of one enterprise. */
const regionsOf = (enterprises: Enterprise[]) =>
  [...groupBy(enterprises, ({ place }) => place.provinceName)]
    .map(([provinceName, there]) => ({ provinceName, regionEntCount: there.length, entName: there[0].name }))
    .sort((a, b) => b.regionEntCount - a.regionEntCount)

/** All persons. The person with ties to the most enterprises comes first. */
const ranked = once(() =>
  everybody()
    .map(person => ({ person, enterprises: enterprisesOf(person) }))
    .sort((a, b) => b.enterprises.length - a.enterprises.length),
)

/**
 * A person needs at least one enterprise that meets the filter, so someone without enterprises
 * isn't found even when no filter is set. Without a keyword the list is empty; otherwise `every`
 * would hold for no terms and let everybody through.
 */
function find(keyword: string, filter: string) {
  const terms = termsOf(keyword)
  const meets = enterpriseFilter(filter)
  if (!terms.length) return []
  return ranked().filter(
    ({ person, enterprises }) => terms.every(term => person.name.includes(term)) && enterprises.some(meets),
  )
}

const portraitOf = (person: Person) => ({
  personName: person.name,
  logo: photoOf(person),
  industryFirstCode: industryCodeOf(person),
})

/**
 * The counts of the regions add up to `positions`. Three enterprises in one province and two in
 * another give 5, with the regions 3 and 2.
 */
const rowOf = ({ person, enterprises }: { person: Person; enterprises: Enterprise[] }) => ({
  personId: person.personId,
  ...portraitOf(person),
  positions: enterprises.length,
  regions: regionsOf(enterprises),
})

/**
 * Each entry of `shared` is itself a list, and its first item is enough to name the enterprise.
 */
const partnerRow = ({ person, shared }: Partner) => ({
  partnerPersonId: person.personId,
  ...portraitOf(person),
  partnerNum: shared.length,
  entList: shared.map(([{ enterprise }]) => ({ entName: enterprise.name })),
})

/**
 * Gives 1 for a monitored person, 2 for a visited one and 0 otherwise. Monitoring is checked
 * first, so a person who is both gets 1.
 */
function statusOf(person: Person, user: Account) {
  if (user.monitored().has(person)) return 1
  return user.visits().some(({ keyId }) => keyId === person.personId) ? 2 : 0
}

export const personSearchAnswers: Answers = {
  'GET /user/api/v1/user/personPlaceholder': () => ['请输入老板、股东、高管名称'],

  'GET /user/api/v1/user/personHistory': wordsOf(SUB_TYPE),

  'GET /user/api/v1/user/hotPersonRankingsHour': () =>
    ranked()
      .slice(0, 12)
      .map(({ person, enterprises }) => ({
        personId: person.personId,
        name: person.name,
        img: photoOf(person),
        pid: enterprises[0].pid,
        industryFirstCode: industryCodeOf(person),
      })),

  'POST /search/api/v1/middle/entPersonSearch': asked => pageOf(find(asked.keyword, asked.filter), asked, rowOf),

  'POST /search/api/v1/middle/personSearch': byKeyword((asked, { user }) => {
    // Only the first page stores the keyword, so turning pages doesn't store it again.
    if (Number(asked.pageCurrent) === 1) noteSearch(user, SUB_TYPE, asked.keyword ?? '')
    return pageOf(find(asked.keyword, asked.filter), asked, found => ({
      ...rowOf(found),
      status: statusOf(found.person, user),
      partners: partnersOf(found.person).slice(0, 10).map(partnerRow),
    }))
  }),
}
