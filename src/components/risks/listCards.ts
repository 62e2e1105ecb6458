// The cards for the lists of risk records. They only fit the answers of the services under `/vqr/api/v1/datalist/`.
// Other services have other names for some of the fields.
import { $routes } from '@/common/taps/profiles'
import type { Card, CardOf, CardSubject } from '@/components/records/card'
import type { Fields } from '@/components/records/fields'
import type { Figure } from '@/components/records/figure'
import { amount, frozenAmount, inRed, line, parties, party, period } from '@/components/records/lines'
import { fromNameKeys, type NameKey, type NameKeyGroups } from '@/components/records/parties'
import { recordKinds } from '@/config/recordKinds'
import { caseCard, stagedCaseCard, type CaseRow } from './caseCard'
import { caseNumber, caseTitle } from './caseNumber'
import { openRecord } from './open'
import { regulatoryCards, type RegulatoryRecord } from './regulatoryCards'
import { involvedAmountTip, type ListKind } from './riskLists'

/** A court record as the server sends it in a list. Each kind of record has only some of these fields. */
export type CourtRecord = Fields<'referenceNo' | 'caseName' | 'brief' | 'court' | 'title' | 'judgeResult'> &
  Fields<'filingDate' | 'pubDate' | 'refereeDate' | 'issueDate' | 'courtDate' | 'startDate' | 'endDate'> &
  Fields<'enfName' | 'pid' | 'enfSituation' | 'person' | 'personId' | 'executeNo' | 'inv' | 'invId'> &
  Fields<'froAuth' | 'froStateCn' | 'froFromDate' | 'froToDate' | 'publicDate' | 'annoTitle' | 'author'> &
  Fields<'amount' | 'enfObject' | 'unperformPart' | 'froAm' | 'price', number | string> &
  Fields<'id' | 'isCompany' | 'objectTypeCode', number | string> &
  Fields<'nameKeyInfo' | 'sqrInfo', NameKey> & { nameKeyBOList?: NameKeyGroups }

export type ListRecord = CourtRecord & RegulatoryRecord & CaseRow

const isPerson = ({ kind }: CardSubject) => kind === 'person'

/**
 * The second argument of `fromNameKeys` is the fallback for parties whose `isCompany` doesn't tell
 * what they are: plain text in a person's list, an enterprise in an enterprise's list. Only a
 * person's list folds the roles.
 */
const partiesOf = (row: ListRecord, subject: CardSubject, numbered: boolean) =>
  isPerson(subject)
    ? parties('当事人', fromNameKeys(row.nameKeyBOList, 'text'), { numbered, fold: 'role' })
    : parties('当事人', fromNameKeys(row.nameKeyBOList, 'enterprise'), { numbered })

/** The text for a missing value in some cards: "-" in a person's lists, empty in an enterprise's. */
const noneFor = (subject: CardSubject) => (isPerson(subject) ? '-' : '')

const redFor = (subject: CardSubject, sum: Figure) => (isPerson(subject) ? inRed(sum) : sum)

/**
 * Brings the debtor's fields into the shape that `party` takes. `isCompany` goes along because it
 * decides between a person's and an enterprise's profile.
 */
const debtorOf = (row: ListRecord) => ({ name: row.enfName, pid: row.pid, isCompany: row.isCompany })

/** The card of an announcement or a filing. `none` has the texts for a missing case number and cause. */
const notice = (
  row: ListRecord,
  subject: CardSubject,
  none: { number: string; brief: string },
  lines: Figure[],
): Card => ({
  ...caseTitle(row.referenceNo, subject.id, none.number),
  lines: [line('案由', row.brief, none.brief), partiesOf(row, subject, true), ...lines],
})

/**
 * In a person's list, the profile is opened by `personId`, and without that id the name has no
 * link. In an enterprise's list, the profile is opened by the name together with the enterprise's
 * id, so a name is enough for a link.
 */
function relatedPerson({ person: name, personId }: ListRecord, subject: CardSubject): Figure {
  if (isPerson(subject)) return party('关联对象', { name, pid: personId }, 'person')
  return {
    ...line('关联对象', name),
    link: name ? () => void $routes.navigateToPersonDetail(name, subject.id) : undefined,
  }
}

/** The debtor of a terminated enforcement. In an enterprise's list, a debtor without an id is that enterprise. */
function terminatedDebtor(row: ListRecord, subject: CardSubject) {
  if (isPerson(subject)) return party('被执行人', debtorOf(row), 'text')
  // The substitute has no `isCompany`, so the fallback "enterprise" decides its link.
  return party('被执行人', row.pid ? debtorOf(row) : { name: row.enfName, pid: subject.id }, 'enterprise')
}

/**
 * The keys are values of `objectTypeCode`, which can be a number or a string: both 2 and "2" give
 * "股权". Other codes give undefined.
 */
export const auctionObjects: Record<string, string | undefined> = { 1: '不动产', 2: '股权', 3: '其他' }

/**
 * The type demands a card for each `ListKind`, so a new kind without a card doesn't compile.
 * Because the spread comes first, a card written below would replace a regulatory card of the same
 * name.
 */
const cards: Record<ListKind, CardOf<ListRecord>> = {
  ...regulatoryCards,

  // Both variants cut the case numbers to one line, since `caseCard` does so by default. They
  // differ in the last line, the latest stage, which `stagedCaseCard` removes.
  judicialCases: (row, subject) => (isPerson(subject) ? stagedCaseCard(row, 'cut') : caseCard(row)),

  // The title is the name of the case, so the link to the case is on a line of its own. A tap
  // elsewhere on the card opens the document.
  judgmentDocuments: (row, subject) => ({
    title: row.caseName,
    lines: [
      caseNumber('案号', row.referenceNo, subject.id),
      partiesOf(row, subject, false),
      line('裁判日期', row.refereeDate),
      line('发布日期', row.pubDate),
      line('裁判结果', row.judgeResult),
    ],
  }),

  deliveryAnnouncement: (row, subject) =>
    notice(row, subject, { number: '-', brief: '-' }, [line('法院', row.court), line('发布日期', row.pubDate)]),

  // The record's `title` is the type of the announcement. It gets a line, because the card's title
  // is the case number.
  courtAnnouncement: (row, subject) =>
    notice(row, subject, { number: '-', brief: '-' }, [
      line('公告类型', row.title),
      line('公告人', row.court),
      line('刊登日期', row.issueDate),
    ]),

  opencourt: (row, subject) =>
    notice(row, subject, { number: '', brief: '' }, [line('法院', row.court), line('开庭时间', row.courtDate, '')]),

  // A missing number, court or date is "-" in a person's list and empty in an enterprise's. A
  // missing cause is "-" in both.
  filingInformation: (row, subject) =>
    notice(row, subject, { number: noneFor(subject), brief: '-' }, [
      line('法院', row.court, noneFor(subject)),
      line('立案日期', row.filingDate, noneFor(subject)),
    ]),

  // The last-but-one argument of `party` is the fallback if `isCompany` is missing. A debtor with
  // the subject's own id is the subject and so has its kind; another debtor counts as an
  // enterprise. In the list of the person "me", a row with the `pid` "me" links to a person's
  // profile, and one with "firm" to an enterprise's.
  executor: (row, subject) => ({
    ...caseTitle(row.referenceNo, subject.id, ''),
    lines: [
      party('被执行人', debtorOf(row), row.pid === subject.id ? subject.kind : 'enterprise', noneFor(subject)),
      amount(isPerson(subject) ? '执行标的（元）' : '执行标的', row.enfObject),
      line('执行法院', row.court, noneFor(subject)),
      line('立案日期', row.filingDate, noneFor(subject)),
    ],
  }),

  // Only a person's list names the debtor. `Number` turns a missing `isCompany` into NaN or 0, so
  // the fallback is plain text, even if the row has a `pid`. With 2, the fallback is "enterprise",
  // but `isCompany` itself still leads to a person's profile.
  dishonestExecutor: (row, subject) => ({
    ...caseTitle(row.referenceNo, subject.id, ''),
    lines: [
      ...(isPerson(subject)
        ? [party('失信被执行人', debtorOf(row), Number(row.isCompany) ? 'enterprise' : 'text')]
        : []),
      amount('涉案金额（元）', row.amount),
      line('执行法院', row.court, noneFor(subject)),
      ...(subject.past ? [line('失信行为', row.enfSituation, noneFor(subject))] : []),
      line('立案日期', row.filingDate, noneFor(subject)),
      line('发布日期', row.pubDate, noneFor(subject)),
    ],
  }),

  // The title gets no `subject.id`, so the case is opened without a `pid`. An applicant without
  // `isCompany` is plain text in a person's list, but counts as an enterprise in an enterprise's
  // list.
  restrictHighconsumption: (row, subject) => ({
    ...caseTitle(row.referenceNo),
    lines: [
      party('限消令对象', row.nameKeyInfo, 'enterprise', noneFor(subject)),
      relatedPerson(row, subject),
      party('申请人', row.sqrInfo, isPerson(subject) ? 'text' : 'enterprise'),
      { ...redFor(subject, amount('涉案金额', row.enfObject)), tip: subject.past ? involvedAmountTip : undefined },
      line('执行法院', row.court),
      line('立案日期', row.filingDate),
      line('发布日期', row.pubDate),
    ],
  }),

  // A missing case number shows as "-", the default of `caseTitle`, while the cards of `executor`
  // and `dishonestExecutor` leave the title empty.
  finalCase: (row, subject) => ({
    ...caseTitle(row.referenceNo, subject.id),
    lines: [
      terminatedDebtor(row, subject),
      amount('执行标的（元）', row.enfObject),
      amount('未履行金额（元）', row.unperformPart),
      line('执行法院', row.court),
      line('立案日期', row.filingDate),
      line('终本日期', row.endDate),
    ],
  }),

  // Here `executeNo` serves as the case number, so a tap on the title opens the case with that
  // number. A debtor without `isCompany` stays plain text in both kinds of list.
  equityfreeze: (row, subject) => ({
    ...caseTitle(row.executeNo, subject.id, ''),
    lines: [
      party('被执行人', { name: row.inv, pid: row.invId, isCompany: row.isCompany }, 'text'),
      redFor(subject, frozenAmount('股权数额', row.froAm)),
      line('执行法院', row.froAuth),
      line('类型/状态', row.froStateCn),
      period('冻结起止日期', row.froFromDate, row.froToDate),
      line('公示日期', row.publicDate),
    ],
  }),

  // An unknown or missing `objectTypeCode` still gives one tag, whose name is undefined.
  judicialAuction: row => ({
    title: row.annoTitle,
    tags: [{ name: auctionObjects[row.objectTypeCode ?? ''] }],
    lines: [
      amount('起拍价', row.price),
      period('拍卖时间', row.startDate, row.endDate, { alone: true }),
      line('处置单位', row.author),
    ],
  }),
}

/**
 * The card of a record. A tap on the card opens the record's page, if this kind of record has a page. A card in `cards`
 * can have its own `open`, which is called instead.
 */
export function listCard(kind: ListKind, row: ListRecord, subject: CardSubject): Card {
  const person = isPerson(subject)
  // In a person's list, this is 1 for past records and 0 for current ones. The double negation is
  // needed because `past` can be missing, and `Number(undefined)` would be NaN. `openRecord`
  // passes the value on only to pages whose `reads` names it.
  const isHis = person ? Number(!!subject.past) : undefined
  const open = () => openRecord(kind, { id: row.id, pid: subject.id, person, isHis })
  // The card is spread last, so its `open` wins even if it is undefined. A case without a number
  // relies on this: `caseCard` sets `open` to undefined, and a tap does nothing.
  return { open: recordKinds[kind].page && open, ...cards[kind](row, subject) }
}
