import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'

/** Whether the user has collected a report. */
export const collectedNews = ownChanges<boolean>()

/** Collects a report or takes it out; true when the server did. `more` goes along with its id. */
export async function collectNews(collectId: string, adds: boolean, more: object) {
  const fields = { collectId, collectType: 1, ...more }
  const request = () => ask('/user/api/v1/collect/userCollect', fields, 'POST')
  return Boolean((await collectedNews.change([collectId], adds, request))?.ok)
}
