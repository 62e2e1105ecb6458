// The court cases that a user monitors, and the events in these cases. The sample server stores whether the user wants
// push messages, but it never sends any.
import { readJson } from '../../src/common/text/json.ts'
import type { Account } from '../account/accounts.ts'
import type { Answers } from '../answers.ts'
import { daysAgo } from '../data/dates.ts'
import { enterpriseOf } from '../data/enterprises.ts'
import { caseNameOf, casesOf, latestStageOf, numberOf } from '../data/risks/cases.ts'
import { procedures } from '../data/risks/courts.ts'
import { hotSearches } from '../home/home.ts'
import { byField, matching, pageOf, type Filters } from '../lists.ts'
import { casePlaces } from '../monitoring/caseMonitoring.ts'
import { changingSetting } from '../monitoring/settings.ts'
import { judicialCaseRow } from '../risks/judicialRows.ts'
import { byKeyword } from '../search/search.ts'
import { caseFilters, findCases } from './cases.ts'
import { caseDynamicsOf, type CaseDynamic } from './dynamics.ts'
import { keywordOf, markedPage } from './search.ts'

/** The monitored cases. The case that was added last comes first. */
const monitoredBy = (user: Account) => [...user.monitoredCases().keys()].reverse()

/**
 * The keys are fields of the request itself, so fields without an entry here, such as the page
 * number, filter nothing. An event without a `type`, such as a step into a new stage, fails every
 * filter by type.
 */
const dynamicFilters: Filters<CaseDynamic> = {
  type: byField('type'),
  dynamicType: byField('dynamicType'),
  // `days` counts back from today, so it becomes a date before the comparison. Both bounds include
  // their own day.
  startChangeDate: ({ days }, day) => daysAgo(days) >= day,
  endChangeDate: ({ days }, day) => daysAgo(days) <= day,
}

function recommendedTo(user: Account) {
  const viewed = [...user.viewedCases()].reverse()
  const hot = hotSearches().flatMap(({ pid }) => casesOf(enterpriseOf(pid)!, false).slice(0, 2))
  // A set keeps the first position of a duplicate, so a viewed case that is also hot stays among
  // the viewed ones. Example: viewed B, A and hot B, C give B, A, C. Monitored cases are removed
  // before the cut to ten, so later cases fill their places.
  return [...new Set([...viewed, ...hot])]
    .filter(suit => !user.monitoredCases().has(suit))
    .slice(0, 10)
    .map(suit => ({ ...judicialCaseRow(suit, user), dataStatus: viewed.includes(suit) ? 0 : 1 }))
}

export const judicialMonitoringAnswers: Answers = {
  'POST /user/api/v1/supervisory/getJudicialSupervisoryList': byKeyword((asked, { user }) => {
    // Passing the monitored cases replaces the default, which is all searchable cases. The empty
    // scope searches all texts of a case, and an empty keyword returns the list in its order.
    const found = findCases(keywordOf(asked), '', monitoredBy(user))
    const hits = matching(found, readJson(asked.filter, {}), caseFilters)
    return markedPage(hits, asked, suit => judicialCaseRow(suit, user))
  }),

  'GET /user/api/v1/supervisory/getJudicialSupervisoryStat': (_, { user }) => ({
    alreadySuperNum: user.monitoredCases().size,
    superNumLimit: casePlaces,
    procedureList: Object.entries(procedures).map(([code, procedureName]) => ({
      procedureName,
      num: monitoredBy(user).filter(suit => latestStageOf(suit).procedure === Number(code)).length,
    })),
  }),

  'GET /user/api/v1/supervisory/recommendedJudicialList': (_, { user }) => ({ list: recommendedTo(user) }),

  'POST /user/api/v1/supervisory/getJudicialDynamicList'(asked, { user }) {
    const all = monitoredBy(user).flatMap(caseDynamicsOf)
    // Fewer days ago means newer, so the newest events come first. `matching` returns a new array,
    // so sorting it in place leaves the remembered events of each case untouched.
    const found = matching(all, asked, dynamicFilters).sort((a, b) => a.days - b.days)
    return pageOf(found, asked, ({ suit, dynamicType, content, days }) => ({
      caseName: caseNameOf(suit),
      dynamicType,
      content,
      changeDate: daysAgo(days),
      associatedNo: numberOf(suit, suit.stages[0]),
    }))
  },

  'GET /user/api/v1/supervisory/getJudicialPushSetting': (_, { user }) => user.casePush,

  'POST /user/api/v1/supervisory/judicialPushSetting': changingSetting((asked, user) => {
    const { dynamicMessage, courseMessage, wechatMessage } = asked
    // The three settings are replaced together: one that the request leaves out becomes undefined
    // and doesn't keep its old value. Other fields of the request are not stored.
    user.casePush = { dynamicMessage, courseMessage, wechatMessage }
  }),
}
