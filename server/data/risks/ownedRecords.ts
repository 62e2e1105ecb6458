// Risk records that come from no court case, such as penalties and pledges. They are generated for each enterprise.
import { recordKinds, type RecordKind } from '../../../src/config/recordKinds.ts'
import { ageOf } from '../dates.ts'
import { remembered, type Dice } from '../dice.ts'
import { companies, notable, type Enterprise } from '../enterprises.ts'
import { isEnterprise, representativeOf, type Party } from '../parties.ts'
import { postsHeldBy, type Person } from '../people.ts'
import { recordCount } from '../records.ts'
import { diceOf } from './courtRecords.ts'
import type { RiskRecord, Source } from './riskRecords.ts'

export interface Rule {
  /**
   * How many current and past records the sample enterprise `notable().debtor` has. Without `past`, no enterprise has
   * past records of this kind.
   */
  atDebtor: [current: number, past?: number]
  /**
   * The number of records of an ordinary enterprise, by default `recordCount`. `theme` is the name of the kind of
   * record. For past records, it begins with "历史".
   */
  count?: (owner: Enterprise, theme: string) => number
}

function countOf(owner: Enterprise, kind: RecordKind, { atDebtor, count = recordCount }: Rule, past: boolean) {
  const { bank, bare, debtor, full } = notable()
  const { name } = recordKinds[kind]
  if (owner.parent === bank || (past && !atDebtor[1])) return 0
  if (owner === debtor) return atDebtor[+past]!
  return ([bank, bare, full].includes(owner) ? recordCount : count)(owner, past ? `历史${name}` : name)
}

/** An enterprise's records of a kind, first the current ones, then the past ones. They don't have their texts yet. */
export function stubsOf<Kind extends RecordKind, More>(
  owner: Enterprise,
  kind: Kind,
  rule: Rule,
  more: (record: RiskRecord<Kind>, dice: Dice) => More,
) {
  const [current, former] = [false, true].map(past => countOf(owner, kind, rule, past))
  const age = ageOf(owner)
  return Array.from({ length: current + former }, (_, number) => {
    const record: RiskRecord<Kind> = { kind, owner, number, days: 0, past: number >= current }
    const dice = diceOf(record, 'stub')
    const [latest, earliest] = record.past ? [1100, 3600] : [3, 1100]
    record.days = dice.whole(Math.min(latest, age >> 1), Math.min(earliest, age))
    return Object.assign(record, more(record, dice))
  })
}

/**
 * The records of one kind, which `make` creates for each enterprise. A record is in the lists of its enterprise. If the
 * record names the legal representative, it is in this person's lists too.
 */
export function ownedSource<Stub extends RiskRecord>(make: (owner: Enterprise) => Stub[]): Source<Stub> {
  const ownedBy = remembered(make)
  const naming = (person: Person) =>
    postsHeldBy(person)
      .filter(({ enterprise }) => representativeOf(enterprise) === person)
      .flatMap(({ enterprise }) => ownedBy(enterprise))
      .filter(record => 'representative' in record && record.representative === person)
  return {
    at: (party: Party) => (isEnterprise(party) ? [...ownedBy(party)] : naming(party)),
    one: (owner, number) => ownedBy(owner)[number],
    all: () => companies().flatMap(ownedBy),
  }
}
