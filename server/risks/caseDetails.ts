// The page of a court case, with its stages and records, and the list of all cases between two enterprises.
import { recordKinds } from '../../src/config/recordKinds.ts'
import { about, refused, type Answers } from '../answers.ts'
import { daysAgo, yearOf } from '../data/dates.ts'
import { enterpriseOf, type Enterprise } from '../data/enterprises.ts'
import { isEnterprise, type Named } from '../data/parties.ts'
import { caseIdOf, caseNameOf, caseOf, casesOf, isEnforcement, numberOf, opponentsOf } from '../data/risks/cases.ts'
import { rolesIn, stageName, typesOf, type Case, type CourtKind, type Stage } from '../data/risks/cases.ts'
import { recordsOfCase, type CourtRecord } from '../data/risks/courtRecords.ts'
import { caseTypes } from '../data/risks/courts.ts'
import { findingsText } from '../data/risks/courtTexts.ts'
import { factsOf, recordId, type FactsOf, type RiskRecord } from '../data/risks/riskRecords.ts'
import { facet, matching, pageOf, type Filters } from '../lists.ts'
import { pairHeader } from './relationDetails.ts'
import { nameKey, nameKeys } from './riskRows.ts'

/**
 * The extra fields of a step for each kind of record. Kinds without an entry show just the common
 * fields of `stepOf`. The mapped type gives each function the facts of its own kind, so a wrong
 * field name fails when types are checked.
 */
const stepFields: { [Kind in CourtKind]?: (facts: FactsOf<Kind>) => object } = {
  deliveryAnnouncement: () => ({ annoType: '起诉状副本及开庭传票' }),
  courtAnnouncement: ({ court, type }) => ({ caseFlowName: court, annoType: type }),
  opencourt: ({ court }) => ({ content: court }),
  judgmentDocuments: ({ verdict }) => ({ content: verdict }),
  executor: ({ debtor }) => ({ nameKeyInfo: [nameKey(debtor)] }),
  dishonestExecutor: ({ debtor, conduct }) => ({ nameKeyInfo: [nameKey(debtor)], content: conduct }),
  finalCase: ({ debtor, amount, unpaid }) => ({
    nameKeyInfo: [nameKey(debtor)],
    enfObject: amount,
    unperformPart: unpaid,
  }),
  // The representative and the applicant can both be missing: the first then leaves `person`
  // undefined, the second gives an empty list.
  restrictHighconsumption: ({ debtor, representative, applicant }) => ({
    nameKeyInfo: [nameKey(debtor)],
    person: representative?.name,
    sqrInfo: applicant ? [nameKey(applicant)] : [],
  }),
  equityfreeze: ({ debtor, frozenAmount, state }) => ({
    sqrInfo: [nameKey(debtor)],
    enfObject: frozenAmount,
    annoType: state,
  }),
}

/**
 * Builds one entry in the timeline of a stage. The fields of the kind are spread last so that they
 * can replace common ones: a court announcement puts the name of the court where the name of the
 * record kind would stand.
 */
function stepOf<Kind extends CourtKind>(record: RiskRecord<Kind>) {
  const facts = factsOf(record)
  const { name, flow } = recordKinds[record.kind]
  return {
    type: flow,
    businessId: recordId(record),
    caseFlowName: name,
    flowDate: facts.date,
    referenceNo: facts.referenceNo,
    ...stepFields[record.kind]?.(facts),
  }
}

/**
 * Records are assigned to stages by object identity, so they must refer to the very stage objects
 * of this case. A copied stage would end up without steps.
 */
const stageOf = (suit: Case, stage: Stage, records: CourtRecord[]) => ({
  caseProcedure: stageName(stage),
  brief: suit.brief,
  referenceNo: numberOf(suit, stage),
  nameKeyBOList: nameKeys(rolesIn(suit, stage)),
  court: stage.court.name,
  laCaseProcedureTypeBOList: records.filter(record => record.stage === stage).map(stepOf),
})

/** All cases in which the two enterprises are opponents, past ones too, newest first. */
const casesBetween = (one: Enterprise, other: Enterprise) =>
  casesOf(one).filter(suit => opponentsOf(suit, one).includes(other))

/**
 * Pairs each plaintiff with each defendant and counts the cases between the two. The enterprise
 * asked about is put first in its pairs, and those pairs come first in the list. With plaintiffs A
 * and B, defendants C and D, and C asked for, the result is C–A, C–B, A–D, B–D.
 */
function pairsOf({ plaintiffs, defendants }: Case, askedPid: string) {
  // People and enterprises without an id are left out, as a pair consists of two ids. If one side
  // has nobody left, there are no pairs.
  const withPages = (named: Named[]) => named.filter(isEnterprise).filter(({ pid }) => pid)
  // The comparison turns the two truth values into 1 and 0. Pairs of equal rank keep their order
  // because sorting is stable.
  return withPages(plaintiffs)
    .flatMap(one => withPages(defendants).map(other => (other.pid === askedPid ? [other, one] : [one, other])))
    .sort(([a], [b]) => +(b.pid === askedPid) - +(a.pid === askedPid))
    .map(([one, other]) => ({
      pid: one.pid,
      entName: one.name,
      riskPid: other.pid,
      riskName: other.name,
      num: casesBetween(one, other).length,
    }))
}

/**
 * Collects everything for the page of one case. The records are fetched once and shared by all
 * stages, and `askedPid` affects only the pairs of parties.
 */
function caseDetail(suit: Case, askedPid: string) {
  const records = recordsOfCase(suit)
  // A pending case shows no results at all. Otherwise only stages with a procedure number up to 2
  // have one, so later stages appear in the timeline but not among the results.
  const decided = suit.outcome === 'pending' ? [] : suit.stages.filter(({ procedure }) => procedure <= 2)
  return {
    id: caseIdOf(suit),
    caseName: caseNameOf(suit),
    referenceNo: numberOf(suit, suit.stages[0]),
    court: suit.court.name,
    typeList: [
      ...typesOf(suit).map(type => ({ type: 1, statisticName: caseTypes[type] })),
      ...suit.kinds.filter(isEnforcement).map(kind => ({ type: 2, statisticName: recordKinds[kind].name })),
    ],
    resultList: decided.map(stage => ({ pubDate: daysAgo(stage.ended), refereeDocResult: findingsText(suit, stage) })),
    laCaseProcedureBOList: suit.stages.map(stage => stageOf(suit, stage, records)),
    laCasePartyInfo: pairsOf(suit, askedPid),
  }
}

/** Handles a request about the court cases between two enterprises. Their ids are in the fields `pid` and `riskPid`. */
const aboutPair = (answer: (cases: Case[], one: Enterprise, other: Enterprise, asked: any) => unknown) =>
  about((one, asked) => {
    // The second enterprise comes from the request and may be unknown, in which case the answer is
    // a refusal and `answer` is not called.
    const other = enterpriseOf(asked.riskPid)
    return other ? answer(casesBetween(one, other), one, other, asked) : refused('企业不存在')
  })

/**
 * The year is text because it serves as menu value, as label and in joined lists.
 */
const yearOfCase = ({ days }: Case) => String(yearOf(days))

/**
 * The statistics handler replaces the field of the menu it is counting and keeps the other one.
 * The years thus follow the chosen brief and the briefs the chosen year, but neither menu is
 * narrowed by its own choice.
 */
const filters: Filters<Case> = {
  brief: (suit, brief) => suit.brief === brief,
  courtYear: (suit, year) => yearOfCase(suit) === String(year),
}

/**
 * Value and label of an option are the same year. The unary plus makes the sort numeric, newest
 * year first.
 */
const yearsOf = (cases: Case[]) =>
  facet(cases, suit => [yearOfCase(suit), yearOfCase(suit)]).sort((a, b) => +b.statisticValue - +a.statisticValue)

/**
 * Serves the case page and the four requests about a pair of enterprises. Since `casesBetween`
 * gives the newest cases first, the analysis reverses the distinct years: 2023 and 2021 are
 * written as `2021、2023`. Its `riskNum` counts only the cases in which the second enterprise is a
 * defendant.
 */
export const caseDetailAnswers: Answers = {
  'GET /vqr/api/v1/datalist/getCaseDetails'({ pid, referenceNo }, { user }) {
    const suit = caseOf(referenceNo)
    // An unknown number ends here, before the user's viewed cases are touched.
    if (!suit) return undefined
    // Deleting first moves a case that was seen before to the end. A set keeps the place of an
    // element that is added again, so `add` alone would not mark it as the latest.
    user.viewedCases().delete(suit)
    user.viewedCases().add(suit)
    return caseDetail(suit, pid)
  },

  'GET /vqr/api/v1/datalist/getPartyEntInfo': aboutPair((cases, one, other) => ({
    ...pairHeader(one, other),
    caseNum: cases.length,
  })),

  'GET /vqr/api/v1/datalist/getPartyCaseAnalysis': aboutPair((cases, _, other) => ({
    caseNum: cases.length,
    caseYear: [...new Set(cases.map(yearOfCase))].reverse().join('、'),
    brief: facet(cases, 'brief')[0]?.statisticName,
    riskName: other.name,
    riskNum: cases.filter(({ defendants }) => defendants.includes(other)).length,
  })),

  'POST /vqr/api/v1/datalist/getPartyCaseList': aboutPair((cases, one, other, asked) => {
    const found = matching(cases, asked, filters)
    // `reverse` works in place, which is harmless here: `casesBetween` filters into a new array
    // for each request, so the order in the stored cases stays as it was.
    return pageOf(asked.sort === 'asc' ? found.reverse() : found, asked, suit => ({
      startTime: daysAgo(suit.days),
      referenceNo: numberOf(suit, suit.stages[0]),
      entName: one.name,
      riskName: other.name,
      riskPid: other.pid,
      brief: suit.brief,
    }))
  }),

  'POST /vqr/api/v1/datalist/getPartyCaseListStat': aboutPair((cases, _one, _other, asked) =>
    Number(asked.selectType) === 1
      ? facet(matching(cases, { ...asked, brief: '' }, filters), 'brief')
      : yearsOf(matching(cases, { ...asked, courtYear: '' }, filters)),
  ),
}
