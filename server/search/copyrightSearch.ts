import { noteSearch, recentSearches } from '../account/history.ts'
import type { Answers } from '../answers.ts'
import { once } from '../data/dice.ts'
import { software, works, type Software, type Work } from '../data/intellect/copyrights.ts'
import { namesOf } from '../data/intellect/rights.ts'
import { byField, latestFirst, matching, pageOf, type Filters } from '../lists.ts'
import { marker, termsOf } from '../marks.ts'
import { byKeyword } from './search.ts'

const SUB_TYPE = 6

function entryOf(type: 1 | 2, right: Partial<Software & Work> & Pick<Work, 'name' | 'regNo' | 'owners'>) {
  const { name, shortName = '', regNo, owners, kind, regDate = '', finishDate = '' } = right
  const text = `${name} ${shortName} ${regNo} ${namesOf(owners)}`.toLowerCase()
  return { type, right, text, kind, regDate, finishDate }
}

type Entry = ReturnType<typeof entryOf>

const everything = once(() =>
  latestFirst(
    [...software.all().map(right => entryOf(1, right)), ...works.all().map(right => entryOf(2, right))],
    'regDate',
  ),
)

/** Both days count; an empty one is open. */
const inPeriod =
  (field: 'regDate' | 'finishDate') =>
  ({ [field]: day }: Entry, [{ start, end }]: { start?: string; end?: string }[]) =>
    (!start || day >= start) && (!end || (day && day <= end))

const filters: Filters<Entry> = {
  type: byField('type'),
  workerType: byField('kind'),
  regDateList: inPeriod('regDate'),
  finishDateList: inPeriod('finishDate'),
}

const rowOf = ({ type, right }: Entry, mark: (text: string) => string) => ({
  type,
  name: mark(right.name),
  simpleName: right.shortName && mark(right.shortName),
  authorName: right.owners.map(({ pid, name }) => ({ pid, entName: mark(name) })),
  regNo: mark(right.regNo),
  regDateTime: right.regDate,
  firstPublishDateTime: right.pubDate,
  finishDateTime: right.finishDate,
  worksType: right.kind,
})

export const copyrightSearchAnswers: Answers = {
  'GET /user/api/v1/user/historyCopyright': (_, { user }) => recentSearches(user, SUB_TYPE).searchList,

  'POST /search/api/v1/middle/copyrightSearch': byKeyword((asked, { user }) => {
    if (Number(asked.pageCurrent) === 1) noteSearch(user, SUB_TYPE, asked.keyword ?? '')
    const terms = termsOf(asked.keyword)
    const mark = marker(terms)
    const found = everything().filter(({ text }) => terms.every(term => text.includes(term)))
    return pageOf(matching(found, JSON.parse(asked.filter || '{}'), filters), asked, entry => rowOf(entry, mark))
  }),
}
