// The enterprises and persons that the sample account monitors when the server starts, and the monitoring events that
// it has read or bookmarked.
import { daysAgo } from '../dates.ts'
import { once } from '../dice.ts'
import { dynamicsOf, newestFirst } from '../dynamics.ts'
import { companies, notable } from '../enterprises.ts'
import type { Party } from '../parties.ts'
import { legalRepresentative } from '../people.ts'

export function firstMonitored(): Party[] {
  const { full, debtor, script } = notable()
  const partners = companies().slice(60, 70)
  return [full, ...partners, debtor, script, ...[...partners.slice(0, 2), debtor].map(legalRepresentative)]
}

/** The days on which the parties were added to the monitoring: spread over the last 60 days, the last one today. */
export const firstAddedOn = () =>
  new Map(
    firstMonitored().map((party, index, all) => [party, daysAgo(Math.round(60 * (1 - index / (all.length - 1))))]),
  )

export const firstPush = () => ({
  platPush: 1,
  startTime: '8:00',
  endTime: '20:00',
  settingMao: [4, 5].map(riskGrade => ({ riskType: 11, riskGrade })),
})

export const firstDynamics = once(() => firstMonitored().flatMap(dynamicsOf).sort(newestFirst))

/** The monitoring events that the sample account has read. None of them is on the first page of the list. */
export const firstRead = () => firstDynamics().filter((_, index) => index % 7 === 5 && index > 10 && index < 300)

/** The 25 monitoring events that the account has collected in 60 days, newest last. Every third is about a person. */
export const firstCollected = () =>
  Array.from({ length: 25 }, (_, index) => {
    const isPersons = index % 3 === 1
    return firstDynamics().find(({ back, party }) => back >= 60 - index * 2.4 && 'personId' in party === isPersons)!
  })
