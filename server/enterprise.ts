/*
 * Looks up an enterprise by the `pid` in the request and answers with its dimensions, or refuses
 * an unknown one.
 */
import { refused, type Answers } from './answers.ts'
import { dimensionsOf } from './data/dimensions.ts'
import { enterpriseOf } from './data/enterprises.ts'

export const enterpriseAnswers: Answers = {
  'GET /user/statistic/tab' ({ pid }) {
    const enterprise = enterpriseOf(pid)
    return enterprise ? dimensionsOf(enterprise) : refused('企业不存在')
  },
}
