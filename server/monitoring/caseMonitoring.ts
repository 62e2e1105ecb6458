/*
 * Tells whether the user monitors a court case, and adds or removes several cases at once. Both
 * routes use the map from `user.monitoredCases()`, which holds the day of adding for each case.
 */
import { idsOf } from '../account/history.ts'
import { refused, type Answers } from '../answers.ts'
import { daysAgo } from '../data/dates.ts'
import { caseById } from '../data/risks/cases.ts'

export const casePlaces = 100

export const caseMonitoringAnswers: Answers = {
  'GET /user/api/v1/supervisory/getJudicialSupervisoryStatus'({ caseId }, { user }) {
    const suit = caseById(caseId)
    return { supervisoryStatus: suit && user.monitoredCases().has(suit) ? 1 : 0 }
  },

  'POST /user/api/v1/supervisory/addOrDelJudicialSupervisory'({ ids, supType }, { user }) {
    const monitored = user.monitoredCases()
    // Duplicates are dropped after the lookup, so a case that is named twice takes one place.
    const chosen = [...new Set(idsOf(ids).map(caseById))]
    if (!chosen.length || !chosen.every(suit => suit !== undefined)) return refused('案件不存在')
    if (Number(supType) === 1) {
      const added = chosen.filter(suit => !monitored.has(suit))
      // With 99 cases monitored, a request for one of them and one new case still fits, because 99
      // + 1 is 100.
      if (monitored.size + added.length > casePlaces) return refused(`最多可监控${casePlaces}个案件`)
      for (const suit of added) monitored.set(suit, daysAgo(0))
    } else for (const suit of chosen) monitored.delete(suit)
    return { alreadyNum: monitored.size, residueNum: casePlaces - monitored.size }
  },
}
