import { userState } from '@/common/account/session'
import { ask } from '@/common/api/request'
import { showToast } from '@/kit/dialogs'
import { createHub } from '@/kit/events'

interface Collectable {
  applyId: string
  departmentName: string
  pubDate: string
  /** 1 collected, 2 not; missing while nobody is signed in. */
  collectStatus?: number
}

export interface CollectablePolicy extends Collectable {
  name: string
}

interface CollectableProject extends Collectable {
  projectId?: string | null
  projectName?: string | null
}

/** The collection knows a policy notice (1) by its `applyId`, a subsidy project ("2") by its `projectId`. */
interface CollectionKey {
  refId?: string | null
  collectType?: number | string | null
}

const deletion = '/user/policyCollect/deleteByRefId'

/** Puts an item into the user's collection or takes it out; true when the server did. */
async function collect(adds: boolean, key: CollectionKey, item: Collectable, projectName?: string | null) {
  const { applyId: projectId, departmentName, pubDate } = item
  const answer = await (adds
    ? ask('/user/policyCollect/insert', { ...key, departmentName, projectId, projectName, pubDate }, 'POST')
    : ask(deletion, key, 'POST'))
  return answer.ok
}

const waiting = userState(() => new Set<string>())

/** "collected" tells the pages beneath that a policy's `collectStatus` has changed. */
export const policyEvents = createHub<Pick<CollectablePolicy, 'applyId' | 'collectStatus'>>()

function mark(policy: CollectablePolicy, collectStatus?: number) {
  policy.collectStatus = collectStatus
  policyEvents.$emit('collected', { applyId: policy.applyId, collectStatus })
}

/** Collects a policy or takes it out again. The star turns at once, and back when the server refuses. */
export async function toggleCollected(policy: CollectablePolicy) {
  const { applyId, collectStatus: before } = policy
  const own = waiting.value
  if (own.has(applyId)) return
  own.add(applyId)
  const adds = before !== 1
  mark(policy, adds ? 1 : 2)
  const done = await collect(adds, { refId: applyId, collectType: 1 }, policy, policy.name)
  own.delete(applyId)
  if (done) showToast(adds ? '收藏成功，可在个人中心查看' : '已取消收藏')
  else if (own === waiting.value) mark(policy, before) // else the star is another user's by now
}

/** The same for a subsidy project, whose star waits for the server. */
export async function toggleProject(project: CollectableProject) {
  const adds = project.collectStatus !== 1
  if (!(await collect(adds, { refId: project.projectId, collectType: '2' }, project, project.projectName))) return
  project.collectStatus = adds ? 1 : 2
  showToast(adds ? '收藏成功' : '取消收藏成功')
}

/** Takes either kind out by its key alone; true when the server did. */
export async function dropFromCollection(key: CollectionKey) {
  const { ok } = await ask(deletion, key, 'POST')
  if (ok && String(key.collectType) === '1') policyEvents.$emit('collected', { applyId: key.refId!, collectStatus: 2 })
  return ok
}
