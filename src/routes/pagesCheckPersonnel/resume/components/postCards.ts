// The cards of risks in the analysis of a person's post in an enterprise (任职分析). Each type of risk (`riskType`) has its
// own kind of card. `pid` is the id of the enterprise.
import { $routes } from '@/common/taps/profiles'
import type { Card } from '@/components/records/card'
import type { Fields } from '@/components/records/fields'
import type { Figure } from '@/components/records/figure'
import {
  amount,
  enterprise,
  frozenAmount,
  inRed,
  inTenThousands,
  line,
  party,
  period,
} from '@/components/records/lines'
import type { NameKey } from '@/components/records/parties'
import { stagedCaseCard } from '@/components/risks/caseCard'
import { caseTitle } from '@/components/risks/caseNumber'
import type { ListRecord } from '@/components/risks/listCards'
import { openRecord } from '@/components/risks/open'
import { findKind, recordKinds } from '@/config/recordKinds'

/**
 * The fields added to `ListRecord` are read by the cards 14, 15, 16 and 18.
 */
type Row = ListRecord &
  Fields<'insDate' | 'insTypeCn' | 'insResCn' | 'insAuthCn' | 'insAuth' | 'annoResult'> &
  Fields<'raninsTaskId' | 'raninsTaskName' | 'raninsTypeName' | 'raninsPlanId' | 'raninsPlaneName'> &
  Fields<'tmName' | 'tmRegNo' | 'kind' | 'impOrgPid' | 'pleRegPerFrom' | 'pleRegPerTo'>
/**
 * `pid` is the enterprise whose posts are analysed. `row.pid` can be someone else's id: in
 * `debtor` it belongs to the debtor.
 */
type PostCard = (row: Row, pid: string) => Card

/**
 * A line with the name of an enterprise or person. A tap on the name opens the profile. If `key.pid` or `key.isCompany`
 * is missing, the server looks for a person with the name `lookedUp` in the enterprise `pid`.
 */
function named(label: string, key: NameKey, pid: string, lookedUp = key.name): Figure {
  // Both values are needed to open a profile directly: the id alone doesn't tell an enterprise
  // from a person.
  if (key.pid && key.isCompany) return party(label, key, 'text')
  // The name is still shown if there is nothing to look up, but then it has no link. `pid` is the
  // enterprise to search in, not the missing id of the party.
  return {
    ...line(label, key.name),
    link: lookedUp ? () => void $routes.navigateToPersonDetail(lookedUp, pid) : undefined,
  }
}

/**
 * The name to look up is passed separately, because card 5 can show two names joined by a space,
 * which would match nobody. `enfName` is preferred, and `person` is used if it is empty.
 */
const debtor = (row: Row, name: NameKey['name'], pid: string) =>
  named('被执行人', { name, pid: row.pid, isCompany: row.isCompany }, pid, row.enfName || row.person)

/**
 * The enterprise's id replaces the row's own `pid`. The types 2, 8 and 9 share this card.
 */
const judicialCase: PostCard = (row, pid) => stagedCaseCard({ ...row, pid })

/**
 * The types 6 and 17 share this card. The amount is given in units of ten thousand, so an `impAm`
 * of 1234.5 is shown as "1,234.5万元".
 */
const pledge: PostCard = (row, pid) => ({
  lines: [
    named('出质人', { name: row.pledgor, pid: row.pledgorPid, isCompany: row.isCompany }, pid),
    enterprise('质权人', row.impOrg, row.impPid),
    inRed(amount('出质股权数额', inTenThousands(row.impAm, row.regCapCurCn))),
    line('登记日期', row.equPleDate),
  ],
})

/**
 * The keys are the values of `riskType`, and the order of `lines` is the order on the card. In
 * card 5, the set removes a repeated name: 张三 and 张三 give "张三", but 张三 and 星河公司 give "张三 星河公司".
 * Card 12 shows `illegalAction` only if it isn't a number: "12345" is replaced by an empty text,
 * which appears as "-", while "虚假宣传" is kept. Card 16 puts "-" in place of each missing date, so
 * one known date is still shown.
 */
const cards: Record<number, PostCard | undefined> = {
  /* 限制高消费 */ 1: (row, pid) => ({
    ...caseTitle(row.referenceNo, pid),
    lines: [
      party('限消令对象', row.nameKeyInfo, 'enterprise'),
      named('关联对象', { name: row.person }, pid),
      party('申请人', row.sqrInfo, 'enterprise'),
      inRed(amount('涉案金额', row.enfObject)),
      line('执行法院', row.court),
      line('立案日期', row.filingDate),
      line('发布日期', row.pubDate),
    ],
  }),
  /* 司法案件 */ 2: judicialCase,
  /* 被执行人 */ 3: (row, pid) => ({
    ...caseTitle(row.referenceNo, pid, ''),
    lines: [
      debtor(row, row.person || row.enfName, pid),
      inRed(amount('执行标的', row.enfObject)),
      line('执行法院', row.court),
      line('立案日期', row.filingDate),
    ],
  }),
  /* 失信被执行人 */ 4: (row, pid) => ({
    ...caseTitle(row.referenceNo, pid, ''),
    lines: [
      inRed(line('涉案金额（元）', row.amount)),
      line('执行法院', row.court),
      line('失信行为', row.enfSituation),
      line('立案日期', row.filingDate),
      line('发布日期', row.pubDate),
    ],
  }),
  /* 终本案件 */ 5: (row, pid) => ({
    ...caseTitle(row.referenceNo, pid),
    lines: [
      debtor(row, [...new Set([row.person, row.enfName])].filter(Boolean).join(' '), pid),
      inRed(amount('执行标的（元）', row.enfObject)),
      inRed(amount('未履行金额（元）', row.unperformPart)),
      line('执行法院', row.court),
      line('立案日期', row.filingDate),
      line('终本日期', row.endDate),
    ],
  }),
  /* 股权出质 */ 6: pledge,
  /* 股权冻结 */ 7: (row, pid) => ({
    ...caseTitle(row.executeNo, pid, ''),
    lines: [
      named('被执行人', { name: row.inv, pid: row.invId, isCompany: row.isCompany }, pid),
      inRed(frozenAmount('股权数额', row.froAm)),
      line('执行法院', row.froAuth),
      line('类型/状态', row.froStateCn),
      period('冻结起止日期', row.froFromDate, row.froToDate),
      line('公示日期', row.publicDate),
    ],
  }),
  /* 司法案件 */ 8: judicialCase,
  /* 司法案件 */ 9: judicialCase,
  /* 严重违法 */ 10: row => ({
    lines: [line('列入日期', row.abnTime), line('作出决定机关（列入）', row.decOrg), line('列入原因', row.speReason)],
  }),
  /* 经营异常 */ 11: row => ({
    lines: [
      line('列入日期', row.abnormalDate),
      line('作出决定机关(列入)', row.decOrg),
      line('列入原因', row.speReason),
    ],
  }),
  /* 行政处罚 */ 12: row => ({
    lines: [
      line('处罚日期', row.penaltyDate),
      line('决定书文号', row.penaltyNo),
      line('违法事实', Number.isNaN(Number(row.illegalAction)) ? row.illegalAction : ''),
      inRed(line('处罚金额（元）', row.forfeit)),
    ],
  }),
  /* 欠税公告 */ 13: row => ({
    lines: [
      line('发布日期', row.pubDate),
      line('欠税税种', row.taxType),
      inRed(line('欠税金额（元）', row.totalAmount)),
    ],
  }),
  /* 抽查检查 */ 14: row => ({
    lines: [
      line('日期', row.insDate),
      line('类型', row.insTypeCn),
      line('结果', row.insResCn),
      line('抽查实施机关', row.insAuthCn),
    ],
  }),
  /* 双随机抽查 */ 15: row => ({
    lines: [
      line('完成日期', row.insDate),
      line('任务编号', row.raninsTaskId),
      line('任务名称', row.raninsTaskName),
      line('抽查机关', row.insAuth),
      line('抽查类型', row.raninsTypeName),
      line('计划编号', row.raninsPlanId),
      line('计划名称', row.raninsPlaneName),
    ],
  }),
  /* 简易注销 */ 16: row => ({
    lines: [
      line('公告日期', `${row.noticeFromDate || '-'} - ${row.noticeToDate || '-'}`),
      enterprise('企业名称', row.entName, row.pid),
      line('注销结果', row.annoResult),
      line('工商登记机关', row.regOrgDesc),
    ],
  }),
  /* 股权出质 */ 17: pledge,
  /* 知识产权出质 */ 18: row => ({
    lines: [
      line('名称', row.tmName),
      line('出质登记号', row.tmRegNo),
      line('出质知产类型', row.kind),
      enterprise('出质人', row.pledgor, row.pledgorPid),
      enterprise('质权人', row.impOrg, row.impOrgPid),
      line('公告日期', row.publicDate),
      period('出质期限', row.pleRegPerFrom, row.pleRegPerTo),
    ],
  }),
}

/** The card of a record. It opens the record's page if its type has one. A card of an unknown type has no lines. */
export function postCard(riskType: number, row: Row, pid: string): Card {
  // `findKind` translates the number, which counts only within the "job" list, into a key of
  // `recordKinds`. Types without a kind still get their lines from `cards`.
  const kind = findKind('job', riskType)
  // The record is looked up by its own id together with the enterprise's `pid`, not `row.pid`.
  const open = () => openRecord(kind, { id: row.id, pid, person: true })
  // The order matters: what the type's own card returns comes last and replaces the defaults. That
  // is how a judicial case decides for itself whether it opens, which depends on its case number.
  // For an unknown type, the optional call gives undefined, spreading that adds nothing, and the
  // empty `lines` remain.
  return { open: kind && recordKinds[kind].page && open, lines: [], ...cards[riskType]?.(row, pid) }
}
