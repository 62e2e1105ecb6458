import { recentSearches } from '../account/history.ts'
import type { Answers } from '../answers.ts'
import { software, works, type Software, type Work } from '../data/intellect/copyrights.ts'
import { namesOf } from '../data/intellect/rights.ts'
import { byField, latestFirst } from '../lists.ts'
import { finder, liesWithin, searchAnswer } from './hits.ts'

/**
 * The search stores its keywords under this number and the history route reads them by it, so both
 * must use the same one.
 */
const SUB_TYPE = 6

/** The copyright of a piece of software (`type` 1) or of a work (2). */
type Copyright = Partial<Software & Work> & Pick<Work, 'name' | 'regNo' | 'owners'> & { type: number }

/**
 * The empty `regDate` stands before the spread, so a right's own date replaces it.
 */
const typed =
  (type: number) =>
  (right: Software | Work): Copyright => ({ type, regDate: '', ...right })

const find = finder(
  () => latestFirst([...software.all().map(typed(1)), ...works.all().map(typed(2))], 'regDate'),
  ({ name, shortName = '', regNo, owners }) => `${name} ${shortName} ${regNo} ${namesOf(owners)}`,
)

/**
 * Only the first range of the list counts. If both its ends are empty, even a right without a date
 * passes; with one end set, such a right fails.
 */
const inPeriod =
  (field: 'regDate' | 'finishDate') =>
  (right: Copyright, [{ start, end }]: { start?: string; end?: string }[]) =>
    liesWithin(right[field], start, end)

const rowOf = ({ type, name, shortName, owners, regNo, regDate, pubDate, finishDate, kind }: Copyright) => ({
  type,
  name,
  simpleName: shortName,
  authorName: owners.map(owner => ({ pid: owner.pid, entName: owner.name })),
  regNo,
  regDateTime: regDate,
  firstPublishDateTime: pubDate,
  finishDateTime: finishDate,
  worksType: kind,
})

export const copyrightSearchAnswers: Answers = {
  'GET /user/api/v1/user/historyCopyright': (_, { user }) => recentSearches(user, SUB_TYPE).searchList,

  'POST /search/api/v1/middle/copyrightSearch': searchAnswer({
    subType: SUB_TYPE,
    find,
    filters: {
      type: byField('type'),
      workerType: byField('kind'),
      regDateList: inPeriod('regDate'),
      finishDateList: inPeriod('finishDate'),
    },
    groups: () => ({}),
    draw: rowOf,
    marked: ['name', 'simpleName', 'entName', 'regNo'],
  }),
}
