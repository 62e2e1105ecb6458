// The cards of the records that the risk search finds. Their amounts, in fields such as `enfObjectBl`, are shown with
// `figure`, because `line` would show 0 as "-".
import { enterpriseFrom } from '@/common/subject/enterprise'
import { removeEm } from '@/common/text/values'
import { openDimension } from '@/components/dimensions/open'
import type { Card } from '@/components/records/card'
import type { Fields } from '@/components/records/fields'
import { figure, type Figure } from '@/components/records/figure'
import { alwaysWithUnit, enterprise, folded, line, parties } from '@/components/records/lines'
import type { Parties } from '@/components/records/parties'
import type { IndexRecord } from '@/components/risks/indexRecord'
import { openRecord } from '@/components/risks/open'
import { fromEntities, type Entity, type EntityGroups } from '@/components/risks/partyRoles'
import { dimensions, findDimensionPage } from '@/config/dimensions'
import { findKind, recordKinds, type RecordKind } from '@/config/recordKinds'

type Amount = number | string

/** A record that the search has found. Each kind of record has only some of these fields. */
export type RiskHit = IndexRecord &
  Fields<'title' | 'content' | 'subtitle' | 'enfStatus' | 'enfNo' | 'leaderName' | 'memName' | 'priClaSecType'> &
  Fields<'enfObjectBl' | 'unPerFormPartBl' | 'priceBl' | 'froAmBl' | 'totalAmountBl' | 'currentAmount', Amount> &
  Fields<'priClaSecAmBl' | 'impAmBl' | 'id' | 'riskType', Amount> &
  Fields<'litigationType' | 'status', number> &
  Fields<'searchPid' | 'partyName', string[]> &
  Fields<'associatedSubject2' | 'associatedSubject3', Entity[]> & { partiesEntityList?: EntityGroups }
/**
 * `linesOf` is keyed by this type, so the compiler demands lines for every kind except
 * `judicialCases`.
 */
type SearchedKind = Exclude<RecordKind, 'judicialCases'>
type Look = Omit<Parties, 'groups'>

// prettier-ignore
const litigationTypes = [
  '其他', '管辖案件', '刑事案件', '民事案件', '行政案件', '执行类案件', '国家赔偿与司法救助案件', '区际司法协助案件', '国际司法协助案件', '非诉保全审查案件',
]
/**
 * The position is the status code, so the order matters: 1 gives "有效" and 3 gives "其他". Position 0
 * is blank and also serves hits without a status.
 */
const states = ['', '有效', '无效', '其他']

/**
 * Shows all parties at once, without a way to fold them.
 */
const whole: Look = { fold: 'none' }
const foldedWhole: Look = { texts: { expandText: '展开全部', foldText: '收起全部' } }
/**
 * Adds a height limit to the folding labels. It is used when there are more than two related
 * subjects.
 */
const afterTwo: Look = { ...foldedWhole, heights: { max: 100 } }

/**
 * `dashed` comes after the spread, so a look can't switch it off.
 */
const partiesOf = (hit: RiskHit, look = whole) =>
  parties('当事人', fromEntities(hit.partiesEntityList, { otherwise: 'enterprise' }), { ...look, dashed: true })

/** The names of parties, one below the other. A tap on a name opens the profile. */
function subjects(label: string, list: Entity[] | null | undefined, none = '-', look = whole) {
  // The flat list is wrapped as a single group, because `fromEntities` expects the grouped form in
  // which the parties of a case arrive.
  const groups = fromEntities([{ partiesEpEntEntities: list }], { otherwise: 'enterprise' })
  return groups.length ? parties(label, groups, look) : line(label, null, none)
}

/**
 * Works on copies, so the entities in the hit keep their marked names. A missing name becomes an
 * empty text, and a missing list stays missing.
 */
const unmarked = (list?: Entity[] | null) =>
  list?.map(entity => ({ ...entity, entName: removeEm(entity.entName ?? '') }))

/**
 * Each missing date is shown as "-" on its own side, and `end` is added even then. With only the
 * start 2025-01-02 and the end "止", the text is "2025-01-02 至 -止".
 */
const span = (label: string, hit: RiskHit, between = ' 至 ', end = '') =>
  line(label, `${hit.startDateTime || '-'}${between}${hit.endDateTime || '-'}${end}`)

/**
 * These small helpers keep label and field the same in all kinds that show them. Kinds that need
 * another label for the same field call `line` themselves.
 */
const number = (hit: RiskHit) => line('案号', hit.referenceNo)
const cause = (hit: RiskHit) => line('案由', hit.brief)
const court = (hit: RiskHit) => line('执行法院', hit.court)
const filed = (hit: RiskHit) => line('立案日期', hit.filedDateTime)
const published = (hit: RiskHit) => line('发布日期', hit.pubLocalDate)
/**
 * A missing status is read as 0 and gives a blank text. A code beyond the list, such as 4, finds
 * nothing and falls back to the blank text too.
 */
const registered = (hit: RiskHit) => [line('登记日期', hit.equPleDateTime), line('状态', states[hit.status ?? 0], '')]

/**
 * Shared by the two kinds that record an entry in a list, so a change here affects both.
 */
const listing = (hit: RiskHit) => [
  line('列入原因', hit.speReason),
  line('作出决定机关（列入）', hit.decOrg),
  line('列入日期', hit.abnormalDateTime),
]

/**
 * The lines appear on the card in the order given here. Any field of a hit may be missing, so each
 * function has to work with a hit that has only its type.
 */
const linesOf: Record<SearchedKind, (hit: RiskHit) => Figure[]> = {
  // 0 is a real type, "其他", so a missing type is looked up at -1, which finds nothing and leaves
  // the text blank. The same happens to 10, because the list ends at 9.
  judgmentDocuments: hit => [
    line('案件类型', litigationTypes[hit.litigationType ?? -1], ''),
    cause(hit),
    published(hit),
  ],
  executor: hit => [number(hit), figure('执行标的', hit.enfObjectBl), court(hit), filed(hit)],
  dishonestExecutor: hit => [
    number(hit),
    court(hit),
    line('履行情况', hit.enfStatus),
    line('执行依据文号', hit.enfNo),
    filed(hit),
    published(hit),
  ],
  // The same field has different meanings in different kinds: `court` is the announcer here, and
  // the disposing unit in an auction.
  courtAnnouncement: hit => [
    partiesOf(hit),
    line('公告类型', hit.title),
    cause(hit),
    line('公告人', hit.court),
    line('刊登日期', hit.issueDateTime),
  ],
  judicialAuction: hit => [
    figure('起拍价', hit.priceBl),
    line('处置单位', hit.court, ''),
    span('拍卖时间', hit, ' 至 ', '止'),
  ],
  opencourt: hit => [line('开庭时间', hit.issueDateTime), cause(hit), partiesOf(hit), line('法院', hit.court)],
  // The names are joined with line breaks, one per row. The tone is set after the spread, to
  // colour the whole line.
  restrictHighconsumption: hit => [
    { ...line('限消令对象', hit.partyName?.join('\n')), tone: 'theme' },
    line('关联对象', hit.person?.join('\n')),
    subjects('申请人', hit.associatedSubject, ''),
    filed(hit),
    published(hit),
  ],
  filingInformation: hit => [filed(hit), partiesOf(hit)],
  // With up to two related subjects all are shown, and from three on the list is limited in
  // height. A missing list counts as zero subjects.
  deliveryAnnouncement: hit => [
    line('法院名称', hit.court),
    cause(hit),
    folded('公告摘要', hit.content),
    partiesOf(hit, foldedWhole),
    subjects('关联主体', hit.associatedSubject, '', (hit.associatedSubject ?? []).length > 2 ? afterTwo : whole),
  ],
  liquidation: hit => [line('清算组负责人', hit.leaderName), line('清算组成员', hit.memName)],
  // The publication line is copied to drop its colon for this kind only; the helper stays
  // unchanged for the others.
  taxViolations: hit => [
    line('案件性质', hit.brief),
    folded('违法事实', hit.illegalAction),
    folded('处罚情况', hit.judgeResult),
    line('所属税务机关', hit.authOrg),
    { ...published(hit), noColon: true },
  ],
  seriousLllegality: listing,
  businessAnomaly: listing,
  // The end date of the hit is the day on which the enforcement was closed, not the end of a
  // period.
  finalCase: hit => [
    number(hit),
    figure('执行标的（元）', hit.enfObjectBl),
    figure('未履行金额（元）', hit.unPerFormPartBl),
    court(hit),
    filed(hit),
    line('终本日期', hit.endDateTime),
  ],
  taxArrears: hit => [
    line('欠税税种', hit.taxType),
    figure('欠税余额（元）', hit.totalAmountBl),
    figure('当前新发生的欠税余额（元）', hit.currentAmount),
    line('发布单位', hit.authOrg),
    published(hit),
  ],
  // The unit stays even without an amount, so an empty hit shows "-万元人民币".
  equityfreeze: hit => [
    subjects('被执行人', hit.associatedSubject, ''),
    alwaysWithUnit('被执行人持有股权、其他投资权益数额', hit.froAmBl, '万元人民币'),
    line('状态', hit.froStateCn),
    court(hit),
    span('冻结起止日期', hit),
    line('公示日期', hit.issueDateTime),
  ],
  simpleNotice: hit => [
    line('登记机关', hit.regOrgDesc),
    span('公告期', hit, ' - '),
    line('公告申请日期', hit.pubLocalDate),
  ],
  // The numbers in the field names don't follow the order on the card: 3 holds the mortgagors, the
  // field without a number the mortgagees, and 2 the owners or users.
  chattelMortgage: hit => [
    subjects('抵押人', hit.associatedSubject3),
    subjects('抵押权人', hit.associatedSubject),
    subjects('所有权或使用权归属', hit.associatedSubject2),
    span('债务人履行债务期限', hit),
    line('被担保主债权种类', hit.priClaSecType),
    figure('被担保主债权数额', hit.priClaSecAmBl),
    ...registered(hit),
  ],
  // Both parties come as a name and an id in separate fields, not as a list of entities, so
  // `subjects` can't be used.
  equityPledge: hit => [
    enterprise('出质人', hit.pledgor, hit.pledgorPid),
    enterprise('质权人', hit.impOrg, hit.impPid),
    alwaysWithUnit('出质股权数额', hit.impAmBl, '元'),
    ...registered(hit),
  ],
  // General fields are reused here: `taxType` holds the type of the inspection and `judgeResult`
  // its result.
  spotCheck: hit => [
    line('检查实施机关', hit.authOrg),
    line('结果', hit.judgeResult),
    line('类型', hit.taxType),
    line('日期', hit.pubLocalDate),
  ],
  // A missing list shows "-", whereas a list that is present but empty leaves the text blank.
  randomCheck: hit => [
    line('任务名称', hit.brief),
    subjects('被抽查企业名称', hit.associatedSubject, hit.associatedSubject ? '' : '-'),
    line('抽查机关', hit.authOrg),
    line('完成日期', hit.pubLocalDate),
  ],
  // The names of these parties may contain the search's `<em>` marks, which would otherwise show
  // up as text.
  administrativePenalty: hit => [
    line('决定日期', hit.penaltyDateTime),
    line('处罚单位', hit.authParty),
    line('违法事实', hit.illegalAction),
    subjects('行政相对人', unmarked(hit.associatedSubject)),
  ],
}

/** Opens the enterprise's list of records of one kind. This is for the kinds that have no page for a single record. */
function openList(name: string, { searchPid, caseName }: RiskHit) {
  // The record kind and the dimension are matched by their Chinese name. Both configurations must
  // use the same name, or the destructuring throws.
  const { group, id } = dimensions.find(dimension => dimension.name === name)!
  // A hit can belong to several enterprises; the first one is opened. The title's `<em>` marks are
  // removed, because the name goes to the store.
  const owner = enterpriseFrom({ pid: searchPid?.[0], entName: removeEm(caseName ?? '') })
  // Without an id there is no enterprise to open, so the tap does nothing.
  if (owner.pid) openDimension(owner, findDimensionPage(group, name), { id: id!, name })
}

/**
 * Returns undefined for a type that the search configuration doesn't know. Such hits have to be
 * left out before `searchCard` is called.
 */
export const kindOf = ({ riskType }: RiskHit) => findKind('search', riskType) as SearchedKind | undefined

/** The card of a record that the risk search has found. The kind of the record has to be a known one. */
export function searchCard(hit: RiskHit): Card {
  const kind = kindOf(hit)!
  // A kind without `page` has no page for a single record. This decides both what a tap opens and
  // whether the arrow shows.
  const { name, page } = recordKinds[kind]
  return {
    title: (kind === 'chattelMortgage' || kind === 'randomCheck' ? hit.subtitle : hit.caseName) || '-',
    tags: [{ name }],
    lines: linesOf[kind](hit),
    // The choice is made at the tap, so building a card neither navigates nor touches the store.
    open: () => (page ? openRecord(kind, { id: hit.id, pageType: 1 }) : openList(name, hit)),
    noArrow: !page,
  }
}
