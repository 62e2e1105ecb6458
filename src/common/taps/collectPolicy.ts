import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'
import { showToast } from '@/kit/dialogs'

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

const collected = ownChanges<boolean>()
const idOf = ({ refId, collectType }: CollectionKey) => `${collectType}:${refId}`
const drop = (key: CollectionKey) => ask('/user/policyCollect/deleteByRefId', key, 'POST')

interface Kind<Item> {
  keyOf(item: Item): CollectionKey
  nameOf(item: Item): string | null | undefined
  /** The toasts after a change. */
  added: string
  dropped: string
  /** The star turns with the tap, and back when the server refuses. */
  atOnce?: boolean
}

/** Whether the user has collected the items of one kind, and the way to change that. */
function stars<Item extends Collectable>({ keyOf, nameOf, added, dropped, atOnce }: Kind<Item>) {
  /** Undefined where an answer says neither. */
  const told = ({ collectStatus }: Item) => (collectStatus === 1 ? true : collectStatus === 2 ? false : undefined)
  const isOn = (item: Item) => collected.stateOf(idOf(keyOf(item))) ?? told(item)

  function put(item: Item) {
    const { applyId: projectId, departmentName, pubDate } = item
    const fields = { ...keyOf(item), departmentName, projectId, projectName: nameOf(item), pubDate }
    return ask('/user/policyCollect/insert', fields, 'POST')
  }

  return {
    isOn,
    /** Takes the states from an answer. */
    learn(items: Item[] = [], askedAt: number) {
      for (const item of items) collected.learn(idOf(keyOf(item)), told(item), askedAt)
    },
    async toggle(item: Item) {
      const adds = !isOn(item)
      const request = () => (adds ? put(item) : drop(keyOf(item)))
      const answer = await collected.change([idOf(keyOf(item))], adds, request, { atOnce })
      if (answer?.ok) showToast(adds ? added : dropped)
    },
  }
}

export const policyStars = stars<CollectablePolicy>({
  keyOf: ({ applyId: refId }) => ({ refId, collectType: 1 }),
  nameOf: ({ name }) => name,
  added: '收藏成功，可在个人中心查看',
  dropped: '已取消收藏',
  atOnce: true,
})

export const projectStars = stars<CollectableProject>({
  keyOf: ({ projectId: refId }) => ({ refId, collectType: '2' }),
  nameOf: ({ projectName }) => projectName,
  added: '收藏成功',
  dropped: '取消收藏成功',
})

/** Takes from an answer that the collection holds an item. */
export const learnCollected = (key: CollectionKey, askedAt: number) => collected.learn(idOf(key), true, askedAt)

/** Takes either kind out by its key alone; true when the server did. */
export async function dropFromCollection(key: CollectionKey) {
  const answer = await collected.change([idOf(key)], false, () => drop(key))
  return Boolean(answer?.ok)
}
