// The searches for trademarks and patents.
import type { Answers } from '../answers.ts'
import { ageOf } from '../data/dates.ts'
import { foreignPatents, patentKinds, patents, patentStates, type Patent } from '../data/intellect/patents.ts'
import { namesOf, type Holder } from '../data/intellect/rights.ts'
import { markClasses, markStates, trademarks, type Trademark } from '../data/intellect/trademarks.ts'
import { isAmong } from '../lists.ts'
import { byAge, counted, finder, liesWithin, searchAnswer, wordsOf } from './hits.ts'

/**
 * Both searches draw their applicants with this. Their `marked` lists name the key `entName`, so
 * the key and the lists have to change together.
 */
const applicantsOf = (owners: Holder[]) => owners.map(({ pid, name }) => ({ pid, entName: name }))

/** How many days ago the application was filed. The result is never greater than the owner's age. */
const ageOfApplication = ({ applyDate, days, owner }: Trademark | Patent) =>
  applyDate ? Math.min(days, ageOf(owner)) : undefined

const marksBy = (textOf: (mark: Trademark) => string) => finder(trademarks.all, textOf)

/** All pairs of neighbouring characters in a word. */
const pairsIn = (word: string) => [...new Set(Array.from(word.slice(1), (_, index) => word.slice(index, index + 2)))]

/** The trademarks that share pairs of characters with the keyword, most pairs first, then the shortest names first. */
function marksLike(terms: string[]) {
  // The word "abcd" gives "ab", "bc" and "cd". A word of one character gives no pair, so alone it
  // finds nothing. Pairs are unique only within a word: one that occurs in two words counts twice.
  const pairs = terms.flatMap(pairsIn)
  return trademarks
    .all()
    .map(mark => ({ mark, shared: pairs.filter(pair => mark.name.toLowerCase().includes(pair)).length }))
    .filter(({ shared }) => shared)
    .sort((a, b) => b.shared - a.shared || a.mark.name.length - b.mark.name.length)
    .map(({ mark }) => mark)
}

/**
 * Each key becomes the last part of an API path in `rightsSearchAnswers`, so renaming a key moves
 * its address.
 */
const modes: Record<string, (terms: string[]) => Trademark[]> = {
  trademarkSynthesis: marksBy(({ name, applyNo, owners }) => `${name} ${applyNo} ${namesOf(owners)}`),
  approximate: marksLike,
  // The whole name has to equal the words joined by single spaces: "a" and "b" find "A B", but
  // neither "B A" nor "A B C".
  eqTradeMark: terms => trademarks.all().filter(({ name }) => name.toLowerCase() === terms.join(' ')),
  applyNoSearch: marksBy(({ applyNo }) => applyNo),
  applicantSearch: marksBy(({ owners }) => namesOf(owners)),
  agentSearch: marksBy(({ agent }) => agent ?? ''),
}

const markSearch = (find: (terms: string[]) => Trademark[]) =>
  searchAnswer<Trademark>({
    subType: 9,
    // Without a `sortType`, the order of `find` is kept, which for `approximate` is the ranking by
    // shared pairs. A `sortType` replaces that ranking by the age of the application.
    find: (terms, sortType) => (sortType ? byAge(find(terms), sortType, ageOfApplication) : find(terms)),
    filters: {
      mcn: ({ classNo }, codes) => isAmong(classNo, codes),
      status: ({ state }, code) => state === Number(code),
      d: ({ applyDate }, ranges: any[]) => ranges.some(({ start, end }) => liesWithin(applyDate, start, end)),
    },
    groups: without => ({ state: counted(without('status'), ({ state }) => [state, markStates[state]]) }),
    // Class numbers start at 1 but the indexes of `markClasses` at 0, so class 9 takes its name
    // from index 8.
    draw: ({ id, applyNo, picture, name, state, classNo, applyDate, owners }) => ({
      id,
      applyNo,
      markImgUrl: picture,
      markName: name,
      status: state,
      markClassNo: classNo,
      markClassName: markClasses[Number(classNo) - 1],
      applyDateTime: applyDate,
      applicantList: applicantsOf(owners),
    }),
    marked: ['markName', 'applyNo', 'entName'],
  })

/**
 * Home and foreign patents are searched as one list. Without the empty defaults, a patent that
 * lacks `pubNo` or `inventors` would get the word "undefined" into its text.
 */
const findPatents = finder(
  () => [...patents.all(), ...foreignPatents.all()],
  ({ name, applyNo, pubNo = '', owners, inventors = '' }) =>
    `${name} ${applyNo} ${pubNo} ${namesOf(owners)} ${inventors}`,
)

/**
 * The dates by which patents can be sorted: application, publication and estimated expiry. Each function returns how
 * many days ago the date was. For the expiry, the function returns the age of the patent, because the oldest patent
 * expires first.
 */
const patentAges = [
  ageOfApplication,
  ({ pubDate, days, owner }: Patent) => (pubDate ? Math.min(days - 240, ageOf(owner)) : undefined),
  ({ applyDate, abroad, days }: Patent) => (applyDate && !abroad ? days : undefined),
]

const byDay = (field: 'applyDate' | 'pubDate') => (patent: Patent, ranges: any[]) =>
  ranges.some(({ startDate, endDate }) => liesWithin(patent[field], startDate, endDate))

const patentSearch = searchAnswer<Patent>({
  subType: 7,
  find(terms, sortType) {
    // Two neighbouring codes share a date: 1 and 2 give index 0, 3 and 4 index 1, 5 and 6 index 2.
    // An empty `sortType` gives -1, where there is no function, so the patents stay in the order
    // in which they were found.
    const age = patentAges[Math.ceil(Number(sortType) / 2) - 1]
    return age ? byAge(findPatents(terms), sortType, age) : findPatents(terms)
  },
  filters: {
    patentType: ({ kind }, name) => patentKinds[kind!] === name,
    // Code 1 asks for home patents and code 0 for foreign ones, since `!Number('0')` is true. The
    // comparison is strict, so `abroad` has to be a real boolean.
    isInternal: ({ abroad }, code) => abroad === !Number(code),
    statusCode: ({ state }, code) => state === Number(code),
    applyYear: byDay('applyDate'),
    annoYear: byDay('pubDate'),
  },
  groups(without) {
    // The filter `isInternal` is left out here, because otherwise one of the two counts would drop
    // to 0 once a side is chosen. Of 10 patents with 3 foreign ones, 7 count as local.
    const everywhere = without('isInternal')
    const foreignPatentCount = everywhere.filter(({ abroad }) => abroad).length
    return {
      patentType: counted(without('patentType'), ({ kind }) => [kind, patentKinds[kind!]]),
      statusCode: counted(without('statusCode'), ({ state }) => [state, patentStates[state!]]),
      localPatentCount: everywhere.length - foreignPatentCount,
      foreignPatentCount,
    }
  },
  // `marked` refers to the names given here, not to those of `Patent`: `inventor` instead of
  // `inventors`, `applyPubNo` instead of `pubNo`.
  draw: ({ id, name, state, kind, applyNo, applyDate, pubNo, pubDate, owners, inventors }) => ({
    id,
    patentName: name,
    statusCode: state,
    patentType: patentKinds[kind!],
    applyNo,
    applyDate,
    applyPubNo: pubNo,
    applyPubDate: pubDate,
    applicantList: applicantsOf(owners),
    inventor: inventors,
  }),
  marked: ['patentName', 'applyNo', 'applyPubNo', 'entName', 'inventor'],
})

export const rightsSearchAnswers: Answers = {
  'GET /user/api/v1/user/trademarkHistory': wordsOf(9),
  'GET /user/api/v1/user/historyPatent': wordsOf(7),
  'GET /user/condition/markClassType': () => markClasses.map((name, index) => ({ code: index + 1, name })),
  ...Object.fromEntries(
    Object.entries(modes).map(([mode, find]) => [`POST /search/api/v1/middle/${mode}`, markSearch(find)]),
  ),
  'POST /search/patent/selectPatentList': patentSearch,
}
