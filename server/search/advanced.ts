import { newId } from '../account/accounts.ts'
import { idsOf, remove } from '../account/history.ts'
import { Envelope, type Answers } from '../answers.ts'
import { telephonesOf } from '../data/profile/contacts.ts'
import { byKeyword, foundBy, foundPage } from './search.ts'

/**
 * Saved search conditions have a `subType`, the number of the search in which they were saved. Without a `subType`,
 * they belong to the advanced search, which has the number 1.
 */
const familyOf = (subType: unknown) => Number(subType) || 1

/** The advanced search, and the search conditions that users have saved in any search. */
export const advancedAnswers: Answers = {
  'POST /search/api/v1/middle/advancedCount': byKeyword(asked => foundBy(asked).length),

  'POST /search/api/v1/middle/advancedFiltering': byKeyword((asked, caller) =>
    foundPage(asked, caller, enterprise => ({
      phones: telephonesOf(enterprise).map(({ number }) => ({ phone: number })),
    })),
  ),

  'POST /user/api/v1/user/saveAdvanceSearch'(asked, { user }) {
    user.schemes().unshift({ ...asked, id: newId(), subType: familyOf(asked.subType) })
  },

  'GET /user/api/v1/user/appAdvanceSearchList': ({ subType }, { user }) =>
    user.schemes().filter(scheme => scheme.subType === familyOf(subType)),

  'POST /user/api/v1/user/appDeleteAdvanceSearch'({ ids }, { user }) {
    remove(user.schemes(), ({ id }) => idsOf(ids).includes(id))
    return new Envelope(null, '删除成功')
  },
}
