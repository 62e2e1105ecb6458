// The documents of court cases, without their texts. They only have what is needed to count, sort and filter them.
import { yearOf } from '../dates.ts'
import { Dice, groupBy, once, remembered } from '../dice.ts'
import { allCases, casesOwnedBy, casesTouching, isEnforcement, shownAt } from './cases.ts'
import type { Case, CourtKind, Stage } from './cases.ts'
import type { RiskRecord, Source } from './riskRecords.ts'

export interface CourtRecord extends RiskRecord<CourtKind> {
  case: Case
  stage: Stage
  /**
   * The year by which searches filter records. It is the year of the record's date. Only for the kind
   * `dishonestExecutor`, it is the year in which the enforcement began.
   */
  year: number
}

/**
 * When a case gets each kind of document. `stage` is an index in the case's trials or, for an enforcement document, in
 * its enforcements; -1 is the last one. `share` says when in that stage: 0 is its beginning, 1 its end.
 */
// prettier-ignore
const moments: Record<CourtKind, [stage: number, share: number]> = {
  filingInformation: [0, 0], deliveryAnnouncement: [0, 0.15], courtAnnouncement: [0, 0.3], opencourt: [-1, 0.6], judgmentDocuments: [-1, 1],
  executor: [0, 0], equityfreeze: [0, 0.2], restrictHighconsumption: [0, 0.4], dishonestExecutor: [-1, 0.6], judicialAuction: [-1, 0.8], finalCase: [-1, 1],
}

export function courtRecord(suit: Case, kind: CourtKind): CourtRecord {
  const [which, share] = moments[kind]
  const stage = suit.stages.filter(({ procedure }) => procedure > 2 === isEnforcement(kind)).at(which)!
  const isAhead = kind === 'opencourt' && suit.outcome === 'pending' && suit.days < 120
  const days = isAhead ? suit.days - 130 : Math.round(stage.began - share * (stage.began - stage.ended))
  const year = yearOf(kind === 'dishonestExecutor' ? stage.began : days)
  return { kind, owner: suit.owner, number: suit.number, past: suit.past, days, year, case: suit, stage }
}

/** The documents of a case, oldest first. */
export const recordsOfCase = remembered((suit: Case) => suit.kinds.map(kind => courtRecord(suit, kind)))

/** How many days ago the court set the date of a hearing. */
export const scheduledAgo = ({ stage, days }: CourtRecord) => Math.min(stage.began, Math.max(0, days + 20))

const byKind = once(() => groupBy(allCases().flatMap(recordsOfCase), ({ kind }) => kind))

export function courtSource(kind: CourtKind): Source<CourtRecord> {
  const within = (cases: Case[]) =>
    cases.filter(({ kinds }) => kinds.includes(kind)).map(suit => recordsOfCase(suit)[suit.kinds.indexOf(kind)])
  return {
    at: party => within(casesTouching(party).filter(suit => shownAt(suit, kind).includes(party))),
    one: (owner, number) => within(casesOwnedBy(owner).slice(number, number + 1))[0],
    all: () => byKind().get(kind) ?? [],
  }
}

export const diceOf = ({ kind, owner, number }: RiskRecord, theme = '') =>
  new Dice(`${kind}${theme}${owner.number}`, number)

export const documentTypes = { 1: '判决书', 2: '裁定书', 3: '调解书', 4: '决定书' }

export function documentTypeOf({ case: { outcome, cause }, number }: CourtRecord): keyof typeof documentTypes {
  if (cause.field === 'bankruptcy') return number % 4 ? 2 : 4
  return outcome === 'withdrawn' ? 2 : outcome === 'partly' && cause.type === 2 && number % 3 === 0 ? 3 : 1
}

const announcementTypes = [
  '起诉状副本及开庭传票',
  '开庭传票',
  '起诉状',
  '起诉状副本及开庭传票',
  '裁判文书',
  '上诉状副本',
  '更正',
  '其他',
]

export const announcementTypeOf = (record: CourtRecord) =>
  record.case.cause.field === 'bankruptcy' ? '破产文书' : diceOf(record, 'type').pick(announcementTypes)

export const objectTypes = { 1: '不动产', 2: '股权', 3: '其他' }

export const objectTypeOf = (record: CourtRecord) => diceOf(record, 'type').pick([1, 1, 2, 3] as const)

/** The party that has applied for a spending restriction. Some orders don't name this party. */
export const applicantOf = ({ case: { plaintiffs }, number }: CourtRecord) =>
  number % 13 === 3 ? undefined : plaintiffs[0]
