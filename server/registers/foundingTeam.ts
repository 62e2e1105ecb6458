/*
 * Answers the request for the founding team with one page of it, sending the entries unchanged.
 */
import { about, type Answers } from '../answers.ts'
import { foundingTeamOf } from '../data/registers/foundingTeam.ts'
import { pageOf } from '../lists.ts'

export const foundingTeamAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getFoundingTeamList': about((enterprise, asked) =>
    pageOf(foundingTeamOf(enterprise), asked),
  ),
}
