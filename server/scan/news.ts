import { about, type Answers } from '../answers.ts'
import { newsOf, type Report } from '../data/business/news.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { inTheNews, relatedEnterprisesOf, relatedPersonsOf } from '../data/risks/relatedParties.ts'
import type { Related, Role } from '../data/risks/relatedParties.ts'
import { latestFirst, pageOf } from '../lists.ts'
import { isSet } from './grouping.ts'
import { enterpriseRoles, inRole } from './related.ts'

type Asked = Record<string, any>

export function scanNewsPage(news: Report[], asked: Asked) {
  const { emotion, startTime, endTime } = asked
  const fitting = news.filter(
    one =>
      (!isSet(emotion) || one.emotion === Number(emotion)) &&
      (!isSet(startTime) || one.newsTime >= startTime) &&
      (!isSet(endTime) || one.newsTime.slice(0, 10) <= endTime),
  )
  return pageOf(latestFirst(fitting, 'newsTime'), asked)
}

/** The codes of a person's roles in this service. Elsewhere in the risk scan, 2 and 3 have each other's meaning. */
const personRoles: Record<string, Role> = { 1: 'representative', 2: 'holder', 3: 'officer' }
/**
 * The `pidType` in the news: 1 for a branch, 2 for an enterprise in which the scanned enterprise owns shares. In other
 * lists of the risk scan, 1 and 2 have each other's meaning.
 */
const pidTypeOf = ({ roles }: Related) => (roles.includes('holding') ? 2 : roles.includes('branch') ? 1 : null)

const newsOfRelated = (related: Related[], scanned: Enterprise) =>
  related.flatMap(one =>
    inTheNews(one, scanned).flatMap(enterprise => {
      const whose = { pid: enterprise.pid, entName: enterprise.name, pidType: pidTypeOf(one), insto: one.percent }
      return newsOf(enterprise).map(report => ({ ...report, ...whose }))
    }),
  )

export const scanNewsAnswers: Answers = {
  'POST /vqr/api/v1/riskScanning/getNewsInfoSelf': about((enterprise, asked) =>
    scanNewsPage(newsOf(enterprise), asked),
  ),

  'POST /vqr/api/v1/riskScanning/getNewsInfo': about((enterprise, asked) => {
    const related = inRole(relatedEnterprisesOf(enterprise), enterpriseRoles, asked.enterpriseType)
    return scanNewsPage(newsOfRelated(related, enterprise), asked)
  }),

  'POST /vqr/api/v1/riskScanning/getRelationPersonNewsInfo': about((enterprise, asked) => {
    const related = inRole(relatedPersonsOf(enterprise), personRoles, asked.scanningObjectsType)
    return scanNewsPage(newsOfRelated(related, enterprise), asked)
  }),
}
