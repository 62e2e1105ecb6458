// The search for enterprises that ignore a court's order to pay their debts (失信被执行人), and the page of such an
// enterprise.
import { readJson } from '../../src/common/text/json.ts'
import { idsOf, noteSearch } from '../account/history.ts'
import { about, type Answers } from '../answers.ts'
import { yearOf } from '../data/dates.ts'
import { remembered } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { legalRepresentative } from '../data/people.ts'
import { tagsOf } from '../data/profile/tags.ts'
import { formerNamesOf } from '../data/registers/changes.ts'
import { performanceOf } from '../data/risks/courtTexts.ts'
import { dishonestDebtors, hotDebtors } from '../data/risks/dishonest.ts'
import { factsOf, recordId, recordsOf } from '../data/risks/riskRecords.ts'
import { risksOf } from '../data/risks/risks.ts'
import { isAmong, matching, pageOf, type Filters } from '../lists.ts'
import { marker, termsOf } from '../marks.ts'
import { concernOf } from '../monitoring/monitoring.ts'
import { counted, countedYears, finder } from '../search/hits.ts'
import { byKeyword } from '../search/search.ts'

/**
 * The first function lists the enterprises to look through, the second gives the text in which
 * each is found. Line breaks between the names, the code and the representative keep the end of
 * one value and the start of the next from forming a false match.
 */
const find = finder(
  () => [...dishonestDebtors().keys()],
  enterprise =>
    [
      enterprise.name,
      ...formerNamesOf(enterprise).map(({ historyName }) => historyName),
      enterprise.creditCode,
      legalRepresentative(enterprise).name,
    ].join('\n'),
)

/** The years in which an enterprise's records of dishonesty were published. */
const yearsOf = remembered((enterprise: Enterprise) => {
  // Works only for enterprises that are keys of `dishonestDebtors()`. `find` lists exactly those,
  // so its hits can be passed here.
  const records = dishonestDebtors().get(enterprise)!
  // The set keeps each year once: records from 2024, 2024 and 2023 give two years, so the
  // enterprise counts once for 2024.
  return [...new Set(records.map(({ days }) => yearOf(days)))]
})

/**
 * An enterprise with records from several years passes if one of them is the asked year.
 */
const filters: Filters<Enterprise> = {
  provinceCode: ({ place }, code) => isAmong(place.provinceCode, code),
  pubDataYear: (enterprise, year) => isAmong(yearsOf(enterprise), year),
}

/**
 * Returns all matches and the counts for the filter choices. The list uses both, the filter
 * request only the counts.
 */
function search(asked: any) {
  const found = find(termsOf(asked.keyword))
  const filter = readJson<Record<string, unknown>>(asked.filter, {})
  // Blanks one condition and keeps the others, so that a choice doesn't hide its alternatives.
  // With a province and a year chosen, the province counts cover all provinces in that year, and
  // the year counts cover all years in that province.
  const without = (key: string) => matching(found, { ...filter, [key]: '' }, filters)
  const counts = {
    district: counted(without('provinceCode'), ({ place }) => [place.provinceCode, place.provinceName]),
    y: countedYears(without('pubDataYear').flatMap(yearsOf), year => year),
  }
  return { hits: matching(found, filter, filters), counts }
}

/**
 * The fields shared by a row of the list and the head of an enterprise's page.
 */
function headOf(enterprise: Enterprise) {
  const { pid, name, logo, industry, place, creditCode } = enterprise
  // Keeps just the tags that carry a list of history entries. If there are none, `tags` is null
  // and not an empty list.
  const formerNames = tagsOf(enterprise).filter(tag => tag.historyTagEntityList)
  return {
    pid,
    entName: name,
    logo,
    industryFirstCode: industry[0].code,
    provinceName: place.provinceName,
    uncid: creditCode,
    tags: formerNames.length ? formerNames : null,
  }
}

/**
 * `entName` has to follow the spread, because it replaces the plain name from `headOf` with the
 * marked one. `entNameNormal` keeps the name without marks.
 */
const hitOf = (enterprise: Enterprise, mark: (text: string) => string) => ({
  ...headOf(enterprise),
  entName: mark(enterprise.name),
  entNameNormal: enterprise.name,
  legalPerson: legalRepresentative(enterprise).name,
  regCap: enterprise.capital,
  regCapCur: '万人民币',
  esDateTime: enterprise.established,
})

/**
 * The id of an entry in the list of viewed debtors. Clearing that list compares the same string
 * with the ids sent back, so both have to use this function.
 */
const viewId = ({ number }: Enterprise) => String(number)

export const dishonestDebtorAnswers: Answers = {
  'GET /user/api/v1/user/hotSearch': ({ type }) =>
    Number(type) === 6 ? hotDebtors().map(({ name, pid }) => ({ name, pid })) : [],

  'GET /user/api/v1/user/dishonestHistory': (_, { user }) => ({
    viewList: [...user.viewedDebtors()]
      .reverse()
      .map(debtor => ({ id: viewId(debtor), name: debtor.name, key: debtor.pid })),
  }),

  'POST /user/api/v1/user/cleanDishonestLog'({ ids }, { user }) {
    // An empty selection clears the whole list.
    const chosen = idsOf(ids)
    // Deleting the current entry while looping over the set is allowed in JavaScript and doesn't
    // skip the entries after it.
    for (const debtor of user.viewedDebtors()) {
      if (!chosen.length || chosen.includes(viewId(debtor))) user.viewedDebtors().delete(debtor)
    }
  },

  'POST /search/api/v1/executed/selectBreakPromiseList': byKeyword((asked, { user }) => {
    // Later pages of the same search are not noted again.
    if (Number(asked.pageCurrent) === 1) noteSearch(user, 16, asked.keyword ?? '')
    const { hits, counts } = search(asked)
    const mark = marker(termsOf(asked.keyword))
    return { ...pageOf(hits, asked, enterprise => hitOf(enterprise, mark)), groupItems: counts }
  }),

  'POST /search/api/v1/executed/selectBreakPromiseFilter': byKeyword(asked => search(asked).counts),

  'GET /vqr/api/v1/executed/dishonestDebtorCorrelation': about((enterprise, _, { user }) => {
    // Adding an entry that a set already has leaves it in its old place. Deleting it first moves
    // it to the end, and the history, which reverses the set, then shows it first.
    user.viewedDebtors().delete(enterprise)
    user.viewedDebtors().add(enterprise)
    return { ...headOf(enterprise), concern: concernOf(enterprise, user), riskScanning: risksOf(enterprise) }
  }),

  'GET /vqr/api/v1/executed/selectBreakPromisedList': about((enterprise, asked) =>
    pageOf(recordsOf(enterprise, 'dishonestExecutor'), asked, record => {
      const { referenceNo, court, date } = factsOf(record)
      // A date with a time but no zone is read as local time, whereas a bare date would mean
      // midnight in UTC. Noon also keeps the day the same for a reader a few hours away. The
      // result is in milliseconds.
      const pubDate = new Date(`${date}T12:00`).getTime()
      return { dishonestId: recordId(record), referenceNo, court, enfStatus: performanceOf(record.case), pubDate }
    }),
  ),
}
