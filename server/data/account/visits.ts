import { allKinds, recordKinds } from '../../../src/config/recordKinds.ts'
import { newsOf } from '../business/news.ts'
import { policies } from '../business/policies.ts'
import { policyProjects } from '../business/policyProjects.ts'
import { timeAgo, timeNow } from '../dates.ts'
import { companies, notable, type Enterprise } from '../enterprises.ts'
import { patents } from '../intellect/patents.ts'
import { trademarks } from '../intellect/trademarks.ts'
import { everybody, type Person } from '../people.ts'
import { industryCodeOf, photoOf } from '../persons/portrait.ts'
import { factsOf, recordId, recordsOf, type RiskRecord, type SampleKind } from '../risks/riskRecords.ts'
import { enterprisesOf } from '../shares.ts'

/** An entry of the browse history. `keyId` is the `pid` of an enterprise, or the id of a person or a record. */
export interface Visited {
  browseType: number
  keyId: string
  browseName: string
  url: string
  industryFirstCode: string
  /** The kind of a visited risk record, as a name. */
  contentType?: string
  /**
   * For a risk record, the code of its kind: `browse` in `recordKinds`. For a person, the number of enterprises linked
   * to the person.
   */
  contentTypeCode?: number
  /** The name of an enterprise that is linked to the visited person. */
  representativenessEnt?: string
  /** Whether a policy (1) or a policy project (2) was visited. */
  collectType?: number
}

export const visited = (browseType: number, keyId: string, browseName: string, more?: Partial<Visited>): Visited => ({
  browseType,
  keyId,
  browseName,
  url: '',
  industryFirstCode: '',
  ...more,
})

export const visitedEnterprise = ({ pid, name, logo, industry }: Enterprise) =>
  visited(1, pid, name, { url: logo, industryFirstCode: industry[0].code })

export function visitedPerson(person: Person) {
  const enterprises = enterprisesOf(person)
  return visited(2, person.personId, person.name, {
    url: photoOf(person),
    industryFirstCode: industryCodeOf(person),
    representativenessEnt: enterprises[0]?.name,
    contentTypeCode: enterprises.length,
  })
}

export function visitedRecord(record: RiskRecord<SampleKind>) {
  const facts = factsOf(record)
  const { name, browse } = recordKinds[record.kind]
  return visited(3, recordId(record), 'title' in facts ? facts.title : facts.referenceNo, {
    contentType: name,
    contentTypeCode: browse,
  })
}

/** The enterprises that the sample account has visited. The third has no profile, and some have no logo. */
function firstEnterprises() {
  const { full, bank, signs, nameless } = notable()
  return [full, bank, nameless, signs, ...companies().slice(100, 141)].map(visitedEnterprise)
}

/** The persons that the sample account has visited. The last person is linked to only one enterprise. */
function firstPersons() {
  const alone = everybody().find(person => enterprisesOf(person).length === 1)!
  return [...everybody().slice(20, 31), alone].map(visitedPerson)
}

/**
 * A risk record of each kind that has a page. To test the app, the third record has no title, and a record of an
 * unknown kind is added.
 */
function firstRecords() {
  const kinds = allKinds.filter(kind => recordKinds[kind].browse) as SampleKind[]
  const records = kinds.map(kind => visitedRecord(recordsOf(notable().debtor, kind)[0]))
  const unknown = visitedRecord(recordsOf(notable().debtor, 'businessAnomaly')[0])
  records[2].browseName = ''
  return [...records, { ...unknown, contentTypeCode: 99 }]
}

const firstPolicies = () =>
  policyProjects()
    .slice(0, 6)
    .flatMap((project, index) => [
      visited(6, policies()[10 + index].applyId, policies()[10 + index].name, { collectType: 1 }),
      visited(6, project.projectId, project.name, { collectType: 2 }),
    ])

/** Gives the entries a time: one is from today, three are from two days ago, three from four days ago, and so on. */
const dated = (rows: Visited[]) =>
  rows.map((row, index) => ({
    ...row,
    browseTime: index ? timeAgo(Math.ceil(index / 3) * 2, 1200 - ((index - 1) % 3) * 187) : timeNow(),
  }))

/** The sample account's browse history when the server starts, each kind newest first. */
export function firstVisits() {
  const { full } = notable()
  const twelve = <Row>(rows: Row[]) => rows.slice(0, 12)
  return [
    firstEnterprises(),
    firstPersons(),
    firstRecords(),
    twelve(trademarks.of(full)).map(({ id, name, picture = '' }) => visited(10, id, name, { url: picture })),
    twelve(patents.of(full)).map(({ id, name }) => visited(9, id, name)),
    twelve(newsOf(full)).map(({ id, title }) => visited(5, id, title)),
    firstPolicies(),
  ].flatMap(dated)
}
