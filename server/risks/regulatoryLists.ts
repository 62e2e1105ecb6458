/*
 * Answers requests for lists of regulatory records and for the choices in their filter menus.
 * `listOf` combines the records of one kind with its menus and the keyword text, and `answer`
 * makes a handler from the result. The handler first selects the records that match the request,
 * then cuts out a page and turns it into rows, and adds group items if the list has them. The two
 * statistics endpoints skip the rows and ask the list for the buckets of one menu.
 */
import { aboutParty, type Answers } from '../answers.ts'
import { remembered } from '../data/dice.ts'
import type { Party } from '../data/parties.ts'
import { anomalyReasons, penaltyResults, pledgeStates, type RegulatoryKind } from '../data/risks/regulatoryRecords.ts'
import { recordsOf, type RiskRecord, type StubOf } from '../data/risks/riskRecords.ts'
import { pageOf } from '../lists.ts'
import { coded, riskList, sumBucket, type Menu } from './riskList.ts'
import { listRow } from './riskRows.ts'

/** A keyword is looked for in all the texts of a row, but not in its ids. */
const textOf = remembered((record: RiskRecord<RegulatoryKind>) =>
  Object.entries(listRow(record))
    .flatMap(([field, value]) => (typeof value === 'string' && !/id$/i.test(field) ? [value.toLowerCase()] : []))
    .join(' '),
)

/**
 * Without `menus` the list has no filters of its own and can still be searched by keyword. `past`
 * is handed on to `recordsOf`, which chooses between current and past records.
 */
const listOf = <Kind extends RegulatoryKind, Field extends string>(
  kind: Kind,
  menus = {} as Record<Field, Menu<StubOf<Kind>>>,
) => riskList<StubOf<Kind>, Field>({ rowsOf: (party, past) => recordsOf(party, kind, past), menus, textOf })

const penalties = listOf('administrativePenalty', { resultType: ({ result }) => coded(penaltyResults, result) })

const anomalies = listOf('businessAnomaly', { reasonType: ({ reason }) => coded(anomalyReasons, reason) })

const identities = { pledgor: '出质人', pledgee: '质权人', target: '标的企业' }

const pledges = listOf('equityPledge', {
  // The identity depends on whose list is shown: the same pledge is `pledgor` for the shareholder,
  // `pledgee` for the lender and `target` for the enterprise whose shares are pledged. The last is
  // what remains when neither comparison fits.
  type: ({ pledgor, pledgee }, party) =>
    coded(identities, party === pledgor ? 'pledgor' : party === pledgee ? 'pledgee' : 'target'),
  status: ({ status }) => coded(pledgeStates, status),
})

/**
 * `groupItems` receives the selected records before paging, so a sum covers the whole selection
 * and not just the visible page. A list without the function gets undefined there.
 */
const answer = <Stub extends RiskRecord<RegulatoryKind>>(
  list: { rows: (party: Party, asked: any) => Stub[] },
  groupItems?: (records: Stub[], party: Party, asked: any) => object,
) =>
  aboutParty((party, asked) => {
    const records = list.rows(party, asked)
    return { ...pageOf(records, asked, listRow), groupItems: groupItems?.(records, party, asked) }
  })

const summed = (name: string) => (records: { amount: number }[]) => ({
  amounts: sumBucket(
    name,
    records.map(({ amount }) => amount),
  ),
})

/**
 * In the pledge statistics a `selectType` of 1, as a number or a text, asks for identities; any
 * other value, or none, asks for statuses.
 */
export const regulatoryListAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getEntPenaltyList': answer(penalties, summed('罚款总金额')),
  'POST /vqr/api/v1/datalist/getEntPenaltyStatList': aboutParty((party, asked) =>
    penalties.buckets('resultType', party, asked),
  ),
  'POST /vqr/api/v1/datalist/getEpEntIndbusList': answer(anomalies, (_, party, asked) =>
    anomalies.groups({ reasonTypes: 'reasonType' }, party, asked),
  ),
  'POST /vqr/api/v1/datalist/getSeverityIllegalList': answer(listOf('seriousLllegality')),
  'POST /vqr/api/v1/datalist/getTxTaxIllegalList': answer(listOf('taxViolations')),
  'POST /vqr/api/v1/datalist/getSimpleCancelList': answer(listOf('simpleNotice')),
  'POST /vqr/api/v1/datalist/getClearenceList': answer(listOf('liquidation')),
  'POST /vqr/api/v1/datalist/getEntMortList': answer(listOf('chattelMortgage')),
  'POST /vqr/api/v1/datalist/getStockAlterList': answer(pledges),
  'POST /vqr/api/v1/datalist/getStockAlterStarList': aboutParty((party, asked) =>
    pledges.buckets(Number(asked.selectType) === 1 ? 'type' : 'status', party, asked),
  ),
  'POST /vqr/api/v1/datalist/getTxTaxArrearAnnoList': answer(listOf('taxArrears'), summed('累计新发生欠税总金额')),
}
