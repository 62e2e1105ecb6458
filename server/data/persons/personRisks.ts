import { newsOf } from '../business/news.ts'
import { remembered, sumOf } from '../dice.ts'
import type { Person } from '../people.ts'
import { pastCountOf, riskCountOf, tipCountOf } from '../risks/findings.ts'
import { representedBy } from '../risks/relatedParties.ts'
import { tieKinds, tiesOf } from '../ties.ts'

export const newsAbout = remembered((person: Person) =>
  representedBy(person)
    .flatMap(newsOf)
    .sort((a, b) => b.newsTime.localeCompare(a.newsTime)),
)

/** The ties to enterprises whose risks also concern the person: any present post, or a share of at least 5 %. */
export const scannedTiesOf = (person: Person) =>
  tiesOf(person).filter(({ kinds, percent = 0 }) => percent >= 5 || kinds.some(kind => kind !== tieKinds.shareholder))

export const scannedEnterprisesOf = (person: Person) => scannedTiesOf(person).map(({ enterprise }) => enterprise)

/** The news about all enterprises in which the person has a post or a share of at least 5 %, not sorted by date. */
export const scannedNewsOf = remembered((person: Person) => scannedEnterprisesOf(person).flatMap(newsOf))

/** The five numbers that sum up a person's risks. Each is the number of entries in one list of the risk scan. */
export const personRisksOf = remembered((person: Person) => {
  const enterprises = scannedEnterprisesOf(person)
  return {
    oneSelfRisk: riskCountOf(person),
    relevanceRisk: sumOf(enterprises, riskCountOf),
    historyRisk: pastCountOf(person),
    tipsRisk: sumOf([person, ...enterprises], tipCountOf),
    newsRisk: scannedNewsOf(person).length,
  }
})
