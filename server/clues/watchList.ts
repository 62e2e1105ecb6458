// The list of the parties whose property clues a user monitors.
import type { Answers } from '../answers.ts'
import { relationNames, relationTo } from '../data/clues/related.ts'
import { isEnterprise, type Party } from '../data/parties.ts'
import { enterpriseFacets } from '../enterpriseRows.ts'
import { facet, isAmong, matching, pageOf, type Filters } from '../lists.ts'
import { cluePaths, logoOf, partyRow, sumsOf } from './rows.ts'
import { statusOf, watchedBy, watchQuota, type WatchEntry } from './watching.ts'

// prettier-ignore
const capitalBands = [
  { value: '1', name: '100万以内', below: 100 },
  { value: '2', name: '100-500万', below: 500 },
  { value: '3', name: '500-1000万', below: 1000 },
  { value: '4', name: '1000-5000万', below: 5000 },
  { value: '5', name: '5000万以上', below: Infinity },
]

/**
 * The bands rise, and the first one whose limit is above the capital wins. A capital of 100 isn't
 * below 100, so it falls into band 2. Persons, and enterprises whose capital is missing or 0, have
 * no band.
 */
const bandOf = (party: Party) =>
  isEnterprise(party) && party.capital ? capitalBands.find(({ below }) => party.capital < below) : undefined

const filters: Filters<WatchEntry> = {
  keyword: ({ party }, text: string) => party.name.includes(text.trim()),
  monitorType: ({ main, party }, asked) => isAmong(party === main ? 1 : 2, asked),
  entStatus: ({ party }, asked) => isEnterprise(party) && isAmong(party.status, asked),
  regAmount: ({ party }, asked) => isAmong(bandOf(party)?.value, asked),
  startTime: ({ at }, day) => at.slice(0, 10) >= day,
  // Only the day of `at` may be compared. With the time of day still attached, the text would sort
  // after the bare `day`, and the list would lose the entries of the last day.
  endTime: ({ at }, day) => at.slice(0, 10) <= day,
}

function rowOf(entry: WatchEntry) {
  const { main, party, relateType } = entry
  // The share is shown only if the two parties still have a relation of the type under which the
  // user added the party. Otherwise `insto` is null.
  const relation = relationTo(main, party)
  return {
    ...partyRow(party),
    ...statusOf(entry),
    imgUrl: logoOf(party),
    estateClueCount: sumsOf(party).count,
    isRelatedEnt: Number(party !== main),
    mainEntName: main.name,
    relateName: relationNames[relateType] ?? null,
    insto: relation?.types.includes(relateType) ? relation.percent : null,
  }
}

/**
 * The used quota is a number of entries, not of different parties: a party added under two main
 * parties uses two places.
 */
export const watchListAnswers: Answers = {
  [`POST ${cluePaths}/selectUserMonitorNum`]: (_, { user }) => ({
    canMonitorNum: watchQuota,
    haveMonitorNum: watchedBy(user).length,
  }),

  [`POST ${cluePaths}/selectEstateClueMonitoringContentList`]: (asked, { user }) =>
    pageOf(matching(watchedBy(user), asked, filters), asked, rowOf),

  [`POST ${cluePaths}/selectEstateMonitorListStatData`](_, { user }) {
    // The empty array makes `flatMap` drop the persons, because they have neither a status nor a
    // capital to count.
    const watched = watchedBy(user).flatMap(({ party }) => (isEnterprise(party) ? party : []))
    // Enterprises without a band are left out, so these counts can add up to less than those of
    // the statuses.
    const bands = watched.flatMap(party => bandOf(party) ?? [])
    return {
      entStatusStatData: enterpriseFacets.status(watched.map(enterprise => ({ enterprise }))),
      regAmountStatData: facet(bands, ({ value, name }) => [value, name]).sort(
        (a, b) => Number(a.statisticValue) - Number(b.statisticValue),
      ),
    }
  },

  [`POST ${cluePaths}/selectRelateType`]: () =>
    Object.entries(relationNames).map(([code, relateName]) => ({ relateType: Number(code), relateName })),
}
