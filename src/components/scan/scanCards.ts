// The cards for the records that open from a finding of the risk scan, such as "因合同纠纷被起诉". Some fields of these
// records have other names than in the usual record lists.
import type { Card, CardOf, CardSubject } from '@/components/records/card'
import type { Fields } from '@/components/records/fields'
import { either, type Value } from '@/components/records/figure'
import { amount, amountOrZero, enterprise, folded, frozenAmount } from '@/components/records/lines'
import { alwaysWithUnit, inRed, line, parties, period } from '@/components/records/lines'
import { fromNameKeys, linkOf, type Otherwise } from '@/components/records/parties'
import { caseCard, type CaseRow } from '@/components/risks/caseCard'
import { caseTitle } from '@/components/risks/caseNumber'
import type { IndexRecord } from '@/components/risks/indexRecord'
import { openRecord } from '@/components/risks/open'
import type { Entity } from '@/components/risks/partyRoles'
import { pledgeStates, readable } from '@/components/risks/regulatoryCards'
import { recordKinds } from '@/config/recordKinds'

/** A record that a risk scan has found, such as a court case. Each kind of record has only some of these fields. */
export type ItemRecord = IndexRecord &
  CaseRow &
  Fields<'pubDate' | 'industryFirstCode' | 'personId' | 'personName' | 'inv' | 'subtitle'> &
  Fields<'enfObject' | 'unPerFormPart' | 'froAm' | 'price' | 'totalAmount' | 'currentAmout', number | string> &
  Fields<'priClaSecAm' | 'impAm' | 'detailId' | 'status', number | string> &
  Fields<'searchAssociatedEntNames' | 'searchAssociatedEntNames2' | 'searchAssociatedEntNames3', string[]> &
  Fields<'associatedSubject2', Entity[]>

/**
 * Rounds a numeric value to two decimals before it is formatted: "1350.456" becomes "1,350.46". A
 * text such as "约10000元" isn't a finite number and is shown unchanged. Null and an empty text
 * convert to 0, and the card shows "-" for 0.
 */
const twoDecimals = (label: string, value: Value) =>
  Number.isFinite(Number(value)) ? amount(label, Number(value).toFixed(2)) : line(label, value)

/**
 * Puts each name on its own line. A missing list passes "-" as the third argument of `line`, an
 * empty list an empty text.
 */
const names = (label: string, list?: string[] | null) => line(label, list?.join('\n'), list ? '' : '-')

/** A line with the names of several enterprises or persons, which can be links to their profiles. */
function associated(label: string, list: Entity[] | null | undefined, otherwise: Otherwise) {
  // `fromNameKeys` expects the name under `name`, but these records have it under `entName`. The
  // other fields, such as `pid` and `isCompany`, pass through because the links need them.
  const nameKeyBOList = list?.map(({ entName, ...key }) => ({ name: entName, ...key }))
  const groups = fromNameKeys([{ nameKeyBOList }], otherwise)
  return groups.length ? parties(label, groups, { fold: 'none' }) : line(label, null)
}

/**
 * The cards that spread these two lines show them side by side in this order. The card of frozen
 * shares has only the court, so it doesn't use them.
 */
const courtAndFiling = (row: ItemRecord) => [line('执行法院', row.court), line('立案日期', row.filedDateTime)]

/**
 * The keys define `ScanKind`, so a new card here also becomes part of `personCards`, which spreads
 * this table. That file replaces lines by their exact label ("关联对象", "被执行人", "股权数额", "出质人"). If
 * such a label changes only here, the replacement silently stops and a person's card shows the
 * enterprise's line.
 */
const table = {
  judicialCases: row => caseCard(row, { numbers: 'all' }),

  // The amount goes through `line`, not `amount`, so 1350000 is shown without thousands
  // separators.
  dishonestExecutor: (row, { id }) => ({
    ...caseTitle(row.referenceNo, id, ''),
    lines: [inRed(line('涉案金额（元）', row.enfObject)), ...courtAndFiling(row), line('发布日期', row.pubLocalDate)],
  }),

  // The last argument of `associated` decides what happens to a party of unknown type. With
  // "text", an applicant whose `isCompany` is 3 is named without a link. On a person's card, the
  // title comes from `referenceNo` instead of `caseName`.
  restrictHighconsumption: row => ({
    ...caseTitle(row.caseName),
    lines: [
      associated('限消令对象', row.associatedSubject2, 'enterprise'),
      line('关联对象', row.person?.join('\n')),
      associated('申请人', row.associatedSubject, 'text'),
      inRed(twoDecimals('涉案金额', row.enfObject)),
      ...courtAndFiling(row),
      line('发布日期', row.pubLocalDate),
    ],
  }),

  // `amount` keeps the decimals as sent: 1350000.1234 becomes "1,350,000.1234". The link of "被执行人"
  // uses `pid` here, but `personId` on a person's card.
  executor: (row, { id }) => ({
    ...caseTitle(row.referenceNo, id, ''),
    lines: [
      enterprise('被执行人', row.inv, row.pid, ''),
      inRed(amount('执行标的', row.enfObject)),
      ...courtAndFiling(row),
    ],
  }),

  finalCase: (row, { id }) => ({
    ...caseTitle(row.referenceNo, id),
    lines: [
      enterprise('被执行人', row.inv, row.pid),
      inRed(amount('执行标的（元）', row.enfObject)),
      inRed(amount('未履行金额（元）', row.unPerFormPart)),
      ...courtAndFiling(row),
      line('终本日期', row.endDateTime),
    ],
  }),

  // Without `froAm`, this card shows "-万元人民币". The person's card replaces that line with a plain
  // "-".
  equityfreeze: (row, { id }) => ({
    ...caseTitle(row.caseName, id),
    lines: [
      line('被执行人', row.inv),
      inRed(frozenAmount('股权数额', row.froAm)),
      line('执行法院', row.court),
      line('类型/状态', row.froStateCn),
      period('冻结起止日期', row.startDateTime, row.endDateTime),
      line('公示日期', row.issueDateTime),
    ],
  }),

  judicialAuction: row => ({
    title: row.caseName,
    lines: [
      amount('起拍价', row.price),
      period('拍卖时间', row.startDateTime, row.endDateTime),
      line('处置单位', row.court),
    ],
  }),

  seriousLllegality: row => ({
    title: '列入严重违法失信企业名单',
    lines: [
      folded('违法事实', row.speReason),
      line('作出决定机关(列入)', row.decOrg, ''),
      line('列入日期', row.abnormalDateTime, ''),
    ],
  }),

  // The title is taken from `court`. Since `||` is used, an empty text also becomes "-".
  businessAnomaly: row => ({
    title: row.court || '-',
    lines: [
      folded('列入原因', row.speReason),
      line('作出决定机关（列入）', row.decOrg),
      line('列入日期', row.abnormalDateTime),
    ],
  }),

  // `amountOrZero` keeps a text's trailing zero: "30000.50" becomes "30,000.50".
  administrativePenalty: row =>
    readable({
      title: row.caseName,
      lines: [
        folded('违法事实', row.illegalAction),
        folded('处罚结果', row.judgeResult),
        inRed(amountOrZero('处罚金额(元)', row.unPerFormPart)),
        line('处罚单位', row.authParty),
        line('处罚日期', row.penaltyDateTime),
      ],
    }),

  taxViolations: row =>
    readable({
      title: row.caseName || '-',
      lines: [
        folded('案件性质', row.brief),
        folded('处罚情况', row.judgeResult),
        line('所属税务机关', row.authOrg),
        line('发布日期', row.pubLocalDate),
      ],
    }),

  // In these two amounts 0 is a real value and is shown as "0". Only a missing or empty amount
  // becomes "-".
  taxArrears: row => ({
    title: row.taxType || '-',
    lines: [
      inRed(amountOrZero('欠税余额（元）', row.totalAmount)),
      inRed(amountOrZero('当前新发生的欠税余额（元）', row.currentAmout)),
      line('发布单位', row.authOrg),
      line('发布日期', row.pubDate),
    ],
  }),

  // The period is put together by hand, so a missing date leaves its side empty: with only a start
  // date, the text ends in " - ".
  simpleNotice: row => ({
    title: row.caseName,
    titleTap: linkOf({ pid: row.pid }, 'enterprise'),
    lines: [line('登记机关', row.regOrgDesc), line('公告期', `${row.startDateTime ?? ''} - ${row.endDateTime ?? ''}`)],
  }),

  // The names are one text, so the line can have only one link: it leads to `pid`, however many
  // mortgagors are listed, and exists only if there is a name. The unit is "万" plus the currency,
  // so 5000 with "人民币" becomes "5,000万人民币", while a missing amount is "-" without a unit.
  chattelMortgage: row => ({
    title: row.subtitle,
    badge: either(row.status, { name: '有效', tone: 'good' }, { name: '无效', tone: 'risk' }),
    lines: [
      {
        ...names('抵押人', row.searchAssociatedEntNames2),
        link: row.searchAssociatedEntNames2?.length ? linkOf({ pid: row.pid }, 'enterprise') : undefined,
      },
      names('抵押权人', row.searchAssociatedEntNames),
      names('所有权或使用权归属', row.searchAssociatedEntNames3),
      period('债务人履行债务期限', row.startDateTime, row.endDateTime),
      inRed(amountOrZero('被担保主债权数额', row.priClaSecAm, `万${row.regCapCurCn ?? ''}`)),
      line('登记日期', row.equPleDateTime),
    ],
  }),

  // `amountOrZero` gets an empty label because only its formatted text is used. `alwaysWithUnit`
  // then adds the unit even to a placeholder: 12000 with "万元" becomes "12,000万元", and a missing
  // amount "-万元".
  equityPledge: row => ({
    title: row.caseName || '-',
    badge: pledgeStates[row.status ?? ''],
    lines: [
      enterprise('出质人', row.pledgor, row.pledgorPid),
      enterprise('质权人', row.impOrg, row.impPid, row.impPid ? '' : '-'),
      inRed(alwaysWithUnit('出质股权数额', amountOrZero('', row.impAm).text, row.regCapCurCn)),
      line('登记日期', row.equPleDateTime),
    ],
  }),
} satisfies Record<string, CardOf<ItemRecord>>

export type ScanKind = keyof typeof table
/**
 * Requires a card for every kind, so `scanCard` can look up any kind in whichever table it is
 * given.
 */
export type ScanCards = Record<ScanKind, CardOf<ItemRecord>>

export const scanCards: ScanCards = table

/** The card of a record. A tap on the card opens the record's page, unless the card in `cards` has its own `open`. */
export function scanCard(kind: ScanKind, row: ItemRecord, subject: CardSubject, cards = scanCards): Card {
  // `subject.id` is the scanned enterprise or person, not a party named in the record. The
  // `person` flag tells `openRecord` which of the two it is.
  const open = () => openRecord(kind, { id: row.detailId, pid: subject.id, person: subject.kind === 'person' })
  // Without a page for this kind, or without a `detailId`, the card gets no `open` from here. The
  // card must be spread last to be able to replace it, and even an `open` that is present but
  // undefined would do so.
  return { open: recordKinds[kind].page && row.detailId ? open : undefined, ...cards[kind](row, subject) }
}
