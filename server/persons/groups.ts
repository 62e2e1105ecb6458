/*
 * Lists the enterprise groups in which a person has a role, and counts the roles for the filter
 * menu. Both handlers start from `membershipsOf`, which works out the roles anew for each request.
 * The list is filtered by role before it is paged and drawn by `groupRow`. The menu counts one
 * entry per group and role, so its numbers agree with the filtered list.
 */
import { aboutPerson, type Answers } from '../answers.ts'
import type { Person } from '../data/people.ts'
import { enterpriseGroupsOf } from '../data/persons/dimensions.ts'
import { groupOf, groupRisks } from '../data/profile/groups.ts'
import { controllersOf } from '../data/shares.ts'
import { tieKinds, tiesOf } from '../data/ties.ts'
import { facet, pageOf } from '../lists.ts'

const roles = [
  { kind: tieKinds.representative, roleName: '法定代表人' },
  { kind: tieKinds.shareholder, roleName: '股东' },
  { kind: tieKinds.post, roleName: '高管' },
]

/** The enterprise groups to which the person has ties, each with the roles that the person has in its members. */
const membershipsOf = (person: Person) =>
  enterpriseGroupsOf(person).map(group => ({
    group,
    held: roles.flatMap(role => {
      // Groups are compared by identity, so `groupOf` must return the very object that
      // `enterpriseGroupsOf` gives.
      const { length } = tiesOf(person, false, role.kind).filter(({ enterprise }) => groupOf(enterprise) === group)
      // An empty array makes `flatMap` drop the role, so `held` contains no role with a `statNum`
      // of 0.
      return length ? { ...role, statNum: length } : []
    }),
  }))

function groupRow({ group, held }: ReturnType<typeof membershipsOf>[number]) {
  const { groupName, main, members } = group
  return {
    groupId: main.pid,
    groupName,
    groupEntName: main.name,
    imgUrl: main.logo,
    industryFirstCode: main.industry[0].code,
    roleBos: held.map(({ roleName, statNum }) => ({ roleName, statNum })),
    actualControllerPerson: controllersOf(main).map(({ person }) => ({
      entName: person.name,
      pid: person.personId,
      type: 2,
    })),
    groupPersonCount: members.length,
    highRiskCount: groupRisks(group),
  }
}

export const personGroupAnswers: Answers = {
  'POST /vqr/person/baseInfo/selectOfGroupList': aboutPerson((person, asked) => {
    const role = Number(asked.groupOfRole)
    // A role that is 0, missing or no number keeps all groups, even one whose `held` is empty.
    const found = membershipsOf(person).filter(({ held }) => !role || held.some(({ kind }) => kind === role))
    return pageOf(found, asked, groupRow)
  }),

  'POST /vqr/person/baseInfo/selectOfGroupStatList': aboutPerson(person =>
    facet(
      membershipsOf(person).flatMap(({ held }) => held),
      ({ kind, roleName }) => [kind, roleName],
    ),
  ),
}
