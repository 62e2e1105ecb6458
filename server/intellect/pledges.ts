/*
 * Answers requests for pledged intellectual property, with one path for the list and one for its
 * menu counts, over current or past pledges as isPast decides.
 */
import { ipPledgesOf, type IpPledge } from '../data/intellect/pledges.ts'
import { isPast } from '../risks/riskList.ts'
import { listAnswers, option, yearOption } from '../sifter.ts'

/**
 * A pledge without a linked right gets its registration number as the id.
 */
export const ipPledgeRow = ({ right, name, kind, regNo, date, from, until, pledgor, pledgee }: IpPledge) => ({
  id: right?.id ?? regNo,
  tmName: name,
  kind,
  tmRegNo: regNo,
  publicDate: date,
  pledgor,
  impOrg: pledgee,
  pleRegPerFrom: from,
  pleRegPerTo: until,
})

export const pledgeAnswers = listAnswers<IpPledge>('/vqr/api/v1/datalist', {
  paths: ['getEpEntCopyrightList', 'getEpEntCopyrightStatList'],
  rowsOf: (enterprise, asked) => ipPledgesOf(enterprise, isPast(asked)),
  menus: { type: ({ kind }) => option(kind), courtYear: ({ date }) => yearOption(date) },
  draw: ipPledgeRow,
})
