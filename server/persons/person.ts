import type { Answers } from '../answers.ts'
import { enterpriseOf } from '../data/enterprises.ts'
import { formerPostsOf, isPerson, postsOf } from '../data/people.ts'
import { formerSharesOf, sharesOf } from '../data/shares.ts'
import { unmarked } from '../marks.ts'

export const personAnswers: Answers = {
  'POST /vqr/api/v1/person/getPersonId'({ personName = '', pid }) {
    const enterprise = enterpriseOf(pid)
    if (!enterprise) return null
    const named = [postsOf, sharesOf, formerPostsOf, formerSharesOf].flatMap(list =>
      list(enterprise).map(({ holder }) => holder),
    )
    return named.filter(isPerson).find(({ name }) => name === unmarked(personName))?.personId
  },
}
