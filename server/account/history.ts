import { newId, type Account } from './accounts.ts'
import { Envelope, type Answers } from '../answers.ts'
import type { Visited } from '../data/account/visits.ts'
import { timeNow } from '../data/dates.ts'
import { byField, matching, pageOf } from '../lists.ts'

/**
 * Puts a row at the top of a list. If the list already has this row (`isSame`), the old copy is removed and its id is
 * kept, since a page that is still open may use that id to delete the row.
 */
function putFirst<Row extends { id: string }>(rows: Row[], row: Omit<Row, 'id'>, isSame: (other: Row) => boolean) {
  const old = rows.find(isSame)
  remove(rows, other => other === old)
  rows.unshift({ ...row, id: old?.id ?? newId() } as Row)
}

/** Removes the rows that pass the test. The array itself is changed. */
export function remove<Row>(rows: Row[], test: (row: Row) => boolean) {
  rows.splice(0, rows.length, ...rows.filter(row => !test(row)))
}

/** The ids in a request. A JSON body has them as an array, a query string as a text with commas. */
export const idsOf = (ids: unknown) =>
  String(ids ?? '')
    .split(',')
    .filter(Boolean)

/** Adds a keyword to the user's recent searches. They are listed separately for each kind of search, the `subType`. */
export function noteSearch(user: Account, subType: number, key: string) {
  if (key.trim())
    putFirst(user.searches(), { subType, key }, search => search.subType === subType && search.key === key)
}

export function noteVisit(user: Account, visit: Visited) {
  putFirst(
    user.visits(),
    { ...visit, browseTime: timeNow() },
    ({ browseType, keyId }) => browseType === visit.browseType && keyId === visit.keyId,
  )
}

export const recentSearches = (user: Account, subType: number) => ({
  searchList: user
    .searches()
    .filter(search => search.subType === subType)
    .slice(0, 20)
    .map(({ id, key }) => ({ id, key })),
})

/** The recent searches, for requests that expect the keyword as `name` instead of `key`. */
export const namedSearches = (user: Account, subType: number) =>
  recentSearches(user, subType).searchList.map(({ id, key }) => ({ id, name: key }))

export const historyAnswers: Answers = {
  'GET /user/api/v1/user/history': ({ subType }, { user }) => recentSearches(user, Number(subType)),

  'GET /user/api/v1/user/userSearchList': ({ subType }, { user }) => namedSearches(user, Number(subType)),

  'POST /user/api/v1/user/saveUserSearch': ({ subType, key = '' }, { user }) => noteSearch(user, Number(subType), key),

  'POST /user/api/v1/user/batchDeleteSearch'({ subType, ids }, { user }) {
    const chosen = idsOf(ids)
    remove(
      user.searches(),
      search => search.subType === Number(subType) && (!chosen.length || chosen.includes(search.id)),
    )
  },

  'POST /user/api/v1/browse/searchBrowsePage': (asked, { user }) =>
    pageOf(matching(user.visits(), asked, { browseType: byField('browseType') }), asked),

  'GET /user/api/v1/browse/deleteBrowse'({ browseType, ids }, { user }) {
    const chosen = idsOf(ids)
    remove(
      user.visits(),
      visit => visit.browseType === Number(browseType) && (!chosen.length || chosen.includes(visit.id)),
    )
  },

  'POST /user/api/v1/user/saveSearch'({ key, filterArr, query }, { user }) {
    user.savedSearches().unshift({ id: newId(), key, filterArr, query })
  },

  'GET /user/api/v1/user/appSearchList': (_, { user }) => user.savedSearches(),

  'POST /user/api/v1/user/appDeleteSearch'({ ids }, { user }) {
    remove(user.savedSearches(), ({ id }) => idsOf(ids).includes(id))
    return new Envelope(null, '删除成功')
  },
}
