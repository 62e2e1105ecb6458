import { computed, reactive, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import { useAnswer } from '@/components/records/useAnswer'
import { useAction } from '@/components/useAction'
import { showModal, showToast } from '@/kit/dialogs'
import { tellMonitoringChange } from './monitoringChange'

export interface MonitoringGroup {
  id: string
  groupName: string
  /** Groups with type 1 are listed first. */
  groupType: number
  allNum?: number
  entNum?: number
  personNum?: number
}

interface Options {
  /** More fields for the request that lists the groups. */
  listed?: object
  /** More fields for the request that saves a group's name. */
  saved?: object
  /** Whether the user has to confirm the deletion of a group. */
  warns: (group: MonitoringGroup) => boolean
  confirmText: string
  onAnswer?: (groups?: MonitoringGroup[]) => void
}

export type MonitoringGroups = ReturnType<typeof useMonitoringGroups>

const rankOf = ({ groupType }: MonitoringGroup) => (Number(groupType) === 1 ? 0 : 1)

const warning = '该分组下已有监控对象，删除后监控对象被归至默认分组，确认删除？'

/**
 * The user's monitoring groups, of which the user can select one (`marked`). The groups are loaded again after one was
 * added, renamed or deleted.
 */
export function useMonitoringGroups({ listed, saved, warns, confirmText, onAnswer }: Options) {
  const answer = useAnswer<MonitoringGroup[]>(
    { path: '/user/api/v1/supervisory/searchGroupList', data: listed },
    { onAnswer },
  )
  const all = computed(() => [...(answer.value ?? [])].sort((a, b) => rankOf(a) - rankOf(b)))
  const markedId = shallowRef('')
  const marked = computed(() => all.value.find(({ id }) => String(id) === markedId.value))
  /** The group whose name the user is typing. A new group has no id yet. */
  const edited = shallowRef<Partial<MonitoringGroup>>()
  const { busy, run } = useAction()

  async function save(groupName: string) {
    const group = edited.value
    const id = group?.id ?? ''
    const { ok } = await ask('/user/api/v1/supervisory/addGroupInfo', { groupName, id, ...saved })
    if (!ok) return
    showToast(id ? '编辑成功' : '添加成功')
    tellMonitoringChange()
    await answer.load()
    // Closes the sheet with the group's name, unless the user has meanwhile opened it again for another group.
    if (edited.value === group) edited.value = undefined
  }

  const leaving = new Set<string>()

  async function remove(group: MonitoringGroup) {
    const { id: groupId } = group
    if (leaving.has(groupId)) return
    if (warns(group) && !(await showModal({ title: '提示', content: warning, confirmText }))) return
    leaving.add(groupId)
    const { ok } = await ask('/user/api/v1/supervisory/deleteGroupInfo', { groupId })
    leaving.delete(groupId)
    if (!ok) return
    showToast('删除成功')
    tellMonitoringChange()
    await answer.load()
  }

  /** Moves monitored enterprises or persons into a group. */
  async function file(groupId: string, pids: string, isCompany?: number) {
    const fields = { pids, groupId, ...(isCompany && { isCompany }) }
    const { ok } = await ask('/user/api/v1/supervisory/batchGroupInfo', fields)
    if (ok) tellMonitoringChange()
    return ok
  }

  return reactive({
    all,
    state: computed(() => answer.state),
    marked,
    edited,
    /** True while `run` runs an action. Until that action ends, `run` ignores further actions. */
    busy,
    run,
    mark: (id: unknown = '') => void (markedId.value = String(id)),
    edit: (group?: Partial<MonitoringGroup>) => void (edited.value = group),
    save: (groupName: string) => run(() => save(groupName)),
    remove,
    file,
  })
}
