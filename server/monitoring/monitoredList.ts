/*
 * Lists the monitored parties with their group and the number of their dynamics by grade. The
 * parties are first narrowed by simple fields, then by the conditions about enterprises, then
 * sorted and cut into pages. The counts come from `feedOf`, so types that are switched off don't
 * count, neither in the rows nor for the sorting.
 */
import type { Account } from '../account/accounts.ts'
import type { Answers } from '../answers.ts'
import { groupBy } from '../data/dice.ts'
import { idOf, isEnterprise, type Party } from '../data/parties.ts'
import { byText, matching, pageOf, type Filters } from '../lists.ts'
import { enterpriseFilter } from '../search/enterpriseFilter.ts'
import { feedOf, partyFilters, withoutZeros } from './dynamics.ts'
import { groupOf } from './monitoring.ts'
import { byGrade, looksOf } from './subjects.ts'

/**
 * Returns a function that tells whether a party meets the conditions in `filter`. All conditions are about enterprises,
 * so a person passes only if `filter` has none.
 */
function conditionsOf(filter?: string) {
  // The state arrives as a single value under `entstatus`. It is taken out and put back below as a
  // list named `entStatus`, so it has the same shape as the other conditions.
  const { entstatus, ...lists } = JSON.parse(filter || '{}')
  // A range counts if either end is filled, so { start: 0, end: 1e9 } is real and { start: '',
  // end: '' } isn't. Other choices count unless they are empty or 0.
  const isReal = (choice: any) =>
    typeof choice === 'object' ? choice?.start || choice?.end : Number(choice) !== 0 && choice
  const real = Object.entries<unknown[]>({ ...lists, entStatus: [entstatus] })
    .map(([name, choices]) => [name, choices.filter(isReal)] as const)
    .filter(([, choices]) => choices.length)
  const meets = enterpriseFilter(JSON.stringify(Object.fromEntries(real)))
  return (party: Party) => !real.length || (isEnterprise(party) && meets(party))
}

const filtersFor = (user: Account): Filters<Party> => ({
  ...partyFilters(user),
  keyword: byText('name'),
  // The `!` holds because `start` sets a date for each party it adds. Both bounds include the day
  // itself.
  startTime: (party, day) => user.addedOn().get(party)! >= day,
  endTime: (party, day) => user.addedOn().get(party)! <= day,
})

const statusNames = { 1: '存续', 2: '吊销', 3: '注销', 4: '迁出', 8: '歇业', 9: '其他' }

const bands = (...pairs: [number, number][]) => pairs.map(([startNum, endNum]) => ({ startNum, endNum }))

export const monitoredListAnswers: Answers = {
  'POST /user/api/v1/pageList/searchMonitorList'(asked, { user }) {
    // The keyword is put back because `withoutZeros` would drop a search for "0".
    const fields = { ...withoutZeros(asked), keyword: asked.keyword }
    const parties = matching([...user.monitored()], fields, filtersFor(user)).filter(conditionsOf(asked.filter))
    // The feed is built once and grouped, not once for each party and comparison. A party without
    // dynamics has no entry, hence the empty list.
    const feeds = groupBy(feedOf(user), ({ party }) => party)
    const dynamics = (party: Party) => feeds.get(party) ?? []

    const order = Number(asked.sortType)
    // 5 lists the party added last first and 6 keeps the order of adding. Otherwise the parties
    // with the most dynamics come first.
    if (order === 5) parties.reverse()
    else if (order !== 6) parties.sort((a, b) => dynamics(b).length - dynamics(a).length)

    return pageOf(parties, asked, party => ({
      ...looksOf(party),
      ...(isEnterprise(party) ? { pid: party.pid, entName: party.name } : { pid: '', personId: idOf(party) }),
      groupId: groupOf(user, party).id,
      groupName: groupOf(user, party).groupName,
      riskMap: byGrade(dynamics(party)),
    }))
  },

  'POST /user/api/v1/pageList/searchMonitorListFilter': () => ({
    entStatus: Object.entries(statusNames).map(([code, name]) => ({ code: Number(code), name })),
    regCap: bands([0, 100], [100, 500], [500, 1000], [1000, 5000], [5000, 0]),
    esDate: bands([12, 0], [60, 12], [120, 60], [0, 120]),
  }),
}
