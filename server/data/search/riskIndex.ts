// The index in which the searches find risk records, such as court announcements and penalties.
import { setImmediate } from 'node:timers/promises'
import { yearOf } from '../dates.ts'
import { once, remembered } from '../dice.ts'
import { notable } from '../enterprises.ts'
import type { Named, Party } from '../parties.ts'
import type { Place } from '../places.ts'
import { isEnforcement, shownAt } from '../risks/cases.ts'
import { judgmentTitleOf, referenceOf } from '../risks/courtFacts.ts'
import { applicantOf, type CourtRecord } from '../risks/courtRecords.ts'
import { allOf, factsOf, sampleKinds, type RiskRecord, type SampleKind, type StubOf } from '../risks/riskRecords.ts'

export const riskFields = ['parties', 'number', 'title', 'cause', 'authority'] as const
export type RiskField = (typeof riskFields)[number]
type Texts = Record<RiskField, string>

/** What the searches know about a risk record. All texts are in lower case. */
export interface RiskEntry extends Texts {
  record: StubOf<SampleKind>
  /** The place of the court, or that of the enterprise if the record is from no court. */
  place: Place
  year: number
}

/** The party that a record is mainly about: the debtor in an enforcement record, the owner in any other record. */
export const subjectOf = ({ kind, owner, case: suit }: RiskRecord): Party =>
  isEnforcement(kind) ? suit!.debtor! : owner

export function namedIn(record: StubOf<SampleKind>): Named[] {
  if ('stage' in record) {
    const applicant = record.kind === 'restrictHighconsumption' && applicantOf(record)
    const named = shownAt(record.case, record.kind)
    return applicant ? [...named, applicant] : named
  }
  if ('pledgor' in record) return [record.owner, record.pledgor, record.pledgee]
  return 'representative' in record && record.representative ? [record.owner, record.representative] : [record.owner]
}

const lowerName = remembered(({ name }: Named) => name.toLowerCase())
const namesOf = (named: Named[]) => (named.length === 1 ? lowerName(named[0]) : named.map(lowerName).join('\n'))

const titleOf = (record: CourtRecord) =>
  record.kind === 'judgmentDocuments'
    ? judgmentTitleOf(record)
    : record.kind === 'judicialAuction'
      ? factsOf(record as RiskRecord<'judicialAuction'>).title
      : ''

const courtTexts = (record: CourtRecord) => ({
  number: referenceOf(record),
  title: titleOf(record),
  cause: record.case.brief,
  authority: record.stage.court.name,
})

/** The kinds of record whose title is the reference number. */
const numbered = ['administrativePenalty', 'equityPledge']

function ownedTexts(record: RiskRecord) {
  const { title, serial, taskNo, type, reason, authority } = factsOf(record as StubOf<SampleKind>) as Record<
    string,
    any
  >
  return {
    number: numbered.includes(record.kind) ? title : (serial ?? taskNo ?? ''),
    title,
    cause: type ?? reason ?? '',
    authority,
  }
}

function entryOf(record: StubOf<SampleKind>): RiskEntry {
  const isCourt = 'stage' in record
  const { number, title, cause, authority } = isCourt ? courtTexts(record) : ownedTexts(record)
  return {
    record,
    place: isCourt ? record.stage.court.place : record.owner.place,
    year: isCourt ? record.year : yearOf(record.days),
    parties: namesOf(namedIn(record)),
    number,
    title: title.toLowerCase(),
    cause,
    authority,
  }
}

/**
 * The records that the searches cover. The sample bank has 10,000 records of each kind. To save time and memory, only
 * the newest 3,000 of them are covered. The judicial search still has more than 100,000 results, for which the app
 * shows "10万+".
 */
export function worthSearching<Row extends Pick<RiskRecord, 'owner' | 'past'>>(rows: Row[]) {
  const { bank } = notable()
  const left = [3000, 3000]
  return rows.filter(({ owner, past }) => owner !== bank || left[+past]-- > 0)
}

const entries = (kind: SampleKind, past: boolean) =>
  once(() =>
    worthSearching(allOf(kind))
      .filter(record => record.past === past)
      .map(entryOf),
  )

const index = new Map(sampleKinds.map(kind => [kind, [entries(kind, false), entries(kind, true)]]))

/** The current or the past records of a kind in the whole country, newest first. */
export const riskEntries = (kind: SampleKind, past: boolean) => index.get(kind)![+past]()

/** Makes the lists before a search needs them. This takes seconds, so other requests get a turn after each list. */
export async function prepareRisks(past = false, kinds: readonly SampleKind[] = sampleKinds) {
  for (const kind of kinds) {
    riskEntries(kind, false)
    if (past) riskEntries(kind, true)
    await setImmediate()
  }
}
