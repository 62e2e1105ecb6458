import { ask } from '@/common/api/request'
import { showToast } from '@/kit/dialogs'
import { createHub } from '@/kit/events'

export interface CollectablePolicy {
  applyId: string
  name: string
  departmentName: string
  pubDate: string
  /** 1 collected, 2 not; missing while nobody is signed in. */
  collectStatus?: number
}

const waiting = new Set<string>()

/** "collected" tells the pages beneath that a policy's `collectStatus` has changed. */
export const policyEvents = createHub<Pick<CollectablePolicy, 'applyId' | 'collectStatus'>>()

function mark(policy: CollectablePolicy, collectStatus?: number) {
  policy.collectStatus = collectStatus
  policyEvents.$emit('collected', { applyId: policy.applyId, collectStatus })
}

/** Collects a policy or takes it out again. The star turns at once, and back when the server refuses. */
export async function toggleCollected(policy: CollectablePolicy) {
  const { applyId, collectStatus: before } = policy
  if (waiting.has(applyId)) return
  waiting.add(applyId)
  const adds = before !== 1
  mark(policy, adds ? 1 : 2)
  const answer = await (adds ? add(policy) : remove(policy))
  waiting.delete(applyId)
  if (answer.ok) showToast(adds ? '收藏成功，可在个人中心查看' : '已取消收藏')
  else mark(policy, before)
}

const add = ({ applyId, name, departmentName, pubDate }: CollectablePolicy) =>
  ask(
    '/user/policyCollect/insert',
    {
      refId: applyId,
      collectType: 1,
      departmentName,
      projectId: applyId,
      projectName: name,
      pubDate,
    },
    'POST',
  )

const remove = ({ applyId }: CollectablePolicy) =>
  ask('/user/policyCollect/deleteByRefId', { refId: applyId, collectType: 1 }, 'POST')
