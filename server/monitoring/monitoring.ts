import { newId, type Account } from '../account/accounts.ts'
import { refused, type Answers } from '../answers.ts'
import { enterpriseOf, notable, type Enterprise } from '../data/enterprises.ts'

/** Whether the user monitors an enterprise; one without an id can't be monitored. */
export const concernOf = (enterprise: Enterprise, user: Account) =>
  enterprise.pid ? +user.monitored().has(enterprise) : null

/** The user's groups with what is in them; the first has everything that is in no other. */
function groupsOf(user: Account) {
  const [first, ...others] = user.groups()
  const monitored = [...user.monitored()]
  const counted = others.map(group => ({
    ...group,
    entNum: monitored.filter(enterprise => group.members.has(enterprise)).length,
  }))
  const rest = monitored.length - counted.reduce((sum, { entNum }) => sum + entNum, 0)
  return [{ ...first, entNum: rest }, ...counted].map(({ id, groupName, entNum }, index) => ({
    id,
    groupName,
    groupType: index ? 2 : 1,
    allNum: entNum,
    entNum,
  }))
}

function leaveGroups(user: Account, enterprise: Enterprise) {
  for (const { members } of user.groups()) members.delete(enterprise)
}

const isTaken = (user: Account, groupName: string, id: string) =>
  user.groups().some(group => group.groupName === groupName && group.id !== id)

export const monitoringAnswers: Answers = {
  'GET /user/api/v1/supervisory/searchEntSupervisory'({ pid }, { user }) {
    const enterprise = enterpriseOf(pid)
    return { supType: enterprise && user.monitored().has(enterprise) ? 1 : 0 }
  },

  'GET /user/api/v1/supervisory/addOrDeleteSupervisory'({ pid, supType }, { user }) {
    const enterprise = enterpriseOf(pid)
    if (!enterprise) return refused('企业不存在')
    if (enterprise === notable().unwatched) return refused('该企业暂不支持监控')
    if (Number(supType) === 1) return void user.monitored().add(enterprise)
    user.monitored().delete(enterprise)
    leaveGroups(user, enterprise)
  },

  'GET /user/api/v1/supervisory/searchGroupList': (_, { user }) => groupsOf(user),

  'GET /user/api/v1/supervisory/addGroupInfo'({ id = '', groupName = '' }, { user }) {
    const name = groupName.trim()
    if (!name) return refused('请输入分组名称')
    if (isTaken(user, name, id)) return refused('分组名称已存在')
    if (!id) return void user.groups().push({ id: newId(), groupName: name, members: new Set() })
    const group = user
      .groups()
      .slice(1)
      .find(group => group.id === id)
    if (!group) return refused('分组不存在')
    group.groupName = name
  },

  'GET /user/api/v1/supervisory/deleteGroupInfo'({ groupId }, { user }) {
    const index = user.groups().findIndex(({ id }) => id === groupId)
    if (index < 1) return refused('分组不存在')
    user.groups().splice(index, 1)
  },

  'GET /user/api/v1/supervisory/batchGroupInfo'({ pids = '', groupId }, { user }) {
    const group = user.groups().find(({ id }) => id === groupId)
    const chosen = String(pids).split(',').map(enterpriseOf)
    if (!group || !chosen.every(enterprise => enterprise && user.monitored().has(enterprise)))
      return refused('分组失败，请稍后再试')
    for (const enterprise of chosen) {
      leaveGroups(user, enterprise!)
      group.members.add(enterprise!)
    }
  },
}
