// The dashboard of the monitoring centre. Every number on it counts events of the monitored parties.
import type { Account } from '../account/accounts.ts'
import { refused, type Answers } from '../answers.ts'
import { daysAgo, daysSince } from '../data/dates.ts'
import { groupBy } from '../data/dice.ts'
import { dynamicCategories, gradeNames, typeNameOf, type Dynamic } from '../data/dynamics.ts'
import { categoryOf } from '../data/risks/findings.ts'
import { feedOf } from './dynamics.ts'
import { quotaOf } from './monitoring.ts'
import { byGrade } from './subjects.ts'

/**
 * The request's `isCompany` becomes the `supervisoryStatus` filter of the feed. Without a
 * `riskType` argument the filter stays undefined, which is how both the overview and the trend by
 * grade call it.
 */
const feedUnder = (user: Account, { groupId, isCompany, startTime, endTime }: any, riskType?: unknown) =>
  feedOf(user, { groupId, supervisoryStatus: isCompany, startTime, endTime, riskType })

/**
 * The rows come from `dynamicCategories` and not from the events, so a category without events
 * still gets a row with `num` 0.
 */
const byCategory = (dynamics: Dynamic[]) =>
  Object.entries(dynamicCategories).map(([category, name]) => ({
    name,
    num: dynamics.filter(({ code }) => categoryOf(code) === category).length,
  }))

/**
 * Unlike `byCategory`, this starts from the events, so a type without events gets no row. The most
 * frequent type comes first, and equal numbers fall back to the lower code, which keeps the order
 * stable.
 */
const byType = (dynamics: Dynamic[]) =>
  [...groupBy(dynamics, ({ code }) => code)]
    .map(([code, own]) => ({ code, name: typeNameOf(code), num: own.length }))
    .sort((a, b) => b.num - a.num || a.code - b.code)

const LONGEST_TREND = 366

export const overviewAnswers: Answers = {
  'POST /user/api/v1/pageList/searchMonitoringOverview'(asked, { user }) {
    const feed = feedUnder(user, asked)
    return { ...quotaOf(user), riskMap: byCategory(feed), gradeMap: byGrade(feed), dimensionalityMap: byType(feed) }
  },

  'POST /user/api/v1/pageList/searchRiskTrend'(asked, { user }) {
    // Chart type 2 draws a line for each event type and narrows the feed to `riskTypeList`. Any
    // other value draws lines by grade and ignores that list.
    const ofTypes = Number(asked.chartType) === 2
    const feed = feedUnder(user, asked, ofTypes ? asked.riskTypeList : undefined)
    if (!feed.length) return []
    // Both ends are counted in days back from today, so `first` is the larger number. Without a
    // start time the trend begins at the feed's last event, which must therefore be its oldest.
    // The check for an empty feed above has to come first, or `at(-1)` would be undefined.
    const first = asked.startTime ? daysSince(asked.startTime) : feed.at(-1)!.back
    const last = asked.endTime ? daysSince(asked.endTime) : 0
    if (first - last > LONGEST_TREND) return refused('时间范围不能超过一年')

    const days = groupBy(feed, ({ back }) => back)
    const nameOf = ({ code, level }: Dynamic) => (ofTypes ? typeNameOf(code) : gradeNames[level])
    // Both ends are included: with `first` 6 and `last` 0 there are 7 entries, from 6 days ago to
    // today. A day without events gets an empty `riskMap`, so the chart has no gaps.
    return Array.from({ length: first - last + 1 }, (_, later) => {
      const counts = [...groupBy(days.get(first - later) ?? [], nameOf)].map(([name, own]) => [name, own.length])
      return { riskTime: daysAgo(first - later), riskMap: Object.fromEntries(counts) }
    })
  },

  'GET /user/api/v1/pageList/getTodayRiskNum': (_, { user }) => feedOf(user, { startTime: daysAgo(0) }).length,
}
