/*
 * Answers with lists of news and with single articles, and lets users collect articles. Lists
 * about an enterprise, a group or a person all pass through `newsPage`, which filters, counts and
 * cuts them. Opening an article notes a visit in the user's account and reads whether it is
 * collected there, which `userCollect` changes under the same `newsKey`.
 */
import { noteVisit } from '../account/history.ts'
import { aboutPerson, refused, type Answers } from '../answers.ts'
import { newsKey } from '../data/account/collected.ts'
import { articleOf, isOdd } from '../data/business/articles.ts'
import { newsOf, reportOf, type Report } from '../data/business/news.ts'
import { remembered } from '../data/dice.ts'
import { enterpriseOf } from '../data/enterprises.ts'
import { newsAbout } from '../data/persons/personRisks.ts'
import { findGroup, type EnterpriseGroup } from '../data/profile/groups.ts'
import { byField, byText, facet, latestFirst, matching, pageOf, type Filters } from '../lists.ts'

export const sentiments: Record<number, string | undefined> = { 1: '积极', 2: '中立', 3: '消极' }

const filters: Filters<Report> = {
  title: byText('title'),
  // The days are compared as text, and both ends belong to the period.
  startTime: ({ newsTime }, day) => newsTime >= day,
  endTime: ({ newsTime }, day) => newsTime <= day,
}

/**
 * One page of the news that pass the filters, and how many there are of each sentiment. These counts ignore the filter
 * by sentiment.
 */
function newsPage(news: Report[], asked: any) {
  const found = matching(news, asked, filters)
  // A report whose `emotion` has no name in `sentiments` isn't counted, though it stays in the
  // list.
  const rated = found.filter(({ emotion }) => sentiments[emotion])
  return {
    ...pageOf(matching(found, asked, { emotion: byField('emotion') }), asked),
    groupItems: { emotionGroup: facet(rated, ({ emotion }) => [emotion, sentiments[emotion]!]) },
  }
}

/**
 * Each member brings its own list, so the joined list has to be sorted again.
 */
const groupNews = remembered(({ members }: EnterpriseGroup) => latestFirst(members.flatMap(newsOf), 'newsTime'))

export const newsAnswers: Answers = {
  'POST /vqr/api/v1/development/getSoNewsInfo'(asked) {
    // A known group takes precedence over `pid`. If neither is known, the answer is an empty page.
    const group = findGroup(asked.groupId)
    const enterprise = enterpriseOf(asked.pid)
    return newsPage(group ? groupNews(group) : enterprise ? newsOf(enterprise) : [], asked)
  },

  'POST /vqr/api/v1/development/getSoNewsByPerson': aboutPerson((person, asked) => newsPage(newsAbout(person), asked)),

  'GET /vqr/api/v1/development/getSoNewsDetails'({ id }, { user }) {
    const report = reportOf(id)
    if (!report) return null
    const { title, emotion, source, newsTime } = report
    noteVisit(user, { browseType: 5, keyId: report.id, browseName: title, url: '', industryFirstCode: '' })
    const collectType = user.collected().has(newsKey(report.id)) ? 1 : 0
    return { id: report.id, title, emotion, source, newsTime, collectType, ...articleOf(report) }
  },

  'POST /user/api/v1/collect/userCollect'({ collectId, type, newsTitle, newsTime, source }, { user }) {
    const report = reportOf(collectId)
    if (!report) return refused('该新闻不存在或已删除')
    if (isOdd(report, 'uncollectable')) return refused('该新闻暂不支持收藏')
    // The entry is removed in any case, and 1 then adds it anew. In a `Map`, setting an existing
    // key would leave it in its old place; this way it moves to the end.
    user.collected().delete(newsKey(report.id))
    if (Number(type) === 1)
      user.collected().set(newsKey(report.id), { collectId: report.id, newsTitle, newsTime, source })
  },
}
