import type { Answers } from '../answers.ts'
import { enterpriseOf } from '../data/enterprises.ts'
import { personOf } from '../data/people.ts'
import { tiesAt } from '../data/ties.ts'
import { unmarked } from '../marks.ts'

export const personAnswers: Answers = {
  'POST /vqr/api/v1/person/getPersonId'({ personName = '', pid }) {
    const enterprise = enterpriseOf(pid)
    const named = enterprise ? tiesAt(enterprise).map(({ person }) => person) : [personOf(pid)]
    return named.find(person => person?.name === unmarked(personName))?.personId ?? null
  },
}
