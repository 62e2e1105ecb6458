import type { Answers } from '../answers.ts'
import { groupBy, once } from '../data/dice.ts'
import { enterprises } from '../data/enterprises.ts'
import { liesIn } from '../data/places.ts'
import { distanceBetween, positionOf, type Point } from '../data/positions.ts'
import { searchable } from '../data/search/searchTexts.ts'
import { pageOf } from '../lists.ts'
import { marker, termsOf } from '../marks.ts'
import { enterpriseFilter } from '../search/enterpriseFilter.ts'
import { byKeyword, rowOf } from '../search/search.ts'

/**
 * Converts the filter of the map to a filter of the enterprise search. In the search, `isPhone` is called `nullNumber`,
 * and `isAccountingAgent` has the opposite meaning.
 */
function asTheSearchSendsIt(filter?: string) {
  const { one = [], zero = [], ...rest } = JSON.parse(filter || '{}') as Record<string, string[]>
  const isAgent = (key: string) => key === 'isAccountingAgent'
  const keys = (own: string[], other: string[]) =>
    [...own.filter(key => !isAgent(key)), ...other.filter(isAgent)].map(key => (key === 'isPhone' ? 'nullNumber' : key))
  return JSON.stringify({ ...rest, one: keys(one, zero), zero: keys(zero, one) })
}

/** The enterprises at most `metres` away from the centre, the nearest first. */
const around = (centre: Point, metres: number) =>
  searchable()
    .flatMap(({ enterprise, texts }) => {
      const position = positionOf(enterprise)
      const distance = position ? distanceBetween(centre, position) : Infinity
      return distance * 1000 <= metres ? { enterprise, texts, distance } : []
    })
    .sort((a, b) => a.distance - b.distance)

const byPlace = once(() => [...groupBy(enterprises(), ({ place }) => place)])

/** The enterprises near a point on the map, and how many there are in each district. */
export const nearbyAnswers: Answers = {
  'POST /search/api/v1/middle/nearbyEnterprisesRange': byKeyword((asked, caller) => {
    const terms = termsOf(asked.keyword)
    const meets = enterpriseFilter(asTheSearchSendsIt(asked.filter))
    const found = around(asked.geoPointList[0], asked.distanceRange).filter(
      ({ enterprise }) => terms.every(term => enterprise.name.toLowerCase().includes(term)) && meets(enterprise),
    )
    return pageOf(found, asked, ({ enterprise, texts, distance }) => {
      const { tags, createdAt, ...row } = rowOf(enterprise, texts, caller)
      const entName = marker(terms)(enterprise.name)
      return { ...row, entName, distance: +distance.toFixed(3), headerTagList: tags, esDateTime: createdAt }
    })
  }),

  'GET /search/api/v1/subApplications/countyStatistics': ({ cityCode }) =>
    byPlace()
      .filter(([place]) => liesIn(place, cityCode))
      .map(([{ label, lat, lon }, { length }]) => ({ name: label, counts: length, lat, lon })),
}
