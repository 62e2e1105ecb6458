/*
 * The risk records of all kinds. A record has only the values by which lists count, sort and filter it. `factsOf` makes
 * its details and texts. A new kind gets a line in `sources` and in `facts`.
 */
import { allKinds, type RecordKind } from '../../../src/config/recordKinds.ts'
import { once, remembered, type Dice } from '../dice.ts'
import { enterprises, notable, type Enterprise } from '../enterprises.ts'
import type { Party } from '../parties.ts'
import { courtKinds, type Case, type CourtKind } from './cases.ts'
import { checkFacts, checkSources } from './checks.ts'
import { courtFacts } from './courtFacts.ts'
import { courtSource, diceOf, type CourtRecord } from './courtRecords.ts'
import { regulatoryFacts } from './regulatoryFacts.ts'
import { regulatorySources } from './regulatoryRecords.ts'

export interface RiskRecord<Kind extends RecordKind = RecordKind> {
  kind: Kind
  owner: Enterprise
  /** A number that no other current or past record of this kind and this owner has. */
  number: number
  /** How many days ago the record was made. Negative for a hearing that is still to come. */
  days: number
  past: boolean
  case?: Case
}

/** Gives the current and past records of a kind, in any order. */
export interface Source<Stub> {
  /** The records that the page of this enterprise or person lists. */
  at(party: Party): Stub[]
  one(owner: Enterprise, number: number): Stub | undefined
  all(): Stub[]
}

const courtSources = Object.fromEntries(courtKinds.map(kind => [kind, courtSource(kind)]))

const sources = { ...(courtSources as Record<CourtKind, Source<CourtRecord>>), ...regulatorySources, ...checkSources }

const facts = { ...courtFacts, ...regulatoryFacts, ...checkFacts }

/** The kinds of risk records that the sample data contains. */
export type SampleKind = keyof typeof sources
export type StubOf<Kind extends SampleKind> = ReturnType<(typeof sources)[Kind]['all']>[number] & { kind: Kind }
export type FactsOf<Kind extends SampleKind> = ReturnType<(typeof facts)[Kind]>

export const sampleKinds = Object.keys(sources) as SampleKind[]

const sourceOf = (kind: RecordKind) => (sources as Partial<Record<RecordKind, Source<RiskRecord>>>)[kind]

const newestFirst = (records: RiskRecord[] = []) => records.sort((a, b) => a.days - b.days)

export const recordId = ({ kind, owner, number }: RiskRecord) => `${allKinds.indexOf(kind)}-${owner.number}-${number}`

/** Finds a record by its id, which consists of its kind, its owner and its number. */
export function recordOf(id: unknown) {
  const [, kind, owner, number] = (/^(\d+)-(\d+)-(\d+)$/.exec(String(id)) ?? []).map(Number)
  const enterprise = enterprises()[owner]
  return enterprise && (sourceOf(allKinds[kind])?.one(enterprise, number) as StubOf<SampleKind> | undefined)
}

const listsAt = remembered((_party: Party) => new Map<RecordKind, RiskRecord[][]>())

/**
 * The current or past records of this kind that an enterprise or person has, newest first. The 10,000 branches of the
 * sample bank have no risk records.
 */
export function recordsOf<Kind extends SampleKind>(party: Party, kind: Kind, past = false): StubOf<Kind>[] {
  if ('parent' in party && party.parent === notable().bank) return []
  const lists = listsAt(party)
  if (!lists.has(kind)) {
    const records = newestFirst(sourceOf(kind)?.at(party))
    lists.set(kind, [records.filter(({ past }) => !past), records.filter(({ past }) => past)])
  }
  return lists.get(kind)![+past] as StubOf<Kind>[]
}

const everything = new Map(sampleKinds.map(kind => [kind, once(() => newestFirst(sourceOf(kind)?.all()))]))

/** All records of this kind in the whole sample, also the past ones, newest first. */
export const allOf = <Kind extends SampleKind>(kind: Kind) => everything.get(kind)!() as StubOf<Kind>[]

export const factsOf = <Kind extends SampleKind>(record: RiskRecord<Kind>) =>
  (facts[record.kind] as (record: any, dice: Dice) => object)(record, diceOf(record)) as FactsOf<Kind>
