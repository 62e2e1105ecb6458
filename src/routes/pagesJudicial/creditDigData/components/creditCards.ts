/*
 * Turns one result of the credit search into a card. creditCard finds the kind of record by its
 * risk code, takes the name and page from the shared table of kinds, and lets the kind's function
 * in the table of lines build the body. Those functions share small helpers that treat placeholder
 * texts as missing values before a line is made.
 */
import { $routes } from '@/common/taps/profiles'
import { moneySplit, noneToNull } from '@/common/text/values'
import type { Card } from '@/components/records/card'
import type { Fields } from '@/components/records/fields'
import { figure, type Figure, type Value } from '@/components/records/figure'
import { amount, folded, inRed, inTenThousands, line } from '@/components/records/lines'
import type { IndexRecord } from '@/components/risks/indexRecord'
import { openRecord } from '@/components/risks/open'
import { creditKinds, type CreditKind } from '@/config/creditKinds'
import { recordKinds } from '@/config/recordKinds'

type Amount = number | string

/** A result of the credit search. Each kind of record has only some of these fields. */
export type CreditRecord = IndexRecord &
  Fields<'title' | 'pid' | 'cardNo' | 'enfNo' | 'enfStatus'> &
  Fields<'id' | 'riskType' | 'isEffective' | 'annoType', Amount> &
  Fields<'enfObjectBl' | 'involvedPartBl' | 'unPerFormPartBl' | 'froAmBl' | 'totalAmountBl', Amount> &
  Fields<'partyName', string[]>

/**
 * Without noneToNull, a placeholder text such as "null" or "none" would appear on the card. As
 * null it becomes "-".
 */
const plain = (label: string, value: Value) => line(label, noneToNull(value))
const long = (label: string, value: Value) => folded(label, noneToNull(value))
/**
 * Adds the unit to the label, so "执行标的" becomes "执行标的 (元)". An amount of 0 is shown as "-", and
 * "1234.5678" as "1,234.5678".
 */
const yuan = (label: string, value: Value) => inRed(amount(`${label} (元)`, value))
/**
 * A missing or empty list ends up as "-". A single missing name in a longer list becomes an empty
 * text between the separators, because join writes nothing for null.
 */
const names = (label: string, list?: Value[] | null, between = '、') => line(label, list?.map(noneToNull).join(between))
const subjects = (label: string, { associatedSubject }: CreditRecord) =>
  names(
    label,
    associatedSubject?.map(({ entName }) => entName),
  )

/**
 * The labels for authority, reason and date, by annoType: 1 for an entry in the list, 2 for a
 * removal from it. The order must match the destructuring in `listing`.
 */
const listingLabels = new Map<number, string[]>([
  [1, ['列入决定机关', '列入原因', '列入日期']],
  [2, ['做出决定机关 (移出)', '移出原因', '移出日期']],
])

/**
 * Serves two kinds of records. The map has numbers as keys and doesn't match "1" with 1, hence the
 * conversion. Any annoType other than 1 and 2 finds no labels, so the card gets no lines.
 */
function listing({ annoType, decOrg, speReason, abnormalDateTime }: CreditRecord) {
  const [authority, reason, date] = listingLabels.get(Number(annoType)) ?? []
  return authority ? [plain(authority, decOrg), long(reason, speReason), plain(date, abnormalDateTime)] : []
}

/**
 * The Record type demands an entry for every CreditKind, so a new kind doesn't compile until its
 * lines are defined here.
 */
const lines: Record<CreditKind, (row: CreditRecord) => Figure[]> = {
  executor: row => [
    plain('案号', row.referenceNo),
    plain('统一社会信用代码', row.cardNo),
    yuan('执行标的', row.enfObjectBl),
    plain('执行法院', row.court),
    plain('立案日期', row.filedDateTime),
  ],
  dishonestExecutor: row => [
    plain('案号', row.referenceNo),
    plain('执行依据文号', row.enfNo),
    plain('执行法院', row.court),
    yuan('涉案金额', row.involvedPartBl),
    long('履行情况', row.enfStatus),
    plain('失信行为', row.illegalAction),
    plain('立案日期', row.filedDateTime),
    plain('发布日期', row.pubLocalDate),
  ],
  // The two lists of names have different separators: "甲、乙" for the restricted parties, but "丙,丁"
  // for the related ones.
  restrictHighconsumption: row => [
    plain('案号', row.referenceNo),
    subjects('申请人', row),
    names('限消令对象', row.partyName),
    names('关联对象', row.person, ','),
    plain('立案日期', row.filedDateTime),
    plain('发布日期', row.pubLocalDate),
  ],
  // The freeze period depends on its start. Without a start date the line is "-", even if there is
  // an end date. With only a start it reads "2025-01-01-".
  equityfreeze: row => [
    subjects('被执行人', row),
    plain('执行通知书文号', row.enfNo),
    plain('股权数额', inTenThousands(row.froAmBl, '万元人民币')),
    plain('冻结状态', row.froStateCn),
    plain('冻结开始至结束日期', row.startDateTime && `${row.startDateTime}-${row.endDateTime ?? ''}`),
    plain('执行法院', row.court),
    plain('公示日期', row.issueDateTime),
  ],
  finalCase: row => [
    plain('案号', row.referenceNo),
    plain('统一社会信用代码', row.cardNo),
    yuan('执行标的金额', row.enfObjectBl),
    yuan('未履行金额', row.unPerFormPartBl),
    plain('执行法院', row.court),
    plain('立案日期', row.filedDateTime),
    plain('终本日期', row.endDateTime),
  ],
  businessAnomaly: listing,
  // A missing or empty end date becomes "~", as in "2025-01-01-~".
  simpleNotice: row => [
    plain('登记机关', row.regOrgDesc),
    plain('公告起止时间', `${row.startDateTime ?? ''}-${row.endDateTime || '~'}`),
  ],
  randomCheck: row => [
    plain('任务名称', row.brief),
    plain('任务编号', row.referenceNo),
    plain('抽查机关', row.authOrg),
    plain('完成日期', row.pubLocalDate),
  ],
  // Uses moneySplit instead of `yuan` because a balance of 0 is a real value here: 0 is shown as
  // "0", and only an empty amount as "-".
  taxArrears: row => [
    plain('欠税税种', row.taxType),
    inRed(figure('欠税余额 (元)', noneToNull(moneySplit(row.totalAmountBl)))),
    plain('发布单位', row.authOrg),
    plain('发布日期', row.pubLocalDate),
  ],
  administrativePenalty: row => [
    plain('决定文书号', row.referenceNo),
    plain('处罚单位', row.authParty),
    long('违法事实', row.illegalAction),
    long('处罚结果', row.judgeResult),
    plain('处罚日期', row.penaltyDateTime),
  ],
  taxViolations: row => [
    plain('案件性质', row.brief),
    long('主要违法事实', row.illegalAction),
    plain('所属税务机关', row.authOrg),
    long('法律依据及处理处罚情况', row.judgeResult),
    plain('发布日期', row.pubLocalDate),
  ],
  seriousLllegality: listing,
  spotCheck: row => [
    plain('检查实施机关', row.authOrg),
    plain('类型', row.taxType),
    long('结果', row.judgeResult),
    plain('日期', row.pubLocalDate),
  ],
}

/** Kinds of records that are no risks in themselves. So the tags of these records aren't red. */
const checks: CreditKind[] = ['randomCheck', 'spotCheck']

/** The card of a result. For an unknown kind it has only a title. */
export function creditCard(row: CreditRecord): Card {
  const { id, pid } = row
  // The title links to the profile only if there is a pid; an empty pid counts as none.
  const head = {
    title: row.title || '-',
    titleTap: pid ? () => $routes.toEnterpriseDetail(pid, { name: row.title }) : undefined,
  }
  // Compares the codes as texts, since riskType may be 23 or "23".
  const kind = creditKinds.find(kind => String(recordKinds[kind].search) === String(row.riskType))
  if (!kind) return { ...head, lines: [] }
  const { name, page } = recordKinds[kind]
  return {
    ...head,
    tags: [
      {
        name: String(row.isEffective) === '0' ? `${name}(失效)` : name,
        tone: checks.includes(kind) ? 'theme' : 'risk',
      },
    ],
    lines: lines[kind](row),
    open: page && (() => openRecord(kind, { id, pid })),
  }
}
