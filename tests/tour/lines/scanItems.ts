/*
 * Makes the tour's entries for the company pages that each show one kind of risk, change or past
 * record. `item` fills in the debtor company unless an entry names another.
 */
import { companies, notable } from '../../../server/data/enterprises.ts'
import { line, type Line } from '../line'

const { debtor } = notable()

/**
 * `about` also supplies the id and name in the query, so both speak of the same company. `more` is
 * spread last and can replace that query as a whole.
 */
const item = (page: string, riskType?: number, more: Partial<Line> = {}, about = debtor) =>
  line(`pagesScan/${page}`, { about, query: { pid: about.pid, entName: about.name, riskType }, ...more })
/**
 * Meant as `more` for `item`. With `notable().full` as `about`, the entry is about that company
 * while its query names the debtor. The risk type must be passed here again, because this query
 * replaces the one that `item` builds.
 */
const related = (riskType: number) => ({
  as: 'related',
  query: { pid: debtor.pid, entName: debtor.name, riskType, type: 2 },
})

// prettier-ignore
export default [
  item('changeList/judicialCases'),
  item('changeList/dishonestExecutor', 1002),
  item('changeList/restrictHighconsumption', 1003),
  item('changeList/executor', 1005),
  item('changeList/executor', 1005, related(1005), notable().full),
  item('changeList/finalCase', 1006),
  item('changeList/equityfreeze', 1007),
  item('changeList/judicialAuction', 1009),
  item('changeList/seriousLllegality', 1201),
  item('changeList/businessAnomaly', 1202),
  item('changeList/administrativePenalty', 1203),
  item('changeList/taxViolations', 1205),
  item('changeList/taxArrears', 1206),
  item('changeList/simpleNotice', 1302),
  item('changeList/chattelMortgage', 1304),
  item('changeList/equityPledge', 1306),
  item('changeList/equity', 1312),
  item('changeDetail/legalRepresentatChange', 1101),
  item('changeDetail/enterpriseTypeChange', 1102),
  item('changeDetail/actualControllChange', 1104),
  item('changeDetail/ultimateBeneChange', 1106),
  item('changeDetail/keyPersonChange', 1107),
  item('changeDetail/externalInvestChange', 1108, {}, companies()[0]),
  item('changeDetail/enterpriseNameChange', 1109),
  item('changeDetail/businessScopeChange', 1110),
  item('changeDetail/enterpriseAddressChange', 1111),
  item('changeDetail/shareholderChange', 1105),
  item('changeDetail/InvestChangeReduction', 1105),
  item('changeDetail/InvestChangeWithdraw', undefined, { shows: '4.6919%' }),
  item('changeDetail/busStatuChange', undefined, { shows: '2019-05-24' }),
  item('past/equityfreeze'),
  item('past/seriousLllegality'),
  item('past/businessAnomaly'),
  item('past/administrativePenalty'),
]
