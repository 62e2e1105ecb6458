import type { Answers } from '../answers.ts'
import { enterpriseOf } from '../data/enterprises.ts'
import { personOf } from '../data/people.ts'
import { beneficiariesOf } from '../data/shares.ts'
import { tiesAt } from '../data/ties.ts'
import { unmarked } from '../marks.ts'

export const personAnswers: Answers = {
  'POST /vqr/api/v1/person/getPersonId'({ personName = '', pid }) {
    const enterprise = enterpriseOf(pid)
    // Somebody who holds shares only through other enterprises isn't in `tiesAt`, but is a beneficiary.
    const named = enterprise ? [...tiesAt(enterprise), ...beneficiariesOf(enterprise)] : [{ person: personOf(pid) }]
    return named.find(({ person }) => person?.name === unmarked(personName))?.person?.personId ?? null
  },
}
