/*
 * Lists the tour's visits to the detail pages of court records, to the case pages and to the
 * relationship page. `record` finds the page of a kind in `recordKinds` and opens a record of
 * `debtor`, while the case visits identify a case by a reference number. The last visits compare
 * `full` with `debtor`, or leave the second party empty to reach the view of the representative.
 */
import { recordKinds } from '@/config/recordKinds'
import { notable } from '../../../server/data/enterprises.ts'
import { casesOwnedBy, numberOf, type Case, type CourtKind } from '../../../server/data/risks/cases.ts'
import { recordId, recordsOf } from '../../../server/data/risks/riskRecords.ts'
import { full, line, type Text } from '../line'

const { debtor } = notable()

/** The index of the record that the tour opens, for kinds whose first record lacks a value or has one twice. */
const fuller: { [Kind in CourtKind]?: number } = { dishonestExecutor: 1, equityfreeze: 1, finalCase: 1 }

/**
 * The page is looked up while the list is built, but the record is looked up when the query is
 * called. For example, 'executor' has no entry in `fuller` and opens index 0, while 'finalCase'
 * opens index 1, so `debtor` needs at least two such records.
 */
function record(kind: CourtKind, ...shows: Text[]) {
  const query = () => ({ id: recordId(recordsOf(debtor, kind)[fuller[kind] ?? 0]), pid: debtor.pid })
  return line(recordKinds[kind].page!, { query, shows })
}

/**
 * A case has a number for each stage; the number of the first stage is the one passed on.
 */
const caseQuery = (suit: Case) => ({ pid: debtor.pid, referenceNo: numberOf(suit, suit.stages[0]) })
const longCase = () => caseQuery(casesOwnedBy(debtor)[0])
/**
 * Starts from a restriction record and goes to its case, so the case page has a restriction to
 * show.
 */
const restrictedEnterprise = () => caseQuery(recordsOf(debtor, 'restrictHighconsumption')[0].case)

const relation = 'pagesLaw/relationshipDetail/relationshipDetail'
const itsCase = '所属司法案件'

// prettier-ignore
export default [
  record('courtAnnouncement', '刊登版面', itsCase),
  record('deliveryAnnouncement', '发布日期', itsCase),
  record('opencourt', '排期日期', itsCase),
  record('filingInformation', '法官助理', itsCase),
  record('judgmentDocuments', '文书正文', '本院认为'),
  record('executor', '执行标的', itsCase),
  record('dishonestExecutor', '执行依据文号', itsCase),
  record('finalCase', '终本日期', itsCase),
  record('restrictHighconsumption', '限制消费令', itsCase),
  record('equityfreeze', '之一', itsCase),
  record('judicialAuction', '评估价'),
  line('pagesLaw/caseDetail/caseDetail', { query: longCase, shows: ['案件监控', '现已审理终结', '恢复执行', '之间的全部案件'] }),
  line('pagesLaw/caseDetail/caseDetail', { as: 'restricted enterprise', query: restrictedEnterprise, shows: '限制法定代表人' }),
  line('pagesLaw/allCase/allCase', { query: { pid: full.pid, riskId: debtor.pid }, shows: [/关联案件：\d+/, '主要案由为', '当事人：', /全部\d{4}/] }),
  line(relation, { query: { pid: full.pid, riskPid: debtor.pid }, shows: [/风险关系\d+条/, '个诉讼关系信息', '限制令对象'] }),
  line(relation, { as: 'representative', query: { pid: full.pid, riskPid: '' }, shows: [/风险关系\d+条/, '担任职务'] }),
]
