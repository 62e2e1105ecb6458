/*
 * Serves the feed of dynamics of the monitored parties and the user's collection, and records what
 * is read or collected. Both lists pass through the same filters and the same row builder, but
 * only the feed depends on the monitored parties and the switches. The marks are sets of the
 * `Dynamic` objects themselves, so `dynamicsOf` has to yield the same objects on each call for a
 * mark to be found again.
 */
import type { Account } from '../account/accounts.ts'
import { refused, type Answers, type Caller } from '../answers.ts'
import { daysSince } from '../data/dates.ts'
import { dynamicCategories, dynamicsOf, dynamicTypes, newestFirst, type Dynamic } from '../data/dynamics.ts'
import { enterpriseOf } from '../data/enterprises.ts'
import { idOf, isEnterprise, partyOf, type Party } from '../data/parties.ts'
import { personOf } from '../data/people.ts'
import { categoryOf } from '../data/risks/findings.ts'
import { byField, filterBy, pageOf, type Filters } from '../lists.ts'
import { dynamicRow } from './dynamicRows.ts'
import { groupOf } from './monitoring.ts'

type Asked = Record<string, any>

/**
 * Kind 1 keeps enterprises and any other value keeps persons. That is why a 0 must be removed
 * before these filters run.
 */
export const partyFilters = (user: Account): Filters<Party> => ({
  supervisoryStatus: (party, kind) => isEnterprise(party) === (Number(kind) === 1),
  groupId: (party, id) => groupOf(user, party).id === String(id),
  pid: (party, id) => idOf(party) === id,
  personId: (party, id) => idOf(party) === id,
})

const dynamicFilters: Filters<Dynamic> = {
  riskType: byField('code'),
  riskGrade: byField('level'),
  // `back` counts days into the past, so the comparisons look reversed. From 6 days ago to 2 days
  // ago keeps the events whose `back` is 2 to 6.
  startTime: ({ back }, day) => back <= daysSince(day),
  endTime: ({ back }, day) => back >= daysSince(day),
}

/** Leaves out the fields that are 0, because 0 means "no filter" in these services. */
export const withoutZeros = (asked: Asked) =>
  Object.fromEntries(Object.entries(asked).filter(([, value]) => `${value}` !== '0'))

function narrowed(dynamics: Dynamic[], user: Account, asked: Asked) {
  const fields = withoutZeros(asked)
  // One filter tests the party of an event and the other the event itself. Both are built once,
  // before the loop.
  const [isOfParty, isOfKind] = [filterBy(fields, partyFilters(user)), filterBy(fields, dynamicFilters)]
  return dynamics.filter(dynamic => isOfParty(dynamic.party) && isOfKind(dynamic))
}

/** The events of all monitored parties that pass the filters, newest first. Types that are switched off are missing. */
export const feedOf = (user: Account, asked: Asked = {}) =>
  narrowed(
    [...user.monitored()].flatMap(dynamicsOf).filter(({ code }) => !user.switchedOff().has(code)),
    user,
    asked,
  ).sort(newestFirst)

const pageFor = (user: Account, dynamics: Dynamic[], asked: Asked) =>
  pageOf(dynamics, asked, dynamic => ({
    ...dynamicRow(dynamic),
    read: user.readRisks().has(dynamic),
    collect: user.collectedRisks().has(dynamic),
  }))

/**
 * The search stays within one party, because the same id can also occur among the events of
 * another.
 */
const find = (party: Party | undefined, id: unknown) => party && dynamicsOf(party).find(own => own.id === String(id))

/**
 * Makes one handler for each kind of party. They differ only in the lookup, so an id of the wrong
 * kind finds no party and is refused. Only the first entry of `map` is used.
 */
const collecting =
  (subjectOf: (id: string) => Party | undefined) =>
  ({ collectType, map }: Asked, { user }: Caller) => {
    const dynamic = find(subjectOf(map?.[0]?.pid), map?.[0]?.id)
    if (!dynamic) return refused('动态不存在')
    // Deleting first moves a dynamic that is collected again to the end of the set, and the
    // collection, which is shown in reverse, then starts with it. For any `collectType` other than
    // 1 this is the whole job.
    user.collectedRisks().delete(dynamic)
    if (Number(collectType) === 1) user.collectedRisks().add(dynamic)
  }

export const dynamicsAnswers: Answers = {
  'POST /user/api/v1/pageList/searchDynamicState': (asked, { user }) => pageFor(user, feedOf(user, asked), asked),

  'POST /user/api/v1/supervisory/searchCollectList': (asked, { user }) =>
    pageFor(user, narrowed([...user.collectedRisks()].reverse(), user, asked), asked),

  'GET /user/api/v1/supervisory/searchRiskTypeMap': () =>
    Object.entries(dynamicCategories).map(([category, value]) => ({
      code: Number(category),
      value,
      children: dynamicTypes
        .filter(({ code }) => categoryOf(code) === category)
        .map(({ code, name }) => ({ code, value: name })),
    })),

  'POST /user/api/v1/supervisory/settingRiskRead'({ 0: marked = {} }, { user }) {
    // A person's row has an empty `pid`, so `||` moves on to `personId`.
    const dynamic = find(partyOf(marked.pid || marked.personId), marked.id)
    if (!dynamic) return refused('动态不存在')
    user.readRisks().add(dynamic)
  },

  'POST /user/api/v1/supervisory/addRiskCollect': collecting(enterpriseOf),
  'POST /user/api/v1/personSupervisory/addPersonRiskCollect': collecting(personOf),
}
