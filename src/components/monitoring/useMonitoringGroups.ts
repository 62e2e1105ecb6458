import { computed, reactive, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import { useAnswer } from '@/components/records/useAnswer'
import { useAction } from '@/components/useAction'
import { showModal, showToast } from '@/kit/dialogs'
import { tellMonitoringChange } from './monitoringChange'

export interface MonitoringGroup {
  id: string
  groupName: string
  /** Groups of type 1 come first. */
  groupType: number
  allNum?: number
  entNum?: number
  personNum?: number
}

interface Options {
  /** Sent with the question for the groups. */
  listed?: object
  /** Sent with a name. */
  saved?: object
  /** Whether a group is deleted only after a question. */
  warns: (group: MonitoringGroup) => boolean
  confirmText: string
  onAnswer?: (groups?: MonitoringGroup[]) => void
}

export type MonitoringGroups = ReturnType<typeof useMonitoringGroups>

const warning = '该分组下已有监控对象，删除后监控对象被归至默认分组，确认删除？'

/** The user's monitoring groups with one of them marked. They are asked for afresh after each change. */
export function useMonitoringGroups({ listed, saved, warns, confirmText, onAnswer }: Options) {
  const answer = useAnswer<MonitoringGroup[]>(
    { path: '/user/api/v1/supervisory/searchGroupList', data: listed },
    { onAnswer },
  )
  const all = computed(() =>
    [...(answer.value ?? [])].sort((a, b) => Number(b.groupType === 1) - Number(a.groupType === 1)),
  )
  const markedId = shallowRef('')
  const marked = computed(() => all.value.find(({ id }) => String(id) === markedId.value))
  /** The group whose name is being typed; a new one has no id. */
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
    if (edited.value === group) edited.value = undefined // by now another name may be typed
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

  /** Files a monitored subject into a group. */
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
    /** With `run`, one saving or filing at a time. */
    busy,
    run,
    mark: (id: unknown = '') => void (markedId.value = String(id)),
    edit: (group?: Partial<MonitoringGroup>) => void (edited.value = group),
    save: (groupName: string) => run(() => save(groupName)),
    remove,
    file,
  })
}
