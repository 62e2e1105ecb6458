// All court cases of the sample. A case is generated for one enterprise, its `owner`, but all its parties have it in
// their lists.
import { recordKinds, type RecordKind } from '../../../src/config/recordKinds.ts'
import { ageOf, yearOf } from '../dates.ts'
import { Dice, once, remembered } from '../dice.ts'
import { companies, notable, type Enterprise } from '../enterprises.ts'
import { portion, twoDecimals } from '../numbers.ts'
import { isEnterprise, isParty, representativeOf, type Named, type Party } from '../parties.ts'
import { isAbsentAtFull } from '../records.ts'
import { sharesHeldBy, type Share } from '../shares.ts'
import { causes, courtPlaces, courtsAt, procedures } from './courts.ts'
import type { CaseType, Cause, Court, Field, Outcome, Procedure, Role } from './courts.ts'
import { mayBeDrawnIn, sidesOf, type Sides } from './litigants.ts'
import { plotsOf, type Plot } from './plots.ts'

/** The kinds of document that a trial and an enforcement can have. The number says how many cases in ten have it. */
// prettier-ignore
const trialKinds = { filingInformation: 7, deliveryAnnouncement: 3, courtAnnouncement: 3, opencourt: 6, judgmentDocuments: 9 }
// prettier-ignore
const enforcementKinds = { executor: 10, equityfreeze: 4, restrictHighconsumption: 5, dishonestExecutor: 3, judicialAuction: 2, finalCase: 4 }

const inTen = { ...trialKinds, ...enforcementKinds }

export type CourtKind = keyof typeof inTen

/** All kinds of document, in the order in which a case gets them. */
export const courtKinds = Object.keys(inTen) as CourtKind[]

export const isEnforcement = (kind: RecordKind) => kind in enforcementKinds

/** One proceeding of a case. Times are days before today. */
export interface Stage {
  procedure: Procedure
  court: Court
  began: number
  /**
   * Set even if the trial is still pending, because the dates of its documents are worked out from `began` and `ended`.
   */
  ended: number
}

export interface Case extends Sides {
  owner: Enterprise
  /** The index among the owner's cases. Past cases come after the current ones. */
  number: number
  past: boolean
  cause: Cause
  brief: string
  /** The court of the first instance. */
  court: Court
  /** How many days ago the case was filed. */
  days: number
  /** The stages of the case, one to four, oldest first. */
  stages: Stage[]
  /** Plaintiffs, defendants and third parties. */
  parties: Named[]
  /** How the case ended from the plaintiffs' point of view. */
  outcome: Outcome
  /** The sum at issue in yuan, or 0 when unknown. `unpaid` is the part of it that is still to be paid. */
  amount: number
  unpaid: number
  /** The party against whom the judgment is enforced. Without a debtor, the case has no enforcement records. */
  debtor?: Party
  /**
   * The debtor's share that a court has frozen. Undefined if there is none, or if it is a share in an enterprise
   * outside the sample.
   */
  frozen?: Share
  /** The documents that the case has, at most one of each kind. */
  kinds: CourtKind[]
}

const weighted = <T extends string>(weights: Record<T, number>) =>
  (Object.keys(weights) as T[]).flatMap(key => Array<T>(weights[key]).fill(key))

// prettier-ignore
const anyField = weighted<Field>({ contract: 54, competition: 12, labour: 14, tort: 13, bankruptcy: 1, criminal: 2, administrative: 4 })
const anyOutcome = weighted<Outcome>({ pending: 2, won: 4, partly: 2, lost: 1, withdrawn: 1 })

function causeOf(owner: Enterprise, plot: Plot, dice: Dice) {
  const drawn = plot.field ?? dice.pick(anyField)
  const field = drawn === 'bankruptcy' && owner === notable().full ? 'tort' : drawn
  return dice.pick(causes.filter(cause => cause.field === field))
}

function daysOf(owner: Enterprise, { opponent, outcome }: Plot, past: boolean, dice: Dice) {
  const age = Math.min(ageOf(owner), typeof opponent === 'object' ? ageOf(opponent) : Infinity)
  const [latest, earliest] = past ? [1500, 3600] : outcome === 'pending' ? [5, 300] : [20, 2100]
  return dice.whole(Math.min(latest, age >> 1), Math.min(earliest, age))
}

function amountOf({ field }: Cause, dice: Dice) {
  if (dice.chance(0.04)) return 0
  const yuan = 10 ** (field === 'labour' ? 3.5 + dice.next() * 1.8 : 3.7 + dice.next() * 3.3)
  return dice.chance(0.25) ? twoDecimals(yuan) : Math.round(yuan / 100) * 100
}

function courseOf({ long }: Plot, mayAppeal: boolean, isEnforced: boolean, dice: Dice) {
  const course: Procedure[] = [1]
  if (mayAppeal && (long || dice.chance(0.25))) course.push(2)
  if (isEnforced) course.push(3)
  if (isEnforced && (long || dice.chance(0.25))) course.push(4)
  return course
}

/** A stage takes four to eight months, or less if the case was filed only recently. */
function stagesOf(course: Procedure[], courts: Court[], days: number, dice: Dice): Stage[] {
  const length = Math.min(dice.whole(120, 240), days / course.length)
  return course.map((procedure, index) => ({
    procedure,
    court: courts[procedure === 2 ? 1 : 0],
    began: Math.round(days - index * length),
    ended: Math.round(days - (index + 0.9) * length),
  }))
}

/**
 * Finds a share of the debtor that a court can freeze in a case of the enterprise `owner`. If the debtor is the legal
 * representative of `owner`, only a share in `owner` can be frozen.
 */
const shareToFreeze = (debtor: Party, owner: Enterprise, days: number) =>
  sharesHeldBy(debtor).find(
    ({ enterprise }) => (debtor !== representativeOf(owner) || enterprise === owner) && mayBeDrawnIn(enterprise, days),
  )

function makeCase(owner: Enterprise, number: number, past: boolean, plot: Plot): Case {
  const { bank, full } = notable()
  const dice = new Dice(`case ${owner.number}`, number)
  const cause = causeOf(owner, plot, dice)
  const days = daysOf(owner, plot, past, dice)
  const place = courtPlaces.includes(owner.place) && dice.chance(0.6) ? owner.place : dice.pick(courtPlaces)
  const sides = sidesOf({ owner, plot, field: cause.field, place, days }, dice)
  const drawn = plot.outcome ?? dice.pick(anyOutcome)
  const outcome = drawn === 'pending' && (past || days > 700) ? 'won' : drawn
  const amount = amountOf(cause, dice)

  const isOwed = (outcome === 'won' || outcome === 'partly') && cause.type === 2 && cause.field !== 'bankruptcy'
  const loser = sides.defendants[plot.enforced === 'representative' ? 1 : 0]
  const debtor = isOwed && isParty(loser) && (plot.enforced || dice.chance(0.3)) ? loser : undefined
  const mayAppeal = outcome !== 'pending' && outcome !== 'withdrawn' && cause.words.length > 1
  const course = courseOf(plot, mayAppeal, !!debtor, dice)
  const courts = courtsAt(place).slice(amount > 3_000_000 ? 1 : 0)

  const share = debtor && debtor !== bank ? shareToFreeze(debtor, owner, days) : undefined
  const canHave = (kind: CourtKind) => {
    if (!isEnforcement(kind)) return kind !== 'judgmentDocuments' || outcome !== 'pending'
    if (!debtor || (debtor === full && isAbsentAtFull(recordKinds[kind].name))) return false
    return kind === 'equityfreeze' ? share || debtor === bank : kind !== 'judicialAuction' || !past
  }
  const kinds = courtKinds.filter(kind => canHave(kind) && (plot.complete || dice.chance(inTen[kind] / 10)))
  return {
    owner,
    number,
    past,
    cause,
    brief: cause.brief,
    court: courts[0],
    days,
    stages: stagesOf(course, courts, days, dice),
    ...sides,
    parties: [...sides.plaintiffs, ...sides.defendants, ...sides.others],
    outcome,
    amount,
    unpaid: debtor ? portion(amount, dice.pick([100, 100, 80, 50, 20])) : 0,
    debtor,
    frozen: kinds.includes('equityfreeze') ? share : undefined,
    kinds: kinds.length ? kinds : ['filingInformation'],
  }
}

/** The cases that were generated for this enterprise, their `owner`. The index of a case is its `number`. */
export const casesOwnedBy = remembered((owner: Enterprise) => {
  if (owner.number >= companies().length) return []
  const { current, past } = plotsOf(owner)
  return [...current, ...past].map((plot, number) => makeCase(owner, number, number >= current.length, plot))
})

/** All court cases of the sample data, newest first. */
export const allCases = once(() =>
  companies()
    .flatMap(casesOwnedBy)
    .sort((a, b) => a.days - b.days),
)

/**
 * The enterprises and persons that a document of the case concerns. Example: a document about frozen shares concerns
 * the shareholder and the enterprise whose shares are frozen.
 */
export function shownAt({ parties, debtor, frozen }: Case, kind: CourtKind): Named[] {
  if (!isEnforcement(kind)) return parties
  if (!debtor) return []
  if (kind === 'equityfreeze' && frozen) return [debtor, frozen.enterprise]
  const representative = kind === 'restrictHighconsumption' && isEnterprise(debtor) && representativeOf(debtor)
  return representative ? [debtor, representative] : [debtor]
}

const index = once(() => {
  const cases = new Map<Party, Case[]>()
  for (const suit of allCases()) {
    const touched = [...suit.parties, ...shownAt(suit, 'equityfreeze'), ...shownAt(suit, 'restrictHighconsumption')]
    for (const party of new Set(touched.filter(isParty))) {
      if (!cases.has(party)) cases.set(party, [])
      cases.get(party)!.push(suit)
    }
  }
  return cases
})

/**
 * All cases that concern an enterprise or person, even if they aren't a party to the case. For example, a case concerns
 * an enterprise if the court freezes a shareholder's shares in this enterprise.
 */
export const casesTouching = (party: Party) => index().get(party) ?? []

/** The cases that somebody is a party to, newest first: all, or only the past or the current ones. */
export const casesOf = (party: Party, past?: boolean) =>
  casesTouching(party).filter(suit => (past === undefined || suit.past === past) && suit.parties.includes(party))

/** The parties on the other side of a case. A third party has no other side. */
export const opponentsOf = ({ plaintiffs, defendants }: Case, party: Named) =>
  plaintiffs.includes(party) ? defendants : defendants.includes(party) ? plaintiffs : []

/** The parties in a stage of a case, grouped by role. The side that lost the first instance is the appellant. */
export function rolesIn(suit: Case, { procedure }: Stage): [Role, Named[]][] {
  const { plaintiffs, defendants, others, outcome, cause } = suit
  const [asking, answering]: Role[] =
    procedure > 2 ? [120, 220] : procedure === 2 ? [111, 207] : cause.field === 'bankruptcy' ? [117, 213] : [126, 201]
  const [first, second] = procedure === 2 && outcome !== 'lost' ? [defendants, plaintiffs] : [plaintiffs, defendants]
  const groups: [Role, Named[]][] = [
    [asking, first],
    [answering, second],
  ]
  return others.length && procedure <= 2 ? [...groups, [310, others]] : groups
}

export const rolesOf = (suit: Case, party: Named, stages = suit.stages) => [
  ...new Set(
    stages.flatMap(stage => rolesIn(suit, stage).flatMap(([role, named]) => (named.includes(party) ? [role] : []))),
  ),
]

/** The types of a case: the type that belongs to its cause, and also "执行案件" (3) if the judgment is enforced. */
export const typesOf = ({ cause, debtor }: Case): CaseType[] => (debtor ? [cause.type, 3] : [cause.type])

export const caseIdOf = ({ owner, number }: Case) => `${owner.number}${String(number).padStart(5, '0')}`

export const caseById = (id: string): Case | undefined => {
  const [, owner, number] = /^(\d+)(\d{5})$/.exec(id) ?? []
  return companies()[+owner] && casesOwnedBy(companies()[+owner])[+number]
}

/** The case number of a stage, such as "（2024）浙0108民初3000017号". */
export function numberOf(suit: Case, { procedure, court, began }: Stage) {
  const word = procedure > 2 ? ['执', '执恢'][procedure - 3] : suit.cause.words[procedure - 1]
  return `（${yearOf(began)}）${court.code}${word}${caseIdOf(suit)}号`
}

/** Finds a case by the case number of any of its stages. Text after "号" is ignored. */
export function caseOf(referenceNo: string | null | undefined) {
  const [number, id] = /^.*?(\d+)号/.exec(referenceNo ?? '') ?? []
  const suit = id ? caseById(id) : undefined
  return suit?.stages.some(stage => numberOf(suit, stage) === number) ? suit : undefined
}

export const namesOf = (named: Named[]) =>
  named
    .slice(0, 2)
    .map(({ name }) => name)
    .join('、') + (named.length > 2 ? '等' : '')

export const caseNameOf = ({ plaintiffs, defendants, brief }: Case) =>
  `${namesOf(plaintiffs)}与${namesOf(defendants)}${brief}的案件`

/** The last trial of a case. Its judgment is the one that is enforced. */
export const lastTrialOf = ({ stages }: Case) => stages.findLast(({ procedure }) => procedure <= 2)!

export const latestStageOf = ({ stages }: Case) => stages[stages.length - 1]

export const stageName = ({ procedure }: Stage) => procedures[procedure]
