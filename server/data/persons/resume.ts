// A person's career: all enterprises in which the person has or had a post or shares, and the risk records of each.
import { findKind, recordKinds } from '../../../src/config/recordKinds.ts'
import { groupBy, remembered } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { ipPledgesOf, type IpPledge } from '../intellect/pledges.ts'
import type { Party } from '../parties.ts'
import type { Person } from '../people.ts'
import { casesOf, type Case } from '../risks/cases.ts'
import { recordsOf, type RiskRecord, type SampleKind } from '../risks/riskRecords.ts'
import { allTiesOf } from '../ties.ts'

export type PostRisk = Case | RiskRecord<SampleKind> | IpPledge

export interface PostRisks {
  riskType: number
  name: string
  rows: PostRisk[]
}

const ipPledge = 18

function risksOfType(party: Party, riskType: number): PostRisks {
  if (riskType === ipPledge) return { riskType, name: '知识产权出质', rows: ipPledgesOf(party as Enterprise, false) }
  const kind = findKind('job', riskType)!
  const rows = kind === 'judicialCases' ? casesOf(party, false) : recordsOf(party, kind as SampleKind)
  return { riskType, name: recordKinds[kind].name, rows }
}

const occurring = (types: PostRisks[]) => types.filter(({ rows }) => rows.length)

const ownRisksOf = remembered((person: Person) => [1, 2, 3, 4, 5, 6, 7].map(type => risksOfType(person, type)))

function involves(risk: PostRisk, enterprise: Enterprise) {
  const suit = 'parties' in risk ? risk : 'case' in risk ? risk.case : undefined
  return risk.owner === enterprise || suit?.parties.includes(enterprise)
}

/** The person's own current records in which the enterprise is involved too. */
export const jointRisksOf = (person: Person, enterprise: Enterprise) =>
  occurring(ownRisksOf(person).map(type => ({ ...type, rows: type.rows.filter(risk => involves(risk, enterprise)) })))

/** The current risk records of an enterprise, of ten types. */
export const associatedRisksOf = (enterprise: Enterprise) =>
  occurring([9, 10, 11, 12, 13, 14, 15, 16, 17, ipPledge].map(type => risksOfType(enterprise, type)))

/**
 * A person's career, one entry for each enterprise. `to` is only set if the person has no tie to the enterprise today.
 */
export const resumeOf = remembered((person: Person) =>
  [...groupBy(allTiesOf(person), ({ enterprise }) => enterprise)].map(([enterprise, ties]) => {
    const terms = ties.flatMap(tie => tie.terms)
    const dates = (end: 'from' | 'to') => terms.flatMap(term => term[end] ?? []).sort()
    const [{ past }] = ties
    return {
      person,
      enterprise,
      past,
      terms,
      from: dates('from').at(0),
      to: past ? dates('to').at(-1) : undefined,
      hasJointRisk: jointRisksOf(person, enterprise).length > 0,
    }
  }),
)

export type Station = ReturnType<typeof resumeOf>[number]

export const withJointRisk = (stations: Station[]) => stations.filter(({ hasJointRisk }) => hasJointRisk).length
