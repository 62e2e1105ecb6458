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

/**
 * Identifies an item in the user's collection. `collectType` is the number 1 for a policy notice, but the text "2" for
 * a subsidy project.
 */
interface CollectionKey {
  refId?: string | null
  collectType?: number | string | null
}

const meanings: Record<number, boolean | undefined> = { 1: true, 2: false }
const collected = ownChanges<boolean>()
const idOf = ({ refId, collectType }: CollectionKey) => refId && `${collectType}:${refId}`
const drop = (key: CollectionKey) => ask('/user/policyCollect/deleteByRefId', key, 'POST')

interface Kind<Item> {
  keyOf(item: Item): CollectionKey
  nameOf(item: Item): string | null | undefined
  /** The toast after an item was added. */
  added: string
  /** The toast after an item was removed. */
  dropped: string
  /** Whether the star changes as soon as it is tapped. If the server refuses, the star changes back. */
  atOnce?: boolean
}

/** The functions for the star on an item. A tap on the star adds the item to the user's collection or removes it. */
function stars<Item extends Collectable>({ keyOf, nameOf, added, dropped, atOnce }: Kind<Item>) {
  /** Whether the item is collected, as the server's answer says. Undefined if the answer doesn't say it. */
  const told = ({ collectStatus }: Item) => meanings[Number(collectStatus)]
  const isOn = (item: Item) => collected.stateOf(idOf(keyOf(item))) ?? told(item)

  function put(item: Item) {
    const { applyId: projectId, departmentName, pubDate } = item
    const fields = { ...keyOf(item), departmentName, projectId, projectName: nameOf(item), pubDate }
    return ask('/user/policyCollect/insert', fields, 'POST')
  }

  return {
    isOn,
    /**
     * Stores which items of a server's answer are in the user's collection. `askedAt` is the time at which the request
     * was sent.
     */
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

/**
 * Stores that an item is in the user's collection, so that other pages show this too. Called for each item on the page
 * that lists the collection.
 */
export const learnCollected = (key: CollectionKey, askedAt: number) => collected.learn(idOf(key), true, askedAt)

/** Removes a policy notice or a subsidy project from the user's collection; false when the server refuses. */
export async function dropFromCollection(key: CollectionKey) {
  const answer = await collected.change([idOf(key)], false, () => drop(key))
  return Boolean(answer?.ok)
}
