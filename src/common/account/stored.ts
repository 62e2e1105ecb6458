import { readJson } from '@/common/text/json'
import { forgetPages } from '@/kit/history'
import { readStorage, removeStorage, writeStorage } from '@/kit/storage'

const keysOfUser = ['email', 'phoneNumber', 'addressType', 'appAdvanceData', 'square_location']

/**
 * Forgets the values in `keysOfUser`, the earlier pages that a reload would restore, and which policies the user has
 * collected. Everything else in the storage stays, even the user's settings and chosen services.
 */
export function forgetStored() {
  for (const key of keysOfUser) removeStorage(key)
  forgetPages()
  // The home page shows the stored policies until new ones have loaded. A star on each policy shows whether the last
  // user had collected it, so the stars are removed.
  const policies = readJson<object[]>(readStorage<string>('policyList'), [])
  const starless = policies.map(policy => policy && { ...policy, collectStatus: undefined })
  if (policies.length) writeStorage('policyList', JSON.stringify(starless))
}
