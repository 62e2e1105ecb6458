import { store } from '@/store'
import type { Answered } from '@/components/records/useAnswer'

/** A request has brought no result yet: it is still loading, or it has failed and can be sent again. */
export type Pending = 'loading' | 'failed'

export const isPending = (state: unknown): state is Pending => state === 'loading' || state === 'failed'

/**
 * Returns whether something is switched on, for example whether the user monitors an enterprise. While the app is
 * asking the server for this, the result is "loading". If the request has failed, the result is "failed".
 */
export function onOrPending(known: boolean | undefined, answer: Answered) {
  if (!store.vuex_isLogin) return false
  return known ?? (isPending(answer.state) ? answer.state : undefined)
}
