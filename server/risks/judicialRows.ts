// Court records and cases with the field names of the judicial search: `flowLocalDate`, `filingLocalDate`, `pids`.
import { recordKinds } from '../../src/config/recordKinds.ts'
import type { Account } from '../account/accounts.ts'
import { daysAgo } from '../data/dates.ts'
import { remembered } from '../data/dice.ts'
import { isEnterprise, isHuman, type Named } from '../data/parties.ts'
import { caseIdOf, caseNameOf, isEnforcement, numberOf, stageName, typesOf } from '../data/risks/cases.ts'
import type { Case, CourtKind } from '../data/risks/cases.ts'
import { courtRecord, recordsOfCase, type CourtRecord } from '../data/risks/courtRecords.ts'
import { caseTypes } from '../data/risks/courts.ts'
import { cardNumberOf } from '../data/risks/courtTexts.ts'
import { factsOf, recordId, type FactsOf, type RiskRecord } from '../data/risks/riskRecords.ts'
import { namedIn, subjectOf } from '../data/search/riskIndex.ts'

/**
 * An enterprise gets its `pid` and `isCompany` 1, a human an empty `pid` and 0. A party that is
 * neither still counts as a company, but has no `pid` to link to.
 */
const subject = (named: Named) => ({
  entName: named.name,
  pid: isEnterprise(named) ? named.pid : '',
  isCompany: isHuman(named) ? 0 : 1,
})

/**
 * Every pair of a role and its parties becomes one group, in the order of `roles`. The kinds that
 * build on this function must therefore have both `brief` and `roles` among their facts.
 */
const trial = ({ brief, roles }: FactsOf<'filingInformation'>) => ({
  brief,
  partiesEntityList: roles.map(([role, named]) => ({ partyTypeCode: role, partiesEpEntEntities: named.map(subject) })),
})

const enforcement = ({ debtor, amount, filed }: FactsOf<'executor'>) => ({
  associatedSubject: [subject(debtor)],
  cardNo: cardNumberOf(debtor),
  enfObject: amount,
  filingLocalDate: filed,
})

/**
 * Two dates give `from至to`. If one is missing, the other stands alone: a start as it is, an end
 * with 至 before it to show that it is a limit.
 */
const span = (from: string, to: string) => (from && to ? `${from}至${to}` : from || `至${to}`)

/**
 * The mapped type demands an entry for each court kind, so a kind added to `CourtKind` doesn't
 * compile until its fields are given here.
 */
const judicialFields: { [Kind in CourtKind]: (facts: FactsOf<Kind>) => object } = {
  filingInformation: trial,
  deliveryAnnouncement: trial,
  courtAnnouncement: facts => ({ ...trial(facts), title: facts.type }),
  opencourt: facts => ({ ...trial(facts), flowLocalDate: facts.time }),
  // `filingLocalDate` has no single meaning across the kinds: here it is the day of publication,
  // for enforcement the day of filing, and for a share freeze the date of the record.
  judgmentDocuments: facts => ({ ...trial(facts), caseName: facts.title, filingLocalDate: facts.published }),
  executor: enforcement,
  dishonestExecutor: enforcement,
  finalCase: facts => ({ ...enforcement(facts), unPerFormPart: facts.unpaid }),
  // The debtor is in `applySubject` here and the applicant in `associatedSubject`, while the
  // enforcement kinds put the debtor in `associatedSubject`. A missing representative or applicant
  // gives an empty list, not null.
  restrictHighconsumption: ({ debtor, representative, applicant, filed }) => ({
    applySubject: [subject(debtor)],
    person: representative ? [representative.name] : [],
    associatedSubject: applicant ? [subject(applicant)] : [],
    filingLocalDate: filed,
  }),
  equityfreeze: ({ debtor, frozenAmount, state, from, to, date }) => ({
    associatedSubject: [subject(debtor)],
    enfObject: frozenAmount,
    froStateCn: `股权冻结/${state}`,
    startToDate: span(from, to),
    filingLocalDate: date,
  }),
  judicialAuction: ({ title, price, date, end }) => ({
    caseName: title,
    enfObject: price,
    startToDate: span(date, end),
  }),
}

/**
 * The fields of the kind are spread last, so they win over the common ones. A hearing relies on
 * this: its `flowLocalDate` is first `facts.date` and then becomes `facts.time`.
 */
export function judicialRow<Kind extends CourtKind>(record: CourtRecord & RiskRecord<Kind>) {
  const facts = factsOf<Kind>(record)
  // The set drops repeated objects, so an enterprise that is both the subject of the record and
  // named in it gives one `pid`. Humans are filtered out before.
  const enterprises = new Set([subjectOf(record), ...namedIn(record)].filter(isEnterprise))
  return {
    id: recordId(record),
    type: recordKinds[record.kind].flow,
    pids: [...enterprises].map(({ pid }) => pid).filter(Boolean),
    referenceNo: facts.referenceNo,
    court: facts.court,
    flowLocalDate: facts.date,
    ...judicialFields[record.kind as Kind](facts),
  }
}

/** The newest record of a case. The filing of the case doesn't count, and neither do future hearings. */
export const latestStepOf = remembered((suit: Case): CourtRecord | undefined =>
  recordsOfCase(suit)
    .filter(({ kind, days }) => kind !== 'filingInformation' && days >= 0)
    .reverse()
    .sort((a, b) => a.days - b.days)
    .at(0),
)

/** The reference numbers of a case: one for each stage, and one for the order to freeze shares if the case has it. */
export function numbersOf(suit: Case) {
  const numbers = suit.stages.map(stage => numberOf(suit, stage))
  // A case with two stages and a share freeze has three numbers: one for each stage, then the
  // number of the stage in which the shares were frozen, with 之一 added.
  if (!suit.kinds.includes('equityfreeze')) return numbers
  return [...numbers, `${numberOf(suit, courtRecord(suit, 'equityfreeze').stage)}之一`]
}

/**
 * The row depends on the user only through `supervisoryStatus`, which is 1 if the user monitors
 * this very case object.
 */
export function judicialCaseRow(suit: Case, user: Account) {
  // The case must have at least one stage, because the earliest date and the associated number are
  // read from the first without a check.
  const [first] = suit.stages
  // This is undefined for a case that has nothing but its filing and future hearings. Both
  // `lastest` fields are null then.
  const latest = latestStepOf(suit)
  return {
    id: caseIdOf(suit),
    caseName: [caseNameOf(suit)],
    supervisoryStatus: user.monitoredCases().has(suit) ? 1 : 0,
    litigationTypes: typesOf(suit).map(type => ({ flowName: caseTypes[type] })),
    typeTags: suit.kinds.filter(isEnforcement).map(kind => ({ flowName: recordKinds[kind].name })),
    referenceNo: numbersOf(suit),
    court: [...new Set(suit.stages.map(({ court }) => court.name))],
    earliestDateType: `${stageName(first)}立案`,
    earliestLocalDate: daysAgo(first.began),
    lastestDateType: latest ? `${stageName(latest.stage)}${recordKinds[latest.kind].name}` : null,
    lastestLocalDate: latest ? daysAgo(latest.days) : null,
    associatedNo: numberOf(suit, first),
  }
}
