/*
 * Starts and stops the monitoring of enterprises and persons, keeps within the quota and sorts the
 * parties into groups. The monitored set decides who is monitored, while the groups hold only the
 * parties that were put there, and a party in no group counts towards the first. So the first
 * group must continue to exist, and a party must leave its old group before it joins another.
 * Adding goes through `start`, which checks everything before it changes anything.
 */
import { isRestricted, newId, type Account } from '../account/accounts.ts'
import { aboutParty, aboutPerson, refused, type Answers, type Caller } from '../answers.ts'
import { daysAgo } from '../data/dates.ts'
import { groupBy } from '../data/dice.ts'
import { enterpriseOf, notable, type Enterprise } from '../data/enterprises.ts'
import { isEnterprise, partyOf, representativeOf, type Party } from '../data/parties.ts'
import { personOf } from '../data/people.ts'

/** 1 if the user monitors the enterprise, else 0. Null for an enterprise without an id, which can't be monitored. */
export const concernOf = (enterprise: Enterprise, user: Account) =>
  enterprise.pid ? +user.monitored().has(enterprise) : null

/** The group of a monitored party. A party that was put into no group belongs to the first one. */
export const groupOf = (user: Account, party: Party) =>
  user.groups().find(({ members }) => members.has(party)) ?? user.groups()[0]

/** The user's groups, with the number of parties in each. */
function groupsOf(user: Account) {
  const [first] = user.groups()
  // `groupOf` returns one group for each party, so every monitored party is counted once and the
  // sizes add up to the size of the monitored set.
  const filed = groupBy([...user.monitored()], party => groupOf(user, party))
  return user.groups().map(group => {
    // A group without monitored parties has no entry in `filed`.
    const members = filed.get(group) ?? []
    const entNum = members.filter(isEnterprise).length
    const { id, groupName } = group
    return {
      id,
      groupName,
      groupType: group === first ? 1 : 2,
      allNum: members.length,
      entNum,
      personNum: members.length - entNum,
    }
  })
}

/**
 * Clears the party from every group, so callers needn't know which one it is in.
 */
function leaveGroups(user: Account, party: Party) {
  for (const { members } of user.groups()) members.delete(party)
}

/**
 * An id that matches no party gives 0, like a party that isn't monitored.
 */
const stateOf = (user: Account, party?: Party) => ({ supType: party && user.monitored().has(party) ? 1 : 0 })

/** How many enterprises and persons the user monitors, and how many are allowed. */
export function quotaOf(user: Account) {
  const entNum = [...user.monitored()].filter(isEnterprise).length
  // The first number is the limit for enterprises and the second the one for persons. They are
  // counted separately, so free places of one kind can't be used for the other.
  const [totality, personSupNum] = isRestricted(user) ? [2, 1] : [100, 50]
  return { entNum, personNum: user.monitored().size - entNum, totality, personSupNum }
}

/**
 * The answer after a change. With 3 of 100 enterprises monitored, 97 places remain.
 */
function afterChange(user: Account) {
  const { entNum, personNum, totality, personSupNum } = quotaOf(user)
  return {
    total: entNum,
    monitoredNum: entNum,
    residualMonitoringNum: totality - entNum,
    monitoredPersonNum: personNum,
    residualMonitoringPersonNum: personSupNum - personNum,
  }
}

/** Starts to monitor all these parties, or none if one is refused. Those monitored before keep their date and group. */
export function start(user: Account, parties: Party[]) {
  const { unwatched } = notable()
  // The parties that can't be monitored are checked first, so they are refused with their own
  // message even if the quota is full.
  if (parties.includes(unwatched)) return refused('该企业暂不支持监控')
  if (parties.includes(representativeOf(unwatched)!)) return refused('该人员暂不支持监控')

  // Duplicates and parties already monitored take no new place. For [A, A, B] with B monitored,
  // just A is left.
  const fresh = [...new Set(parties)].filter(party => !user.monitored().has(party))
  const enterprises = fresh.filter(isEnterprise).length
  const { residualMonitoringNum, residualMonitoringPersonNum } = afterChange(user)
  // Both limits are checked before the loop, which makes it all or nothing. If one place for an
  // enterprise is left and two new ones are asked for, 2 > 1 refuses both.
  if (enterprises > residualMonitoringNum || fresh.length - enterprises > residualMonitoringPersonNum)
    return refused('监控数量已达上限')

  for (const party of fresh) {
    user.monitored().add(party)
    user.addedOn().set(party, daysAgo(0))
  }
  return afterChange(user)
}

/**
 * A `supType` of 1 starts monitoring and any other value stops it.
 */
function change(party: Party, { supType }: { supType: unknown }, { user }: Caller) {
  if (Number(supType) === 1) return start(user, [party])
  user.monitored().delete(party)
  // Without this, a party that is monitored again later would reappear in its old group.
  leaveGroups(user, party)
  return afterChange(user)
}

/**
 * A group may keep its own name when it is saved again. A new group is compared with an empty id,
 * so any group of that name blocks it.
 */
const isTaken = (user: Account, groupName: string, id: string) =>
  user.groups().some(group => group.groupName === groupName && group.id !== id)

export const monitoringAnswers: Answers = {
  'GET /user/api/v1/supervisory/searchEntSupervisory': ({ pid }, { user }) => stateOf(user, enterpriseOf(pid)),
  'GET /user/api/v1/supervisory/searchPersonSupervisory': ({ personId }, { user }) => stateOf(user, personOf(personId)),
  'GET /user/api/v1/supervisory/addOrDeleteSupervisory': aboutParty(change),
  'GET /user/api/v1/personSupervisory/addOrDeletePersonSupervisory': aboutPerson(change),

  'GET /user/api/v1/supervisory/searchGroupList': (_, { user }) => groupsOf(user),
  'GET /user/api/v1/supervisory/searchGroupMap': (_, { user }) =>
    groupsOf(user).map(({ id, groupName, allNum }) => ({ id, name: groupName, num: allNum })),

  'GET /user/api/v1/supervisory/addGroupInfo'({ id = '', groupName = '' }, { user }) {
    const name = groupName.trim()
    if (!name) return refused('请输入分组名称')
    if (isTaken(user, name, id)) return refused('分组名称已存在')
    // `void` discards the new length that `push` returns, so creating a group answers nothing,
    // just like renaming one.
    if (!id) return void user.groups().push({ id: newId(), groupName: name, members: new Set() })
    // The first group is left out of the lookup, so it can't be renamed.
    const group = user
      .groups()
      .slice(1)
      .find(group => group.id === id)
    if (!group) return refused('分组不存在')
    group.groupName = name
  },

  'GET /user/api/v1/supervisory/deleteGroupInfo'({ groupId }, { user }) {
    const index = user.groups().findIndex(({ id }) => id === groupId)
    // Covers both -1 for an unknown group and 0 for the first one, which `groupOf` needs as its
    // fallback.
    if (index < 1) return refused('分组不存在')
    // The parties remain monitored. Their membership goes with the group, so `groupOf` assigns
    // them to the first one from now on.
    user.groups().splice(index, 1)
  },

  'GET /user/api/v1/supervisory/batchGroupInfo'({ pids = '', groupId }, { user }) {
    const group = user.groups().find(({ id }) => id === groupId)
    const chosen = String(pids).split(',').map(partyOf)
    // All parties are checked before the first one moves, so a refused request leaves the groups
    // as they were.
    if (!group || !chosen.every(party => party && user.monitored().has(party))) return refused('分组失败，请稍后再试')
    for (const party of chosen) {
      // A party in two groups would be counted only in the earlier one, because `groupOf` stops at
      // the first match.
      leaveGroups(user, party!)
      group.members.add(party!)
    }
  },
}
