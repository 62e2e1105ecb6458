import { newsOf } from '../business/news.ts'
import { remembered, sumOf } from '../dice.ts'
import type { Person } from '../people.ts'
import { pastCountOf, riskCountOf, tipCountOf } from '../risks/findings.ts'
import { representedBy } from '../risks/relatedParties.ts'
import { tieKinds, tiesOf } from '../ties.ts'

/** The news of the enterprises that a person represents, newest first. */
export const newsAbout = remembered((person: Person) =>
  representedBy(person)
    .flatMap(newsOf)
    .sort((a, b) => b.newsTime.localeCompare(a.newsTime)),
)

/** The ties through which an enterprise's risks concern a person: all present ones but a mere share below 5 %. */
export const scannedTiesOf = (person: Person) =>
  tiesOf(person).filter(({ kinds, percent = 0 }) => percent >= 5 || kinds.some(kind => kind !== tieKinds.shareholder))

export const scannedEnterprisesOf = (person: Person) => scannedTiesOf(person).map(({ enterprise }) => enterprise)

/** The news of all those enterprises, in no order. */
export const scannedNewsOf = remembered((person: Person) => scannedEnterprisesOf(person).flatMap(newsOf))

/** The five numbers that sum up how risky a person is: each counts all that its aspect of the scan lists. */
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
