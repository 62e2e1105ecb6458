/*
 * Serves the news search and its recent keywords. The reports of all enterprises form one list,
 * latest first, which is indexed by title at the first search. `searchAnswer` takes the hits
 * through the filters, the menu counts and the drawing of rows.
 */
import type { Answers } from '../answers.ts'
import { paragraphsOf } from '../data/business/articles.ts'
import { newsOf } from '../data/business/news.ts'
import { enterprises } from '../data/enterprises.ts'
import { sentiments } from '../development/news.ts'
import { latestFirst } from '../lists.ts'
import { counted, countedYears, finder, searchAnswer, wordsOf } from './hits.ts'

/**
 * `number` is the position of a report among the news of its own enterprise, counted from 0.
 */
const allNews = () =>
  enterprises().flatMap(enterprise => newsOf(enterprise).map((report, number) => ({ ...report, enterprise, number })))

type Report = ReturnType<typeof allNews>[number]

const findNews = finder(
  () => latestFirst(allNews(), 'newsTime'),
  ({ title }) => title,
)
const yearOf = ({ newsTime }: Report) => newsTime.slice(0, 4)

export const newsSearchAnswers: Answers = {
  'GET /user/api/v1/user/newHistory': wordsOf(10),

  'POST /search/api/v1/middle/newsSearch': searchAnswer<Report>({
    subType: 10,
    // `reverse` changes an array in place. That leaves the index in order, because `finder` builds
    // a new array for each search.
    find: (terms, sortType) => (sortType === '2' ? findNews(terms).reverse() : findNews(terms)),
    filters: {
      emotion: ({ emotion }, code) => emotion === Number(code),
      year: (report, year) => yearOf(report) === String(year),
    },
    // Reports whose emotion has no entry in `sentiments` get no code, so the menu doesn't count
    // them.
    groups: without => ({
      state: counted(without('emotion'), ({ emotion }) => [sentiments[emotion] && emotion, sentiments[emotion]]),
      y: countedYears(without('year'), yearOf),
    }),
    draw(report) {
      const { id, title, emotion, newsTime, source } = report
      return { id, title, emotion, brief: paragraphsOf(report).slice(0, 2).join(''), pubDateTime: newsTime, source }
    },
    marked: ['title', 'brief'],
  }),
}
