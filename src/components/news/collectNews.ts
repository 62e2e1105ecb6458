import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'

/** For each news report that the app knows about, whether it is in the user's collection. */
export const collectedNews = ownChanges<boolean>()

/**
 * Adds a news report to the user's collection or, if `adds` is false, removes it. Returns false if the server refuses.
 * `more` holds further fields of the request.
 */
export async function collectNews(collectId: string, adds: boolean, more: object) {
  const fields = { collectId, collectType: 1, ...more }
  const request = () => ask('/user/api/v1/collect/userCollect', fields, 'POST')
  return Boolean((await collectedNews.change([collectId], adds, request))?.ok)
}
