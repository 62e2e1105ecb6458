// Lists from which a user chooses an enterprise or a person to see property clues: recommended ones, those opened
// before, and search results.
import type { Account } from '../account/accounts.ts'
import { noteSearch, recentSearches, remove } from '../account/history.ts'
import type { Answers } from '../answers.ts'
import { hasClues } from '../data/clues/clues.ts'
import { once } from '../data/dice.ts'
import { companies, enterprises, type Enterprise } from '../data/enterprises.ts'
import { idOf, type Party } from '../data/parties.ts'
import { legalRepresentative } from '../data/people.ts'
import { liesIn } from '../data/places.ts'
import { matching, pageOf, type Filters } from '../lists.ts'
import { marker, termsOf } from '../marks.ts'
import { byKeyword } from '../search/search.ts'
import { cluePaths, logoOf, partyRow, sumsOf } from './rows.ts'
import { statusOf, watchedBy, watchStatusOf } from './watching.ts'

/** The `subType` under which the keywords of this search are stored in the user's recent searches. */
const subType = 29

/**
 * The set of visits has the latest one last, so it is reversed to show that one first.
 */
const visitedBy = (user: Account) => [...user.clueVisits()].reverse()
const alwaysOffered = once(() => companies().slice(76, 90).filter(hasClues))
/**
 * Visited parties come first and the fixed selection fills up the rest. The set removes a party
 * that is in both, and a visited party without clues is skipped.
 */
const recommendedTo = (user: Account) =>
  [...new Set([...visitedBy(user).filter(hasClues), ...alwaysOffered()])].slice(0, 8)

const inArea = ({ place }: Enterprise, code: string) => liesIn(place, code)
/**
 * A code matches at whichever level of the enterprise's industry it occurs, so one function serves
 * all three filters.
 */
const inIndustry = ({ industry }: Enterprise, code: string) => industry.some(level => level.code === code)

const filters: Filters<Enterprise> = {
  provinceCode: inArea,
  cityCode: inArea,
  districtCode: inArea,
  industryFirst: inIndustry,
  industrySecond: inIndustry,
  industryThird: inIndustry,
  // An enterprise can't be chosen as a related party of itself.
  mainPid: ({ pid }, mainPid) => pid !== mainPid,
}

/**
 * Each term must occur, but different terms may match different fields, for example one the name
 * and another the representative. The line breaks keep a term from matching across the end of one
 * field and the start of the next. The text is in lower case, so the terms must be too.
 */
function isFound(enterprise: Enterprise, terms: string[]) {
  const text = [enterprise.name, legalRepresentative(enterprise).name, enterprise.creditCode].join('\n').toLowerCase()
  return Boolean(enterprise.pid) && terms.every(term => text.includes(term))
}

function foundBy(asked: any, terms: string[]) {
  // Without terms the result must be empty here, because `every` in `isFound` is true for an empty
  // list and would let everything through.
  const among = !terms.length ? [] : asked.queryType ? enterprises() : companies()
  const found = matching(among, asked, filters).filter(enterprise => isFound(enterprise, terms))
  return asked.queryType ? found : found.filter(hasClues)
}

/**
 * Looks only at the entry under this main party. A party monitored directly or under another main
 * party doesn't count as monitored here.
 */
const statusUnder = (user: Account, mainPid: string, party: Party) =>
  statusOf(watchedBy(user).find(entry => entry.party === party && idOf(entry.main) === mainPid))

export const cluePartyAnswers: Answers = {
  // Type 2 gives the history, cut to `pageSize`. Other types give the recommendations, which have
  // their own limit of 8 and ignore `pageSize`.
  [`POST ${cluePaths}/selectRecommendEstateClueContentList`]: ({ type, pageSize = 20 }, { user }) =>
    (Number(type) === 2 ? visitedBy(user).slice(0, pageSize) : recommendedTo(user)).map(party => {
      const { count, value } = sumsOf(party)
      return {
        ...partyRow(party),
        ...watchStatusOf(user, party),
        imagUrl: logoOf(party),
        estateClueCount: count,
        estateEstimatePrice: value,
      }
    }),

  [`GET ${cluePaths}/deleteVisitRecordByIds`]: (_, { user }) => user.clueVisits().clear(),

  'POST /search/estate-search/selectEstateList': byKeyword((asked, { user }) => {
    // The same terms find the enterprises and mark their names. The marked name comes after
    // `partyRow`, so that it replaces the plain one.
    const terms = termsOf(asked.keyword)
    return pageOf(foundBy(asked, terms), asked, party => {
      const { count, value } = sumsOf(party)
      return {
        ...partyRow(party),
        ...(asked.mainPid ? statusUnder(user, asked.mainPid, party) : watchStatusOf(user, party)),
        entName: marker(terms)(party.name),
        imageUrl: party.logo,
        estateCount: count,
        estimatePrice: value,
      }
    })
  }),

  [`GET ${cluePaths}/addEstateSearchRecord`]: ({ keyword = '' }, { user }) => noteSearch(user, subType, keyword),

  [`GET ${cluePaths}/selectEstateClueRecord`]: (_, { user }) =>
    recentSearches(user, subType).searchList.map(({ id, key }) => ({ id, keyword: key })),

  // The check of `subType` keeps this request from removing a recent search of another kind.
  [`GET ${cluePaths}/deleteEstateRecordById`]: ({ id }, { user }) =>
    remove(user.searches(), search => search.subType === subType && search.id === id),

  [`GET ${cluePaths}/deleteAll`]: (_, { user }) => remove(user.searches(), search => search.subType === subType),
}
