// The detail pages of risk records. They have the same fields as the record's row in a list, and some more.
import { noteVisit } from '../account/history.ts'
import type { Answers, Caller } from '../answers.ts'
import { visitedRecord } from '../data/account/visits.ts'
import { daysAgo } from '../data/dates.ts'
import type { Dice } from '../data/dice.ts'
import { notable } from '../data/enterprises.ts'
import { personName } from '../data/names.ts'
import { idOf } from '../data/parties.ts'
import { lastTrialOf, numberOf } from '../data/risks/cases.ts'
import { verdictOf } from '../data/risks/courtFacts.ts'
import { courtRecord, diceOf, scheduledAgo, type CourtRecord } from '../data/risks/courtRecords.ts'
import {
  announcementText,
  cardNumberOf,
  judgmentText,
  performanceOf,
  restrictionText,
} from '../data/risks/courtTexts.ts'
import { factsOf, recordId, recordOf, recordsOf } from '../data/risks/riskRecords.ts'
import type { FactsOf, RiskRecord, SampleKind, StubOf } from '../data/risks/riskRecords.ts'
import * as regulatory from './regulatoryRows.ts'
import { listRow } from './riskRows.ts'

/**
 * The court division and the judges of a case. Its filing and its hearing use the same random seed, so that both
 * records name the same people.
 */
function benchOf(record: CourtRecord) {
  // The copy changes nothing but the kind. Any other record of the case passed in here is also
  // treated as a hearing for the seed.
  const dice = diceOf({ ...record, kind: 'opencourt' }, 'bench')
  // Causes of type 1 and 5 have a fixed division. For the others a civil division is drawn, and
  // this draw happens only when the lookup finds nothing.
  const chamber =
    { 1: '刑事审判庭', 5: '行政审判庭' }[+record.case.cause.type] ?? `民事审判第${dice.pick(['一', '二', '三'])}庭`
  // The judge is drawn before the assistant. Both come from the same dice, so swapping the two or
  // adding a draw before them changes the names in the filing and in the hearing alike.
  return { chamber, judge: personName(dice), assistant: personName(dice) }
}

function filing(record: CourtRecord) {
  const { case: suit, stage } = record
  const { chamber, judge, assistant } = benchOf(record)
  // The hearing is looked up only if the case has one. Without it `courtDate` is undefined, unless
  // the second stage has procedure 2, which makes it null.
  const hearing = suit.kinds.includes('opencourt')
    ? factsOf(courtRecord(suit, 'opencourt') as RiskRecord<'opencourt'>)
    : undefined
  // One flag decides both the status and the end date, so a case shown as 审理中 can't have an end
  // date. The end is that of the record's own stage, not of the last stage of the case.
  const isPending = suit.outcome === 'pending'
  return {
    contractors: chamber,
    judge,
    assistant,
    caseStatus: isPending ? '审理中' : '已结案',
    courtDate: suit.stages[1]?.procedure === 2 ? null : hearing?.time,
    endDate: isPending ? null : daysAgo(stage.ended),
  }
}

function hearing(record: CourtRecord, { time, court }: FactsOf<'opencourt'>, dice: Dice) {
  const { chamber, judge } = benchOf(record)
  // The room is drawn once, from 1 to 18, and used in both the field and the text of the notice,
  // so the two agree. It must be drawn before the chance of an empty notice to keep the values as
  // they are.
  const tribunal = `第${dice.whole(1, 18)}法庭`
  return {
    tribunal,
    undertakeDepartment: chamber,
    judge,
    scheduleDate: daysAgo(scheduledAgo(record)),
    content: dice.chance(0.2) ? null : `本院定于${time}在${court}${tribunal}公开开庭审理${record.case.brief}一案。`,
  }
}

function auctionSource(record: CourtRecord) {
  if (recordId(record) === recordId(recordsOf(notable().debtor, 'judicialAuction')[1])) return 'javascript:alert(1)'
  // Records whose number leaves 4 when divided by 7, such as 4, 11 and 18, have no document.
  // Elsewhere the path contains the record id, so that it differs between records.
  return record.number % 7 === 4 ? '' : `/web/files/auction-${recordId(record)}.pdf`
}

/**
 * The name of the service becomes the last part of the path, and the function returns the fields
 * that the page has beyond the row. Its dice belong to the record, not to the request.
 */
type Page<Kind extends SampleKind> = [
  service: string,
  more: (record: StubOf<Kind>, facts: FactsOf<Kind>, dice: Dice) => object,
]

/**
 * The keys decide which kinds have a detail page: one endpoint is made for each entry. A kind left
 * out has none, which the optional type permits.
 */
const pages: { [Kind in SampleKind]?: Page<Kind> } = {
  courtAnnouncement: [
    'getGongGaoDetails',
    (record, _, dice) => ({ issueLayout: `G${dice.whole(10, 99)}`, content: announcementText(record) }),
  ],
  deliveryAnnouncement: ['getDeliverDetails', record => ({ content: announcementText(record) })],
  opencourt: ['getOpenDetails', hearing],
  filingInformation: ['getInitiateAnnoDetails', filing],
  judgmentDocuments: [
    'getRefereeDocDetails',
    (record, { type }) => ({ refereeDocTypeName: type, refereeDocResult: judgmentText(record) }),
  ],
  executor: ['getEnforceDetails', (_, { debtor }) => ({ cardNo: cardNumberOf(debtor) })],
  dishonestExecutor: [
    'getDishonestDetails',
    ({ case: suit }, { debtor }) => ({
      cardNo: cardNumberOf(debtor),
      enfNo: numberOf(suit, lastTrialOf(suit)),
      authParty: lastTrialOf(suit).court.name,
      enfStatus: performanceOf(suit),
      enfDuty: verdictOf(suit),
    }),
  ],
  finalCase: ['getEndExecutionDetails', (_, { debtor }) => ({ cardNo: cardNumberOf(debtor) })],
  restrictHighconsumption: ['getLimitHighDetails', record => ({ content: restrictionText(record) })],
  equityfreeze: [
    'getEntAssistDetails',
    (_, { referenceNo, debtor, enterprise, state, term }) => ({
      pid: idOf(enterprise ?? debtor),
      froDocNo: referenceNo && `${referenceNo}之一`,
      executeItemCn: `公示${state}股权、其他投资权益`,
      blicNo: cardNumberOf(debtor),
      froDeadline: term,
    }),
  ],
  judicialAuction: [
    'getAuctionAnnoDetails',
    (record, { object, appraisal, debtor }) => ({
      auctionName: object,
      appraisal,
      possessor: debtor.name,
      ossId: auctionSource(record),
    }),
  ],
  administrativePenalty: ['getEntPenaltyDetails', regulatory.penaltyPage],
  taxViolations: ['getTxTaxIllegalDetails', regulatory.taxViolationPage],
  chattelMortgage: ['getEntMortDetails', regulatory.mortgagePage],
  equityPledge: ['getStockAlterDetails', regulatory.pledgePage],
  taxArrears: ['getTxTaxArrearAnnoDetails', regulatory.taxArrearsPage],
  simpleNotice: ['getSimpleCancelDetails', regulatory.simpleNoticePage],
}

/**
 * Returns a pair of path and handler, the form that `Object.fromEntries` needs. The kind must be a
 * key of `pages`, since the entry is read with `!`.
 */
function answerOf<Kind extends SampleKind>(kind: Kind) {
  const [service, more] = pages[kind]!
  function answer({ id }: { id?: string }, { user }: Caller) {
    const found = recordOf(id)
    // An unknown id and the id of a record of another kind both answer null, so a service shows no
    // pages but those of its own kind.
    if (found?.kind !== kind) return null
    // TypeScript can't narrow the generic `Kind` from the comparison above, so the cast states
    // what that check has established.
    const record = found as StubOf<Kind> & RiskRecord<Kind>
    const facts = factsOf<Kind>(record)
    // The visit is noted after the check of the kind, so a request that answers null doesn't count
    // as one.
    noteVisit(user, visitedRecord(record))
    // The additional fields come last and would replace a row field of the same name. For
    // regulatory records the tests require the page to repeat each field of its row unchanged, so
    // a new field needs either a new name or the same value.
    return { ...listRow<Kind>(record), ...more(record, facts, diceOf(record, 'page')) }
  }
  return [`GET /vqr/api/v1/datalist/${service}`, answer]
}

/**
 * `map` also passes an index and the array, which `answerOf` ignores. The cast is needed because
 * `Object.keys` returns plain strings.
 */
export const recordDetailAnswers: Answers = Object.fromEntries((Object.keys(pages) as SampleKind[]).map(answerOf))
