import { store } from '@/store'
import type { Answered } from '@/components/records/useAnswer'

/** Why the app can't tell if an enterprise is monitored, for example: the request is running, or has failed. */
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
