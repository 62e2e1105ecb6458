/*
 * Answers three requests about an enterprise's taxes and customs: the lists of tax qualifications
 * and tax ratings, both without menus, and the customs details, passed on as `customsOf` returns
 * them.
 */
import { about, type Answers } from '../answers.ts'
import { customsOf, taxQualifications, taxRatings } from '../data/business/tax.ts'
import { listAnswers } from '../sifter.ts'
import { info, withId } from './common.ts'

export const taxAnswers: Answers = {
  ...listAnswers(info, { paths: ['selectTaxPlayerTypeList'], rowsOf: taxQualifications.of, draw: withId }),
  ...listAnswers(info, { paths: ['selectTaxRatingList'], rowsOf: taxRatings.of, draw: withId }),
  [`GET ${info}/selectCertCustomsByPid`]: about(customsOf),
}
