// Lists in an enterprise's profile that show a selection of its court cases and court records.
import type { Enterprise } from '../enterprises.ts'
import { casesOf } from './cases.ts'
import { recordsOf } from './riskRecords.ts'

export const bankruptciesOf = (enterprise: Enterprise, past = false) =>
  casesOf(enterprise, past).filter(
    ({ cause, plaintiffs, defendants }) =>
      cause.field === 'bankruptcy' && (defendants[0] === enterprise || plaintiffs[0] === enterprise),
  )

export const labourNoticesOf = (enterprise: Enterprise) =>
  recordsOf(enterprise, 'deliveryAnnouncement').filter(notice => notice.case.cause.field === 'labour')
