// The cards for the lists of regulatory records, which `listCards.ts` includes.
import type { Card, CardOf, CardSubject } from '@/components/records/card'
import type { Fields } from '@/components/records/fields'
import type { Figure, Value } from '@/components/records/figure'
import { enterprise, folded, inRed, inTenThousands, line, party, period } from '@/components/records/lines'
import { linkOf, type NameKey } from '@/components/records/parties'
import type { Chip } from '@/components/tags/tones'

/**
 * A regulatory record, such as a penalty, in an answer of the service `/vqr/api/v1/datalist/`. Each kind of record has
 * only some of these fields.
 */
export type RegulatoryRecord = Fields<'entName' | 'pid' | 'pubDate' | 'authOrg' | 'regOrgDesc' | 'decOrg'> &
  Fields<'penaltyNo' | 'penaltyDate' | 'penaltyContent' | 'illegalAction' | 'authParty'> &
  Fields<'annoName' | 'abnormalDate' | 'removeAbnormalDate' | 'abnTime' | 'removeAbnTime'> &
  Fields<'removeSpeReason' | 'removeDecOrg' | 'authority' | 'mainCase' | 'punishment' | 'taxType'> &
  Fields<'mortName' | 'mortStatusName' | 'pledgerName' | 'own' | 'pefPerForm' | 'pefPerTo' | 'regDate'> &
  Fields<'equityNo' | 'equPleDate' | 'pledgor' | 'pledgorPid' | 'impOrg' | 'impPid' | 'regCapCurCn'> &
  Fields<'speReason' | 'noticeFromDate' | 'noticeToDate'> &
  Fields<'forfeit' | 'totalAmount' | 'currentAmout' | 'priClaSecAm' | 'impAm', number | string> &
  Fields<'isCompany' | 'status' | 'mortStatus', number | string>

export const withCurrency = (label: string, amount: Value, currency: Value) =>
  line(label, `${amount ?? ''}${currency ?? ''}`, '')

export const noticePeriod = ({ noticeFromDate: from, noticeToDate: to }: RegulatoryRecord) =>
  line('公告期', `${from ?? ''} - ${to ?? ''}`)

export const pledgorOf = ({ pledgor: name, pledgorPid: pid, isCompany }: RegulatoryRecord): NameKey => ({
  name,
  pid,
  isCompany,
})

export const pledgeStates: Record<string, Chip | undefined> = {
  1: { name: '有效', tone: 'good' },
  2: { name: '无效', tone: 'warn' },
}

export const penaltyCard = (row: RegulatoryRecord, fine = line('处罚金额(元)', row.forfeit)): Card => ({
  title: row.penaltyNo,
  lines: [
    folded('违法事实', row.illegalAction),
    folded('处罚结果', row.penaltyContent),
    fine,
    line('处罚单位', row.authParty),
    line('处罚日期', row.penaltyDate),
  ],
})

interface Register {
  /** The label of the line with the reason for the listing. */
  reason: string
  /**
   * Returns the label of the line with the authority. `step` is "列入" for the authority that put the enterprise on the
   * register, and "移出" for the authority that removed it.
   */
  office: (step: string) => string
  listed: Value
  removed: Value
}

/**
 * The card of an enterprise's listing in a register, such as the register of abnormal operations. If the enterprise has
 * been removed from the register, the card begins with the removal.
 */
function listing(row: RegulatoryRecord, past: boolean | undefined, { reason, office, listed, removed }: Register) {
  const made = [line(office('列入'), row.decOrg, ''), line('列入日期', listed, '')]
  if (!past) return { badge: { name: '列入', tone: 'risk' } as Chip, lines: [folded(reason, row.speReason), ...made] }
  return {
    badge: { name: '移出', tone: 'good' } as Chip,
    lines: [
      folded('移出原因', row.removeSpeReason),
      line(office('移出'), row.removeDecOrg, ''),
      line('移出日期', removed, ''),
      line(reason, row.speReason, ''),
      ...made,
    ],
  }
}

/** Turns a link into a text that only looks like a link. A tap on this text opens the card's record. */
const unlinked = ({ link, ...name }: Figure): Figure => ({ ...name, tone: link ? 'theme' : undefined })

/**
 * The lines with pledgor and pledgee. In an enterprise's list of past pledges, the names aren't links. In a person's
 * list of past pledges, a tap anywhere on the pledgee's line opens the pledgee's profile.
 */
function sidesOf(row: RegulatoryRecord, { kind, past }: CardSubject): Figure[] {
  const pledgor = party('出质人', pledgorOf(row), kind === 'person' ? 'text' : 'enterprise')
  const pledgee = enterprise('质权人', row.impOrg, row.impPid, '')
  if (!past) return [pledgor, pledgee]
  if (kind === 'person') return [pledgor, { ...unlinked(pledgee), tap: pledgee.link ?? undefined }]
  return [pledgor, pledgee].map(unlinked)
}

/** A card on which a tap on a long text only unfolds or folds the text, and doesn't open the record. */
export const readable = (card: Card): Card => ({
  ...card,
  lines: card.lines.map(line => ({ ...line, keepsTap: true })),
})

export const regulatoryCards = {
  administrativePenalty: row => readable(penaltyCard(row)),

  businessAnomaly: (row, { past }) => ({
    title: row.annoName,
    ...listing(row, past, {
      reason: '列入原因',
      office: step => `作出决定机关（${step}）`,
      listed: row.abnormalDate,
      removed: row.removeAbnormalDate,
    }),
  }),

  seriousLllegality: (row, { past }) => ({
    title: `${past ? '移出' : '列入'}严重违法失信企业名单`,
    ...listing(row, past, {
      reason: '违法事实',
      office: step => `作出决定机关(${step})`,
      listed: row.abnTime,
      removed: row.removeAbnTime,
    }),
  }),

  taxViolations: row =>
    readable({
      title: row.authority,
      lines: [
        folded('主要违法事实', row.mainCase, 3, ''),
        folded('处罚情况', row.punishment, 3, ''),
        line('所属税务机关', row.authority),
        line('发布日期', row.pubDate),
      ],
    }),

  chattelMortgage: row => ({
    title: row.mortName,
    badge: { name: Number(row.mortStatus) === 1 ? '有效' : row.mortStatusName },
    lines: [
      enterprise('抵押人', row.pledgerName, row.pid),
      line('抵押权人', row.mortName),
      line('所有权或使用权归属', row.own),
      period('债务人履行债务期限', row.pefPerForm, row.pefPerTo),
      inRed(withCurrency('被担保主债权数额', row.priClaSecAm, row.regCapCurCn)),
      line('登记日期', row.regDate),
    ],
  }),

  equityPledge: (row, subject) => ({
    title: row.equityNo || '-',
    badge: pledgeStates[row.status ?? ''],
    lines: [
      ...sidesOf(row, subject),
      inRed(line('出质股权数额', inTenThousands(row.impAm, row.regCapCurCn), '')),
      line('登记日期', row.equPleDate, ''),
    ],
  }),

  taxArrears: row => ({
    title: row.taxType,
    lines: [
      inRed(line('欠税余额（元）', row.totalAmount)),
      inRed(line('当前新发生的欠税余额（元）', row.currentAmout)),
      line('发布单位', row.authOrg),
      line('发布日期', row.pubDate),
    ],
  }),

  simpleNotice: row => ({
    title: row.entName,
    titleTap: linkOf({ pid: row.pid, name: row.entName }, 'enterprise'),
    lines: [line('登记机关', row.regOrgDesc), noticePeriod(row)],
  }),
} satisfies Record<string, CardOf<RegulatoryRecord>>
