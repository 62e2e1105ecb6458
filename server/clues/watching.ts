/*
 * Reads and changes the parties whose clues a user monitors. The state is the map from
 * `user.clueWatches()`: each main party leads to its starting time and to a map of its related
 * parties. `watchedBy` flattens this into entries, on which the status and the quota are based.
 * Requests to change it all arrive at `estateMonitoring`, which resolves the main party and hands
 * the named parties to `start` or `stop`.
 */
import type { Account } from '../account/accounts.ts'
import { aboutParty, Envelope, refused, type Answers } from '../answers.ts'
import { relationNames, relationsOf } from '../data/clues/related.ts'
import { watchSources, type RelatedWatch } from '../data/clues/watches.ts'
import { timeNow } from '../data/dates.ts'
import { notable } from '../data/enterprises.ts'
import { idOf, partyOf, type Party } from '../data/parties.ts'
import { pageOf } from '../lists.ts'
import { cluePaths } from './rows.ts'

interface Entry {
  relatePid: string
  relateType?: number | string
  monitoringSource: number
}

export const watchQuota = 200

/**
 * In the entry of a main party itself, `main` and `party` are the same object. Other code compares
 * the two to tell main from related parties.
 */
export interface WatchEntry extends RelatedWatch {
  main: Party
  party: Party
}

/**
 * All parties whose property clues the user monitors: each main party, the latest first, followed by the related
 * parties that the user has added to it. Several main parties can have the same related party.
 */
export const watchedBy = (user: Account): WatchEntry[] =>
  [...user.clueWatches()]
    .reverse()
    .flatMap(([main, { at, related }]) => [
      { main, party: main, at, source: watchSources.main, relateType: 0 },
      ...[...related].map(([party, watch]) => ({ main, party, ...watch })),
    ])

/** The fields that say whether a party is monitored. Without an entry it isn't. */
export const statusOf = (entry?: WatchEntry) => ({
  monitorStatus: entry ? 1 : 0,
  mainPid: entry ? idOf(entry.main) : null,
  relateType: entry?.relateType ?? null,
  monitoringSource: entry?.source ?? null,
})

/**
 * The monitoring status of an enterprise or person. If the user monitors it directly and also as a related party of
 * others, only the direct monitoring counts.
 */
export function watchStatusOf(user: Account, party: Party) {
  const entries = watchedBy(user).filter(entry => entry.party === party)
  // Without direct monitoring, the last entry counts, which belongs to the main party that was
  // added first. If there are no entries, `at(-1)` is undefined and the status says that the party
  // isn't monitored.
  return statusOf(entries.find(({ main }) => main === party) ?? entries.at(-1))
}

/**
 * Here the request names the parties to leave out. If the main party is related to A, B and C and
 * the request names B, the result is A and C, each with the first of its relation types.
 */
const recommendedBut = (main: Party, leftOut: Entry[]): Entry[] =>
  relationsOf(main)
    .filter(({ enterprise }) => !leftOut.some(({ relatePid }) => relatePid === enterprise.pid))
    .map(({ enterprise, types }) => ({
      relatePid: enterprise.pid,
      relateType: types[0],
      monitoringSource: watchSources.recommended,
    }))

const declined = (reason: string) => new Envelope(reason, '', '0000', false)

/**
 * All checks come before the only change to the map, so a request that fails one of them leaves
 * the user's list as it was. Without entries, only the main party is added.
 */
function start(user: Account, main: Party, entries: Entry[]) {
  const at = timeNow()
  const watch = user.clueWatches().get(main)
  // Only parties that aren't yet monitored under this main party go in here. The others keep their
  // time and source and don't count towards the quota again, and the map merges duplicates in the
  // request.
  const added = new Map<Party, RelatedWatch>()
  for (const { relatePid, relateType, monitoringSource } of entries) {
    const party = partyOf(relatePid)
    if (!party) return refused('企业或人员不存在')
    if (party !== main && !watch?.related.has(party))
      added.set(party, { at, source: Number(monitoringSource), relateType: Number(relateType) })
  }
  const { unwatched } = notable()
  if (main === unwatched || added.has(unwatched)) return declined(`${unwatched.name}暂不支持财产监控`)
  // A new main party takes a place too. With 198 entries, a new main party with two related ones
  // would make 198 + 2 + 1 = 201, which is declined, while one related party makes exactly 200 and
  // passes.
  if (watchedBy(user).length + added.size + (watch ? 0 : 1) > watchQuota)
    return declined(`最多可监控${watchQuota}个对象`)
  // A main party that is already monitored keeps its first time and, because a map doesn't move an
  // existing key, also its place in the list.
  user.clueWatches().set(main, { at: watch?.at ?? at, related: new Map([...(watch?.related ?? []), ...added]) })
  return null
}

/**
 * The main party is removed only if the entries name it, and then all its related parties go with
 * it. Unknown IDs are skipped.
 */
function stop(user: Account, main: Party, entries: Entry[]) {
  for (const party of entries.map(({ relatePid }) => partyOf(relatePid))) {
    if (party === main) user.clueWatches().delete(main)
    else if (party) user.clueWatches().get(main)?.related.delete(party)
  }
  return null
}

export const clueWatchAnswers: Answers = {
  [`GET ${cluePaths}/selectEntMonitorStatus`]: aboutParty((party, _, { user }) => watchStatusOf(user, party)),

  [`POST ${cluePaths}/selectRecommendMonitoringEntList`]: aboutParty((party, asked, { user }) =>
    pageOf(relationsOf(party), asked, ({ enterprise, types: [relateType], percent }) => ({
      pid: enterprise.pid,
      entName: enterprise.name,
      imgUrl: enterprise.logo,
      industryFirstCode: enterprise.industry[0].code,
      relateType,
      relateTypeName: relationNames[relateType],
      insto: percent,
      isMonitor: Number(user.clueWatches().get(party)?.related.has(enterprise) ?? false),
    })),
  ),

  [`POST ${cluePaths}/estateMonitoring`]({ type, mainPid, selectedType, monitorList }, { user }) {
    const main = partyOf(mainPid)
    if (!main) return refused('企业或人员不存在')
    const named: Entry[] = monitorList ?? []
    // With `selectedType` 2, `monitorList` holds the exceptions. Otherwise it holds the parties to
    // add or remove.
    const entries = Number(selectedType) === 2 ? recommendedBut(main, named) : named
    return (Number(type) === 1 ? stop : start)(user, main, entries)
  },
}
