import { ownChanges } from '@/common/ownChanges'
import { askForSuccess } from '@/components/clues/watching'
import { showToast } from '@/kit/dialogs'
import type { ClueFeedRecord } from './feed'

/** Whether the user has collected a clue. */
const collected = ownChanges<boolean>()

export const isCollected = ({ id, collectStatus }: ClueFeedRecord) => collected.stateOf(id) ?? Boolean(collectStatus)

/** Takes the states from an answer. */
export function learnCollected(clues: ClueFeedRecord[], askedAt: number) {
  for (const { id, collectStatus } of clues) collected.learn(id, Boolean(collectStatus), askedAt)
}

/** Collects a clue or takes it out again; true when the server did. */
export async function toggleCollected(clue: ClueFeedRecord) {
  const adds = !isCollected(clue)
  const answer = await collected.change([clue.id], adds, () =>
    askForSuccess('/vqr/estate/clue/estateCollect', { uniId: clue.id, collectStatus: Number(!adds) }, 'POST'),
  )
  if (!answer?.ok) return false
  showToast(adds ? '收藏成功' : '取消收藏成功')
  return true
}
