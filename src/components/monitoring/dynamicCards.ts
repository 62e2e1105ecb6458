// The content of a monitoring event's card for each risk type, and the page that a tap on the card opens.
import type { Fields } from '@/components/records/fields'
import type { Figure } from '@/components/records/figure'
import { enterprise, inRed, inTenThousands, line, party } from '@/components/records/lines'
import { openRecord } from '@/components/risks/open'
import { findKind, recordKinds } from '@/config/recordKinds'
import { navigateTo, pageUrl, type Route } from '@/kit/pages'
import { isOfPerson, subjectIdOf, type RiskDynamic } from './dynamic'
import { always, apart, caseLine, change, dateToString, inBlue, linkedNames } from './dynamicLines'
import { partyBlock, plainNames, span, withUnit, type ChangeWords, type Subjects } from './dynamicLines'

/** A part of a card: lines with labels, a sentence that describes a change, or a grey remark. */
export type BodyPart = Figure[] | ChangeWords | string

/**
 * What `bodyOf` returns for a known risk type. The parts come from the table `bodies` and the page
 * from `targetOf`, so a card can have parts without having a page.
 */
interface DynamicBody {
  parts: BodyPart[]
  /** Opens the record that the card is about. On a card without `open`, a tap only marks the event as read. */
  open?: () => void
  /**
   * True if the card has `open`, except for type 1309, whose card can open a page but gets no
   * arrow.
   */
  arrow?: boolean
}

/**
 * Makes the parts of one card. `person` comes from `isOfPerson`, which `bodyOf` evaluates once for
 * the whole card.
 */
type PartsOf = (row: RiskDynamic, person: boolean) => BodyPart[]

/**
 * Turns a function that returns lines into one that returns parts: the lines [a, b] become the
 * single part [[a, b]]. Cards that mix lines with sentences or remarks build the outer array
 * themselves.
 */
const lines =
  (make: (row: RiskDynamic, person: boolean) => Figure[]): PartsOf =>
  (row, person) => [make(row, person)]

/** The line with the case number. The server sends an enterprise's case number in `caseName`. */
const ownNumber = (row: RiskDynamic, person: boolean, label = '案号') =>
  caseLine(label, person ? row.referenceNo : row.caseName, row)

/**
 * The look depends on the `pid` of the event, not on the subjects in the line: blue if the event
 * has one, grey if it is empty or missing.
 */
const restricted = (label: string, { pid }: RiskDynamic, subjects: Subjects) =>
  always(pid ? 'blue' : 'grey', linkedNames(label, subjects))

const changeOnly: PartsOf = row => [change(row)]
/**
 * A person's card shows just the message. Type 1101 doesn't use this, because its card for a
 * person also has the time of the change.
 */
const changeOrMessage: PartsOf = (row, person) => [person ? [line('变更内容', row.altMsg)] : change(row)]

/**
 * The keys must equal `altItem` exactly. Any other text, such as "注册资本变更", finds no verb, and the
 * card then shows the two amounts with nothing between them.
 */
const capitalVerbs: Record<string, string | undefined> = { 注册资本增加: '增加到', 注册资本减少: '减少到' }

/** A line with the names of shareholders. Some lists of shareholders have the name in `stockholderName`. */
function holders(label: string, rows?: Fields<'invName' | 'stockholderName'>[] | null) {
  // `??` moves on to `stockholderName` only if `invName` is null or undefined. An empty `invName`
  // is kept and shows as a dash, so the names "甲" and "" give "甲,-".
  const names = rows?.map(({ invName, stockholderName }) => invName ?? stockholderName)
  // The empty last argument leaves the line blank if there are no names, where `plainNames` would
  // otherwise show a dash.
  return inBlue(plainNames(label, names, ''))
}

/**
 * Serves the cards of persons for types 1107 and 1108. The ratios 51 and 30 become "51%" and
 * "30%", and a missing ratio becomes a dash.
 */
const shareRatios = (row: RiskDynamic) => [
  { ...line('变更企业', row.entName), cut: true },
  withUnit('变更前', row.beforeShareRatio, '%'),
  withUnit('变更后', row.afterShareRatio, '%'),
]

/**
 * `entName` is the one inside `investmentBO`, not the event's own. The caller passes an empty
 * object if the event has no `investmentBO`, and each line then shows a dash.
 */
const investment = ({ entName, amount, insto, legalPersonDesc, regCap }: NonNullable<RiskDynamic['investmentBO']>) => [
  line('投资企业', entName),
  withUnit('持股数额', amount, '万元'),
  withUnit('持股比例', insto, '%'),
  inBlue(line('法定代表人', legalPersonDesc)),
  line('注册资本', regCap),
]

function mortgagors(row: RiskDynamic) {
  const names = apart(linkedNames('抵押人', row.associatedSubject3))
  // On an event without a `pid`, the links take the colour of the text around them. `apart` has
  // already run, so in both cases a line with links keeps its taps to itself.
  return row.pid ? names : always('plain', names)
}

/**
 * "至" appears only between two dates; otherwise a dash stands in its place. An end alone gives
 * "-止", a start alone "起-", and neither gives "-". `span` differs, as it puts a dash for each
 * missing date.
 */
const debtTerm = ({ startDateTime: from, endDateTime: to }: RiskDynamic) =>
  line('债务人履行债务期限', `${from || ''}${from && to ? '至' : '-'}${to || ''}`)

/**
 * The event doesn't say what the pledgor is, so the ids decide: if `pledgorPid` equals the event's
 * `personId`, the name links to a person, otherwise to an enterprise.
 */
const pledgor = ({ pledgor: name, pledgorPid: pid, personId }: RiskDynamic) =>
  party('出质人', { name, pid }, pid === personId ? 'person' : 'enterprise')

/**
 * The server reuses fields across types, so a field has no fixed meaning: `caseName` is a title in
 * 1009, a document number in 1203 and a product name in 1312. Check the type before copying a line
 * to another card. A type without an entry here has no body and no page.
 */
const bodies: Record<string, PartsOf | undefined> = {
  /* 失信被执行人 */ 1002: lines((row, person) => [
    caseLine('案号', row.referenceNo, row),
    line('履行情况', row.enfStatus),
    line('失信行为', person ? row.enfSituation : row.illegalAction),
    line('发布日期', row.pubLocalDate),
  ]),
  /* 限制高消费 */ 1003: lines((row, person) => [
    ownNumber(row, person),
    restricted('限消令对象', row, row.associatedSubject2),
    person ? line('关联对象', row.personName) : plainNames('关联对象', row.person),
    restricted('申请人', row, row.associatedSubject),
    line('立案日期', row.filedDateTime),
    line('发布日期', row.pubLocalDate),
  ]),
  /* 被执行人 */ 1005: lines(row => [
    caseLine('案号', row.referenceNo, row),
    inRed(line('执行标的（元）', row.enfObject)),
    line('立案日期', row.filedDateTime),
  ]),
  /* 终本案件 */ 1006: lines(row => [
    caseLine('案号', row.referenceNo, row),
    inRed(line('未履行金额（元）', row.unPerFormPart)),
    inRed(line('执行标的（元）', row.enfObject)),
    line('立案日期', row.filedDateTime),
  ]),
  /* 股权冻结 */ 1007: lines(({ executeNo, caseName, inv, froAm, startDateTime, endDateTime }, person) => [
    { ...inBlue(line('执行通知书文号', person ? executeNo : caseName, '')), cut: true },
    line('被执行人', inv),
    inRed(line('冻结权益数额', inTenThousands(froAm, '万元人民币'))),
    startDateTime || endDateTime ? span('冻结期间', startDateTime, '到', endDateTime) : line('冻结期间', ''),
  ]),
  /* 司法拍卖 */ 1009: lines(row => [
    line('标题', row.caseName),
    inRed(line('起拍价（元）', row.price)),
    span('拍卖时间', dateToString(row.startDate), '到', dateToString(row.endDate)),
  ]),
  /* 裁判文书 */ 1010: lines(row => [
    line('案号', row.referenceNo),
    line('案由', row.brief),
    partyBlock(row),
    always('plain', caseLine('裁判日期', row.refereeDateTime, row)),
  ]),
  /* 立案信息 */ 1011: lines((row, person) => [
    ownNumber(row, person, '标题'),
    partyBlock(row),
    line('案由', row.brief),
    line('立案日期', row.filedDateTime),
  ]),
  /* 开庭公告 */ 1013: lines((row, person) => [
    line('开庭时间', person ? row.courtDate : row.issueDateTime),
    ownNumber(row, person),
    line('案由', row.brief),
    partyBlock(row),
    line('法院', row.court),
  ]),
  /* 法院公告 */ 1014: lines((row, person) => [
    ownNumber(row, person),
    partyBlock(row),
    line('案由', row.brief),
    line('刊登日期', row.issueDateTime),
  ]),
  /* 送达公告 */ 1015: lines((row, person) => [
    ownNumber(row, person),
    partyBlock(row, false),
    line('案由', row.brief),
    line('发布日期', person ? row.issueDateTime : row.pubLocalDate),
  ]),

  /* 法定代表人变更 */ 1101: (row, person) => [
    person ? [line('变更内容', row.altMsg), line('变更时间', row.altTime)] : change(row),
  ],
  /* 企业类型变更 */ 1102: changeOnly,
  /* 注册资本变更 */ 1103: row => [change(row, { verb: capitalVerbs[row.altItem!] ?? '', red: true })],
  /* 实际控制人变更 */ 1104: changeOrMessage,
  /* 股东变更 */ 1105: row => [
    [holders('股份下降', row.downStock), holders('股份上升', row.riseStock), holders('新增', row.addStockholder)],
    change(row),
    [holders('退出', row.quitStockholder)],
    change(row, { lead: '大股东从' }),
  ],
  /* 最终受益人变更 */ 1106: changeOrMessage,
  /* 主要人员变更 */ 1107: (row, person) =>
    person
      ? [shareRatios(row)]
      : [[line('职务调整', row.brief), inBlue(line('退出企业', row.referenceNo))], row.associatedChange ?? ''],
  /* 对外投资变更 */ 1108: lines((row, person) => (person ? shareRatios(row) : investment(row.investmentBO ?? {}))),
  /* 企业名称变更 */ 1109: changeOnly,
  /* 经营范围变更 */ 1110: changeOnly,
  /* 企业地址变更 */ 1111: changeOnly,

  /* 严重违法 */ 1201: lines(row => [line('列入日期', row.abnormalDateTime), line('作出决定机关（列入）', row.decOrg)]),
  /* 经营异常 */ 1202: lines(row => [line('列入日期', row.abnormalDateTime), line('列入原因', row.speReason)]),
  /* 行政处罚 */ 1203: lines(row => [
    line('处罚日期', row.penaltyDateTime),
    line('决定书文号', row.caseName),
    line('违法事实', row.illegalAction),
    inRed(line('处罚金额（元）', row.unPerFormPart)),
  ]),
  // The record's page shows this date too.
  /* 税收违法 */ 1205: lines(row => [line('发布日期', row.pubLocalDate), line('案件性质', row.brief)]),
  /* 欠税公告 */ 1206: lines(row => [
    line('发布日期', row.pubLocalDate),
    line('欠税税种', row.taxType),
    inRed(line('欠税金额（元）', row.totalAmount)),
  ]),
  /* 抽查检查 */ 1208: lines(row => [
    line('日期', row.pubLocalDate),
    line('结果', row.judgeResult),
    line('抽查实施机关', row.authOrg),
  ]),
  /* 双随机抽查 */ 1209: lines(row => [
    line('完成日期', row.pubLocalDate),
    line('任务编号', row.caseName),
    line('任务名称', row.brief),
    line('抽查机关', row.authOrg),
  ]),

  /* 简易注销 */ 1302: lines(row => [
    span('公告期', row.formatStartTime, '-', row.formatEndTime),
    line('工商登记机关', row.regOrgDesc),
  ]),
  /* 动产抵押 */ 1304: lines(row => [
    line('登记日期', row.equPleDateTime),
    mortgagors(row),
    plainNames(
      '抵押权人',
      row.associatedSubject?.map(({ entName }) => entName),
    ),
    inRed(line('被担保债权数额', inTenThousands(row.priClaSecAm, `万${row.regCapCurCn || '元'}`))),
    debtTerm(row),
  ]),
  /* 股权出质 */ 1306: lines(row => [
    line('登记日期', row.equPleDateTime),
    apart(pledgor(row)),
    apart(enterprise('质权人', row.impOrg, row.impPid)),
    inRed(line('出质股权数额', inTenThousands(row.impAm, row.regCapCurCn))),
  ]),
  /* 知识产权出质 */ 1309: lines(row => [
    line('名称', row.caseName),
    line('出质登记号', row.regOrgDesc),
    line('出质知产类型', row.priClaSecType),
    pledgor(row),
    enterprise('质权人', row.impOrg, row.impPid),
    line('公告日期', row.equPleDateTime),
    span('出质期限', row.startDateTime, '至', row.endDateTime),
  ]),
  /* 融资动态 */ 1312: lines(row => [
    always('blue', inBlue(line('产品名称', row.caseName))),
    always('grey', line('投资方', row.content)),
    line('融资轮次', row.court),
    inRed(line('融资金额', row.title)),
  ]),
  /* 经营状态变更 */ 1313: changeOnly,
  /* 企业公告 */ 1314: lines(row => [line('公告名称', row.caseName), line('公告日期', row.pubLocalDate)]),
}

/** The risk types whose cards open the page "工商详情", each with the value of that page's parameter `index`. */
const changePages: Record<string, number | undefined> = { 1101: 1, 1102: 2, 1103: 3, 1109: 9, 1110: 10, 1111: 11 }

/**
 * Looked up by the text in `priClaSecType`. Other kinds of rights, such as "著作权", have no page.
 */
const pledgedPages: Record<string, Route | undefined> = {
  专利: 'pagesIntelle/patentdetail/detail',
  商标: 'pagesIntelle/appbrand/detail',
}

/**
 * The address is built at the tap and not when the card is made, which matters for the change
 * pages, whose address holds the whole event.
 */
const opening = (page: Route, query: object) => () => void navigateTo(pageUrl(page, query))

/**
 * Finds what a tap on the card does. The rules run from general to special and the first match
 * wins: record kinds, pages of changes, then types 1312 and 1309.
 */
function targetOf(row: RiskDynamic, code: string) {
  const pid = subjectIdOf(row)
  const kind = findKind('scan', code)
  // A kind without a `page` ends the search here with a falsy value, so the later rules can't give
  // its card a page.
  if (kind)
    return recordKinds[kind].page && (() => openRecord(kind, { id: row.detailId, pid, person: isOfPerson(row) }))
  // This tests for a truthy index, which works because the indexes start at 1. An index of 0 would
  // count as no page.
  if (changePages[code])
    return opening('pagesTrends/businessDetail/businessDetail', { index: changePages[code], item: row })
  // Without a `planNo`, the code goes on to the next rule, which asks for type 1309, and so ends
  // with undefined.
  if (code === '1312' && row.planNo) return opening('pagesDevelop/business/detail', { projectId: row.planNo, pid })
  // Needs the type, a registration number and a known kind of right. With "专利" and the number "N",
  // the tap opens the patent page with `applyNo=N`.
  const pledged = code === '1309' && row.regOrgDesc && pledgedPages[row.priClaSecType ?? '']
  return pledged ? opening(pledged, { applyNo: row.regOrgDesc }) : undefined
}

/**
 * The content of a monitoring event's card, below its head with name, grade and date. Undefined for an unknown risk
 * type, whose card has only the head.
 */
export function bodyOf(row: RiskDynamic): DynamicBody | undefined {
  // `riskType` can be a number or a string, so 1002 and "1002" must become the same key. A missing
  // type becomes "undefined", which has no entry.
  const code = String(row.riskType)
  const parts = bodies[code]?.(row, isOfPerson(row))
  // Without parts there is no page either, even if `targetOf` would find one for the type.
  const open = parts && targetOf(row, code)
  return parts && { parts, open, arrow: Boolean(open) && code !== '1309' }
}
