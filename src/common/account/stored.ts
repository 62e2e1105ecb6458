import { readJson } from '@/common/text/json'
import { forgetPages } from '@/kit/history'
import { readStorage, removeStorage, writeStorage } from '@/kit/storage'

const keysOfUser = ['email', 'phoneNumber', 'addressType', 'appAdvanceData', 'square_location']

/** Forgets what is stored of the user beside their token. All other keys are the phone's and outlive a sign-out. */
export function forgetStored() {
  for (const key of keysOfUser) removeStorage(key)
  forgetPages()
  // The home page shows these policies at once, to whoever comes next.
  const policies = readJson<object[]>(readStorage<string>('policyList'), [])
  const starless = policies.map(policy => policy && { ...policy, collectStatus: undefined })
  if (policies.length) writeStorage('policyList', JSON.stringify(starless))
}
