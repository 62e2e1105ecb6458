// Turns risk records into rows for the lists in a profile. For the risk scan, the monitoring and the searches, some
// fields have other names: see `indexRows.ts`.
import { daysAgo } from '../data/dates.ts'
import { idOf, isEnterprise, isParty, type Named, type Party } from '../data/parties.ts'
import {
  caseIdOf,
  caseNameOf,
  latestStageOf,
  numberOf,
  rolesOf,
  stageName,
  typesOf,
  type Case,
} from '../data/risks/cases.ts'
import { caseTypes, roles, type Role } from '../data/risks/courts.ts'
import { factsOf, recordId, type FactsOf, type RiskRecord, type SampleKind } from '../data/risks/riskRecords.ts'
import { regulatoryFields } from './regulatoryRows.ts'

/**
 * isCompany is 1 for an enterprise and 2 for any other known party. A name that is not a party
 * brings its own isCompany value.
 */
export const nameKey = (named: Named) => ({
  name: named.name,
  pid: idOf(named),
  isCompany: isParty(named) ? (isEnterprise(named) ? 1 : 2) : named.isCompany,
})

/**
 * Keeps the order of the roles and of the names within each role.
 */
export const nameKeys = (groups: [Role, Named[]][]) =>
  groups.map(([role, named]) => ({ partyTypeName: roles[role], nameKeyBOList: named.map(nameKey) }))

/**
 * The fields that the court records below share. The date is left to the callers, because each
 * kind of record gives it under another field name.
 */
const trial = ({ referenceNo, brief, court, roles }: FactsOf<'filingInformation'>) => ({
  referenceNo,
  brief,
  court,
  nameKeyBOList: nameKeys(roles),
})

/**
 * The fields that the three kinds of enforcement records share. The debtor is spread flat into the
 * row, with the name as enfName, instead of being nested as in the court records.
 */
function enforcement({ referenceNo, court, filed, debtor }: FactsOf<'executor'>) {
  const { name, pid, isCompany } = nameKey(debtor)
  return { referenceNo, court, filingDate: filed, enfName: name, pid, isCompany }
}

/**
 * The mapped type demands an entry for each SampleKind and types its facts to that kind, so a new
 * kind fails type checking until it is added here or in regulatoryFields. An entry below replaces
 * one with the same key from the spread.
 */
const listFields: { [Kind in SampleKind]: (facts: FactsOf<Kind>) => object } = {
  ...regulatoryFields,
  spotCheck: ({ title, authority, result, resultName, date }) => ({
    insTypeCn: title,
    insAuthCn: authority,
    result,
    insResCn: resultName,
    insDate: date,
  }),
  randomCheck: ({ title, taskNo, authority, planNo, plan, type, date }) => ({
    raninsTaskName: title,
    raninsTaskId: taskNo,
    insAuth: authority,
    raninsPlanId: planNo,
    raninsPlaneName: plan,
    raninsTypeName: type,
    insDate: date,
  }),
  filingInformation: facts => ({ ...trial(facts), filingDate: facts.date }),
  deliveryAnnouncement: facts => ({ ...trial(facts), pubDate: facts.date }),
  // The title of an announcement is its type, as the row has no separate field for the type.
  courtAnnouncement: facts => ({ ...trial(facts), title: facts.type, issueDate: facts.date }),
  // Takes the time of the hearing, where the neighbouring kinds take the date.
  opencourt: facts => ({ ...trial(facts), courtDate: facts.time }),
  // A judgment has two days: refereeDate is the day of the record itself, and pubDate the day on
  // which it was published.
  judgmentDocuments: facts => ({
    ...trial(facts),
    caseName: facts.title,
    refereeDate: facts.date,
    pubDate: facts.published,
    judgeResult: facts.verdict,
  }),
  // The amount is called enfObject here and in finalCase, but amount in dishonestExecutor.
  executor: facts => ({ ...enforcement(facts), enfObject: facts.amount }),
  // filingDate, set by enforcement, comes from filed, while pubDate is the record's own date. The
  // two must not be swapped.
  dishonestExecutor: facts => ({
    ...enforcement(facts),
    amount: facts.amount,
    enfSituation: facts.conduct,
    pubDate: facts.date,
  }),
  finalCase: facts => ({
    ...enforcement(facts),
    enfObject: facts.amount,
    unperformPart: facts.unpaid,
    endDate: facts.date,
  }),
  // Only a debtor that is an enterprise gets a pid here; for a person it stays empty. The
  // representative and the applicant may be absent, which gives empty texts and a null sqrInfo.
  restrictHighconsumption: ({ referenceNo, court, filed, date, amount, debtor, representative, applicant }) => ({
    referenceNo,
    court,
    nameKeyInfo: { name: debtor.name, pid: isEnterprise(debtor) ? debtor.pid : '' },
    person: representative?.name ?? '',
    personId: representative?.personId ?? '',
    sqrInfo: applicant ? nameKey(applicant) : null,
    enfObject: amount,
    filingDate: filed,
    pubDate: date,
  }),
  // The reference number fills two fields of the row. inv and invId describe the debtor whose
  // shares are frozen.
  equityfreeze: facts => ({
    referenceNo: facts.referenceNo,
    executeNo: facts.referenceNo,
    inv: facts.debtor.name,
    invId: idOf(facts.debtor),
    isCompany: nameKey(facts.debtor).isCompany,
    froAm: facts.frozenAmount,
    froAuth: facts.court,
    froStateCn: `股权冻结/${facts.state}`,
    froFromDate: facts.from,
    froToDate: facts.to,
    publicDate: facts.date,
  }),
  judicialAuction: facts => ({
    referenceNo: facts.referenceNo,
    annoTitle: facts.title,
    objectTypeCode: facts.objectType,
    price: facts.price,
    startDate: facts.date,
    endDate: facts.end,
    author: facts.court,
  }),
}

/**
 * The kind of the record picks the function that shapes its facts. The id is added here, so the
 * entries of listFields don't have to set it.
 */
export const listRow = <Kind extends SampleKind>(record: RiskRecord<Kind>) => ({
  id: recordId(record),
  ...listFields[record.kind](factsOf(record)),
})

/** The row of a court case in a party's list. It tells the party's role in the case, such as plaintiff. */
export function caseRow(suit: Case, party: Party) {
  // The first stage supplies the earliest date, so a case needs at least one stage.
  const [first] = suit.stages
  // Compared with the first stage by identity below. If both are the same object, the latest date
  // and its type are null, so a case with a single stage doesn't show the same day twice.
  const latest = latestStageOf(suit)
  return {
    id: caseIdOf(suit),
    pid: idOf(party),
    industryFirstCode: isEnterprise(party) ? party.industry[0].code : '',
    caseName: caseNameOf(suit),
    litigationTypeList: typesOf(suit).map(type => caseTypes[type]),
    partyTypeList: rolesOf(suit, party).map(role => roles[role]),
    brief: suit.brief,
    referenceNoList: suit.stages.map(stage => numberOf(suit, stage)),
    caseProcedure: stageName(latest),
    earliestDateType: stageName(first),
    earliestLocalDate: daysAgo(first.began),
    lastestDateType: latest === first ? null : stageName(latest),
    lastestLocalDate: latest === first ? null : daysAgo(latest.began),
  }
}
