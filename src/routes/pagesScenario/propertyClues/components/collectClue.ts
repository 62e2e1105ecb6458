import { askForSuccess } from '@/common/api/askForSuccess'
import { ownChanges } from '@/common/ownChanges'
import { showToast } from '@/kit/dialogs'
import type { ClueFeedRecord } from './feed'

const collected = ownChanges<boolean>()

export const isCollected = ({ id, collectStatus }: ClueFeedRecord) =>
  collected.stateOf(id) ?? Boolean(Number(collectStatus))

/** Stores which clues in a server's answer are collected. */
export function learnCollected(clues: ClueFeedRecord[], askedAt: number) {
  for (const { id, collectStatus } of clues) collected.learn(id, Boolean(Number(collectStatus)), askedAt)
}

/** Adds a clue to the user's collection, or removes a collected clue. Returns false when the server refuses. */
export async function toggleCollected(clue: ClueFeedRecord) {
  const adds = !isCollected(clue)
  const answer = await collected.change([clue.id], adds, () =>
    askForSuccess('/vqr/estate/clue/estateCollect', { uniId: clue.id, collectStatus: Number(!adds) }, 'POST'),
  )
  if (!answer?.ok) return false
  showToast(adds ? '收藏成功' : '取消收藏成功')
  return true
}
