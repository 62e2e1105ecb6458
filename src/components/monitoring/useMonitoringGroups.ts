import { computed } from 'vue'
import { ask } from '@/common/api/request'
import { useAnswer } from '@/components/records/useAnswer'
import { showModal, showToast } from '@/kit/dialogs'
import { tellMonitoringChange } from './monitoringChange'

export interface MonitoringGroup {
  id: string
  groupName: string
  /** Groups of type 1 come first. */
  groupType: number
  allNum: number
  entNum?: number
  personNum?: number
}

const warning = '该分组下已有监控对象，删除后监控对象被归至默认分组，确认删除？'

/** The user's monitoring groups, asked for afresh after each change. */
export function useMonitoringGroups(data: object = { groupType: 1 }, onAnswer?: (groups?: MonitoringGroup[]) => void) {
  const answer = useAnswer<MonitoringGroup[]>({ path: '/user/api/v1/supervisory/searchGroupList', data }, { onAnswer })
  const groups = computed(() =>
    [...(answer.value ?? [])].sort((a, b) => Number(b.groupType === 1) - Number(a.groupType === 1)),
  )

  /** Creates a group, or renames the one with `id`. */
  async function save(groupName: string, id = '') {
    const { ok } = await ask('/user/api/v1/supervisory/addGroupInfo', { groupName, id, isCompany: 2 })
    if (!ok) return false
    showToast(id ? '编辑成功' : '添加成功')
    tellMonitoringChange()
    await answer.load()
    return true
  }

  async function remove({ id, allNum }: MonitoringGroup) {
    if (allNum > 0 && !(await showModal({ title: '提示', content: warning, confirmText: '确认' }))) return
    const { ok } = await ask('/user/api/v1/supervisory/deleteGroupInfo', { groupId: id })
    if (!ok) return
    showToast('删除成功')
    tellMonitoringChange()
    await answer.load()
  }

  return { groups, failed: computed(() => answer.state === 'failed'), save, remove }
}
