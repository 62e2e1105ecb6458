/*
 * Answers with the rankings that an enterprise is on and with the entries of one ranking, each
 * with its filter menus. An enterprise's menus count what passes the filters already set. The
 * menus of a single ranking count all its entries, whatever else is chosen.
 */
import { about, type Answers } from '../answers.ts'
import { rankings, rankingsOf, type Entry, type Ranking } from '../data/development/rankings.ts'
import { byField, facet, latestFirst, matching, pageOf, type Filters } from '../lists.ts'

const rankingFilters: Filters<Ranking> = { boardType: byField('boardType'), listYear: byField('listYear') }
/**
 * These compare values inside nested objects. Only the first level of `industry` counts, as in the
 * menu, so that an option finds as many rows as it promises.
 */
const entryFilters: Filters<Entry> = {
  province: ({ place }, code) => place.provinceCode === code,
  tagCode: ({ industry }, code) => industry[0].code === code,
}

/**
 * A ranking is identified by its name, so names must be unique. An unknown name gives no entries.
 */
const entriesOf = (listName: unknown) => rankings().find(ranking => ranking.listName === listName)?.entries ?? []

const rankingRow = ({ listName, typeName, listDate }: Ranking) => ({ listName, typeName, listDate })
const entryRow = ({ pid, entName, url, industry }: Entry) => ({
  pid,
  entName,
  url,
  industryFirstCode: industry[0].code,
})

export const rankingAnswers: Answers = {
  'POST /vqr/api/v1/development/getBillboardInfo': about((enterprise, asked) =>
    pageOf(matching(rankingsOf(enterprise), asked, rankingFilters), asked, rankingRow),
  ),

  'POST /vqr/api/v1/development/getBillboardFilter': about((enterprise, asked) => {
    const found = matching(rankingsOf(enterprise), asked, rankingFilters)
    return Number(asked.selectType) === 1
      ? facet(found, ({ boardType, typeName }) => [boardType, typeName])
      : latestFirst(facet(found, 'listYear'), 'statisticName')
  }),

  'POST /vqr/api/v1/development/getBillboardDetails': asked =>
    pageOf(matching(entriesOf(asked.listName), asked, entryFilters), asked, entryRow),

  'POST /vqr/api/v1/development/getBillboardDetailsFilter': ({ listName, selectType }) =>
    facet(entriesOf(listName), ({ place, industry: [{ code, name }] }) =>
      Number(selectType) === 1 ? [place.provinceCode, place.provinceName] : [code, name],
    ),
}
