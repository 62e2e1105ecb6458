/*
 * Makes the tour's entries for the risk scan of a person: the scan with its tabs, the longer
 * lists, and the pages for single kinds of risk or change. Two people share the work, because the
 * expected texts need different data. The scan entries pass the person as `person`, while those
 * made by `item` put the id and name into the query.
 */
import { notable } from '../../../server/data/enterprises.ts'
import { representativeOf } from '../../../server/data/parties.ts'
import { everybody } from '../../../server/data/people.ts'
import { line, type Line } from '../line'

const owing = representativeOf(notable().debtor)!
/**
 * Stands in the scan entries whose texts concern linked companies, in both `scanListMore` entries
 * and in `externalInvestChange`.
 */
const [busy] = everybody()
const pages = 'pagesCheckPersonnel/pagesRiskScan'
const scan = `${pages}/scanInfo/scanInfo`
/**
 * Needs a digit right after the words, so a heading such as "共3条关联企业自身风险信息" doesn't match.
 */
const counted = /自身风险\d+/

/**
 * The person's id is sent as `pid` and the name as `entName`. `more` is spread last, so a `query`
 * in it would replace this one as a whole. To name another person, `more` has to be filled first,
 * as in `item(page, 1108, {}, busy)`.
 */
const item = (page: string, riskType?: number, more: Partial<Line> = {}, { personId, name } = owing) =>
  line(`${pages}/${page}`, { query: { pid: personId, entName: name, FirstCode: 'E', riskType }, ...more })

// prettier-ignore
export default [
  line(scan, { person: owing, query: { hasLvli: 2 }, shows: [counted, /重要风险概述\d+/, '列为被执行人'] }),
  line(`${scan}?activeKey=1`, { person: busy, shows: [counted, /重要风险概述\d+/, /共\d+条关联企业自身风险信息/] }),
  line(`${scan}?activeKey=1`, { person: busy, taps: ['按关联方'], shows: /中风险\d+/ }),
  line(`${scan}?activeKey=2`, { person: owing, shows: /共\d+条历史风险信息/ }),
  line(`${scan}?activeKey=3`, { person: owing, shows: [/共\d+条当前人员提示信息/, '融资动态'] }),
  line(`${scan}?activeKey=3`, { person: busy, taps: ['关联企业'], shows: '持股比例' }),
  line(`${scan}?activeKey=4`, { person: busy, shows: [/共\d+条关联企业敏感舆情信息/, '关联方：'] }),
  line(`${pages}/scanListMore/scanListMore`, { query: { personId: busy.personId, secondRiskType: 1005, riskLevel: 2, scanNum: 1 }, shows: '列为被执行人' }),
  line(`${pages}/scanListMore/scanListPage`, { query: { personId: busy.personId }, shows: /中风险\d+/ }),
  line('pagesCheckPersonnel/riskScan/index', { shows: /共\d{3,}条自身风险信息/ }),
  item('changeList/judicialCases'),
  item('changeList/dishonestExecutor', 1002),
  item('changeList/restrictHighconsumption', 1003),
  item('changeList/executor', 1005),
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
  item('changeDetail/externalInvestChange', 1108, {}, busy),
  item('changeDetail/enterpriseNameChange', 1109),
  item('changeDetail/businessScopeChange', 1110),
  item('changeDetail/enterpriseAddressChange', 1111),
  item('changeDetail/shareholderChange', 1105),
  item('changeDetail/InvestChangeReduction', 1105),
  item('changeDetail/InvestChangeWithdraw', undefined, { shows: '4.6919%' }),
  item('changeDetail/busStatuChange', undefined, { shows: '2019-05-24' }),
]
