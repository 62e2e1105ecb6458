import { store } from '@/store'
import type { Answered } from '@/components/records/useAnswer'

/** A request has brought no result yet: it is still loading, or it has failed and can be sent again. */
export type Pending = 'loading' | 'failed'

export const isPending = (state: unknown): state is Pending => state === 'loading' || state === 'failed'

/**
 * Returns true or false if the app knows whether something is switched on, such as monitoring. Otherwise, returns the
 * state of the request that asks the server for this: "loading" or "failed". Undefined if the server's answer doesn't
 * say it.
 */
export function onOrPending(known: boolean | undefined, answer: Answered) {
  if (!store.vuex_isLogin) return false
  return known ?? (isPending(answer.state) ? answer.state : undefined)
}
