// The cards of the record lists, whose rows have `id`, `filingDate`, `pubDate` and `nameKeyBOList`.
import { $routes } from '@/common/taps/profiles'
import type { Figure } from '@/components/records/figure'
import { recordKinds } from '@/config/recordKinds'
import type { Card, CardOf, CardSubject } from './card'
import { caseCard } from './caseCard'
import { amount, caseNumber, caseTitle, frozenAmount, line, parties, party, period } from './lines'
import { openRecord } from './open'
import { fromNameKeys } from './parties'
import { regulatoryCards } from './regulatoryCards'
import { involvedAmountTip, type ListKind } from './riskLists'

/** Its fields differ by kind, and any may be null. */
type Row = Record<string, any>

const partiesOf = (row: Row, numbered: boolean) =>
  parties('当事人', fromNameKeys(row.nameKeyBOList, 'enterprise'), { numbered })

const debtorOf = (row: Row) => ({ name: row.enfName, pid: row.pid, isCompany: row.isCompany })

/** An announcement or a filing. They differ in what stands for a missing number and cause, and in their last lines. */
const notice = (row: Row, { id }: CardSubject, none: { number: string; brief: string }, lines: Figure[]): Card => ({
  ...caseTitle(row.referenceNo, id, none.number),
  lines: [line('案由', row.brief, none.brief), partiesOf(row, true), ...lines],
})

export const auctionObjects: Record<string, string | undefined> = { 1: '不动产', 2: '股权', 3: '其他' }

const cards: Record<ListKind, CardOf<Row>> = {
  ...regulatoryCards,

  judicialCases: caseCard,

  judgmentDocuments: (row, { id }) => ({
    title: row.caseName,
    lines: [
      caseNumber('案号', row.referenceNo, id),
      partiesOf(row, false),
      line('裁判日期', row.refereeDate),
      line('发布日期', row.pubDate),
      line('裁判结果', row.judgeResult),
    ],
  }),

  deliveryAnnouncement: (row, subject) =>
    notice(row, subject, { number: '-', brief: '-' }, [line('法院', row.court), line('发布日期', row.pubDate)]),

  courtAnnouncement: (row, subject) =>
    notice(row, subject, { number: '-', brief: '-' }, [
      line('公告类型', row.title),
      line('公告人', row.court),
      line('刊登日期', row.issueDate),
    ]),

  opencourt: (row, subject) =>
    notice(row, subject, { number: '', brief: '' }, [line('法院', row.court), line('开庭时间', row.courtDate, '')]),

  filingInformation: (row, subject) =>
    notice(row, subject, { number: '', brief: '-' }, [
      line('法院', row.court, ''),
      line('立案日期', row.filingDate, ''),
    ]),

  executor: (row, { id }) => ({
    ...caseTitle(row.referenceNo, id, ''),
    lines: [
      party('被执行人', debtorOf(row), 'enterprise', ''),
      amount('执行标的', row.enfObject),
      line('执行法院', row.court, ''),
      line('立案日期', row.filingDate, ''),
    ],
  }),

  dishonestExecutor: (row, { id, past }) => ({
    ...caseTitle(row.referenceNo, id, ''),
    lines: [
      amount('涉案金额（元）', row.amount),
      line('执行法院', row.court, ''),
      ...(past ? [line('失信行为', row.enfSituation, '')] : []),
      line('立案日期', row.filingDate, ''),
      line('发布日期', row.pubDate, ''),
    ],
  }),

  restrictHighconsumption: (row, { id, past }) => ({
    ...caseTitle(row.referenceNo),
    lines: [
      party('限消令对象', row.nameKeyInfo, 'enterprise', ''),
      {
        ...line('关联对象', row.person),
        link: row.person ? () => void $routes.navigateToPersonDetail(row.person, id) : undefined,
      },
      party('申请人', row.sqrInfo, 'enterprise'),
      { ...amount('涉案金额', row.enfObject), tip: past ? involvedAmountTip : undefined },
      line('执行法院', row.court),
      line('立案日期', row.filingDate),
      line('发布日期', row.pubDate),
    ],
  }),

  finalCase: (row, { id, kind }) => ({
    ...caseTitle(row.referenceNo, id),
    lines: [
      // a row that doesn't tell its debtor's id is about the subject
      party('被执行人', row.pid ? debtorOf(row) : { name: row.enfName, pid: id }, row.pid ? 'enterprise' : kind),
      amount('执行标的（元）', row.enfObject),
      amount('未履行金额（元）', row.unperformPart),
      line('执行法院', row.court),
      line('立案日期', row.filingDate),
      line('发布日期', row.endDate),
    ],
  }),

  equityfreeze: (row, { id }) => ({
    ...caseTitle(row.executeNo, id, ''),
    lines: [
      party('被执行人', { name: row.inv, pid: row.invId, isCompany: row.isCompany }, 'text'),
      frozenAmount('股权数额', row.froAm),
      line('执行法院', row.froAuth),
      line('类型/状态', row.froStateCn),
      period('冻结起止日期', row.froFromDate, row.froToDate),
      line('公示日期', row.publicDate),
    ],
  }),

  judicialAuction: row => ({
    title: row.annoTitle,
    tags: [{ name: auctionObjects[row.objectTypeCode] }],
    lines: [
      amount('起拍价', row.price),
      period('拍卖时间', row.startDate, row.endDate, { alone: true }),
      line('处置单位', row.author),
    ],
  }),
}

/** The card of a row. It opens its record's page, where the kind has one and its entry says nothing else. */
export function listCard(kind: ListKind, row: Row, subject: CardSubject): Card {
  const person = subject.kind === 'person'
  const isHis = person ? Number(!!subject.past) : undefined
  const open = () => openRecord(kind, { id: row.id, pid: subject.id, person, isHis })
  return { open: recordKinds[kind].page && open, ...cards[kind](row, subject) }
}
