import { about, type Answers } from '../answers.ts'
import { ipPledgesOf, type IpPledge } from '../data/intellect/pledges.ts'
import { byField, facet, matching, pageOf, type Filters } from '../lists.ts'
import { isPast } from '../risks/riskList.ts'
import { allBut, byYear, years } from './menus.ts'

const filters: Filters<IpPledge> = { type: byField('kind'), courtYear: byYear('date') }

export const ipPledgeRow = ({ right, name, kind, regNo, date, until, pledgor, pledgee }: IpPledge) => ({
  id: right?.id ?? regNo,
  tmName: name,
  kind,
  tmRegNo: regNo,
  publicDate: date,
  pledgor,
  impOrg: pledgee,
  pleRegPerFrom: date,
  pleRegPerTo: until,
})

export const pledgeAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getEpEntCopyrightList': about((enterprise, asked) =>
    pageOf(matching(ipPledgesOf(enterprise, isPast(asked)), asked, filters), asked, ipPledgeRow),
  ),

  'POST /vqr/api/v1/datalist/getEpEntCopyrightStatList': about((enterprise, asked) => {
    const without = allBut(ipPledgesOf(enterprise, isPast(asked)), asked, filters)
    return Number(asked.selectType) === 1 ? facet(without('type'), 'kind') : years(without('courtYear'), 'date')
  }),
}
