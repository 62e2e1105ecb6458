/*
 * Generates the financing history of an enterprise, or of all enterprises that a person
 * represents. `financingCount` sets the number of events, and `eventsOf` spreads them over the
 * enterprise's age while the stage climbs to the one that its product has reached now.
 */
import { ageOf } from '../dates.ts'
import { Dice, remembered } from '../dice.ts'
import { companies, dayOf, fundCount, notable, type Enterprise } from '../enterprises.ts'
import { isEnterprise, representativeOf, type Party } from '../parties.ts'
import { postsHeldBy } from '../people.ts'
import { recordCount } from '../records.ts'
import { productOf, productRow, productsOf } from './products.ts'

/**
 * Stages from first to last. Both the count and the stage of each event are computed from
 * positions in this list, so its order matters.
 */
const ladder = ['种子轮/天使轮', 'A轮', 'B轮', 'C轮', '战略融资']

/** How many financing rounds an enterprise has had. Example: 2 if the latest is "A轮", the second in `ladder`. */
export function financingCount(enterprise: Enterprise) {
  const { full, bank } = notable()
  // This must come before the product check, which returns 0 without a product. Only the bank can
  // therefore have events without one, and these are labelled 定向增发.
  if (enterprise === bank) return recordCount(enterprise, '融资信息')
  const latest = productOf(enterprise)
  if (!latest) return 0
  return enterprise === full ? 14 : ladder.indexOf(latest.currentStage) + 1
}

const eventsOf = remembered((enterprise: Enterprise) => {
  const length = financingCount(enterprise)
  const latest = productOf(enterprise)
  // Counted from 1. Event 0 has the latest stage and later numbers step down evenly: with 14
  // events and B轮 (3), events 0 to 4 are B轮, 5 to 9 A轮, and the rest the first stage.
  const reached = ladder.indexOf(latest?.currentStage ?? '') + 1
  return Array.from({ length }, (_, number) => {
    const dice = new Dice(`financing ${enterprise.number}`, number)
    const products = productsOf(enterprise)
    const { projectId, projectName } = productRow(products[number % 5 === 4 && products.length > 1 ? 1 : 0])
    const amount = dice.pick([100, 200, 300, 450])
    const investors = dice.some(companies().slice(0, fundCount), dice.whole(1, 3)).map(({ brand }) => `${brand}资本`)
    // Grows with the number, which keeps the list newest first: an age of 1000 days and four
    // events give 3, 253, 503 and 753.
    const days = 3 + Math.floor((ageOf(enterprise) * number) / length)
    return {
      id: `f${enterprise.number}-${number}`,
      pid: enterprise.pid,
      entName: enterprise.name,
      industryFirstCode: enterprise.industry[0].code,
      projectId,
      projectName,
      fundDate: dayOf(enterprise, days),
      currentStage: latest ? ladder[reached - 1 - Math.floor((reached * number) / length)] : '定向增发',
      investAmount: latest && !number ? latest.investAmount : `${amount}万人民币`,
      valuation: number % 3 === 0 ? '' : `${amount * dice.whole(5, 12)}万人民币`,
      fundNames: number % 4 === 2 ? '' : [...new Set(investors)].join('、'),
      newsUrl: number % 3 === 1 ? '' : '/web/site',
    }
  })
})

/**
 * An enterprise's financing events, newest first. For a person, this includes all enterprises represented by the
 * person.
 */
export function financingOf(party: Party) {
  if (isEnterprise(party)) return eventsOf(party)
  // Posts other than representative add nothing. Each enterprise's events are in order but the
  // joined list isn't, hence the sort. It works on the new array from `flatMap`, so the lists of
  // `eventsOf` keep their order.
  return postsHeldBy(party)
    .flatMap(({ enterprise }) => (representativeOf(enterprise) === party ? eventsOf(enterprise) : []))
    .sort((a, b) => b.fundDate.localeCompare(a.fundDate))
}
