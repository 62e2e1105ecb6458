import { personDimensions, personGroups, type PersonDimension } from '../../../src/config/personDimensions.ts'
import { recordKinds } from '../../../src/config/recordKinds.ts'
import type { Person } from '../people.ts'
import { groupOf } from '../profile/groups.ts'
import { controlledBy, heldIndirectlyBy, holdingsOf, ultimatelyOwnedBy } from '../registers/holdings.ts'
import { casesOf } from '../risks/cases.ts'
import { recordsOf, sampleKinds } from '../risks/riskRecords.ts'
import { partnersOf, tieKinds, tiesOf } from '../ties.ts'
import { newsAbout } from './personRisks.ts'

/** The groups of all enterprises in which the person now has a position or a share. */
export const enterpriseGroupsOf = (person: Person) => [
  ...new Set(tiesOf(person).flatMap(({ enterprise }) => groupOf(enterprise) ?? [])),
]

type List = (person: Person, past: boolean) => unknown[]

/**
 * For each kind of record on a person's page, the function that lists the records. The keys are the names of the kinds:
 * `names[0]` in `personDimensions`.
 */
const lists: Record<string, List | undefined> = {
  担任法人等: (person, past) => tiesOf(person, past, tieKinds.representative),
  对外投资: (person, past) => tiesOf(person, past, tieKinds.shareholder),
  在外任职: (person, past) => tiesOf(person, past, tieKinds.post),
  全部关联企业: tiesOf,
  控制企业: controlledBy,
  最终受益人: person => [...ultimatelyOwnedBy(person), ...holdingsOf(person)],
  间接持股企业: heldIndirectlyBy,
  所属集团: enterpriseGroupsOf,
  合作伙伴: partnersOf,
  新闻舆情: newsAbout,
  司法案件: casesOf,
  ...Object.fromEntries(
    sampleKinds.map((kind): [string, List] => [
      recordKinds[kind].name,
      (person, past) => recordsOf(person, kind, past),
    ]),
  ),
}

/** How many records of a kind a person has. `name` is the first of the kind's `names` in `personDimensions`. */
export const personCountOf = (person: Person, name: string, past = false) => lists[name]?.(person, past).length ?? 0

const cell = (id: number, name: string, count: number, relCount?: number) => ({
  id,
  name,
  count,
  disable: !count,
  relCount,
})

/**
 * The grid on a person's page: the kinds of record in their groups, each with its number of records. The ids in group
 * 100 are 101, 102 and so on.
 */
export function personDimensionsOf(person: Person) {
  const count = ({ names }: PersonDimension, past = false) => personCountOf(person, names[0], past)
  const current = (id: number, pos: PersonDimension['group']) => ({
    id,
    pos,
    name: personGroups[pos].name,
    children: personDimensions
      .filter(({ group }) => group === pos)
      .map((row, index) => cell(id + index + 1, row.names[0], count(row), row.history && count(row, true))),
  })
  const past = personDimensions
    .filter(({ history }) => history)
    .map((row, index) => cell(401 + index, `历史${row.names[0]}`, count(row, true)))
  return [
    current(100, 'base'),
    { id: 200, pos: 'atlas', name: 'Veqo图谱', children: [cell(201, '股权穿透', 1), cell(202, '关系图谱', 1)] },
    current(300, 'fengxian'),
    { id: 400, pos: 'history', name: personGroups.history.name, children: past },
  ]
}
