// The details and texts of court records. They are made when they are needed, not together with the records.
import { daysAgo, timeAgo } from '../dates.ts'
import type { Dice } from '../dice.ts'
import { notable } from '../enterprises.ts'
import { fromYuan } from '../numbers.ts'
import { isEnterprise, representativeOf } from '../parties.ts'
import { namesOf, numberOf, rolesIn, shownAt, stageName, type Case, type CourtKind } from './cases.ts'
import {
  announcementTypeOf,
  applicantOf,
  diceOf,
  documentTypeOf,
  documentTypes,
  objectTypeOf,
  type CourtRecord,
} from './courtRecords.ts'
import { caseTypes } from './courts.ts'

/** The case number of a court record. It is empty for a few random records. */
export function referenceOf(record: CourtRecord) {
  const { bank, debtor } = notable()
  const isLost = diceOf(record, 'number').chance(0.03) && record.owner !== bank && record.owner !== debtor
  return isLost && !shownAt(record.case, record.kind).includes(debtor) ? '' : numberOf(record.case, record.stage)
}

/** What the court has decided, in a sentence. */
export function verdictOf({ plaintiffs, defendants, outcome, amount, cause }: Case) {
  const [asking, answering] = [namesOf(plaintiffs), namesOf(defendants)]
  const sum = amount ? `${amount}元` : '相应款项'
  if (outcome === 'pending') return ''
  if (outcome === 'withdrawn') return `准许${asking}撤回${cause.field === 'bankruptcy' ? '申请' : '起诉'}。`
  if (cause.field === 'criminal')
    return outcome === 'lost' ? `${answering}无罪。` : `${answering}犯${cause.brief}，判处罚金${amount ? sum : ''}。`
  if (cause.field === 'bankruptcy')
    return `${outcome === 'lost' ? '不予受理' : '受理'}${asking}对${answering}的${cause.brief.slice(2)}申请。`
  if (outcome === 'lost') return `驳回${asking}的诉讼请求。`
  const order =
    cause.field === 'administrative'
      ? `撤销${answering}作出的${cause.brief}决定`
      : `${answering}于本文书生效之日起十日内向${asking}支付${sum}`
  return outcome === 'partly' ? `${order}；驳回其他诉讼请求。` : `${order}。`
}

export function judgmentTitleOf(record: CourtRecord) {
  const { plaintiffs, defendants, brief, cause } = record.case
  const sort = caseTypes[cause.type].slice(0, 2) + documentTypes[documentTypeOf(record)]
  return `${namesOf(plaintiffs)}与${namesOf(defendants)}${brief}${stageName(record.stage)}${sort}`
}

/** The date `wait` days after the date of a record. If that is in the future, the date is today. */
const soonAfter = ({ days }: CourtRecord, wait: number) => daysAgo(Math.max(0, days - wait))

const common = (record: CourtRecord) => ({
  referenceNo: referenceOf(record),
  brief: record.case.brief,
  court: record.stage.court.name,
  date: daysAgo(record.days),
  filed: daysAgo(record.stage.began),
})

const ofTrial = (record: CourtRecord) => ({ ...common(record), roles: rolesIn(record.case, record.stage) })

const ofEnforcement = (record: CourtRecord) => ({
  ...common(record),
  debtor: record.case.debtor!,
  amount: record.case.amount,
})

const conducts = [
  '有履行能力而拒不履行生效法律文书确定义务',
  '违反财产报告制度',
  '违反限制消费令',
  '无正当理由拒不履行执行和解协议',
]

function freeze(record: CourtRecord, dice: Dice) {
  const { frozen, amount } = record.case
  const term = dice.pick([1, 2, 3])
  // The freeze is announced up to three days after it began.
  const began = Math.min(record.stage.began, record.days + 3)
  const until = began - term * 365
  const owed = fromYuan(amount)
  return {
    ...ofEnforcement(record),
    /** The enterprise whose shares are frozen. Undefined if this enterprise has no profile. */
    enterprise: frozen?.enterprise,
    /** In 10,000 yuan. */
    frozenAmount: frozen ? Math.min(frozen.amount, owed) : owed,
    state: record.past ? '解除冻结' : until > 0 ? '续行冻结' : '冻结',
    from: record.number % 11 === 5 ? '' : daysAgo(began),
    // A current freeze whose term is over has been renewed year by year, so it ends within the next year.
    to: daysAgo(record.past || until <= 0 ? until : (until % 365) - 365),
    term: `${term}年`,
  }
}

function auction(record: CourtRecord, dice: Dice) {
  const facts = ofEnforcement(record)
  const objectType = objectTypeOf(record)
  const object = {
    1: `位于${record.stage.court.place.label}的${dice.pick(['厂房', '商铺', '办公用房', '住宅'])}一处`,
    2: `${dice.whole(5, 60)}%的合伙份额及股权`,
    3: dice.pick(['机器设备一批', '小型轿车一辆', '库存货物一批']),
  }[objectType]
  const appraisal = Math.round((facts.amount * dice.whole(6, 14)) / 1000) * 100
  return {
    ...facts,
    objectType,
    object,
    title: `${facts.court}关于${facts.debtor.name}名下${object}（第${dice.pick(['一', '二'])}次拍卖）的公告`,
    appraisal,
    price: Math.round(appraisal * 0.7),
    end: dice.chance(0.15) ? '' : soonAfter(record, 1),
  }
}

export const courtFacts = {
  filingInformation: ofTrial,
  deliveryAnnouncement: ofTrial,
  courtAnnouncement: (record: CourtRecord) => ({ ...ofTrial(record), type: announcementTypeOf(record) }),
  opencourt: (record: CourtRecord, dice: Dice) => ({
    ...ofTrial(record),
    time: timeAgo(record.days, dice.pick([540, 570, 600, 840, 870, 900])).slice(0, -3),
  }),
  judgmentDocuments: (record: CourtRecord, dice: Dice) => ({
    ...ofTrial(record),
    title: judgmentTitleOf(record),
    type: documentTypes[documentTypeOf(record)],
    verdict: verdictOf(record.case),
    published: dice.chance(0.08) ? '' : soonAfter(record, dice.whole(3, 40)),
  }),
  executor: ofEnforcement,
  equityfreeze: freeze,
  restrictHighconsumption(record: CourtRecord) {
    const facts = ofEnforcement(record)
    const representative = isEnterprise(facts.debtor) ? representativeOf(facts.debtor) : undefined
    return { ...facts, representative, applicant: applicantOf(record) }
  },
  dishonestExecutor: (record: CourtRecord, dice: Dice) => ({ ...ofEnforcement(record), conduct: dice.pick(conducts) }),
  judicialAuction: auction,
  finalCase: (record: CourtRecord) => ({ ...ofEnforcement(record), unpaid: record.case.unpaid }),
} satisfies Record<CourtKind, (record: CourtRecord, dice: Dice) => object>
