/*
 * Answers the requests for an enterprise's certificates: a list and its menu counts, both drawn
 * from the same rows, and the details of one certificate found by its id.
 */
import type { Answers } from '../answers.ts'
import { certificates, partsOf } from '../data/business/certificates.ts'
import { listAnswers, option, yearOption } from '../sifter.ts'
import { info, withId } from './common.ts'

export const certificateAnswers: Answers = {
  ...listAnswers(info, {
    paths: ['selectCertInfoList', 'selectCertInfoStatDataList'],
    rowsOf: certificates.of,
    menus: {
      certStatus: ({ row }) => option(row.certStatus),
      certType: ({ kind }) => option(kind?.code, kind?.name),
      issueDate: ({ row }) => yearOption(row.issueDate),
    },
    textOf: ({ row }) => [row.certNo, row.issueParty],
    draw: withId,
  }),
  [`GET ${info}/selectCertInfoDetailById`]: ({ id }) => {
    // An id that matches nothing passes the falsy result of `find` on, so `partsOf` runs only for
    // a certificate that exists.
    const certificate = certificates.find(id)
    return certificate && partsOf(certificate)
  },
}
