import { newsOf } from '../business/news.ts'
import { remembered, sumOf } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { pastCountOf, riskCountOf, tipCountOf } from './findings.ts'
import { inTheNews, relatedPartiesOf } from './relatedParties.ts'

const newsCountOf = remembered((enterprise: Enterprise) => newsOf(enterprise).length)

/** The five numbers that sum up an enterprise's risks. Each is the number of entries in one list of the risk scan. */
export const risksOf = remembered((enterprise: Enterprise) => {
  const related = relatedPartiesOf(enterprise)
  const others = related.map(({ party }) => party)
  return {
    oneSelfRisk: riskCountOf(enterprise),
    relevanceRisk: sumOf(others, riskCountOf),
    historyRisk: pastCountOf(enterprise),
    tipsRisk: sumOf([enterprise, ...others], tipCountOf) || null,
    newsRisk: sumOf([enterprise, ...related.flatMap(one => inTheNews(one, enterprise))], newsCountOf),
  }
})
