// The cards of the eleven kinds of court records that the judicial search finds. Some fields of these records have
// other names than in the rest of the app.
import { moneySplit } from '@/common/text/values'
import type { Card } from '@/components/records/card'
import { figure, type Figure } from '@/components/records/figure'
import { amount, inRed, line, parties } from '@/components/records/lines'
import { linkOf, type PartyGroup } from '@/components/records/parties'
import { openRecord } from '@/components/risks/open'
import { judicialRole, type Entity, type EntityGroups } from '@/components/risks/partyRoles'
import { findKind, recordKinds, type RecordKind } from '@/config/recordKinds'

type Text = string | null
type Amount = number | string | null

/**
 * The same field means different things by kind. For example, enfObject is the enforced sum, the
 * starting price of an auction or the amount of frozen shares, and flowLocalDate may be the day of
 * a judgment, a hearing or a publication.
 */
export interface JudicialRecord {
  /** The code of the record's kind, such as "wenshulist". `recordKinds` has the same code in the field `flow`. */
  type?: Text
  id?: string | number | null
  pids?: string[] | null
  referenceNo?: Text | string[]
  caseName?: Text
  brief?: Text
  court?: Text
  title?: Text
  flowLocalDate?: Text
  filingLocalDate?: Text
  startToDate?: Text
  enfObject?: Amount
  unPerFormPart?: Amount
  froStateCn?: Text
  cardNo?: Text
  partiesEntityList?: EntityGroups
  associatedSubject?: Entity[] | null
  applySubject?: Entity[] | null
  person?: string[] | null
}

/**
 * Turns parties into names. Only the names of enterprises are links to profiles. If `isCompany` is missing, the party
 * is taken for an enterprise.
 */
const namesOf = (subjects?: Entity[] | null) =>
  (subjects ?? []).map(({ entName, pid, isCompany }) => ({
    name: entName || '-',
    link: ['0', ''].includes(String(isCompany)) ? undefined : linkOf({ pid }, 'enterprise'),
  }))

/**
 * Drops groups without names, so that no role stands alone. If no group is left, an ordinary line
 * with an empty text takes over and shows "-".
 */
function named(label: string, groups: PartyGroup[]) {
  const filled = groups.filter(({ names }) => names.length)
  return filled.length
    ? parties(label, filled, { numbered: 'several', fold: 'role', dashed: true, cut: true })
    : line(label, '')
}

const subjects = (label: string, list?: Entity[] | null) => named(label, [{ names: namesOf(list) }])

const litigants = ({ partiesEntityList }: JudicialRecord) =>
  named(
    '当事人',
    (partiesEntityList ?? []).map(group => ({
      role: judicialRole(group.partyTypeCode),
      names: namesOf(group.partiesEpEntEntities),
    })),
  )

/**
 * Accepts one number, a list or nothing: ["1号", "2号"] gives "1号、2号", and a missing number gives an
 * empty text.
 */
const numberOf = ({ referenceNo }: JudicialRecord) => [referenceNo ?? []].flat().join('、')
const sum = (label: string, value?: Amount) => inRed(amount(label, value))
/** An amount that may be 0, unlike `sum`, which shows 0 as "-". */
const price = (label: string, value?: Amount) => inRed(figure(label, moneySplit(value)))
/**
 * The number 0 becomes null and is shown as "-", but the text "0" is truthy and stays "0". The
 * unit is added only to positive amounts, as in "35万元人民币".
 */
const shares = (value?: Amount) => figure('股权数额', value || null, Number(value) > 0 ? '万元人民币' : '')

const trial = (row: JudicialRecord) => [line('案由', row.brief), litigants(row)]

const debtor = (row: JudicialRecord, label: string, sumLabel: string) => [
  subjects(label, row.associatedSubject),
  line('统一社会信用代码', row.cardNo, ''),
  sum(sumLabel, row.enfObject),
]

/**
 * Takes the filing date from filingLocalDate, so flowLocalDate is free for the last line, whose
 * meaning depends on the kind.
 */
const enforced = (row: JudicialRecord, lastLabel: string) => [
  line('执行法院', row.court),
  line('立案日期', row.filingLocalDate),
  line(lastLabel, row.flowLocalDate),
]

/**
 * Returns the function for a kind of notice. These kinds differ only in the label of their date.
 */
const notice = (dayLabel: string) => (row: JudicialRecord) => [
  ...trial(row),
  line('法院', row.court),
  line(dayLabel, row.flowLocalDate),
]

/**
 * Partial, because RecordKind also covers kinds that this search doesn't show. Each kind that
 * findKind can return for a "flow" code needs an entry, or judicialCard would call undefined.
 */
const linesOf: Partial<Record<RecordKind, (row: JudicialRecord) => Figure[]>> = {
  // Here filingLocalDate holds the publication date, not a filing date.
  judgmentDocuments: row => [
    line('案号', numberOf(row), ''),
    litigants(row),
    line('法院', row.court),
    line('裁判日期', row.flowLocalDate),
    line('发布日期', row.filingLocalDate),
  ],
  // The filing date is in flowLocalDate here, so `enforced`, which reads it from filingLocalDate,
  // can't be used.
  executor: row => [
    ...debtor(row, '被执行人', '执行标的 (元)'),
    line('执行法院', row.court),
    line('立案日期', row.flowLocalDate),
  ],
  filingInformation: notice('立案日期'),
  opencourt: notice('开庭日期'),
  deliveryAnnouncement: notice('发布日期'),
  dishonestExecutor: row => [...debtor(row, '失信被执行人', '涉案金额 (元)'), ...enforced(row, '发布日期')],
  courtAnnouncement: row => [
    ...trial(row),
    line('公告类型', row.title),
    line('公告人', row.court),
    line('刊登日期', row.flowLocalDate),
  ],
  equityfreeze: row => [
    subjects('被执行人', row.associatedSubject),
    shares(row.enfObject),
    line('执行法院', row.court),
    line('状态', row.froStateCn),
    line('冻结起止日期', row.startToDate),
    line('公示日期', row.filingLocalDate),
  ],
  // An unpaid sum of 0 is shown as "0" through `price`, whereas an enforced sum of 0 is shown as
  // "-" through `sum`.
  finalCase: row => [
    ...debtor(row, '被执行人', '执行标的 (元)'),
    price('未履行金额 (元)', row.unPerFormPart),
    ...enforced(row, '终本日期'),
  ],
  judicialAuction: row => [
    line('案号', numberOf(row)),
    price('起拍价 (元)', row.enfObject),
    line('评估价 (元)', ''),
    line('拍卖时间', row.startToDate),
    line('处置单位', row.court),
  ],
  // applySubject holds the restricted parties and associatedSubject the applicants. Swapping them
  // would reverse the roles on the card.
  restrictHighconsumption: row => [
    subjects('限制令对象', row.applySubject),
    line('关联对象', [row.person ?? []].flat().join('，')),
    subjects('申请人', row.associatedSubject),
    ...enforced(row, '发布日期'),
  ],
}

/**
 * Returns undefined for an unknown kind, so callers must be ready for a row without a card.
 */
export function judicialCard(row: JudicialRecord): Card | undefined {
  const kind = findKind('flow', row.type)
  if (!kind) return undefined
  // Judgments and auctions have the case name as title and show their number on a line. For the
  // other kinds the number is the title.
  const isTitled = kind === 'judgmentDocuments' || kind === 'judicialAuction'
  return {
    title: (isTitled ? row.caseName : numberOf(row)) || '-',
    tags: [{ name: recordKinds[kind].name }],
    lines: linesOf[kind]!(row),
    open: () => openRecord(kind, { id: row.id, pid: row.pids?.[0] ?? '' }),
  }
}
