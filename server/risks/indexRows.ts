// Turns risk records into rows for the risk scan, the monitoring and the searches. In the lists of a profile, some
// fields have other names: see `riskRows.ts`.
import { idOf, isEnterprise, isParty, type Named, type Party } from '../data/parties.ts'
import { isSparse } from '../data/shelf.ts'
import { lastTrialOf, numberOf } from '../data/risks/cases.ts'
import type { CourtRecord } from '../data/risks/courtRecords.ts'
import { announcementText, performanceOf } from '../data/risks/courtTexts.ts'
import {
  factsOf,
  recordId,
  type FactsOf,
  type RiskRecord,
  type SampleKind,
  type StubOf,
} from '../data/risks/riskRecords.ts'
import { regulatoryFields } from './regulatoryRows.ts'
import { nameKey } from './riskRows.ts'

/**
 * Renames `name` to `entName` and passes on whatever else `nameKey` gives.
 */
export function associated(named: Named) {
  const { name, ...key } = nameKey(named)
  return { entName: name, ...key }
}

/**
 * Example: `[[1, [a, b]], [2, [c]]]` becomes two entries, the first with code 1 and two names, the
 * second with code 2 and one name.
 */
export const entitiesOf = (roles: [role: number, Named[]][]) =>
  roles.map(([role, named]) => ({ partyTypeCode: role, partiesEpEntEntities: named.map(associated) }))

/**
 * Rounds to whole yuan, which also removes the small errors of decimal fractions. Example:
 * 12.34567 becomes 123,457.
 */
const inYuan = (tenThousands: number) => Math.round(tenThousands * 10_000)

/**
 * Gives an empty id for anyone who isn't an enterprise, so the id of a person never ends up in a
 * field for enterprises.
 */
const pidOf = (named: Named) => (isEnterprise(named) ? named.pid : '')

/**
 * The common part of the court rows. `caseName` is just the number of the case here. A kind with a
 * real title must set it after spreading this object, or the number would win.
 */
const trial = ({ referenceNo, brief, court, roles }: FactsOf<'filingInformation'>) => ({
  referenceNo,
  caseName: referenceNo,
  brief,
  court,
  partiesEntityList: entitiesOf(roles),
})

/** Converts the codes of `caseTypes` for these rows. Example: a civil case is 2 in `caseTypes`, but 3 in these rows. */
const litigationTypes: Record<number, number> = { 1: 2, 2: 3, 5: 4 }

/** At most three parties of a court case that have a profile, the defendants first. */
const related = ({ case: { defendants, parties } }: CourtRecord) =>
  [...new Set([...defendants, ...parties])].filter(isParty).slice(0, 3)

/**
 * The common part of the enforcement rows. The amount goes out unchanged in both fields, unlike
 * the amounts of mortgages and pledges, whose second field is converted with `inYuan`.
 */
const enforcement = ({ referenceNo, court, filed, debtor, amount }: FactsOf<'executor'>) => ({
  referenceNo,
  court,
  filedDateTime: filed,
  inv: debtor.name,
  pid: pidOf(debtor),
  enfObject: amount,
  enfObjectBl: amount,
})

/**
 * Serves two kinds of records, so it may only use facts that both of them have. The title goes
 * into `court`.
 */
const listing = ({ title, reason, authority, date }: FactsOf<'seriousLllegality'>) => ({
  court: title,
  speReason: reason,
  decOrg: authority,
  abnormalDateTime: date,
})

/** The fields of a row for each kind of record. `party` is the enterprise or person whose records are listed. */
const indexFields: { [Kind in SampleKind]?: (facts: FactsOf<Kind>, party: Party, record: StubOf<Kind>) => object } = {
  // The date has a different name from kind to kind: `filedDateTime` here, `pubLocalDate` or
  // `issueDateTime` in the entries below.
  filingInformation: facts => ({ ...trial(facts), filedDateTime: facts.date }),
  // The text and the related parties are worked out from the record itself, not from its facts.
  deliveryAnnouncement: (facts, _, record) => ({
    ...trial(facts),
    content: announcementText(record),
    associatedSubject: related(record).map(associated),
    pubLocalDate: facts.date,
  }),
  courtAnnouncement: facts => ({ ...trial(facts), title: facts.type, issueDateTime: facts.date }),
  // Takes `time`, where the other court rows take a date.
  opencourt: facts => ({ ...trial(facts), issueDateTime: facts.time }),
  // `caseName` replaces the number set by `trial`. A case type without an entry in
  // `litigationTypes` leaves that field undefined.
  judgmentDocuments: (facts, _, record) => ({
    ...trial(facts),
    caseName: facts.title,
    litigationType: litigationTypes[record.case.cause.type],
    judgeResult: facts.verdict,
    pubLocalDate: facts.published,
  }),
  executor: enforcement,
  // Carries two numbers: `referenceNo` is that of the record, `enfNo` that of the stage which
  // `lastTrialOf` picks.
  dishonestExecutor: (facts, _, { case: suit }) => ({
    ...enforcement(facts),
    enfStatus: performanceOf(suit),
    enfNo: numberOf(suit, lastTrialOf(suit)),
    pubLocalDate: facts.date,
  }),
  finalCase: facts => ({
    ...enforcement(facts),
    unPerFormPart: facts.unpaid,
    unPerFormPartBl: facts.unpaid,
    endDateTime: facts.date,
  }),
  // Missing parties are sent in different ways: a debtor who is a person and a missing
  // representative give empty lists, a missing applicant gives null.
  restrictHighconsumption: facts => ({
    ...enforcement(facts),
    caseName: facts.referenceNo,
    partyName: [facts.debtor.name],
    associatedSubject2: isEnterprise(facts.debtor) ? [associated(facts.debtor)] : [],
    person: facts.representative ? [facts.representative.name] : [],
    associatedSubject: facts.applicant ? [associated(facts.applicant)] : null,
    pubLocalDate: facts.date,
  }),
  // `startDateTime` and `endDateTime` are the span of the freeze, `issueDateTime` is the date of
  // the record. `froAm` is the frozen amount, which is separate from the amount in `enfObject`.
  equityfreeze: facts => ({
    ...enforcement(facts),
    caseName: facts.referenceNo,
    associatedSubject: [associated(facts.debtor)],
    froAm: facts.frozenAmount,
    froAmBl: facts.frozenAmount,
    froStateCn: `股权冻结/${facts.state}`,
    startDateTime: facts.from,
    endDateTime: facts.to,
    issueDateTime: facts.date,
  }),
  judicialAuction: ({ title, price, date, end, court }) => ({
    caseName: title,
    price,
    priceBl: price,
    startDateTime: date,
    endDateTime: end,
    court,
  }),
  seriousLllegality: listing,
  businessAnomaly: listing,
  // The amount goes into `unPerFormPart`, and an amount of 0 is sent as null.
  administrativePenalty: facts => ({
    caseName: facts.title,
    illegalAction: facts.conduct,
    judgeResult: facts.decision,
    unPerFormPart: facts.amount || null,
    associatedSubject: [associated(facts.party)],
    authParty: facts.authority,
    penaltyDateTime: facts.date,
  }),
  taxViolations: ({ title, type, conduct, decision, authority, date }) => ({
    caseName: title,
    brief: type,
    illegalAction: conduct,
    judgeResult: decision,
    authOrg: authority,
    pubLocalDate: date,
  }),
  // The amount and the date each go out under two names, `currentAmout` being one of them. Both
  // fields of a pair have to change together.
  taxArrears: ({ title, balance, amount, authority, date }) => ({
    taxType: title,
    totalAmount: balance,
    totalAmountBl: balance,
    currentAmout: amount,
    currentAmount: amount,
    authOrg: authority,
    pubDate: date,
    pubLocalDate: date,
  }),
  simpleNotice: ({ enterprise, authority, date, to }) => ({
    caseName: enterprise.name,
    pid: enterprise.pid,
    regOrgDesc: authority,
    startDateTime: date,
    endDateTime: to,
    pubLocalDate: date,
  }),
  // The numbers in the names don't run in parallel: the mortgagor is in
  // `searchAssociatedEntNames2` but in `associatedSubject3`, and the owners of the collateral are
  // in `searchAssociatedEntNames3` but in `associatedSubject2`. An owner of several items is
  // listed once. Without collateral, the names are null while the subjects are an empty list. The
  // amount is sent in units of 10,000 and again in yuan: 500 and 5,000,000.
  chattelMortgage: facts => ({
    subtitle: facts.serial,
    status: facts.isValid ? 1 : 2,
    pid: facts.mortgagor.pid,
    searchAssociatedEntNames: [facts.mortgagee.name],
    searchAssociatedEntNames2: [facts.mortgagor.name],
    searchAssociatedEntNames3: facts.collateral.length
      ? [...new Set(facts.collateral.map(({ owner }) => owner.name))]
      : null,
    associatedSubject: [{ entName: facts.mortgagee.name, pid: '' }],
    associatedSubject2: [...new Set(facts.collateral.map(({ owner }) => owner))].map(associated),
    associatedSubject3: [{ entName: facts.mortgagor.name, pid: facts.mortgagor.pid }],
    startDateTime: facts.from,
    endDateTime: facts.to,
    priClaSecType: '借贷合同',
    priClaSecAm: facts.amount,
    priClaSecAmBl: inYuan(facts.amount),
    regCapCurCn: '人民币',
    equPleDateTime: facts.date,
  }),
  // The same amount is sent twice, in units of 10,000 as `impAm` and in yuan as `impAmBl`: 120 and
  // 1,200,000. A pledgee who is a person gets an empty id.
  equityPledge: ({ title, status, pledgor, pledgee, amount, date }, party) => ({
    caseName: title,
    referenceNo: title,
    status,
    pledgor: pledgor.name,
    // In an enterprise's list, the app opens every pledgor as an enterprise. So the id of a person is left out. In a
    // person's list, it is the other way round.
    pledgorPid: isEnterprise(pledgor) === isEnterprise(party) ? idOf(pledgor) : '',
    impOrg: pledgee.name,
    impPid: pidOf(pledgee),
    impAm: amount,
    impAmBl: inYuan(amount),
    regCapCurCn: '万元人民币',
    equPleDateTime: date,
  }),
  // Takes the names from the fields of the profile's list, so both places show the same people.
  liquidation(facts) {
    const { memLeader, memName } = regulatoryFields.liquidation(facts)
    return { caseName: facts.title, leaderName: memLeader, memName }
  },
  // A sparse record adds no fields, so its row has only what `indexRow` itself sets.
  spotCheck: ({ title, authority, resultName, date }, _, record) =>
    isSparse(record) ? {} : { taxType: title, authOrg: authority, judgeResult: resultName, pubLocalDate: date },
  // Unlike a spot check, a sparse record still names its owner here. Spreading `false` adds
  // nothing to the row.
  randomCheck: ({ title, taskNo, authority, date }, _, record) => ({
    associatedSubject: [associated(record.owner)],
    ...(!isSparse(record) && { subtitle: taskNo, brief: title, authOrg: authority, pubLocalDate: date }),
  }),
}

/**
 * The fields of the kind come after the common ones, and those of a person come last, so on equal
 * names the later ones win. A kind without an entry in `indexFields` still gets a row, with its id
 * and industry only, plus the person's id and name in a person's list. For a person, the industry
 * is empty.
 */
export const indexRow = <Kind extends SampleKind>(record: RiskRecord<Kind>, party: Party) => ({
  detailId: recordId(record),
  industryFirstCode: isEnterprise(party) ? party.industry[0].code : '',
  ...indexFields[record.kind]?.(factsOf(record), party, record as StubOf<Kind>),
  ...(!isEnterprise(party) && { personId: party.personId, personName: party.name }),
})
