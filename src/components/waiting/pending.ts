import { store } from '@/store'
import type { Answered } from '@/components/records/useAnswer'

/** The state of a request that has no result yet. For example, the app has asked whether an enterprise is monitored. */
export type Pending = 'loading' | 'failed'

export const isPending = (state: unknown): state is Pending => state === 'loading' || state === 'failed'

/**
 * Whether the user has switched something on, such as monitoring. `known` is true or false once the app knows it. Until
 * then, the result is the state of the request for it: "loading" or "failed". If the answer has come, but doesn't say
 * whether it is on, the result is undefined.
 */
export function onOrPending(known: boolean | undefined, answer: Answered) {
  if (!store.vuex_isLogin) return false
  return known ?? (isPending(answer.state) ? answer.state : undefined)
}
