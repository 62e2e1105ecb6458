import regionTree from '../../src/data/regionTree.ts'
import { pathTo } from '../../src/filter/tree.ts'
import type { Account } from '../account/accounts.ts'
import { refused, type Answers } from '../answers.ts'
import { daysAgo } from '../data/dates.ts'
import { groupBy, once } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { forms } from '../data/forms.ts'
import { searchable } from '../data/search/searchTexts.ts'
import { pageOf } from '../lists.ts'
import { enterpriseFilter } from '../search/enterpriseFilter.ts'
import { rowOf, sorted } from '../search/search.ts'

const REGIONS_A_DAY = 5

const youngest = once(() => {
  const since = daysAgo(365)
  return searchable().filter(({ enterprise }) => enterprise.established >= since)
})

const openedToday = (user: Account) =>
  [...user.regionsOpened()].flatMap(([code, day]) => (day === daysAgo(0) ? code : []))

/**
 * Adds a region to those that the user has opened today. Returns false if the user has already opened as many as
 * allowed.
 */
function noteRegion(user: Account, code: string) {
  const opened = openedToday(user)
  if (!opened.includes(code) && opened.length >= REGIONS_A_DAY) return false
  user.regionsOpened().set(code, daysAgo(0))
  return true
}

const typeCodeOf = ({ parent, form }: Enterprise) => (parent ? '15' : form === forms.partnership ? '12' : '1')

/** The enterprises founded within a year, by region. */
export const newlyAnswers: Answers = {
  'GET /search/api/v1/subApplications/queried'(_, { user }) {
    const queries = openedToday(user).map(code => ({ code, codeName: pathTo(regionTree, code).at(-1)?.name }))
    return { queries: queries.length ? queries : null, surplusNum: REGIONS_A_DAY - queries.length }
  },

  /**
   * The number of new enterprises in each city of a province. To test the app, the first number is sent as a text, and
   * the last city doesn't exist.
   */
  'GET /search/api/v1/subApplications/regionStatistics'({ regionCode }) {
    const found = youngest().filter(({ enterprise }) => enterprise.place.provinceCode === regionCode)
    const rows = [...groupBy(found, ({ enterprise }) => enterprise.place.cityCode)]
      .sort((a, b) => b[1].length - a[1].length)
      .map(([name, { length }], index) => ({ name, counts: index ? length : String(length) }))
    return rows.length ? [...rows, { name: `${regionCode}99`, counts: 7 }] : []
  },

  'POST /search/api/v1/subApplications/newEnterprise'(asked, caller) {
    const [region] = JSON.parse(asked.filter).pc
    if (asked.entrance === 1 && !noteRegion(caller.user, region)) return refused('今日查询地区数已用完')
    const meets = enterpriseFilter(asked.filter)
    const found = youngest().filter(({ enterprise }) => meets(enterprise))
    return pageOf(sorted(found, asked.sortType), asked, ({ enterprise, texts }) => ({
      ...rowOf(enterprise, texts, caller),
      industryFirstCodeName: enterprise.industry[0].name,
      entTypeCode: typeCodeOf(enterprise),
    }))
  },
}
