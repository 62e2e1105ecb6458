import { about, type Answers } from '../answers.ts'
import { customsOf, taxQualifications, taxRatings } from '../data/business/tax.ts'
import { info, listAnswers, withId } from './list.ts'

export const taxAnswers: Answers = {
  ...listAnswers({ paths: ['selectTaxPlayerTypeList'], rowsOf: taxQualifications.of, draw: withId }),
  ...listAnswers({ paths: ['selectTaxRatingList'], rowsOf: taxRatings.of, draw: withId }),
  [`GET ${info}/selectCertCustomsByPid`]: about(customsOf),
}
