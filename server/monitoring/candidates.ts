/*
 * Offers the user enterprises and persons to monitor and starts monitoring those chosen. The
 * visited parties and the search results go through the same row builder, which looks each party
 * up in the user's monitored set. An id, sent alone or as the `pid` of a row, is resolved to a
 * party again before the whole list goes to `start`.
 */
import type { Account } from '../account/accounts.ts'
import { refused, type Answers, type Caller } from '../answers.ts'
import { dynamicsOf } from '../data/dynamics.ts'
import { idOf, partyOf, type Party } from '../data/parties.ts'
import { everybody } from '../data/people.ts'
import { marker, termsOf } from '../marks.ts'
import { byKeyword, foundBy } from '../search/search.ts'
import { start } from './monitoring.ts'
import { byGrade, looksOf } from './subjects.ts'

/**
 * Only the first 20 parties become rows. The search puts persons before enterprises, so 20
 * matching persons leave no room for an enterprise.
 */
const candidatesOf = (parties: Party[], user: Account, mark = (name: string) => name) =>
  parties.slice(0, 20).map(party => ({
    ...looksOf(party),
    url: looksOf(party).logo,
    pid: idOf(party),
    entName: mark(party.name),
    supervisory: Number(user.monitored().has(party)),
    riskMap: byGrade(dynamicsOf(party)).map(({ name, num }) => ({ name, counts: num })),
  }))

const search = byKeyword(({ keyword }, { user }: Caller) => {
  const terms = termsOf(keyword)
  // `every` holds for an empty list, so without this line a blank keyword would match each person.
  if (!terms.length) return []
  const persons = everybody().filter(({ name }) => terms.every(term => name.includes(term)))
  const enterprises = foundBy({ keyword, searchKeys: ['entName'] }).map(({ enterprise }) => enterprise)
  return candidatesOf([...persons, ...enterprises].filter(idOf), user, marker(terms))
})

export const candidateAnswers: Answers = {
  'GET /user/api/v1/supervisory/searchUserBrowseEntOrPerson'(_, { user }) {
    const visits = user.visits().filter(({ browseType, keyId }) => keyId && [1, 2].includes(browseType))
    return candidatesOf(
      visits.flatMap(({ keyId }) => partyOf(keyId) ?? []),
      user,
    )
  },

  'GET /user/api/v1/supervisory/searchEntOrPersonInfo': ({ entName }, caller) => search({ keyword: entName }, caller),

  /** The body is a list of rows or ids, which arrives here as an object with the keys "0", "1" and so on. */
  'POST /user/api/v1/supervisory/addSupervisoryEntOrPerson'(asked: Record<number, string | { pid: string }>, { user }) {
    const parties = Object.values(asked).map(row => partyOf(typeof row === 'string' ? row : row?.pid))
    // One unknown id refuses the whole request before anything changes. An empty list passes, and
    // `start` then just returns the current counts.
    return parties.every(party => party !== undefined) ? start(user, parties) : refused('企业或人员不存在')
  },
}
